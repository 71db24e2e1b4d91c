#pragma once

namespace game::ProConst {

// Stored in players' saves: never correct its spelling.
inline constexpr const char* DAILY_BOUNS = "Daily_Bouns";
inline constexpr const char* DAILY_BOUNS_FIRST = "Daily_Bouns_first";

}  // namespace game::ProConst
