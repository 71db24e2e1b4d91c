#pragma once

#include "levelflow/level_form.h"

namespace engine {
class Text;
}

namespace game {

class DifficultyPanel;

// Pays out the coins that were collected in a coin level.
class LevelCoinWinUIForm : public LevelForm {
 public:
  using LevelForm::LevelForm;
  void Fields(auto& f) {
    LevelForm::Fields(f);
    f("countSeconds", countSeconds);
  }
  void Create() override;
  void OnClose() override;

  // The coins are the player's from now on; the counter on the map learns of them when they fly in.
  void Init(int coinNum);

 private:
  void Close(int coinNum);

  float countSeconds = 0;
  engine::Ref<DifficultyPanel> window;
  engine::Ref<engine::Text> amount;
  int CoinNum = 0;
};

}  // namespace game
