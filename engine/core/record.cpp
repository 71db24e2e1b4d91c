#include "engine/core/record.h"

#include <algorithm>
#include <charconv>

namespace engine::record {
namespace {

std::vector<float> ReadNumbers(const Json& in, size_t min, size_t max) {
  std::vector<float> numbers;
  ReadJson(in, numbers);
  if (numbers.size() < min || numbers.size() > max) throw JsonError(Format("{0} to {1} numbers are needed", min, max));
  return numbers;
}

Color ReadHexColor(std::string_view text) {
  const char* end = text.data() + text.size();
  const bool fits = text.starts_with('#') && (text.size() == 7 || text.size() == 9);
  uint32_t bits = 0;
  if (!fits || std::from_chars(text.data() + 1, end, bits, 16).ptr != end) {
    throw JsonError("a colour is #RRGGBB or #RRGGBBAA");
  }
  if (text.size() == 7) bits = bits << 8 | 0xFF;
  const auto channel = [bits](int shift) { return static_cast<float>(bits >> shift & 0xFF) / 255; };
  return {channel(24), channel(16), channel(8), channel(0)};
}

}  // namespace

void Read(const Json& in, Vec2& value) {
  const auto numbers = ReadNumbers(in, 1, 2);
  value = {numbers.front(), numbers.back()};
}

void Read(const Json& in, Vec3& value) {
  const auto numbers = ReadNumbers(in, 2, 3);
  value = {numbers[0], numbers[1], numbers.size() > 2 ? numbers[2] : 0};
}

void Read(const Json& in, Color& value) {
  if (json::IsText(in) && json::AsText(in).find(',') == std::string::npos) {
    value = ReadHexColor(json::AsText(in));
    return;
  }
  const auto numbers = ReadNumbers(in, 3, 4);
  value = {numbers[0], numbers[1], numbers[2], numbers.size() > 3 ? numbers[3] : 1};
}

void Read(const Json& in, DateTime& value) {
  const auto date = DateTime::FromIso(json::AsText(in));
  if (!date) throw JsonError("there is no such date");
  value = *date;
}

void Write(Json& out, Vec2 value) { WriteJson(out, std::array{value.x, value.y}); }

void Write(Json& out, Vec3 value) { WriteJson(out, std::array{value.x, value.y, value.z}); }

void Write(Json& out, Color value) { WriteJson(out, std::array{value.r, value.g, value.b, value.a}); }

void Write(Json& out, DateTime value) { WriteJson(out, value.ToIso()); }

void Write(Json& out, UtcTime value) { WriteJson(out, value.ticks == 0 ? value.ToIso() : value.ToIso() + 'Z'); }

int64_t ReadEnum(const Json& in, std::span<const std::string_view> names) {
  if (!names.empty() && json::IsText(in)) {
    const std::string word = json::AsText(in);
    if (const auto name = std::ranges::find(names, word); name != names.end()) return name - names.begin();
    if (!Parse<int>(word))
      throw JsonError("one of these is needed: " + Join(names.first(std::min<size_t>(names.size(), 20)), ", "));
  }
  return json::AsWhole(in, std::numeric_limits<int>::min(), std::numeric_limits<int>::max());
}

void ReadDateField(const Json& object, std::string_view name, DateTime& date) {
  int64_t ticks = 0;
  if (const Json* count = json::Member(object, std::string(name) + "Ticks")) ReadJson(*count, ticks);
  if (ticks > 0 && ticks <= kLastTick) {
    date.ticks = ticks;
  } else if (const Json* text = json::Member(object, name)) {
    ReadJson(*text, date);
  }
}

}  // namespace engine::record
