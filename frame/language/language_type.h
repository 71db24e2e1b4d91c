#pragma once

#include <array>
#include <optional>
#include <string_view>

namespace game {

// The numbers are saved.
enum class LanguageType { CN, EN, TC, JP, KR, FR, DE, IT, ES, PT, RU };

struct LanguageInfo {
  LanguageType type;
  std::string_view name;    // As the files of texts spell it.
  std::string_view locale;  // The device's language code.
  std::string_view font;
};

// In the order of `LanguageType`.
extern const std::array<LanguageInfo, 11> kLanguages;

const LanguageInfo& InfoOf(LanguageType type);
std::optional<LanguageType> LanguageNamed(std::string_view name);
// English for a locale that the game does not speak.
LanguageType LanguageOfLocale(std::string_view language, std::string_view country);

}  // namespace game
