#pragma once

#include <algorithm>
#include <string_view>

namespace game {

// Only A to Z have a case here, on every device.
constexpr bool EqualIgnoringCase(std::string_view a, std::string_view b) {
  constexpr auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? c - 'A' + 'a' : c; };
  return std::ranges::equal(a, b, {}, lower, lower);
}

}  // namespace game
