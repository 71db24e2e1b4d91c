// Which rows of the shop's table a player sees, and in what order.
#pragma once

#include <functional>
#include <span>
#include <vector>

#include "data/sheets/offers.h"

namespace game {

// The `Type` of a row that the shop shows.
enum class ShopRowType { Card = 1, Coins = 2, Pass = 4 };

using ShopRows = std::vector<const Shop::Sheet1*>;

// Selects the rows for the shop, in the table's order. A one-time row disappears once it is `bought`. In a replacement
// group the one-time rows come one after another, and a permanent row waits for those that are sorted before it.
ShopRows GiftPackageDisplay(std::span<const Shop::Sheet1> table, const std::function<bool(int id)>& bought);

// From the top: the pass, the cards of groups, the other cards, the coins.
ShopRows InShopOrder(const ShopRows& candidates, bool passOnSale);

}  // namespace game
