#pragma once

#include "frame/messages/topic.h"

namespace game::ProConst {

inline constexpr Topic<> MESSAGE_UPDATE_LEVEL_CHEST{"Message_Update_Level_Chest"};
inline constexpr Topic<> MESSAGE_UPDATE_STAR_CHEST{"Message_Update_Star_Chest"};
inline constexpr Topic<> MESSAGE_STRATR_STAR_CHEST{"Message_Stratr_Star_Chest"};
inline constexpr Topic<> MESSAGE_STRATR_LEVEL_CHEST{"Message_Stratr_Level_Chest"};

// Stored in players' saves: never correct its spelling.
inline constexpr const char* LEVEL_CHEST_SERVIVES_DATA = "Level_Chest_Services_Data";
inline constexpr const char* STAR_CHEST_SERVIVES_DATA = "Star_Chest_Services_Data";

}  // namespace game::ProConst
