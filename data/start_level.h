#pragma once

#include <string_view>

#include "data/all_level_data.h"
#include "data/excel_mgr.h"
#include "frame/context.h"

namespace game {

// Whether the player has come as far as the level that this row of the common sheet names.
inline bool HasReached(const Context& context, std::string_view row) {
  return context.Get<AllLevelData>().CurrentMaxLevel() >= context.tables.Tunable(row).Consume;
}

}  // namespace game
