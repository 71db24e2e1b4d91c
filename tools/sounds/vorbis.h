#pragma once

#include <span>
#include <string>

namespace sounds {

// One channel as an Ogg Vorbis file of exactly that length.
std::string ToVorbis(std::span<const float> samples);

}  // namespace sounds
