#include "backend/wire/wire_reader.h"

#include <utility>

namespace game {
namespace {

// The first byte of a value. A tag that ends in 8 or 16 is followed by those of the next widths.
namespace tag {
constexpr uint8_t kFixMap = 0x80, kFixArray = 0x90, kFixText = 0xa0, kNil = 0xc0, kFalse = 0xc2, kTrue = 0xc3;
constexpr uint8_t kBytes8 = 0xc4, kExtension8 = 0xc7, kFloat = 0xca, kUnsigned8 = 0xcc, kSigned8 = 0xd0;
constexpr uint8_t kFixExtension = 0xd4, kText8 = 0xd9, kArray16 = 0xdc, kMap16 = 0xde, kFixNegative = 0xe0;
}  // namespace tag

bool Among(uint8_t found, uint8_t first, int count) { return found >= first && found < first + count; }

}  // namespace

void WireReader::Read(bool& value) {
  const uint8_t found = TakeTag();
  if (found != tag::kFalse && found != tag::kTrue) throw WireError("a boolean was expected");
  value = found == tag::kTrue;
}

void WireReader::Read(int32_t& value) {
  int64_t wide = 0;
  Read(wide);
  if (!std::in_range<int32_t>(wide)) throw WireError("an integer is too large");
  value = static_cast<int32_t>(wide);
}

void WireReader::Read(int64_t& value) {
  const uint8_t found = TakeTag();
  if (found < tag::kFixMap || found >= tag::kFixNegative) {
    value = static_cast<int8_t>(found);
  } else if (Among(found, tag::kUnsigned8, 4)) {
    value = static_cast<int64_t>(TakeNumber(1 << (found - tag::kUnsigned8)));
    if (value < 0) throw WireError("an integer is too large");
  } else if (Among(found, tag::kSigned8, 4)) {
    const int width = 1 << (found - tag::kSigned8), unused = 64 - 8 * width;
    value = static_cast<int64_t>(TakeNumber(width) << unused) >> unused;
  } else {
    throw WireError("an integer was expected");
  }
}

void WireReader::Read(std::string& text) {
  const uint8_t found = TakeTag();
  if (found == tag::kNil) {
    text.clear();
  } else if (Among(found, tag::kFixText, 32)) {
    text = Take(found - tag::kFixText);
  } else if (Among(found, tag::kText8, 3)) {
    text = Take(TakeNumber(1 << (found - tag::kText8)));
  } else {
    throw WireError("a text was expected");
  }
}

uint32_t WireReader::Read(TextMap& map) {
  return EachKey<std::string>([&](const std::string& key) { Read(map[key]); });
}

void WireReader::Pairs(TextMap& map) {
  for (uint32_t i = 0, count = ArrayHeader(); i < count; ++i) {
    std::string key;
    Row(key);
    LimitKeys(i);
    Read(map[key]);
  }
}

uint32_t WireReader::ArrayHeader() {
  const uint8_t found = TakeTag();
  if (Among(found, tag::kFixArray, 16)) return found - tag::kFixArray;
  if (!Among(found, tag::kArray16, 2)) throw WireError("an array was expected");
  return static_cast<uint32_t>(TakeNumber(2 << (found - tag::kArray16)));
}

uint32_t WireReader::MapHeader() {
  const uint8_t found = TakeTag();
  if (Among(found, tag::kFixMap, 16)) return found - tag::kFixMap;
  if (!Among(found, tag::kMap16, 2)) throw WireError("a map was expected");
  return static_cast<uint32_t>(TakeNumber(2 << (found - tag::kMap16)));
}

bool WireReader::TakeNil() {
  if (!rest.starts_with(static_cast<char>(tag::kNil))) return false;
  rest.remove_prefix(1);
  return true;
}

bool WireReader::TakeEmptyArray() {
  const std::string_view before = rest;
  if (ArrayHeader() == 0) return true;
  rest = before;
  return false;
}

// Ordered maps search their keys one by one, so a huge one would stall the game.
void WireReader::LimitKeys(uint32_t count) {
  constexpr uint32_t kMaxKeys = 10'000;
  if (count >= kMaxKeys) throw WireError("a map is too large");
}

// Counts the values that are still owed, so that no depth of nesting needs a stack.
void WireReader::Skip() {
  for (uint64_t owed = 1; owed > 0; --owed) {
    if (owed > rest.size()) throw WireError("the reply ends too early");
    const auto next = static_cast<uint8_t>(rest.front());
    if (Among(next, tag::kFixArray, 16) || Among(next, tag::kArray16, 2)) {
      owed += ArrayHeader();
      continue;
    }
    if (Among(next, tag::kFixMap, 16) || Among(next, tag::kMap16, 2)) {
      owed += uint64_t{2} * MapHeader();
      continue;
    }
    rest.remove_prefix(1);
    if (Among(next, tag::kFixText, 32)) Take(next - tag::kFixText);
    if (Among(next, tag::kText8, 3)) Take(TakeNumber(1 << (next - tag::kText8)));
    if (Among(next, tag::kBytes8, 3)) Take(TakeNumber(1 << (next - tag::kBytes8)));
    if (Among(next, tag::kExtension8, 3)) Take(TakeNumber(1 << (next - tag::kExtension8)) + 1);
    if (Among(next, tag::kFixExtension, 5)) Take((1 << (next - tag::kFixExtension)) + 1);
    if (Among(next, tag::kFloat, 2)) Take(4 << (next - tag::kFloat));
    if (Among(next, tag::kUnsigned8, 8)) Take(1 << ((next - tag::kUnsigned8) % 4));
    if (next == tag::kNil + 1) throw WireError("a value is of no known kind");
  }
}

std::string_view WireReader::Take(uint64_t count) {
  if (count > rest.size()) throw WireError("the reply ends too early");
  const std::string_view taken = rest.substr(0, count);
  rest.remove_prefix(count);
  return taken;
}

uint64_t WireReader::TakeNumber(int width) {
  uint64_t number = 0;
  for (const char byte : Take(width)) number = number << 8 | static_cast<uint8_t>(byte);
  return number;
}

}  // namespace game
