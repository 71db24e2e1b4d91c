#pragma once

#include <functional>

#include "data/game_data.h"
#include "deriz/eliminate_types.h"
#include "levelflow/level_form.h"

namespace engine {
class Text;
}

namespace game {

class DifficultyPanel;
class Lauguage;

// Describes one booster or pre-level prop, to sell a pack of it or to present it.
class LevelArrowUIForm : public LevelForm {
 public:
  using LevelForm::LevelForm;
  void Create() override;
  void Display() override;
  void OnClose() override;

  // Sells a booster inside a level.
  void Init(int lv, deriz::PropType propType);
  // Sells a prop before a level.
  void Init(int lv, GameDataEnum gameData);
  // Presents the gift `Propid`, which the caller grants. `action` runs once, however the player goes on.
  void Init(GameDataEnum gameData, int Propid, std::function<void()> action);

 private:
  void Describe(GameDataEnum kind, int giftId);
  void Sell(int lv, GameDataEnum kind);
  void Buy(const char* reason);
  bool PayAndReceive(const char* reason);
  void Collect(int giftId);
  void MessageClose(GameDataEnum changed);

  engine::Ref<DifficultyPanel> window;
  engine::Ref<engine::Object> pictures, buyButton, collectButton, coins;
  engine::Ref<Lauguage> title, description;
  engine::Ref<engine::Text> amountText, priceText;
  GameDataEnum onSale = GameDataEnum::NORMAL;
  int BuyNum = 0;    // the price
  int ArrowNum = 0;  // the gift that it buys
  std::function<void()> Action;
};

}  // namespace game
