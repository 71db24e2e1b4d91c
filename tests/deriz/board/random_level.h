#pragma once

#include "deriz/board/level/level_data.h"
#include "engine/core/random.h"

namespace deriz {

// A level in which every field has a random value, within what the reader accepts and the format can hold.
EliminateLevelCoverData RandomLevel(engine::Random& random);

}  // namespace deriz
