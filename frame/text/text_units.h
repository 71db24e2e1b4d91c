#pragma once

#include <string>
#include <string_view>

// Other players' games count the length of a text in 16-bit units, so this one does too.
namespace game {

std::u16string ToUnits(std::string_view text);
std::string FromUnits(std::u16string_view units);

inline int UnitCount(std::string_view text) { return static_cast<int>(ToUnits(text).size()); }
// Never cuts through the middle of a character.
std::string CutToUnits(std::string_view text, int max);

}  // namespace game
