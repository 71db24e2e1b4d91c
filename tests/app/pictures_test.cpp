#include <filesystem>
#include <set>

#include "engine/core/format.h"
#include "frame/forms/form_paths.h"
#include "tests/support/test_app.h"

namespace game {
namespace {

// The pilot sees to it that a mark's form is on show.
TEST(Sheets, EveryFormHasAPictureMarkAndNoMarkStandsTwice) {
  constexpr std::string_view kMark = "> picture ";
  std::set<std::string> marks, pictured;
  for (const auto& file : std::filesystem::directory_iterator(tests::Fixture("pilot/scripts"))) {
    const std::string script = engine::ReadFile(file.path().string()).value();
    for (std::string_view line : engine::Split(script, '\n')) {
      if (!line.starts_with(kMark)) continue;
      line.remove_prefix(kMark.size());
      EXPECT_TRUE(marks.emplace(line).second) << line << " stands twice";
      pictured.emplace(line.substr(0, line.find('-')));
    }
  }
  const tests::TestApp game;
  for (const auto& form : ListForms(game.scene.assets)) {
    EXPECT_TRUE(pictured.contains(form.id)) << "no script says: picture " << form.id;
  }
}

}  // namespace
}  // namespace game
