#include "frame/text/text_units.h"

#include "engine/draw/text_layout.h"

namespace game {
namespace {

constexpr char32_t kFirstPaired = 0x10000;
constexpr char16_t kLead = 0xD800, kTrail = 0xDC00;

bool Is(char16_t half, char16_t unit) { return (unit & 0xFC00) == half; }

}  // namespace

std::u16string ToUnits(std::string_view text) {
  std::u16string units;
  for (const char32_t code : engine::DecodeUtf8(text)) {
    if (code >= kFirstPaired) units += static_cast<char16_t>(kLead | (code - kFirstPaired) >> 10);
    units += static_cast<char16_t>(code >= kFirstPaired ? kTrail | (code & 0x3FF) : code);
  }
  return units;
}

// Half a surrogate pair is left out.
std::string FromUnits(std::u16string_view units) {
  std::u32string codes;
  for (size_t i = 0; i < units.size(); ++i) {
    if (Is(kTrail, units[i]) && i > 0 && Is(kLead, units[i - 1])) {
      codes += kFirstPaired + ((units[i - 1] & 0x3FF) << 10 | (units[i] & 0x3FF));
    } else if (!Is(kLead, units[i]) && !Is(kTrail, units[i])) {
      codes += units[i];
    }
  }
  return engine::EncodeUtf8(codes);
}

std::string CutToUnits(std::string_view text, int max) { return FromUnits(ToUnits(text).substr(0, max)); }

}  // namespace game
