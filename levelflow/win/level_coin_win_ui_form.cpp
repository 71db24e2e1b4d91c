#include "levelflow/win/level_coin_win_ui_form.h"

#include "data/temporary_data.h"
#include "engine/ui/text.h"
#include "frame/animation/tools_animation.h"
#include "frame/hooks.h"
#include "frame/sound_mgr.h"
#include "levelflow/difficulty_panel.h"
#include "levelflow/eliminate_services.h"
#include "levelflow/way_back/home_screen_process_services.h"

namespace game {

void LevelCoinWinUIForm::Create() {
  window = Bind<DifficultyPanel>("Window");
  amount = Bind<engine::Text>("Amount");
  for (const char* button : {"Collect", "_Close"}) OnTap(Bind(button), [this] { OnClose(); });
}

void LevelCoinWinUIForm::Init(int coinNum) {
  CoinNum = coinNum;
  window->SetDifficultyPopup(LevelBtnEnum::GoldLevels);
  context.sound.PlayAudioEffect("UI_Coin");
  amount->SetText("0");
  if (const auto counting = ToolsAnimation::DOScrollText(amount->object, coinNum, countSeconds)) {
    context.animations.AddAnimation(*counting);
  }
}

void LevelCoinWinUIForm::OnClose() { Close(CoinNum); }

void LevelCoinWinUIForm::Close(int coinNum) {
  Click();
  context.Get<EliminateServices>().CloseLevel();
  CloseUIForm();
  context.hooks.showHome();
  context.Get<HomeScreenProcessServices>().StartProcess(context.temporary.InNewLevel, coinNum, /*pd=*/false);
}

}  // namespace game
