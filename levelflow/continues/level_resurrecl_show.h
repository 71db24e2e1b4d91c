#pragma once

#include <string>

#include "data/gift_data.h"
#include "frame/forms/base_item.h"

namespace game {

class Lauguage;

// What a continue for coins brings. Extra moves for a player who is stuck fly into the figure, and meanwhile no touch
// gets through.
class LevelResurreclShow : public BaseItem {
 public:
  using BaseItem::BaseItem;
  using BaseItem::Init;
  void Fields(auto& f) { f("flightTime", ExtraStepsPathTiem), f("bee", bee); }
  void Create() override;

  void Init(const GiftContent& giftData);

 private:
  void ShowMoves(int moves);
  engine::Routine AddExtraSteps(int moves, int extra);

  float ExtraStepsPathTiem = 5;
  std::string bee;                       // a picture: this gift's items are one bee each, and not the inventory's two
  engine::Ref<engine::Object> PoprItem;  // The first of its slots is for the moves.
  engine::Ref<engine::Object> ExtraSteps, ExtraStepsText, ExtraStepsPath;
  engine::Ref<Lauguage> ShowSetpDescribe;
};

}  // namespace game
