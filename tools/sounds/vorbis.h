#pragma once

#include <span>
#include <string>

namespace sounds {

// One channel as an Ogg Vorbis file of exactly that length. Files that are strung together need numbers of their own.
std::string ToVorbis(std::span<const float> samples, int number = 1);

}  // namespace sounds
