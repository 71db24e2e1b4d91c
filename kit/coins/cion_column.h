#pragma once

#include "frame/forms/base_item.h"

namespace game {

// Shows the player's coins in its child "Text", and rolls to the new amount when told of a change.
class CionColumn : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Create() override;
  void Start() override { Init(); }
  void Init() override;
  void UpdateCion();

 protected:
  void ShowAndFollow(int amount);

 private:
  engine::Ref<engine::Text> text;
  engine::Handle roll;
  int goal = 0;  // the amount that it rolls to
};

// The coin counter on the map. A tap turns to the shop's page.
class MainCionColumn : public CionColumn {
 public:
  using CionColumn::CionColumn;
  using CionColumn::Init;
  void Create() override;
  void Start() override;

  // Shows this amount, not the player's, until the next change.
  void Init(int amount);

 private:
  bool first = false;
};

}  // namespace game
