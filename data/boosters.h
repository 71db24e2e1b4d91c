#pragma once

#include <array>

#include "data/game_data.h"
#include "deriz/eliminate_types.h"

namespace game {

// A booster as the board and as the inventory know it.
struct Booster {
  deriz::PropType type;
  GameDataEnum kind;
};

inline constexpr std::array<Booster, 4> kBoosters{{
    {deriz::PropType::Hammer, GameDataEnum::HAMMER},
    {deriz::PropType::Horizon, GameDataEnum::HORIZ},
    {deriz::PropType::Vertical, GameDataEnum::VERT},
    {deriz::PropType::Shuffle, GameDataEnum::DICE},
}};

// NORMAL if it isn't a booster.
constexpr GameDataEnum InventoryKindOf(deriz::PropType type) {
  for (const Booster& booster : kBoosters) {
    if (booster.type == type) return booster.kind;
  }
  return GameDataEnum::NORMAL;
}

}  // namespace game
