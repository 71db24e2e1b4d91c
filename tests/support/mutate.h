#pragma once

#include <string>
#include <string_view>

#include "engine/core/random.h"

namespace tests {

// Damages a text in one place, for fuzz runs: cuts or repeats a piece, or puts in a character, mostly of `alphabet`.
void Mutate(std::string& text, std::string_view alphabet, engine::Random& random);

}  // namespace tests
