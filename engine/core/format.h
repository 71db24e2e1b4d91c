#pragma once

#include <concepts>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

// Numbers to text and back, and the splitting of texts. Nothing here looks at the process's locale.
namespace engine {

// The shortest form, with at most 7 digits for a `float` and 15 for a `double`.
std::string ToText(float value);
std::string ToText(double value);
inline std::string ToText(std::string_view text) { return std::string(text); }
template <std::integral T>
std::string ToText(T value) {
  if constexpr (std::is_same_v<T, bool>) return value ? "true" : "false";
  if constexpr (std::is_same_v<T, char>) return std::string(1, value);
  return std::to_string(value);
}
template <class T>
requires std::is_enum_v<T> std::string ToText(T value) { return std::to_string(static_cast<int64_t>(value)); }

// Exactly `decimals` decimals; ties go to the even digit.
std::string ToFixed(double value, int decimals);
// At least `digits` digits, with zeros in front.
std::string ToPadded(int64_t value, int digits);

// Replaces `{0}`, `{1}` ... in one pass, so braces in the arguments stay. Other braces stay too.
std::string FormatList(std::string_view pattern, std::span<const std::string> arguments);
template <class... A>
std::string Format(std::string_view pattern, const A&... arguments) {
  const std::string texts[] = {ToText(arguments)..., std::string()};
  return FormatList(pattern, std::span(texts, sizeof...(A)));
}

// The whole text must be one finite number that fits; white space around it and a plus sign are allowed.
// For int, int64_t, uint64_t, float and double.
template <class T>
std::optional<T> Parse(std::string_view text);

std::string_view Trim(std::string_view text);
// Keeps empty pieces: "a,,b" has three, "" has one. The pieces point into `text`.
std::vector<std::string_view> Split(std::string_view text, char separator);
// The runs between white space.
std::vector<std::string_view> Words(std::string_view text);

template <class List>
std::string Join(const List& items, std::string_view separator) {
  std::string text;
  std::string_view before;
  for (const auto& item : items) {
    text.append(before).append(ToText(item));
    before = separator;
  }
  return text;
}

}  // namespace engine
