#pragma once

#include "frame/messages/topic.h"

namespace game::ProConst {

inline constexpr Topic<> MESSAGE_ENDLESS_TREASURE_CHANGE_STATE{"Message_Endless_Treasure_Change_State"};
inline constexpr Topic<> MESSAGE_ENDLESS_TREASURE_CHANGE_REDDOTG{"Message_Endless_Treasure_Change_RedDotg"};
// The number of the list from which the node was claimed.
inline constexpr Topic<int> MESSAGE_ENDLESS_TREASURE_RECEIVE{"Message_Endless_Treasure_Receive"};

// Stored in players' saves: never correct its spelling.
inline constexpr const char* MYSTERY_ENDLESS_TREASURE_SERVICES_DATA = "Mystery_Endless_Treasure_Services_Data";
inline constexpr const char* MYSTERY_ENDLESS_TREASURE_SERVICES_LINE = "Mystery_Endless_Treasure_Services_Line";

}  // namespace game::ProConst
