#pragma once

#include "frame/store/data_mgr.h"

namespace tests {

// Call it before the start. No paid offer will pop up on the map, at any level.
inline void SkipOffers(game::DataMgr& store) {
  game::Preferences& saved = store.GetPreferences();
  saved.SetText("Beginner_Pack_Services_Date", R"({"beginnerPackEnum":3})");
  saved.SetText("Mystery_Box_RemoveAds_Data", R"({"removeAdsEnum":2})");
  saved.SetText("Special_Gift_Bag", R"({"ConvertWorldTime":true,"EndDateTime":"2100-01-01"})");
  saved.SetText("Mystery_Endless_Treasure_Services_Data",
                R"({"endDataTime":"2040-01-01","endlessTreasureItemDataEnum":1})");
}

}  // namespace tests
