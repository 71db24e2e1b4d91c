#include "tools/levels/level_baker.h"

#include <filesystem>

#include "deriz/board/level/level_text.h"
#include "tests/support/test_scene.h"

namespace tools {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class LevelBaker : public testing::Test {
 protected:
  void Draw(const std::string& name, std::string_view drawing) {
    engine::WriteFile(assets.path + "/levels/" + name + ".level", drawing);
  }
  std::vector<std::string> Bake() { return BakeLevels(assets.path, content.path, /*anyName=*/true); }
  std::optional<std::string> Baked(const std::string& name) {
    return engine::ReadFile(content.path + "/eliminate/level/" + name + ".txt");
  }

  engine::TemporaryFolder assets, content;
};

TEST_F(LevelBaker, FilesLevelsByNumberAndPlayerTypeAndDropsThoseThatAreGone) {
  Draw("garden", "level 7 moves 22 goals 1 5\n? ? ?");
  Draw("c/garden", "level 7 moves 25 goals 1 5\n? ? ?");
  EXPECT_THAT(Bake(), ElementsAre());
  EXPECT_THAT(BakeLevels(assets.path, content.path), ElementsAre(HasSubstr("c/garden.level:1:1: the number"),
                                                                 HasSubstr("levels/garden.level:1:1: the number")));
  EXPECT_EQ(deriz::ToCoverData(Baked("main/7").value())->subLevels[0].countDown, 22);
  EXPECT_EQ(deriz::ToCoverData(Baked("c/7").value())->subLevels[0].countDown, 25);

  Draw("c/garden", "level 7 ?");
  Bake();
  EXPECT_TRUE(Baked("c/7")) << "a mistake costs no level";

  std::filesystem::remove(assets.path + "/levels/c/garden.level");
  Bake();
  EXPECT_FALSE(Baked("c/7"));
}

TEST_F(LevelBaker, NamesEveryWrongDrawing) {
  Draw("a", "level 1 goals 1 5\n? ? ?");
  Draw("b", "level 1 goals 1 5\n? ? ?");
  Draw("c", "level 2\n? ? ?");
  Draw("d", "level 3 goals 1 5\n? x ?");
  EXPECT_THAT(Bake(),
              ElementsAre(HasSubstr("b.level:1:1: a.level has the same number"),
                          HasSubstr("c.level:1:1: a level needs one to four goals"), HasSubstr("d.level:2:3:")));
}

}  // namespace
}  // namespace tools
