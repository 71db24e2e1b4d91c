#include "features/win_streak/win_streak_start_ui_form.h"

#include "features/win_streak/win_streak_main_ui_form.h"
#include "features/win_streak/win_streak_services.h"
#include "frame/forms/ui_mgr.h"

namespace game {

void WinStreakStartUIForm::Init() {
  auto& streak = context.Get<WinStreakServices>();
  streak.JoinActivity();
  countdown->For(streak.GetLeftTime());
}

void WinStreakStartUIForm::Play() {
  auto* form = context.Get<WinStreakServices>().IsJoin() ? context.ui.ShowUIForms<WinStreakMainUIForm>() : nullptr;
  if (form == nullptr) return CloseUIForm();
  form->Init(WinStreakMainUIForm::AnimationType::FirstEnter);
  HandOver();
}

}  // namespace game
