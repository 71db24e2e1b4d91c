#include "kit/rewards/item_cell.h"

#include <array>

#include "data/item_amounts.h"
#include "engine/motion/sequence.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "frame/resources/object_pool_mgr.h"

namespace game {

void ItemCell::Create() {
  image = Bind<engine::Image>("image");
  text = Bind<engine::Text>("text");
}

ItemCell& ItemCell::Take(Context& context, std::string_view pool, engine::Object& parent, engine::Vec2 position) {
  return context.pools.TakePrefab(pool, parent, {position, 0}).Need<ItemCell>();
}

void ItemCell::GiveBack() { context.pools.SavePrefab(object.Name(), object); }

void ItemCell::ShowReward(const GiftItemType& item, UnitEnum unit) {
  Fill(item.Reward.empty() ? item.Path : item.Reward, item, unit);
}

void ItemCell::ShowIcon(const GiftItemType& item, UnitEnum unit) { Fill(item.Path, item, unit); }

void ItemCell::CopyFrom(const ItemCell& other) {
  image->SetPicture(other.image->GetPicture());
  image->SetNativeSize();
  text->SetText(other.text->GetText());
}

void ItemCell::ShrinkAway(GameDataEnum kind) {
  constexpr float kScale = 0.5f, kTime = 0.5f;
  engine::Sequence(object)
      .Scale(object, {kScale, kScale}, kTime, engine::Ease::Linear)
      .Then([this, kind] {
        context.inventory.UpdatMessage(kind);
        GiveBack();
      })
      .Go();
}

void ItemCell::Fill(const std::string& picture, const GiftItemType& item, UnitEnum unit) {
  image->SetPicture(picture);
  image->SetNativeSize();
  text->SetText("");
  if (unit != UnitEnum::None) WriteAmount(item, unit);
}

void ItemCell::WriteAmount(const GiftItemType& item, UnitEnum) { Unit::ShopItemUnit(*text, item.typeID, item.num); }

void CollectRewardItem::Create() {
  ItemCell::Create();
  limitless = Bind("limitless");
  limitlessText = Bind<engine::Text>("limitlessText");
  banner = Bind("banner");
  plus = Bind("plus");
}

void CollectRewardItem::WriteAmount(const GiftItemType& item, UnitEnum unit) {
  if (unit == UnitEnum::Shop) return ItemCell::WriteAmount(item, unit);
  const std::array banners{banner.Get()};
  Unit::CollegeItemUnit(*text, *limitless, *limitlessText, item.typeID, item.num,
                        unit == UnitEnum::Racing ? Unit::Banner(banners) : Unit::Banner());
}

bool ShowItemOrChest(const GiftContent& gift, ItemCell& cell, engine::Object& chest, UnitEnum unit) {
  const bool single = gift.size() == 1;
  cell.object.SetActive(single);
  chest.SetActive(!single);
  if (single) cell.ShowIcon(gift.begin()->second, unit);
  return single;
}

}  // namespace game
