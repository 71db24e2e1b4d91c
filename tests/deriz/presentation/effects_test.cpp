#include "deriz/presentation/effect_helpers.h"
#include "deriz/presentation/effect_parts.h"
#include "deriz/presentation/particle.h"
#include "engine/draw/line.h"
#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"
#include "engine/ui/text.h"
#include "tests/deriz/level_from.h"

namespace deriz {
namespace {

class EffectTest : public testing::Test {
 protected:
  engine::Ref<engine::Object> Show(std::string_view tpl, const EffectOptions& options = {}) {
    level.WriteAsset("templates/deriz/ef_test.tpl", tpl);
    return level.Run().effects.ShowBaseParticle("ef_test", {1, 2}, options)->object;
  }

  LevelFrom level{"Bomb Horizon"};
};

TEST_F(EffectTest, FollowsItsHookAndEndsWithItsParticles) {
  engine::Object& hook = level.scene.root.Add("hook");
  const auto effect = Show("e  + EliminateParticle particle=.  + Particles life=0.5,0.5", {.hook = &hook});
  hook.SetPosition({3, 4});
  level.Step();
  EXPECT_EQ(effect->World(), engine::Vec3(3, 4));
  EXPECT_NEAR(level.StepUntil([&] { return !effect; }), 0.5, 0.04);
}

TEST_F(EffectTest, ALineEndsWhenBothBeamsHaveFlownTheirDistance) {
  const auto effect = Show("e  + EliminateParticle forwardTransform=a oppositeTransform=b\n  a\n  b",
                           {.distance = 3, .oppositeDistance = 1});
  effect->Need("a").SetPosition({3.1f, 0});
  effect->Need("b").SetPosition({-0.9f, 0});
  level.Step();
  EXPECT_FALSE(effect->Need("a").Active());
  effect->Need("b").SetPosition({-1.1f, 0});
  level.Step();
  EXPECT_FALSE(effect);
}

TEST_F(EffectTest, AClipEndsItFromTheEffectOrFromAPart) {
  level.WriteAsset("clips/test.clips",
                   "clip idle 9\nclip own 0.2\n  event 0.2 OnAnimationDone\n"
                   "clip inner 0.4\n  event 0.4 OnParticleAnimationDone\n");
  const auto effect = Show(
      "e  + EliminateParticle animator=. playState=own  + ClipPlayer clips=test\n"
      "  p  + ClipPlayer clips=test  + EliminateMessager");
  EXPECT_NEAR(level.StepUntil([&] { return !effect; }), 0.2, 0.02);

  const engine::Ref<engine::Object> second = level.Run().effects.ShowBaseParticle("ef_test", {})->object;
  PlayPart(*second, "", "idle");
  PlayPart(*second, "p", "inner");
  EXPECT_NEAR(level.StepUntil([&] { return !second; }), 0.4, 0.02);
}

TEST_F(EffectTest, ShowsThePartsThatItIsAskedFor) {
  const auto effect = Show(
      "e  + EliminateParticle pops=a,b lifeShowGOs=c,d lifeMainParticles=c,d particleRightNowGO=f particleDelayGO=g "
      "additionalGOs=h\n  a\n  b\n    count  + Text\n  c\n  d\n  f\n  g\n  h",
      {.syntheticCount = 5, .syntheticType = EliminateItemType::Deriz2, .rightNowPlay = true, .lifeIndex = 1});
  const auto shown = [&] {
    std::string names;
    for (const engine::Object* part : effect->Children()) names += part->Active() ? part->Name() : "";
    return names;
  };
  EXPECT_EQ(shown(), "bdf");
  EXPECT_EQ(effect->Need<engine::Text>("b/count").GetText(), "5");
  effect->Need<EliminateParticle>().SetPop(5, EliminateItemType::Deriz6);
  EXPECT_EQ(shown(), "df");
}

TEST_F(EffectTest, EmittersThatShareASeedGetTheSameNewOne) {
  const auto effect =
      Show("e  + EliminateParticle\n  a  + Particles seed=0\n  b  + Particles seed=0\n  c  + Particles");
  const auto emitters = effect->All<engine::Particles>();
  EXPECT_GT(emitters[0]->seed, 0);
  EXPECT_EQ(emitters[0]->seed, emitters[1]->seed);
  EXPECT_FALSE(emitters[2]->seed);
  EXPECT_TRUE(emitters[2]->Playing());
}

TEST_F(EffectTest, ALineBombTurnsWithTheSwapAndKeepsItsPiecesUpright) {
  const auto effect = Show(
      "e  + EliminateParticle lineBombRotateRoot=r lineBombLeftGOs=r/from lineBombRotateParticles=p\n"
      "  r\n    from  + Sprite\n  p  angle=5");
  effect->Need<EliminateParticle>().LineBombRotate(EliminateDirection::Left, "pieces/Horizon_0", "pieces/Bomb_0");
  EXPECT_EQ(effect->Need("r").Angle(), 180);
  EXPECT_EQ(effect->Need("r/from").Angle(), -180);
  EXPECT_EQ(effect->Need("p").Angle(), 0);
  EXPECT_EQ(effect->Need<engine::Sprite>("r/from").PictureName(), "pieces/Horizon_0");
}

TEST_F(EffectTest, TimedPartsStartAgainWhenSwitchedOnAgain) {
  const auto effect =
      Show(R"(e  + EliminateParticle  + EliminateDelayShowAndHide nodes=[{"delay":0.5,"show":"a","hide":"b"}]
  a
  b)");
  level.Wait(0.3);
  effect->SetActive(false);
  effect->SetActive(true);
  EXPECT_NEAR(level.StepUntil([&] { return effect->Need("a").Active(); }), 0.5, 0.04);
  EXPECT_FALSE(effect->Need("b").Active());
}

TEST_F(EffectTest, RepeatedSettingsOfTrailsAndOrdersDoNotAddUp) {
  const auto effect = Show(
      "e  + EliminateParticle  + Trail width=0.2 order=10  + EliminateSortingOrder"
      "  + EliminateTrailSetting widthScale=2 color=#FFFFFF80");
  auto& trail = effect->Need<engine::Trail>();
  level.Step(3);
  EXPECT_FLOAT_EQ(trail.width, 0.4f);
  EXPECT_NEAR(trail.gradient(0.5f).a, 0.5, 0.01);

  auto& order = effect->Need<EliminateSortingOrder>();
  order.SetSortingOrder(2, 4);
  order.SetSortingOrder(2, 4);
  EXPECT_EQ(trail.order, 11);
  order.SetSortingOrder(2, 3);
  EXPECT_EQ(trail.order, 10);
}

TEST_F(EffectTest, WithoutATemplateThereIsStillSomethingToFly) {
  EXPECT_EQ(level.Run().effects.ShowBaseParticle("ef_nothing", {}), nullptr);
  EXPECT_FALSE(level.Run().effects.GetEffect("ef_nothing", false).Active());
}

}  // namespace
}  // namespace deriz
