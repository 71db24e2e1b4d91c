#pragma once

#include <fstream>
#include <string>

#include "engine/sound/mixer.h"

namespace pilot {

// Writes what the speakers would play into a WAV file, a sixtieth of a second at each step.
class Recording final : public engine::Mixer {
 public:
  explicit Recording(const std::string& file);
  ~Recording() override;

  void Step();

 private:
  void WriteHead();

  std::ofstream out;
  uint32_t size = 0;
};

}  // namespace pilot
