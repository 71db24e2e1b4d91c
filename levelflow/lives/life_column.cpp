#include "levelflow/lives/life_column.h"

#include <cmath>

#include "data/game_data.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "frame/constants/topics.h"
#include "frame/forms/ui_mgr.h"
#include "frame/language/lauguage.h"
#include "frame/sound_mgr.h"
#include "frame/time/time_mgr.h"
#include "kit/lives/life_services.h"
#include "levelflow/lives/more_lives_ui_form.h"
#include "levelflow/lives/unlimited_more_lives_ui_form.h"

namespace game {
namespace {

constexpr int kFullText = 401;

}  // namespace

void LifeColumn::Create() {
  Text = Bind<engine::Text>("_Text");
  TimeText = Bind<engine::Text>("_TimeText");
  timeWords = Bind<Lauguage>("_TimeText");
  BG = Bind<engine::Image>("_BG");
  RigisterButtonObjectEvent(object, {this, &LifeColumn::OnButton});
  ReceiveMessage(ProConst::MESSAGE_UPDATE_DATA_LIFE, [this](int) { InitLife(); });
  ReceiveMessage(ProConst::MESSAGE_UPDATE_DATA_LIFE_UNLIMITRD, this, &LifeColumn::InitLife);
  ReceiveMessage(ProConst::MESSAGE_PASSCHECK_UPDATE, this, &LifeColumn::Init);
}

float LifeColumn::GetUnlimitedLife() const {
  return static_cast<float>(std::floor(context.Get<LifeServices>().UnlimitedSecondsLeft()));
}

void LifeColumn::InitLife() {
  countdown.End();
  timeWords->SetLauguageID(0);
  const float unlimited = GetUnlimitedLife();
  BG->SetPicture(unlimited > 0 ? UnlimitedLife : Life);
  if (unlimited > 0) {
    Text->SetText("");
    TimeMgr& time = context.time;
    countdown = time.HoldTimer(time.SetCountdown(unlimited, TimeText.Get(), CountdownEnum::UpperLimitMinute, nullptr));
  } else {
    Text->SetText(engine::ToText(context.inventory.GetLifeData().num));
    LifeTime();
  }
}

void LifeColumn::LifeTime() {
  const LifeServices& lives = context.Get<LifeServices>();
  if (lives.Missing() == 0) {
    timeWords->SetLauguageID(kFullText);
  } else {
    countdown = lives.CountDownToNextLife(*TimeText);
  }
}

void LifeColumn::OnButton() {
  context.sound.PlayAudioEffect("UI_Btn");
  if (GetUnlimitedLife() > 0) {
    if (auto* form = context.ui.ShowUIForms<UnlimitedMoreLivesUIForm>()) form->UnlimitedInit();
  } else if (context.Get<LifeServices>().Missing() == 0) {
    if (auto* form = context.ui.ShowUIForms<UnlimitedMoreLivesUIForm>()) form->FullLivesInit();
  } else if (auto* form = context.ui.ShowUIForms<MoreLivesUIForm>()) {
    form->Init(/*playGame=*/false);
  }
}

}  // namespace game
