#pragma once

namespace game::ProConst {

// The moments at which the home screen works through its pop-ups.
inline constexpr const char* INIT_LONG_MAP = "InitLongMap";
inline constexpr const char* LONG_MAP = "LongMap";
inline constexpr const char* REPLAY = "Replay";
inline constexpr const char* UPDATE_LONG_MAP = "UpdateLongMap";

}  // namespace game::ProConst
