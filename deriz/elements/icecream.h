#pragma once

#include <array>

#include "deriz/words/item_type.h"

namespace deriz {

class EliminateItem;

// The colour of each cone, or None once it has gone. All are None for a piece that isn't an ice cream.
using IcereamTypes = std::array<EliminateItemType, 6>;
IcereamTypes IcereamTypesOf(const EliminateItem& item);

}  // namespace deriz
