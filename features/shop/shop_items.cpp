#include "features/shop/shop_items.h"

#include <algorithm>
#include <array>

#include "data/excel_mgr.h"
#include "data/item_amounts.h"
#include "data/sheets/gifts.h"
#include "data/sheets/offers.h"
#include "engine/core/scene.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "frame/language/lauguage.h"
#include "kit/offers/sale.h"

namespace game {

const SaleTerms kShopTerms{.reason = "Shop"};
namespace {

constexpr int kCoinsItem = 1, kLifeItem = 2, kEndlessLivesItem = 4;
constexpr float kIconScale = 0.35f;

constexpr engine::Color Rgb(float red, float green, float blue) { return {red / 255, green / 255, blue / 255, 1}; }

struct TitleStyle {
  std::string_view skin;
  engine::Color outline, shadow;
};

constexpr TitleStyle kTitleStyles[] = {{"itemContent1", Rgb(63, 0, 117), Rgb(65, 0, 121)},
                                       {"itemContent2", Rgb(150, 61, 15), Rgb(131, 66, 0)}};

// A card shows its items in three groups: boosters, endless props, lives.
std::optional<int> GroupOf(int itemId) {
  if (itemId >= 11 && itemId <= 14) return 0;
  if (itemId >= 8 && itemId <= 10) return 1;
  if (itemId == kLifeItem || itemId == kEndlessLivesItem) return 2;
  return std::nullopt;
}

struct Arrangement {
  int columns;
  float step, drop;
};

// By `IconPosEnum`.
constexpr Arrangement kArrangements[] = {{2, 100, 10}, {2, 80, 10}, {1, 0, -20}};

engine::Vec2 PositionOf(int icon, int count, Arrangement arrangement) {
  constexpr int kRowHeight = 60;
  const auto [columns, step, drop] = arrangement;
  const int rows = (count + columns - 1) / columns, row = icon / columns + 1;
  const bool alone = icon == count - 1 && count % columns != 0;
  const int halfSteps = alone ? columns - 2 : 2 * (icon % columns) - (columns - 1);
  return {step * static_cast<float>(halfSteps) / 2,
          static_cast<float>(kRowHeight * rows + (rows - kRowHeight) * row) - drop};
}

}  // namespace

void ShopItem::PutOnSale(const Offer& offer, const std::string& skinFolder) {
  Bind<engine::Image>("_Background").SetPicture(skinFolder + offer.row.Skin);
  if (const auto* sprite = context.tables.Get<SpriteData::Sheet1>(offer.row.icon)) {
    auto& picture = Bind<engine::Image>("_Picture");
    picture.SetPicture(sprite->Path);
    picture.SetNativeSize();
  }
  Bind<engine::Text>("_Price").SetText(offer.ShopPrice());
  OnButton("_Buy", [this, sale = Sale{kShopTerms, offer}] { sale.Buy(object); });
}

void ShopBigItem::Init(const Offer& offer) {
  const Shop::Sheet1& row = offer.row;
  PutOnSale(offer, "Texture/Panel/");
  Bind("_Mark").SetActive(row.Mark != 0);
  Bind<Lauguage>("_MarkText").SetLauguageID(row.Mark);
  Bind("_Discount").SetActive(row.Discount != 0);
  Bind<Lauguage>("_DiscountText").SetLauguageID(kDiscountText, row.Discount);
  ShowGoods(offer.gift);
  ShowTitle(row);
}

void ShopBigItem::ShowTitle(const Shop::Sheet1& row) {
  Bind<Lauguage>("_Title").SetLauguageID(row.Title);
  const auto* style = std::ranges::find(kTitleStyles, row.Skin, &TitleStyle::skin);
  if (style == std::end(kTitleStyles)) return;
  auto& title = Bind<engine::Text>("_Title");
  title.SetOutline(style->outline);
  title.SetShadow(style->shadow);
}

void ShopBigItem::ShowGoods(const GiftData& gift) {
  const GiftItemType* coins = gift.Content.Find(kCoinsItem);
  Bind<engine::Text>("_Coins").SetText(engine::ToText(coins ? coins->num : 0));

  std::array<Goods, 3> groups;
  for (const auto& [id, item] : gift.Content) {
    if (const std::optional<int> group = GroupOf(id)) groups[*group].push_back(item);
  }
  const bool all = std::ranges::none_of(groups, &Goods::empty);
  Bind("ThreeGroups").SetActive(all);
  Bind("TwoGroups").SetActive(!all);
  if (all) {
    FillSlot(1, groups[0], IconPosEnum::Medium);
    FillSlot(2, groups[1], IconPosEnum::Medium);
    FillSlot(3, groups[2], IconPosEnum::Narrow);
  } else {
    FillSlot(4, groups[0], IconPosEnum::Wide);
    FillSlot(5, groups[1], IconPosEnum::Wide);
  }
}

void ShopBigItem::FillSlot(int slot, const Goods& goods, IconPosEnum arrangement) {
  engine::Object& frame = Bind(engine::Format("Slot{0}", slot));
  frame.SetActive(!goods.empty());
  if (goods.empty()) return;

  const engine::Object& icons = frame.Need("Icons");
  const int count = static_cast<int>(goods.size());
  for (int index = 0; index < icons.ChildCount(); ++index) {
    engine::Object& icon = icons.Child(index);
    icon.SetActive(index < count);
    if (index >= count) continue;
    icon.Need<engine::Image>().SetPicture(goods[index].Path);
    icon.SetScale(kIconScale);
    icon.SetPosition(PositionOf(index, count, kArrangements[static_cast<size_t>(arrangement)]));
  }

  const GiftItemType& first = goods.front();
  if (std::ranges::count(goods, first.num, &GiftItemType::num) != count)
    scene.log.Error("商店表格数量不统一，请检查表格");
  Unit::ShopItemUnit(frame.Need<engine::Text>("Amount"), first.typeID, first.num);
}

void ShopSmallItem::Init(const Offer& offer) {
  PutOnSale(offer, "Texture/Shop/");
  for (const auto& [id, item] : offer.gift.Content) {
    if (id == kCoinsItem || id == kLifeItem || id == kEndlessLivesItem) {
      Bind<engine::Text>("_Coins").SetText(engine::ToText(item.num));
    }
  }
}

}  // namespace game
