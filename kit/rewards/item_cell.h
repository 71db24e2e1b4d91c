#pragma once

#include <string>
#include <string_view>

#include "data/gift_data.h"
#include "data/item_data.h"
#include "frame/forms/base_item.h"

namespace game {

// How a cell writes its amount; data/item_amounts.h tells the formats.
enum class UnitEnum { None = 0, Shop = 1, Collect = 2, Racing = 3 };

// The picture and the amount of one item, in the children "image" and "text".
class ItemCell : public BaseItem, public ItemData {
 public:
  using BaseItem::BaseItem;
  void Create() override;

  // The pool's template must have a cell at its root.
  static ItemCell& Take(Context& context, std::string_view pool, engine::Object& parent, engine::Vec2 position = {});
  // Returns the cell to the pool that it came from.
  void GiveBack();

  // These two show the item with its picture as a reward, or with its icon.
  void ShowReward(const GiftItemType& item, UnitEnum unit = UnitEnum::Shop);
  void ShowIcon(const GiftItemType& item, UnitEnum unit = UnitEnum::Shop);
  void CopyFrom(const ItemCell& other);

  // For an item that has no counter to fly to: the cell shrinks, announces the kind and returns to its pool.
  void ShrinkAway(GameDataEnum kind);

 protected:
  // A plain cell knows only the shop's format.
  virtual void WriteAmount(const GiftItemType& item, UnitEnum unit);

 private:
  void Fill(const std::string& picture, const GiftItemType& item, UnitEnum unit);
};

// A cell with a badge for timed items, a banner, and a plus sign that joins it to the cell before.
class CollectRewardItem : public ItemCell {
 public:
  using ItemCell::ItemCell;
  void Create() override;

  void ShowPlus(bool shown) { plus->SetActive(shown); }

 private:
  void WriteAmount(const GiftItemType& item, UnitEnum unit) override;

  engine::Ref<engine::Text> limitlessText;
  engine::Ref<engine::Object> limitless, banner, plus;
};

// Shows a gift of one item in `cell`, and any other as `chest`. Returns whether it is the cell.
bool ShowItemOrChest(const GiftContent& gift, ItemCell& cell, engine::Object& chest, UnitEnum unit);

}  // namespace game
