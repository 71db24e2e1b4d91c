#pragma once

namespace game::ProConst {

// Stored in players' saves: never correct its spelling.
inline constexpr const char* MYSTERY_BOX_REMOVEADS_DATA = "Mystery_Box_RemoveAds_Data";

}  // namespace game::ProConst
