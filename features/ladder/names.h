#pragma once

namespace game::ProConst {

// Stored in players' saves: never correct its spelling.
inline constexpr const char* THIRD_ORDER_ACTIVITY = "Third_Order_Activity";

}  // namespace game::ProConst
