#pragma once

#include "levelflow/level_form.h"

namespace engine {
class Text;
}

namespace game {

class DifficultyPanel;

// Shows the coins that a coin level has paid.
class LevelCoinWinUIForm : public LevelForm {
 public:
  using LevelForm::LevelForm;
  void Fields(auto& f) {
    LevelForm::Fields(f);
    f("countSeconds", countSeconds);
  }
  void Create() override;
  void OnClose() override;

  void Init(int coinNum);

 private:
  void Close(int coinNum);

  float countSeconds = 0;
  engine::Ref<DifficultyPanel> window;
  engine::Ref<engine::Text> amount;
  int CoinNum = 0;
};

}  // namespace game
