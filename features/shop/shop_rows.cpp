#include "features/shop/shop_rows.h"

#include <algorithm>
#include <map>
#include <optional>

namespace game {
namespace {

// For each group, the lowest `Sort` of the one-time rows that are still to be had.
using Groups = std::map<int, std::optional<int>>;

Groups Analysis(std::span<const Shop::Sheet1> table, const std::function<bool(int)>& bought) {
  Groups groups;
  for (const Shop::Sheet1& row : table) {
    if (row.ReplaceID <= 0 || row.Sort == 0) continue;
    std::optional<int>& lowest = groups[row.ReplaceID];
    if (row.Disposable && !bought(row.id)) lowest = std::min(row.Sort, lowest.value_or(row.Sort));
  }
  return groups;
}

bool IsNextInGroup(const Shop::Sheet1& row, const Groups& groups) {
  const auto group = groups.find(row.ReplaceID);
  if (group == groups.end()) return true;
  const std::optional<int> lowest = group->second;
  if (!lowest) return !row.Disposable;
  return row.Disposable ? row.Sort == *lowest : row.Sort <= *lowest;
}

}  // namespace

ShopRows GiftPackageDisplay(std::span<const Shop::Sheet1> table, const std::function<bool(int)>& bought) {
  const Groups groups = Analysis(table, bought);
  ShopRows candidates;
  for (const Shop::Sheet1& row : table) {
    if (!(row.Disposable && bought(row.id)) && IsNextInGroup(row, groups)) candidates.push_back(&row);
  }
  return candidates;
}

ShopRows InShopOrder(const ShopRows& candidates, bool passOnSale) {
  ShopRows pass, cardsOfGroups, cards, coins;
  for (const Shop::Sheet1* row : candidates) {
    const auto type = static_cast<ShopRowType>(row->Type);
    if (type == ShopRowType::Pass && passOnSale) pass = {row};
    if (type == ShopRowType::Card) (row->ReplaceID != 0 ? cardsOfGroups : cards).push_back(row);
    if (type == ShopRowType::Coins) coins.push_back(row);
  }
  ShopRows ordered;
  for (const ShopRows* part : {&pass, &cardsOfGroups, &cards, &coins})
    ordered.insert(ordered.end(), part->begin(), part->end());
  return ordered;
}

}  // namespace game
