#include <string>

#include "deriz/board/item_names.h"
#include "deriz/board/piece_definition.h"
#include "deriz/presentation/piece_look.h"
#include "engine/draw/stage.h"
#include "tests/support/test_scene.h"

namespace deriz {
namespace {

using enum EliminateItemType;

class PiecePictures : public testing::Test, public tests::TestScene {
 protected:
  engine::PictureRef Find(std::string_view name) { return scene.stage.pictures.Find(name); }
};

TEST_F(PiecePictures, EveryLifeOfEveryPieceHasOne) {
  for (int number = 0; number < kItemTypeCount; ++number) {
    const PieceDefinition* definition = FindDefinition(static_cast<EliminateItemType>(number));
    if (!definition) continue;
    for (int life = 0; life < definition->totalLifeCount; ++life) {
      const std::string name = PiecePicture(definition->itemType, life);
      EXPECT_TRUE(Find(name)) << name;
    }
  }
}

TEST_F(PiecePictures, EveryStateThatAPieceCanBePinnedToHasOne) {
  const std::pair<EliminateItemType, std::string_view> states[] = {
      {Exchange, "super"}, {PiggyBank, "closed"}, {Generator3, "closed"}, {PopsicleBucket, "closed"}, {Tile, "middle"}};
  for (const auto& [type, state] : states) EXPECT_TRUE(Find(PiecePicture(type, state))) << ItemTypeName(type);
  for (int bag = ToInt(DyeOnlyBag1); bag <= ToInt(DyeOnlyBag6); ++bag) {
    EXPECT_TRUE(Find(PiecePicture(static_cast<EliminateItemType>(bag), 0))) << bag;
  }
}

TEST_F(PiecePictures, EveryGoalHasItsIcon) {
  for (int number = 0; number < kItemTypeCount; ++number) {
    const std::string_view path = EliminateConstant::TargetPath(static_cast<EliminateItemType>(number));
    EXPECT_TRUE(path.empty() || Find(path)) << path;
  }
}

TEST_F(PiecePictures, AColourBoxBreaksBesideTheColourThatItShows) {
  const std::pair<EliminateItemType, EliminateItemType> boxes[] = {{ObstacleColorRed1, Deriz1},
                                                                   {ObstacleColorGreen1, Deriz2},
                                                                   {ObstacleColorCyan1, Deriz3},
                                                                   {ObstacleColorYellow1, Deriz4},
                                                                   {ObstacleColorPupple1, Deriz5}};
  for (const auto& [box, colour] : boxes)
    EXPECT_EQ(FindDefinition(box)->derizInfluence[0], colour) << ItemTypeName(box);
}

}  // namespace
}  // namespace deriz
