#pragma once

#include "deriz/words/item_type.h"

namespace deriz {

// The type of goal for which a piece counts: all stages of a crate count as one, for example.
EliminateItemType MergeNoNecessaryType(EliminateItemType originType);

}  // namespace deriz
