#pragma once

#include <string>
#include <vector>

#include "tools/sounds/recipe.h"

namespace sounds {

inline constexpr int kSampleRate = 44100;

// What one sound makes of its recipe.
struct Serving {
  void Fields(auto& f) { f("pitch", pitch), f("stretch", stretch), f("volume", volume); }

  float pitch = 0;    // semitones
  float stretch = 1;  // of all times
  float volume = 1;   // sounds of one volume are equally loud at their loudest moment
};

// Returns one channel, with samples from -1 to 1.
std::vector<float> Synthesise(const Recipe& recipe, const Serving& serving, int take = 0);

}  // namespace sounds
