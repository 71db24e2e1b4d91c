#include "features/win_streak/win_streak_entrance.h"

#include "data/temporary_data.h"
#include "engine/core/format.h"
#include "engine/motion/sequence.h"
#include "engine/ui/text.h"
#include "features/win_streak/names.h"
#include "features/win_streak/win_streak_main_ui_form.h"
#include "features/win_streak/win_streak_services.h"
#include "frame/constants/topics.h"
#include "frame/forms/show_form.h"

namespace game {
namespace {

using enum WinStreakMainUIForm::AnimationType;

constexpr float kLandingTime = 0.75f;

}  // namespace

void WinStreakEntrance::Init() {
  RefreshOn(ProConst::MESSAGE_ON_JOIN_WINSTREAK_ACTIVITY);
  RefreshOn(ProConst::MESSAGE_ON_CLOSE_WINSTREAK_ACTIVITY);
  ReceiveMessage(ProConst::MESSAGE_LEVEL_FAIL_BACK_TO_MAIN_UI_FORM, this,
                 &WinStreakEntrance::OnLevelFailBackToMainUIForm);
  AnswerAfter(ProConst::MESSAGE_MAIN_ICON_WIN_STREAK_LEVEL_UP, [this] { return MessageUpdate(); });
}

void WinStreakEntrance::Update() { SetRedDot(context.Get<WinStreakServices>().OpenMainWindowCount() == 0); }

void WinStreakEntrance::Refresh() {
  const auto& streak = context.Get<WinStreakServices>();
  SetShown(streak.IsRunning());
  UpdateProgressText();
  countdown->For(streak.GetLeftTime(), [this] { Refresh(); });
}

void WinStreakEntrance::OnEntrance() {
  const auto& streak = context.Get<WinStreakServices>();
  if (!streak.IsRunning()) return;
  ShowForm<WinStreakMainUIForm>(context,
                                streak.OpenMainWindowCount() == 0 && streak.CurLevel() == 0 ? FirstEnter : Normal);
}

void WinStreakEntrance::OnLevelFailBackToMainUIForm() {
  const auto& streak = context.Get<WinStreakServices>();
  const bool isLost = context.temporary.InNewLevel && streak.OldLevel() > 0 && streak.CurLevel() < 1;
  if (streak.IsRunning() && isLost) ShowForm<WinStreakMainUIForm>(context, Failure);
  UpdateProgressText();
}

engine::Routine WinStreakEntrance::MessageUpdate() {
  if (!context.Get<WinStreakServices>().IsRunning()) co_return;
  co_await FlyIcons(ProConst::MESSAGE_PASSCHECK_ITEM_COLLECT, 1, /*doubled=*/false);
  engine::Sequence(object).Wait(kLandingTime).Then([this] { UpdateProgressText(); }).Go();
}

void WinStreakEntrance::UpdateProgressText() {
  const auto& streak = context.Get<WinStreakServices>();
  Bind("m_progressRoot").SetActive(streak.PlayLevelCount() != 0);
  Bind<engine::Text>("m_progressText").SetText(engine::ToText(streak.CurLevel()));
}

}  // namespace game
