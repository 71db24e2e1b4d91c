#include "features/win_streak/win_streak_main_ui_form.h"

#include <algorithm>
#include <cmath>

#include "data/temporary_data.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/motion/sequence.h"
#include "engine/motion/skeleton.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "engine/ui/rect.h"
#include "engine/ui/scroll_view.h"
#include "features/win_streak/names.h"
#include "features/win_streak/win_streak_rows.h"
#include "frame/dialogs/occlude_ui_form.h"
#include "kit/people/head_item.h"
#include "kit/pop_ups/event_steps.h"
#include "kit/pop_ups/pop_up_services.h"

namespace game {
namespace {

using engine::Handle;
using engine::Routine;
using engine::Seconds;
using engine::Sequence;
using engine::Vec2;

constexpr float kAvatarSpeed = 1500, kPause = 0.5f, kUnveiling = 0.55f;
constexpr float kLookAtTop = 1, kDescentTime = 3.5f, kEntryTime = 0.8f;
constexpr Vec2 kOffStage{800, 0};
constexpr int kRowOrder = 25, kRowOrders = 50;

// Shows one reward form after another. This outlives the streak's form, so it isn't a member of that.
void ReceiveReward(Context& context, std::vector<WinStreakRewardInfo> rewardInfos, size_t index) {
  auto& streak = context.Get<WinStreakServices>();
  for (; index < rewardInfos.size(); ++index) {
    if (const std::optional<GiftContent> items = streak.ReceiveReward(rewardInfos[index].Level)) {
      return ShowClaimed(context, *items,
                         [&context, rewardInfos, index] { ReceiveReward(context, rewardInfos, index + 1); });
    }
  }
  if (streak.IsJoin() && streak.IsEnd()) context.messages.SendMessage(ProConst::MESSAGE_ON_CLOSE_WINSTREAK_ACTIVITY);
  context.Get<PopUpServices>().NextPopUp();
}

}  // namespace

void WinStreakAvatar::Init() {
  Bind<HeadItem>("headImage").Init(/*redDot=*/false);
  DriftAnimation();
}

void WinStreakAvatar::PlayAnimation(std::string_view name) {
  object.Need<engine::Skeleton>().Play(0, name, /*loop=*/true);
}

void WinStreakFishSpine::Update() {
  const Vec2 scale = object.Scale();
  engine::Vec3 position = object.Position();
  position.x += std::copysign(speed, scale.x) * engine::kStep;
  if (position.x > endX || position.x < startX) {
    position.x = std::clamp(position.x, startX, endX);
    object.SetScale({-scale.x, scale.y});
  }
  object.SetPosition(position);
}

void WinStreakMainUIForm::Create() {
  m_ScrollView = Bind<ScrollView>("m_ScrollView");
  m_Content = Bind<engine::Rect>("m_Content");
  avatar = Bind<WinStreakAvatar>("avatar");
  OnButton("m_Close", [this] { Close(/*nextPopUp=*/true); });
  Keep(Bind<engine::InputField>("inputField").ended.On([this](const std::string& text) {
    if (const auto count = engine::Parse<int>(text)) context.Get<WinStreakServices>().SetWinStreakCount(*count);
  }));
}

void WinStreakMainUIForm::Init(AnimationType animationType) {
  StopRoutines();
  scene.tweens.Stop(m_Content->object);
  m_ScrollView->ClearData();
  Bind("inputField").SetActive(context.temporary.IsDebugMode);
  auto& streak = context.Get<WinStreakServices>();
  const WinStreakActivityInfo* activity = streak.GetCurWinStreakActivityInfo();
  m_Content->object.SetActive(activity != nullptr);
  Bind<Countdown>("m_Time").For(streak.GetLeftTime(), [this] { Close(/*nextPopUp=*/true); });
  if (activity == nullptr) return;

  BuildPath(*activity);
  InitSlider();
  avatar->Init();
  const int shownLast = streak.LevelBeforeOpenMainWindow();
  streak.OnOpenMainForm();
  Run(Open(animationType, shownLast));
}

void WinStreakMainUIForm::Close(bool nextPopUp) {
  const Action next = HandOver();
  scene.tweens.Stop(m_Content->object);
  m_ScrollView->ClearData();
  if (nextPopUp && next) next();
}

void WinStreakMainUIForm::BuildPath(const WinStreakActivityInfo& activity) {
  levelCount = activity.LevelCount;
  std::vector<ScrollItemData> rows{{"WinStreakBottomItem", {}}};
  for (int level = 0, style = 1; level <= levelCount; ++level) {
    const WinStreakRewardInfo* reward = activity.RewardAt(level);
    if (reward) style = 3;
    rows.push_back({level == levelCount ? "WinStreakUpItem" : engine::Format("WinStreakItem{0}", style),
                    reward ? *reward : WinStreakRewardInfo{.Level = level, .BoxSkin = -1}});
    style = style == 1 ? 2 : 1;
  }
  std::ranges::reverse(rows);
  m_ScrollView->AddData(rows);
  m_ScrollView->Init([this](engine::Object& row) { RebaseSortingOrders(row); });
  RebaseSortingOrders();
}

void WinStreakMainUIForm::InitSlider() {
  const float foot = HeightOf(0), sliderLength = HeightOf(levelCount) - foot;
  auto& slider = Bind<engine::Rect>("sliderRect");
  slider.SetAnchored({slider.Anchored().x, foot});
  slider.SetHeight(sliderLength);
  Bind<engine::Rect>("sliderValueRect").SetHeight(HeightOf(context.Get<WinStreakServices>().CurLevel()) - foot);
}

float WinStreakMainUIForm::HeightOf(int level) const {
  return numberHeight - m_ScrollView->AppointItemH(levelCount - std::clamp(level, 0, levelCount));
}

Vec2 WinStreakMainUIForm::GetAvatarPosition(int level) const {
  return {Bind<engine::Rect>("Berth").Anchored().x, HeightOf(level)};
}

Vec2 WinStreakMainUIForm::GetScrollViewContentH(int level) const {
  const float view = engine::Rect::Of(m_ScrollView->object).Height();
  return {0, std::clamp(-HeightOf(level) - view * viewShare, 0.f, std::max(0.f, m_Content->Height() - view))};
}

void WinStreakMainUIForm::StandAt(int level) {
  m_ScrollView->object.Need<engine::ScrollView>().StopMovement();
  m_Content->SetAnchored(GetScrollViewContentH(level));
  avatar->object.SetPosition(GetAvatarPosition(level));
  m_ScrollView->UpdateH();
}

Routine WinStreakMainUIForm::Open(AnimationType animationType, int shownLast) {
  const auto& streak = context.Get<WinStreakServices>();
  const int now = streak.CurLevel();
  if (animationType == AnimationType::FirstEnter) {
    co_await Descend();
  } else if (animationType == AnimationType::Failure) {
    StandAt(streak.OldLevel());
    co_await Seconds(kUnveiling);  // The awning still hides the fall.
    co_await DoAvatarMoveTween(streak.OldLevel(), now);
    Close(/*nextPopUp=*/true);
  } else if (animationType == AnimationType::Reward) {
    // No touches until the gifts are handed out: the next pop-up would cover one that is tapped meanwhile.
    engine::Hold block = OccludeUIForm::Block(context, "WinStreakMainUIForm");
    co_await DoAvatarMoveTween(shownLast, now);
    block.End();
    CheckReward();
  } else if (shownLast != now) {
    co_await DoAvatarMoveTween(shownLast, now);
  } else {
    StandAt(now);
  }
}

Routine WinStreakMainUIForm::DoAvatarMoveTween(int startLevel, int endLevel) {
  StandAt(startLevel);
  avatar->MoveAnimation();
  co_await Seconds(kPause);
  const float time = std::abs(HeightOf(endLevel) - HeightOf(startLevel)) / kAvatarSpeed;
  const Handle move = Sequence(m_Content->object)
                          .Move(avatar->object, GetAvatarPosition(endLevel), time, engine::Ease::InOutQuad)
                          .With()
                          .MoveAnchored(*m_Content, GetScrollViewContentH(endLevel), time, engine::Ease::InOutQuad)
                          .Go();
  co_await move;
  avatar->DriftAnimation();
  co_await Seconds(kPause);
}

Routine WinStreakMainUIForm::Descend() {
  StandAt(levelCount);
  avatar->object.SetPosition(GetAvatarPosition(0) + kOffStage);
  co_await Seconds(kLookAtTop);
  const Handle descent =
      Sequence(m_Content->object).MoveAnchored(*m_Content, GetScrollViewContentH(0), kDescentTime).Go();
  co_await descent;
  avatar->MoveAnimation();
  const Handle entry = Sequence(m_Content->object).Move(avatar->object, GetAvatarPosition(0), kEntryTime).Go();
  co_await entry;
  avatar->DriftAnimation();
}

void WinStreakMainUIForm::CheckReward() {
  Close(/*nextPopUp=*/false);
  ReceiveReward(context, context.Get<WinStreakServices>().GetCanRewardInfos(), 0);
}

// Higher levels are drawn above lower ones, against the order of the list.
void WinStreakMainUIForm::LateUpdate() {
  std::vector<WinStreakItem*> rows;
  for (const engine::Object* child : m_Content->object.Children()) {
    if (auto* row = child->Get<WinStreakItem>()) rows.push_back(row);
  }
  if (rows.empty()) return;
  const auto [lowest, highest] = std::ranges::minmax(rows, {}, &WinStreakItem::Level);
  const int base = std::max(lowest->Level(), highest->Level() - kRowOrders);
  for (const WinStreakItem* row : rows) {
    row->object.Need<engine::Canvas>().order = SortingOrder() + kRowOrder + row->Level() - base;
  }
}

}  // namespace game
