#include "deriz/words/piece_definition.h"

#include <gmock/gmock.h>

#include "deriz/manager/targets.h"
#include "deriz/words/item_names.h"

namespace deriz {
namespace {

using enum EliminateItemType;
using namespace EliminateConstant;

std::vector<std::string> Contradictions(const PieceDefinition& piece) {
  std::vector<std::string> found;
  const auto forbid = [&found](bool wrong, const char* what) {
    if (wrong) found.push_back(what);
  };
  const bool middle = piece.layer == EliminateLayer::Middle;
  const bool cover = piece.layer > EliminateLayer::Middle;
  const bool single = piece.body != PieceBody::Bare;

  forbid(piece.totalLifeCount < 1, "has no life");
  forbid(!middle && (piece.enableDeriz || piece.enableSwitch || piece.enableDoubleTap), "acts outside Middle");
  forbid(!cover && (piece.freezeDeriz || piece.freezeSwitch || piece.freezeDoubleTap), "bars without being a cover");
  forbid(piece.enableFall && piece.freezeFall, "falls and freezes its cell");
  forbid(piece.enableWave && piece.freezeWave, "sways and keeps its cell from swaying");
  forbid(piece.layer >= EliminateLayer::Middle && !piece.enableFall && !piece.freezeFall, "lets pieces fall through");
  forbid(piece.enableSwitch && !piece.enableFall, "can be swapped into the air");
  forbid(piece.layer < EliminateLayer::Middle && !piece.ignoreCover, "lies where no hit reaches it");
  forbid(piece.enableGrassSpread && piece.layer != EliminateLayer::Bottom, "is grass above the bottom");
  forbid(piece.enableLifeLoop && piece.onDeath != PieceReaction::None, "waits for a death that never comes");
  forbid(piece.body == PieceBody::Sweet && piece.totalLifeCount > 1, "can't show the loss of a life");

  for (int life = 0; life < piece.totalLifeCount; ++life) {
    const bool untouchable = piece.destroyRestrictType[life] == None && !piece.enableDye[life];
    const EliminateItemType target = piece.targetType[life];
    forbid(single && life > 0 && target != None, "counts for its goal more than once");
    forbid(single && life > 0 && untouchable, "has lives that can't be reached");
    forbid(piece.enableDye[life] && (life == 0 || piece.destroyRestrictType[life] != None), "is dyed by any hit");
    forbid(piece.stepAdd[life] > 0 && GetFlyItemName(piece.itemType).empty(), "gives moves without a token");
  }
  return found;
}

TEST(PieceDefinitions, NoRowContradictsItself) {
  for (int number = 0; number < kItemTypeCount; ++number) {
    const auto type = static_cast<EliminateItemType>(number);
    if (const PieceDefinition* piece = FindDefinition(type)) {
      EXPECT_EQ(piece->itemType, type);
      EXPECT_THAT(Contradictions(*piece), testing::IsEmpty()) << ItemTypeName(type);
    }
  }
}

TEST(PieceDefinitions, EveryTypeWithATemplateHasARowButWalls) {
  for (int number = 0; number < kItemTypeCount; ++number) {
    const auto type = static_cast<EliminateItemType>(number);
    const std::string_view name = ItemTypeName(type);
    EXPECT_TRUE(FindDefinition(type) || name.find("ClapBoard") != name.npos || GetItemAssetName(type).empty()) << name;
  }
  EXPECT_FALSE(FindDefinition(static_cast<EliminateItemType>(kItemTypeCount)));
}

TEST(ItemNames, TypesKeepTheirStoredNumbers) {
  const std::pair<EliminateItemType, int> kStored[] = {
      {Exchange, 11}, {All, 23}, {Random, 43}, {DyeOnlyBag, 79}, {Prop, 148}, {Jam, 236}, {FragstoneLeaf, 315}};
  for (const auto& [type, number] : kStored) EXPECT_EQ(ToInt(type), number);
  EXPECT_EQ(ItemTypeNamed("ObstacleThree"), ObstacleThree);
  EXPECT_EQ(ItemTypeNamed("Obstacle"), std::nullopt);
}

TEST(ItemNames, TemplatesIconsAndFlyingCopies) {
  EXPECT_EQ(GetItemAssetName(Deriz1, true), "e_deriz1_l");
  EXPECT_EQ(GetItemAssetName(Missle, true), "e_missle");
  EXPECT_EQ(GetItemAssetName(FishBowlWithFish4), "e_fishbowl4");
  EXPECT_EQ(GetItemAssetName(LinkListener1), "e_linkl2");
  EXPECT_EQ(GetItemAssetName(static_cast<EliminateItemType>(-1)), "");
  EXPECT_EQ(TargetPath(Prop), "eliminate/items/base/prop_target/target_combine_all");
  EXPECT_EQ(TargetPath(Hat), "");
  EXPECT_EQ(GetFlyItemName(ObstacleOne), "e_ob5fly");
}

TEST(ItemNames, HitEffectsGoByWhatTheHitLeaves) {
  const struct {
    EliminateItemType type;
    bool dying;
    int life;
    std::string_view effect;
  } kCases[] = {
      {Deriz3, true, 0, "ef_deriz3"},
      {Cookie1, true, 0, "ef_cook1"},
      {Cookie1, false, 0, "ef_cook2"},
      {Cookie1, false, 1, "ef_cook3"},
      {Cookie1, false, 2, ""},
      {CookieBox, false, -1, "ef_coobox3"},
      {Generator1, false, 0, ""},
      {Generator1, true, 0, "ef_generator"},
      {ObstacleTwo, false, 3, "ef_ob55"},
      {DyeBag, false, 1, "ef_dye_bow"},
      {DyeBag, false, 2, "ef_ob_fluid"},
      {DogBox3, false, 2, "ef_dogbox4"},
      {Flower, false, 7, "ef_floweru"},
      {PiggyBank, false, 0, "ef_pbank"},
      {Bomb, true, 0, ""},
  };
  for (const auto& [type, dying, life, effect] : kCases) {
    EXPECT_EQ(GetParticleName(type, dying, life), effect) << ItemTypeName(type) << ' ' << life;
  }
}

}  // namespace
}  // namespace deriz
