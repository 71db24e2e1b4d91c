#pragma once

#include <string_view>
#include <vector>

#include "engine/core/format.h"

namespace game {

// "1.81.0" as numbers, which compare as versions do. What isn't a number counts as 0.
inline std::vector<int> VersionNumbers(std::string_view version) {
  std::vector<int> numbers;
  for (const std::string_view part : engine::Split(version, '.'))
    numbers.push_back(engine::Parse<int>(part).value_or(0));
  return numbers;
}

}  // namespace game
