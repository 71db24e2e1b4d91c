#include "frame/text/base64_helper.h"

#include <algorithm>
#include <cstdint>
#include <optional>
#include <stdexcept>

#include "engine/draw/text_layout.h"
#include "frame/text/text_units.h"

namespace game::Base64Helper {
namespace {

constexpr std::string_view kAlphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
constexpr std::string_view kWhiteSpace = " \t\r\n";
constexpr std::string_view kReplacementCharacter = "\uFFFD";

// The well-formed UTF-8 sequences, by their first byte. Bytes after the second lie between 0x80 and 0xBF.
struct Utf8Form {
  uint8_t firstFrom, firstTo, secondFrom, secondTo;
  size_t length;
};
constexpr Utf8Form kUtf8Forms[] = {
    {0x00, 0x7F, 0x00, 0x00, 1}, {0xC2, 0xDF, 0x80, 0xBF, 2}, {0xE0, 0xE0, 0xA0, 0xBF, 3},
    {0xE1, 0xEC, 0x80, 0xBF, 3}, {0xED, 0xED, 0x80, 0x9F, 3}, {0xEE, 0xEF, 0x80, 0xBF, 3},
    {0xF0, 0xF0, 0x90, 0xBF, 4}, {0xF1, 0xF3, 0x80, 0xBF, 4}, {0xF4, 0xF4, 0x80, 0x8F, 4},
};

struct Character {
  size_t length;
  bool wellFormed;
};

// A broken character reaches as far as it was still on the way to a good one.
Character FirstCharacter(std::string_view bytes) {
  const auto within = [&](size_t at, uint8_t from, uint8_t to) {
    return at < bytes.size() && static_cast<uint8_t>(bytes[at]) >= from && static_cast<uint8_t>(bytes[at]) <= to;
  };
  for (const Utf8Form& form : kUtf8Forms) {
    if (!within(0, form.firstFrom, form.firstTo)) continue;
    for (size_t at = 1; at < form.length; ++at) {
      if (!(at == 1 ? within(at, form.secondFrom, form.secondTo) : within(at, 0x80, 0xBF))) return {at, false};
    }
    return {form.length, true};
  }
  return {1, false};
}

std::string AsUtf8(std::string_view bytes) {
  std::string text;
  while (!bytes.empty()) {
    const Character character = FirstCharacter(bytes);
    text += character.wellFormed ? bytes.substr(0, character.length) : kReplacementCharacter;
    bytes.remove_prefix(character.length);
  }
  return text;
}

std::optional<std::string> DecodeBytes(std::string digits) {
  std::erase_if(digits, [](char c) { return kWhiteSpace.find(c) != kWhiteSpace.npos; });
  if (digits.size() % 4 != 0) return std::nullopt;
  for (int fill = 0; fill < 2 && digits.ends_with('='); ++fill) digits.pop_back();

  std::string bytes;
  uint32_t bits = 0;
  int bitCount = 0;
  for (const char digit : digits) {
    const size_t value = kAlphabet.find(digit);
    if (value == kAlphabet.npos) return std::nullopt;
    bits = bits << 6 | static_cast<uint32_t>(value);
    bitCount += 6;
    if (bitCount >= 8) {
      bitCount -= 8;
      bytes += static_cast<char>(bits >> bitCount);
    }
  }
  return bytes;
}

constexpr char32_t kHighHalves = 0xD800, kLowHalves = 0xDC00, kHalves = 0x400, kBeyondOneUnit = 0x10000;

// The lower byte of each unit comes first.
std::string ToUtf16(std::string_view text) {
  std::string bytes;
  for (const char16_t unit : ToUnits(text)) bytes += {static_cast<char>(unit), static_cast<char>(unit >> 8)};
  return bytes;
}

std::string FromUtf16(std::string_view bytes) {
  std::u32string codes;
  for (; bytes.size() >= 2; bytes.remove_prefix(2)) {
    const char32_t unit = static_cast<uint8_t>(bytes[0]) | static_cast<uint8_t>(bytes[1]) << 8;
    if (unit - kLowHalves < kHalves && !codes.empty() && codes.back() - kHighHalves < kHalves) {
      codes.back() = kBeyondOneUnit + (codes.back() - kHighHalves) * kHalves + (unit - kLowHalves);
    } else {
      codes += unit;
    }
  }
  if (!bytes.empty()) codes += U'\uFFFD';
  std::ranges::replace_if(
      codes, [](char32_t code) { return code - kHighHalves < 2 * kHalves; }, U'\uFFFD');
  return engine::EncodeUtf8(codes);
}

template <class Codes>
std::string AsAscii(const Codes& codes) {
  std::string text;
  for (const char32_t code : codes) text += code < 0x80 ? static_cast<char>(code) : '?';
  return text;
}

}  // namespace

std::string Base64Encode(Encoding encodeType, std::string_view source) {
  if (encodeType == Encoding::Utf8) return Base64Encode(source);
  return Base64Encode(encodeType == Encoding::Utf16 ? ToUtf16(source) : AsAscii(engine::DecodeUtf8(source)));
}

std::string Base64Decode(Encoding encodeType, std::string_view result) {
  const std::optional<std::string> bytes = DecodeBytes(std::string(result));
  if (!bytes) throw std::invalid_argument("this is not Base64");
  if (encodeType == Encoding::Utf8) return AsUtf8(*bytes);
  return encodeType == Encoding::Utf16 ? FromUtf16(*bytes) : AsAscii(*bytes);
}

std::string Base64Encode(std::string_view source) {
  std::string digits;
  for (size_t at = 0; at < source.size(); at += 3) {
    const std::string_view group = source.substr(at, 3);
    uint32_t bits = 0;
    for (size_t i = 0; i < 3; ++i) bits = bits << 8 | (i < group.size() ? static_cast<uint8_t>(group[i]) : 0);
    for (size_t i = 0; i < 4; ++i) digits += i <= group.size() ? kAlphabet[bits >> (18 - 6 * i) & 63] : '=';
  }
  return digits;
}

std::string Base64Decode(std::string_view result) {
  const std::optional<std::string> bytes = DecodeBytes(std::string(result));
  return bytes ? AsUtf8(*bytes) : std::string(result);
}

}  // namespace game::Base64Helper
