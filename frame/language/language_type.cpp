#include "frame/language/language_type.h"

#include <algorithm>

#include "engine/core/letter_case.h"
#include "frame/constants/asset_names.h"

namespace game {

constexpr std::array<LanguageInfo, 11> kLanguages = {{
    {LanguageType::CN, "CN", "zh", ProConst::FONT_FONT_UI_PATH},
    {LanguageType::EN, "EN", "en", ProConst::FONT_AGU_BLACK_PATH},
    {LanguageType::TC, "TC", "zh", ProConst::FONT_AGU_BLACK_PATH},
    {LanguageType::JP, "JP", "ja", ProConst::FONT_COMMON_JA},
    {LanguageType::KR, "KR", "ko", ProConst::FONT_AGU_BLACK_PATH},
    {LanguageType::FR, "FR", "fr", ProConst::FONT_AGU_BLACK_PATH},
    {LanguageType::DE, "DE", "de", ProConst::FONT_AGU_BLACK_PATH},
    {LanguageType::IT, "IT", "it", ProConst::FONT_AGU_BLACK_PATH},
    {LanguageType::ES, "ES", "es", ProConst::FONT_AGU_BLACK_PATH},
    {LanguageType::PT, "PT", "pt", ProConst::FONT_AGU_BLACK_PATH},
    {LanguageType::RU, "RU", "ru", ProConst::FONT_AGU_BLACK_PATH},
}};

const LanguageInfo& InfoOf(LanguageType type) { return kLanguages.at(static_cast<size_t>(type)); }

std::optional<LanguageType> LanguageNamed(std::string_view name) {
  const auto found = std::ranges::find(kLanguages, name, &LanguageInfo::name);
  return found == kLanguages.end() ? std::nullopt : std::optional(found->type);
}

LanguageType LanguageOfLocale(std::string_view language, std::string_view country) {
  if (language == "zh") return engine::EqualIgnoringCase(country, "CN") ? LanguageType::CN : LanguageType::TC;
  const auto found = std::ranges::find(kLanguages, language, &LanguageInfo::locale);
  return found == kLanguages.end() ? LanguageType::EN : found->type;
}

}  // namespace game
