#include "levelflow/lives/unlimited_more_lives_ui_form.h"

#include "engine/core/format.h"
#include "engine/ui/text.h"
#include "features/pass/pass_check_offers.h"
#include "frame/sound_mgr.h"
#include "frame/time/time_mgr.h"
#include "kit/lives/life_services.h"

namespace game {

void UnlimitedMoreLivesUIForm::Create() {
  UnlimitedLife = Bind("_UnlimitedLife");
  FullLife = Bind("_FullLife");
  TimeText = Bind<engine::Text>("_TimeText");
  FullLifeText = Bind<engine::Text>("_FullLifeText");
  passCheckLivesItem = Bind<PassCheckLivesItem>("PassOffer");
  OnTap(Bind("_Close"), [this] { OnClose(); });
  OnTap(Bind("_Continue"), [this] { CloseUIForm(); });
}

void UnlimitedMoreLivesUIForm::Display() {
  LevelForm::Display();
  context.sound.PlayAudioEffect("UI_PopUp");
}

void UnlimitedMoreLivesUIForm::Hiding() {
  LevelForm::Hiding();
  countdown.End();
}

void UnlimitedMoreLivesUIForm::OnClose() {
  Click();
  CloseUIForm();
}

void UnlimitedMoreLivesUIForm::UnlimitedInit() {
  ShowNotice(/*unlimited=*/true);
  const double left = context.Get<LifeServices>().UnlimitedSecondsLeft();
  if (left <= 0) return;
  countdown = context.time.HoldTimer(
      context.time.SetCountdown(left, TimeText.Get(), CountdownEnum::UpperLimitMinute, [this](int) { CloseUIForm(); }));
}

void UnlimitedMoreLivesUIForm::FullLivesInit() {
  ShowNotice(/*unlimited=*/false);
  FullLifeText->SetText(engine::ToText(context.Get<LifeServices>().GetMaxLife()));
}

void UnlimitedMoreLivesUIForm::ShowNotice(bool unlimited) {
  countdown.End();
  UnlimitedLife->SetActive(unlimited);
  FullLife->SetActive(!unlimited);
  passCheckLivesItem->Init();
}

}  // namespace game
