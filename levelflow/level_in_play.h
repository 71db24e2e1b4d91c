#pragma once

#include "data/temporary_data.h"

namespace game {

// For levelflow/ alone, which writes here what all others see as `Context::temporary`.
struct LevelInPlay {
  TemporaryData& data;
};

}  // namespace game
