#pragma once

#include "frame/messages/topic.h"

namespace game::ProConst {

inline constexpr Topic<> MESSAGE_INDIVIDUAL_COMPETITION_Collect{"Message_Individual_Competition_Collect"};
inline constexpr Topic<> MESSAGE_INDIVIDUAL_COMPETITION_DOUBLING_Collect{
    "Message_Individual_Competition_Doubling_Collect"};
inline constexpr Topic<> MESSAGE_INDIVIDUAL_COMPETITION{"Message_Individual_Competition"};

// Stored in players' saves: never correct their spelling.
inline constexpr const char* DATA_INDIVIDUAL_COMPETITION = "Data_Individual_Competition";
inline constexpr const char* DATA_DOUBLING_INDIVIDUAL_COMPETITION = "Data_Doubling_Individual_Competition";

}  // namespace game::ProConst
