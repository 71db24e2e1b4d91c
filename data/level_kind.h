#pragma once

#include <span>
#include <string_view>

namespace game {

// The kind of a level: the `Type` of its row in the tables.
enum class LevelBtnEnum { Normal = 1, Hard = 2, SuperHard = 3, GoldLevels = 4, Trophy = 5 };

inline std::span<const std::string_view> EnumNames(LevelBtnEnum) {
  static constexpr std::string_view kNames[] = {"0", "Normal", "Hard", "SuperHard", "GoldLevels", "Trophy"};
  return kNames;
}

}  // namespace game
