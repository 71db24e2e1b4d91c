#pragma once

namespace game::ProConst {

// Stored in players' saves: never correct its spelling.
inline constexpr const char* PRIVACY_POLICY_STATE = "PRIVACY_POLICY_STATE";

}  // namespace game::ProConst
