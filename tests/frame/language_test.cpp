#include <regex>
#include <set>

#include "frame/constants/storage_keys.h"
#include "frame/dialogs/confirm_ui_form.h"
#include "frame/language/lauguage.h"
#include "tests/support/test_app.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::StartsWith;
using enum LanguageType;

TEST(Locales, MapToTheElevenLanguages) {
  const std::tuple<const char*, const char*, LanguageType> cases[] = {
      {"zh", "cn", CN}, {"zh", "TW", TC}, {"zh", "", TC},   {"ja", "JP", JP},
      {"ko", "", KR},   {"pt", "BR", PT}, {"nl", "NL", EN}, {"", "CN", EN}};
  for (const auto& [language, country, expected] : cases) EXPECT_EQ(LanguageOfLocale(language, country), expected);
}

TEST(TextFiles, NameTheirWrongLinesAndKeepTheRest) {
  LanguageSheet sheet;
  const auto problems = ReadTexts("# note\n[1 2]\nEN One\nDE@28 Eins\n[x]\nDE Weg\nNL Een\n[2]\nDE Zwei\n", DE, sheet);
  EXPECT_THAT(problems, ElementsAre(StartsWith("5:"), StartsWith("7:"), StartsWith("9:")));
  ASSERT_EQ(sheet.size(), 2u);
  EXPECT_EQ(sheet[2].language, "Eins");
  EXPECT_EQ(sheet[2].size, 28);
}

struct Languages : testing::Test, tests::TestApp {
  ConfirmUIForm& Ask() {
    auto& form = *app.ui.ShowUIForms<ConfirmUIForm>();
    form.SetInfo(228, 866, true, {}, "Ann");
    return form;
  }
};

std::multiset<std::string> Placeholders(const std::string& text) {
  std::multiset<std::string> found;
  for (size_t at = 0; (at = text.find('{', at)) != text.npos; ++at) found.insert(text.substr(at, 3));
  return found;
}

TEST_F(Languages, AllHaveTheSameTextsAndPlaceholdersAndAFontThatShowsThem) {
  const LanguageSheet english = LoadLanguage(scene, EN);
  ASSERT_FALSE(english.empty());
  const std::regex severalWords("[A-Za-z] .*[A-Za-z]");
  auto& text = scene.root.Add("Text").Add<engine::Text>();
  for (const LanguageInfo& language : kLanguages) {
    LanguageSheet sheet = LoadLanguage(scene, language.type);
    EXPECT_EQ(sheet.size(), english.size()) << language.name;
    text.SetFont(language.font);
    for (const auto& [id, row] : english) {
      EXPECT_FALSE(sheet[id].language.empty()) << language.name << " lacks " << id;
      EXPECT_EQ(Placeholders(sheet[id].language), Placeholders(row.language)) << language.name << " " << id;
      // Single words, such as "Level {0}", may well be the same.
      if (language.type != EN && std::regex_search(row.language, severalWords)) {
        EXPECT_NE(sheet[id].language, row.language) << language.name << " " << id;
      }
      text.SetText(sheet[id].language);
      text.PreferredWidth();
    }
  }
  EXPECT_THAT(logged, IsEmpty());
}

TEST_F(Languages, SwitchingChangesEveryTextAtOnceAndKeepsWhatWasFilledIn) {
  StartWithoutForms();
  Ask();
  std::set<std::string> seen;
  for (const LanguageInfo& language : kLanguages) {
    app.language.UpdateLauguageCache(language.type);
    EXPECT_EQ(TextOf("Title"), app.language.GetLanguageStr(228));
    EXPECT_EQ(Child("Title").Need<engine::Text>().FontPath(), language.font);
    EXPECT_THAT(TextOf("_Info"), testing::HasSubstr("Ann"));
    seen.insert(TextOf("_Info"));
  }
  EXPECT_EQ(seen.size(), kLanguages.size());
}

TEST_F(Languages, RowsMayBreakLinesAndSetASizeAndMissingOnesChangeNothing) {
  WriteAsset("texts/own.texts", "\uFEFF[0]\nEN zero\n[70001]\nEN@44 up\\ndown\n");
  StartWithoutForms();
  auto& text = scene.root.Add("Text").Add<engine::Text>();
  for (const int id : {70001, 0, 70002}) app.language.ShowText(id, text);
  EXPECT_EQ(text.GetText(), "up\ndown");
  EXPECT_EQ(text.FontSize(), 44);
  EXPECT_EQ(app.language.GetLanguageStr(0), "");
}

TEST_F(Languages, ASizeThatOneLanguageNeedsEndsWithIt) {
  WriteAsset("texts/own.texts", "[70001]\nEN Short\nDE@28 Alles andere als kurz\n");
  StartWithoutForms();
  Ask();
  const auto& title = Child("Title").Need<engine::Text>();
  const float usual = title.FontSize();
  Child("Title").Need<Lauguage>().SetLauguageID(70001);
  for (const auto& [language, size] : {std::pair(DE, 28.f), std::pair(EN, usual)}) {
    app.language.UpdateLauguageCache(language);
    EXPECT_EQ(title.FontSize(), size);
  }
}

TEST_F(Languages, ANumberStandsWhereTheLanguagePutsIt) {
  WriteAsset("texts/own.texts", "[70001]\nEN Rank\nJP {0}位\n");
  StartWithoutForms();
  EXPECT_EQ(app.language.GetNumberedStr(70001, 3), "Rank 3");
  app.language.UpdateLauguageCache(JP);
  EXPECT_EQ(app.language.GetNumberedStr(70001, 3), "3位");
}

TEST_F(Languages, ASavedChoiceWinsAndNeverRestartsTheGame) {
  platform.language = "de";
  app.store.SaveObjectData(ProConst::LANGUAGE_TYPE, FR);
  StartWithoutForms();
  const engine::Ref<ConfirmUIForm> form = Ask();
  platform.language = "it";
  scene.resumed.Raise();
  EXPECT_TRUE(form);
  EXPECT_EQ(app.language.GetCrrLanguage(), FR);
}

TEST_F(Languages, WithoutAChoiceOnlyAChangedDeviceRestartsTheGame) {
  platform.language = "de";
  app.store.SaveObjectData(ProConst::LANGUAGE_TYPE, 99);
  StartWithoutForms();
  EXPECT_EQ(app.language.GetCrrLanguage(), DE);
  const engine::Ref<ConfirmUIForm> form = Ask();
  scene.resumed.Raise();
  EXPECT_TRUE(form);

  platform.language = "ru";
  scene.resumed.Raise();
  EXPECT_FALSE(form);
  EXPECT_EQ(app.language.GetCrrLanguage(), RU);
}

TEST_F(Languages, OnAJapaneseDeviceTextsSitLowerButDoNotKeepSinking) {
  StartWithoutForms();
  Ask();
  const float authored = Child("Title").Position().y;
  platform.language = "ja";
  for (const LanguageType language : {DE, KR}) {
    app.language.UpdateLauguageCache(language);
    EXPECT_FLOAT_EQ(Child("Title").Position().y, authored - 5);
  }
}

}  // namespace
}  // namespace game
