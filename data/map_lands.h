#pragma once

#include "data/excel_mgr.h"
#include "data/sheets/lands.h"

namespace game {

// The land in which a level lies. The last row's land never ends.
inline MapLand::Sheet1 LandOf(const ExcelMgr& tables, int level) {
  MapLand::Sheet1 land;
  for (const auto& row : tables.GetList<MapLand::Sheet1>()) {
    if (row.Level <= level) land = row;
  }
  return land;
}

}  // namespace game
