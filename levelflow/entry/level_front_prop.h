#pragma once

#include <initializer_list>
#include <string_view>
#include <vector>

#include "data/game_data.h"
#include "data/level_kind.h"
#include "engine/core/hold.h"
#include "frame/forms/base_item.h"

namespace engine {
class ClipPlayer;
}

namespace game {

class Lauguage;

// The slot of one pre-level prop. It follows the inventory; a tap chooses the prop, or offers to buy some.
class LevelFrontProp : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Fields(auto& f) { f("kind", kind), f("unlimited", unlimitedKind); }
  void Create() override;
  void Disabled() override { countdown.End(); }

  // Also drops the choice.
  void Init() override;
  // The unlimited kind while that runs, the kind if it is chosen, else NORMAL.
  GameDataEnum GetProp() const;

 private:
  void OnTap();
  bool Unlimited() const { return context.inventory.GetData(unlimitedKind) > 0; }

  void NotUnlocked();
  void UnlimitedProp();
  void HaveProp();
  void NoProp();
  void Checked();
  void ShowOnly(std::initializer_list<std::string_view> parts);

  GameDataEnum kind = GameDataEnum::NORMAL, unlimitedKind = GameDataEnum::NORMAL;
  engine::Ref<engine::ClipPlayer> body;  // Its children are the parts of all looks.
  engine::Ref<engine::Text> countText, timeText;
  bool checked = false;
  engine::Hold countdown;
};

// The three slots under their caption: the template "levelflow/PropSlots".
class PropSlots : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Create() override;

  void Init() override;
  void SetCaption(LevelBtnEnum kind);
  // For `TakeProps`. The choice outlasts the closing of the form.
  std::vector<GameDataEnum> Chosen() const;

 private:
  engine::Ref<Lauguage> SelectBoosters;  // the caption
};

}  // namespace game
