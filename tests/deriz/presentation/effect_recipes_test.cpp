#include "deriz/presentation/effect_recipes.h"

#include <set>

#include "deriz/presentation/effects.h"
#include "deriz/words/item_names.h"
#include "deriz/words/piece_definition.h"
#include "engine/draw/particles.h"
#include "tests/deriz/level_from.h"

namespace deriz {
namespace {

using testing::AllOf;
using testing::AnyOf;
using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

class RecipeTest : public testing::Test {
 protected:
  RecipeTest() {
    test.WriteAsset("effects/dots.recipe", "dots  + Particles number={count} color={colour.deep}");
    test.WriteAsset("effects/effects.tsv",
                    "names\trecipe\tcolour\tcount\n\n# Some\n"
                    "one two\tdots\tred\t3\n"
                    "uncounted\tdots\tred\n"
                    "mauve\tdots\tmauve\t1\n"
                    "lost\tnowhere\n");
  }

  tests::TestScene test;
  EffectRecipes recipes{test.scene.assets};
};

TEST_F(RecipeTest, EachNameOfARowGetsTheRecipeFilledIn) {
  for (const char* name : {"one", "two"}) {
    const engine::Template* made = recipes.TemplateOf(name);
    ASSERT_TRUE(made);
    const auto& dots = engine::Instantiate(*made, name, test.scene.root).Need<engine::Particles>();
    EXPECT_EQ(dots.number, 3);
    EXPECT_FLOAT_EQ(dots.GetColor().r, 0xBE / 255.0f);
  }
  EXPECT_FALSE(recipes.TemplateOf("three"));
  EXPECT_THAT(test.logged, IsEmpty());
}

TEST_F(RecipeTest, ANameThatIsListedTwiceKeepsItsFirstRow) {
  test.WriteAsset("effects/effects.tsv", "names\trecipe\tcolour\tcount\none  two\tdots\tred\t3\none\tlost\n");
  EXPECT_TRUE(recipes.TemplateOf("one"));
  EXPECT_TRUE(recipes.TemplateOf("two"));
  EXPECT_THAT(test.logged, ElementsAre(HasSubstr("effects.tsv: one is listed twice")));
}

TEST_F(RecipeTest, AWrongRowCostsOneLineAndNoOtherRow) {
  const std::pair<const char*, const char*> cases[] = {
      {"uncounted", "\"count\""}, {"mauve", "colour family"}, {"lost", "nowhere.recipe"}};
  for (const auto& [name, complaint] : cases) {
    test.logged.clear();
    EXPECT_FALSE(recipes.TemplateOf(name));
    EXPECT_FALSE(recipes.TemplateOf(name));
    EXPECT_THAT(test.logged, ElementsAre(AllOf(HasSubstr(name), HasSubstr(complaint))));
  }
  EXPECT_TRUE(recipes.TemplateOf("one"));
}

TEST_F(RecipeTest, AMistakeInARecipeIsNamedWithItsFile) {
  test.WriteAsset("effects/dots.recipe", "dots\n  one  + Particles nmber={count}");
  engine::Instantiate(*recipes.TemplateOf("one"), "one", test.scene.root);
  EXPECT_THAT(test.logged, ElementsAre(HasSubstr("line 2 of effects/dots.recipe: Particles has no setting nmber")));
}

TEST_F(RecipeTest, ARowWithoutTabsCostsNoOther) {
  test.WriteAsset("effects/effects.tsv", "names\trecipe\none  dots\ntwo\tdots\n");
  EXPECT_THAT(recipes.Names(), ElementsAre("two"));
  EXPECT_THAT(test.logged, ElementsAre(HasSubstr("a tab is missing, or one too many: one  dots")));
}

// The constants are in no list that a test could walk, so it reads their header.
std::set<std::string> NamedEffects() {
  const std::string header = engine::ReadFile(tests::Fixture("../deriz/words/effect_names.h")).value();
  std::set<std::string> names;
  for (const std::string_view quoted : engine::Split(header, '"')) {
    const bool isEffect = quoted.starts_with("ef_") || quoted.starts_with("eb_") || quoted.starts_with("ems_");
    if ((isEffect || quoted.ends_with("_fly")) && quoted != "ef_") names.emplace(quoted);
  }
  return names;
}

std::set<std::string> EffectsOfPieces() {
  constexpr int kMaxLives = 6;
  std::set<std::string> names;
  for (int number = 0; number < kItemTypeCount; ++number) {
    const auto type = static_cast<EliminateItemType>(number);
    names.emplace(EliminateConstant::GetFlyItemName(type));
    if (const PieceDefinition* definition = FindDefinition(type)) names.emplace(definition->deathEffect);
    for (int life = 0; life < kMaxLives; ++life) {
      for (const bool dying : {false, true}) names.emplace(EliminateConstant::GetParticleName(type, dying, life));
    }
  }
  names.erase("");
  return names;
}

TEST(EffectLooks, EveryNameHasOneAndNothingOfItIsMissing) {
  LevelFrom level{"Bomb Horizon"};
  std::set<std::string> names = NamedEffects();
  ASSERT_TRUE(names.contains("ef_bomb"));
  names.merge(EffectsOfPieces());
  for (const std::string& name : EffectRecipes(level.scene.assets).Names()) names.insert(name);

  level.logged.clear();
  for (const std::string& name : names) level.Run().effects.GetEffect(name, true);
  level.Step(30);
  EXPECT_THAT(level.logged, IsEmpty());
}

TEST(EffectLooks, EveryEffectEndsByItselfUnlessABoosterMovesIt) {
  LevelFrom level{"Bomb Horizon"};
  std::set<std::string> names = NamedEffects();
  names.merge(EffectsOfPieces());
  for (const std::string& name : names) level.Run().effects.ShowBaseParticle(name, {});
  level.Step(engine::StepsFor(6));
  std::set<std::string> left;
  for (const engine::Object* effect : level.Run().effects.root.Children()) {
    if (effect->ActiveInTree()) left.insert(effect->Name());
  }
  EXPECT_THAT(left, ElementsAre("ef_uip_brush", "ef_uip_cannon"));
}

TEST(EffectLooks, EverySpecialPieceAndCombinationShowsItsOwnAndClearsItAway) {
  const Lines specials = {"Missle", "Horizon", "Vertical", "Bomb", "Exchange"};
  for (const bool isSuper : {false, true}) {
    for (const std::string& first : specials) {
      for (const std::string& second : Lines{"1", "Missle", "Horizon", "Bomb", "Exchange"}) {
        SCOPED_TRACE(first + " and " + second);
        LevelFrom level(BoardT({{{4, 4}, first}, {{4, 5}, second}}, "goals Deriz2 500"));
        level.Run().manager.settings.isSuperExchangeMode = isSuper;
        const engine::Object& shown = level.Run().effects.root;
        const int before = shown.ChildCount();
        level.logged.clear();

        level.Swap({4, 4}, EliminateDirection::Right);
        level.StepUntil([&] { return shown.ChildCount() > before; });
        level.Settle();
        level.Step(engine::StepsFor(4));
        EXPECT_EQ(shown.ChildCount(), before);
        EXPECT_THAT(level.logged, Each(Not(AnyOf(HasSubstr("missing"), HasSubstr(".tpl"), HasSubstr(".clips")))));
      }
    }
  }
}

}  // namespace
}  // namespace deriz
