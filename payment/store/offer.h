#pragma once

#include <optional>
#include <string>

#include "data/gift_data.h"
#include "data/sheets/offers.h"

namespace game {

struct Context;

inline constexpr int kDiscountText = 1602;

// Something on sale. It is a copy, so that a purchase may outlast a restart.
struct Offer {
  // The price as the shop writes it, and as all other offers write it.
  std::string ShopPrice() const;
  std::string Price() const;

  GiftData gift;
  Shop::Sheet1 row;  // blank for a gift that is sold without one
};

// None, and a line in the log, if the row or its gift is missing.
std::optional<Offer> FindOffer(const Context& context, int shopId);
std::optional<Offer> FindOfferOfGift(const Context& context, int giftId);

// The mark of a row that can be bought once.
bool WasBought(const Context& context, int shopId);
void MarkBought(const Context& context, int shopId);

}  // namespace game
