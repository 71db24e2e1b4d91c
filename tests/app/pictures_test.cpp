#include <filesystem>
#include <set>

#include "engine/content/template.h"
#include "engine/core/format.h"
#include "engine/ui/text_flaws.h"
#include "frame/forms/form_paths.h"
#include "frame/language/language_sheet.h"
#include "frame/language/lauguage.h"
#include "tests/support/test_app.h"

namespace game {
namespace {

// The pilot sees to it that a mark's form is on show.
TEST(Sheets, EveryFormHasAPictureMarkAndNoMarkIsListedTwice) {
  constexpr std::string_view kMark = "> picture ";
  std::set<std::string> marks, pictured;
  for (const auto& file : std::filesystem::directory_iterator(tests::Fixture("pilot/scripts"))) {
    const std::string script = engine::ReadFile(file.path().string()).value();
    for (std::string_view line : engine::Split(script, '\n')) {
      if (!line.starts_with(kMark)) continue;
      line.remove_prefix(kMark.size());
      EXPECT_TRUE(marks.emplace(line).second) << line << " is listed twice";
      pictured.emplace(line.substr(0, line.find('-')));
    }
  }
  const tests::TestApp game;
  for (const auto& form : ListForms(game.scene.assets)) {
    EXPECT_TRUE(pictured.contains(form.id)) << "no script says: picture " << form.id;
  }
}

// This includes texts that no picture shows, such as the word on a timer that has run out.
TEST(Sheets, TheTextsOfEveryFormFitInEveryLanguage) {
  tests::TestApp game;
  game.StartWithoutForms();
  std::vector<LanguageSheet> sheets;
  for (const LanguageInfo& language : kLanguages) sheets.push_back(LoadLanguage(game.scene, language.type));
  std::set<std::string> flaws;
  for (const auto& row : ListForms(game.scene.assets)) {
    engine::Object& form = engine::Instantiate(row.files, game.app.ui.GetTraCanvasTransfrom(), engine::Switched::Off);
    for (const LanguageInfo& language : kLanguages) {
      for (const Lauguage* label : form.All<Lauguage>()) {
        if (label->LauguageID() == 0) continue;
        auto& text = label->object.Need<engine::Text>();
        const LanguageRow& words = sheets[static_cast<size_t>(language.type)].at(label->LauguageID());
        const float usualSize = text.FontSize();
        if (words.size != 0) text.SetFontSize(static_cast<float>(words.size));
        text.SetFont(language.font);
        text.SetText(words.language);
        if (const std::string_view flaw = engine::FlawOf(text); !flaw.empty()) {
          flaws.insert(engine::Format("{0} is {1}: {2}", text.object.Path(), flaw, text.GetText()));
        }
        text.SetFontSize(usualSize);
      }
    }
    form.Destroy();
  }
  EXPECT_EQ(engine::Join(flaws, "\n"), "");
}

}  // namespace
}  // namespace game
