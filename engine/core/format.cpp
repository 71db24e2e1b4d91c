#include "engine/core/format.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace engine {
namespace {

constexpr std::string_view kSpace = " \t\r\n";

std::string Print(double value, std::chars_format format, int precision) {
  char buffer[400];  // the largest double has 309 digits
  return {buffer, std::to_chars(buffer, std::end(buffer), value, format, precision).ptr};
}

}  // namespace

std::string ToText(float value) { return Print(value, std::chars_format::general, 7); }

std::string ToText(double value) { return Print(value, std::chars_format::general, 15); }

std::string ToFixed(double value, int decimals) {
  return Print(value, std::chars_format::fixed, std::clamp(decimals, 0, 30));
}

std::string ToPadded(int64_t value, int digits) {
  std::string text = std::to_string(value);
  const int sign = value < 0 ? 1 : 0;
  return text.insert(sign, std::max(0, digits + sign - static_cast<int>(text.size())), '0');
}

std::string FormatList(std::string_view pattern, std::span<const std::string> arguments) {
  std::string text;
  for (size_t i = 0; i < pattern.size(); ++i) {
    const size_t close = pattern[i] == '{' ? pattern.find('}', i) : std::string_view::npos;
    const auto index =
        close == std::string_view::npos ? std::nullopt : Parse<uint64_t>(pattern.substr(i + 1, close - i - 1));
    if (index && *index < arguments.size()) {
      text += arguments[*index];
      i = close;
    } else {
      text += pattern[i];
    }
  }
  return text;
}

template <class T>
std::optional<T> Parse(std::string_view text) {
  text = Trim(text);
  if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
  T value{};
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  if (error != std::errc() || end != text.data() + text.size() || !std::isfinite(value)) return std::nullopt;
  return value;
}
template std::optional<int> Parse(std::string_view);
template std::optional<int64_t> Parse(std::string_view);
template std::optional<uint64_t> Parse(std::string_view);
template std::optional<float> Parse(std::string_view);
template std::optional<double> Parse(std::string_view);

std::string_view Trim(std::string_view text) {
  text.remove_prefix(std::min(text.find_first_not_of(kSpace), text.size()));
  return text.substr(0, text.find_last_not_of(kSpace) + 1);
}

std::vector<std::string_view> Split(std::string_view text, char separator) {
  std::vector<std::string_view> pieces;
  for (size_t end; (end = text.find(separator)) != std::string_view::npos; text.remove_prefix(end + 1)) {
    pieces.push_back(text.substr(0, end));
  }
  pieces.push_back(text);
  return pieces;
}

std::vector<std::string_view> Words(std::string_view text) {
  std::vector<std::string_view> words;
  while (!(text = Trim(text)).empty()) {
    words.push_back(text.substr(0, text.find_first_of(kSpace)));
    text.remove_prefix(words.back().size());
  }
  return words;
}

}  // namespace engine
