#pragma once

#include <string>

#include "data/game_data.h"
#include "engine/core/ordered_map.h"

namespace game {

// One item of a gift.
struct GiftItemType {
  GameDataEnum typeID = GameDataEnum::NORMAL;
  std::string Path;    // its icon; empty if it has none
  std::string Reward;  // its picture while it is received
  int num = 0;
};

// Items by their id, in the order in which they are shown and granted.
using GiftContent = engine::OrderedMap<int, GiftItemType>;

// A reward or a store product.
struct GiftData {
  int AmountOf(GameDataEnum kind) const {
    int amount = 0;
    for (const auto& [id, item] : Content) amount += item.typeID == kind ? item.num : 0;
    return amount;
  }

  int ID = 0;
  GiftContent Content;
  std::string Platform;
  float Price = 0;
  std::string CommodityID;  // the store's product id; empty if the gift is not sold
};

}  // namespace game
