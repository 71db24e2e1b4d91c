#pragma once

#include "frame/messages/topic.h"

namespace game::ProConst {

inline constexpr Topic<> MESSAGE_MAGMA_UPDATE{"Message_Magma_Update"};

// Stored in players' saves: never correct its spelling.
inline constexpr const char* DATA_MAGMA = "Data_Magma";

}  // namespace game::ProConst
