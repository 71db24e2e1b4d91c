#include <set>
#include <string>

#include "deriz/presentation/piece_look.h"
#include "deriz/words/item_names.h"
#include "deriz/words/piece_definition.h"
#include "engine/draw/drawable.h"
#include "engine/draw/stage.h"
#include "engine/draw/texture.h"
#include "tests/deriz/level_from.h"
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
    if (!definition || definition->body == PieceBody::Bare) continue;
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

TEST(LevelPictures, TakeLessThan64MegabytesWithTheTwoLargestObjects) {
  LevelFrom level(BoardT({{{0, 8}, "Bomb"}}));
  std::set<const engine::Texture*> pages;
  for (const engine::Drawable* drawn : level.scene.root.All<engine::Drawable>()) {
    if (drawn->GetPicture()) pages.insert(drawn->GetPicture()->texture.get());
  }
  for (const char* later : {"effects/glow", "goals/bulb", "objects/diaper_box_0", "objects/CollectRocketRedUp"}) {
    pages.insert(level.scene.stage.pictures.Get(later)->texture.get());
  }

  double megabytes = 0;
  for (const engine::Texture* page : pages) {
    if (page->kind == engine::Texture::Kind::Page) megabytes += 4.0 * page->width * page->height / (1 << 20);
  }
  EXPECT_LT(megabytes, 64);
  EXPECT_GT(megabytes, 20);
}

}  // namespace
}  // namespace deriz
