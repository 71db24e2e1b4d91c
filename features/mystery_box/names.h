#pragma once

#include "frame/messages/topic.h"

namespace game::ProConst {

inline constexpr Topic<> MESSAGE_MYSTERY_BOX{"Message_Mystery_Box"};

// Stored in players' saves: never correct its spelling.
inline constexpr const char* MYSTERY_BOX_SERVICES_DATA = "Mystery_Box_Services_Data";

}  // namespace game::ProConst
