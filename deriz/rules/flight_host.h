#pragma once

#include "deriz/words/sound_type.h"

namespace engine {
class Random;
}

namespace deriz {

struct DisplayPositions;

// What flying copies ask of the level and tell it.
class FlightHost {
 public:
  virtual engine::Random& Random() = 0;
  virtual const DisplayPositions& Positions() const = 0;
  virtual void OnTakeOff(EliminateSoundType sound) = 0;

 protected:
  ~FlightHost() = default;
};

}  // namespace deriz
