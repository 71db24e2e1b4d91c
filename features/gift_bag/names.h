#pragma once

#include "frame/messages/topic.h"

namespace game::ProConst {

inline constexpr Topic<> MESSAGE_UPDATE_SPECIAL_GIFT_BAG_ENTRANCE{"Message_Update_Special_Gift_Bag_Entrance"};

// Stored in players' saves: never correct its spelling.
inline constexpr const char* DATA_SPECIAL_GIFT_BAG = "Special_Gift_Bag";

}  // namespace game::ProConst
