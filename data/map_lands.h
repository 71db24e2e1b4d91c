#pragma once

#include <span>

#include "data/excel_mgr.h"
#include "data/sheets/lands.h"

namespace game {

// The land in which a level lies. The last row is the first land again, and the lands repeat from there on.
inline MapLand::Sheet1 LandOf(const ExcelMgr& tables, int level) {
  if (level > 90000) level = 1;  // The trophy cup's levels aren't on the map.
  const std::span<const MapLand::Sheet1> lands = tables.GetList<MapLand::Sheet1>();
  // The first round is two levels shorter than the others, as is the map's lowest segment.
  while (!lands.empty() && level > lands.back().Level + 1) level -= lands.back().Level + 1;
  MapLand::Sheet1 land;
  for (const auto& row : lands) {
    if (row.Level <= level) land = row;
  }
  return land;
}

}  // namespace game
