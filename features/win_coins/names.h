#pragma once

namespace game::ProConst {

// Stored in players' saves: never correct its spelling.
inline constexpr const char* MYSTERY_WIN_COIN_ADS_DATA = "Mystery_Win_Coin_ADS_Data";

}  // namespace game::ProConst
