#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/core/hold.h"
#include "frame/language/language_sheet.h"
#include "frame/language/language_type.h"

namespace engine {
class Text;
}

namespace game {

struct Context;

// Every text that a player reads, by id, in the current language.
class LanguageMgr {
 public:
  explicit LanguageMgr(Context& context) : context(context) {}

  // Loads the language that the player has chosen, or else the device's. From then on a player without a choice gets a
  // restart on coming back to a device whose language has changed.
  void Init();
  // The start-up language: `chosen`, or else the device's.
  void InitDicLauguageCache(std::optional<LanguageType> chosen);
  // Switches at once and tells every text. To keep the choice, save it under LANGUAGE_TYPE.
  void UpdateLauguageCache(LanguageType type);
  void SetLauguageCacheDic(const LanguageSheet& table);

  // Empty for 0 and for an id that the language lacks.
  std::string GetLanguageStr(int lauguageID) const;
  // "Level" with its number, which stands where the language has put its {0}, or else after the words.
  std::string GetNumberedStr(int lauguageID, int number) const;
  // Sets words, font and, if the language asks for one, size. Leaves `text` alone for 0 and for an id that the language
  // lacks.
  void ShowText(int lauguageID, engine::Text& text) const;

  LanguageType GetCrrLanguage() const { return language; }
  std::string_view GetFont() const { return InfoOf(language).font; }

  LanguageType GetSystemLanguage() const;
  std::string GetLanguage() const;
  std::string GetCountry() const;

  // Relaunches the app where the platform can, and quits it elsewhere.
  void RestartOrKillApp();

 private:
  const LanguageRow* Row(int id) const;
  std::optional<LanguageType> SavedChoice() const;
  void Load(LanguageType type);
  void OnForeground();

  Context& context;
  LanguageType language = LanguageType::EN;
  LanguageType deviceLanguage = LanguageType::EN;  // When the game last started or restarted for it.
  LanguageSheet sheet;
  engine::Hold foreground, background;
};

}  // namespace game
