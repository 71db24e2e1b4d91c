#pragma once

#include <functional>

#include "data/gift_data.h"
#include "engine/core/date_time.h"
#include "frame/forms/base_item.h"

namespace game {

class Lauguage;
struct PurchaseDetail;
namespace Shop {
struct Sheet1;
}

// The page of the continue form that sells a pack. Its moves and props go onto the board, the rest into the inventory.
class ResurrectionActivityItem : public BaseItem {
 public:
  using BaseItem::BaseItem;
  using BaseItem::Init;
  void Create() override;

  // `id` is a row of the shop; `action` runs after a purchase. The page hides if there is no such pack.
  void Init(int id, std::function<void()> action);
  // Tells analytics that the player has dismissed the page.
  void Close() const;

 private:
  // A purchase keeps a copy, as it may outlast the page.
  struct Offer {
    GiftData gift;
    engine::LocalTime ShowDateTime;
    std::function<void()> action;
  };

  void ShowLabels(const Shop::Sheet1& row);
  void ShowItems();
  void SetSept(int num, const GiftItemType& step);
  void Buy();
  static void OnPurchaseCompleted(Context& context, const Offer& offer, bool levelWaits, const std::string& error,
                                  const PurchaseDetail& detail);

  engine::Ref<engine::Object> shopItemData[3], shopItemDataStep[3], Discount;
  engine::Ref<Lauguage> Title, DiscountText;
  engine::Ref<engine::Text> Price;
  Offer offer;
};

}  // namespace game
