#pragma once

#include <vector>

#include "frame/forms/base_item.h"
#include "kit/offers/sale.h"
#include "payment/store/offer.h"

namespace game {

extern const SaleTerms kShopTerms;

// A row of the shop: its background, its picture, and the button with its price.
class ShopItem : public BaseItem {
 public:
  using BaseItem::BaseItem;
  using BaseItem::Init;

  virtual void Init(const Offer& offer) = 0;

 protected:
  void PutOnSale(const Offer& offer, const std::string& skinFolder);
};

// A chest of coins and boosters.
class ShopBigItem : public ShopItem {
 public:
  using ShopItem::Init;
  using ShopItem::ShopItem;

  void Init(const Offer& offer) override;

 private:
  enum class IconPosEnum { Wide = 0, Medium = 1, Narrow = 2 };
  using Goods = std::vector<GiftItemType>;

  void ShowTitle(const Shop::Sheet1& row);
  void ShowGoods(const GiftData& gift);
  void FillSlot(int slot, const Goods& goods, IconPosEnum arrangement);
};

// A heap of coins.
class ShopSmallItem : public ShopItem {
 public:
  using ShopItem::Init;
  using ShopItem::ShopItem;

  void Init(const Offer& offer) override;
};

}  // namespace game
