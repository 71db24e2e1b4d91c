#include <cstdlib>

#include "deriz/elements/baby/baby_spine.h"
#include "deriz/elements/baby/mini_game.h"
#include "engine/draw/drawing.h"
#include "engine/draw/offscreen_renderer.h"
#include "engine/draw/sprite.h"
#include "engine/draw/stage.h"
#include "engine/motion/skeleton.h"
#include "engine/sound/sounds.h"
#include "engine/system/input.h"
#include "tests/deriz/elements/yard.h"

namespace deriz {
namespace {

using enum EliminateItemType;

engine::Skeleton& BabyOf(Yard& yard) { return yard.Run().root.Need<engine::Skeleton>("minigame/baby"); }

TEST(Baby, ComesOnlyToLevelsThatAskForItsThings) { EXPECT_FALSE(Yard("", "").Run().root.Find("minigame")); }

TEST(Baby, BeginsAsTheGoalsSuggestAndIsCaredFor) {
  const struct {
    EliminateItemType thing;
    std::string_view skinBefore, moodBefore, skinAfter, idleAfter;
  } cases[] = {{MiniGameSoap, "stain", "nervous", "clean", "idle_normal1"},
               {MiniGameTowel, "clean", "idle_normal1", "clean", "idle_normal1"},
               {MiniGameCloth, "clean", "idle_normal1", "clothing", "idle_normal1"},
               {MiniGameUnicorn, "clean", "idle_normal1", "clean", "idle_normal2"},
               {MiniGameDiaper, "clean2", "unhappy", "clean", "idle_normal1"},
               {MiniGameBottle, "clean", "cry", "clean", "idle_normal1"},
               {MiniGameClothBearBody, "clothing", "idle_normal1", "bear1", "idle_normal1"},
               {MiniGameClothBearSocks, "clean", "idle_normal1", "bear2", "idle_normal1"},
               {MiniGameClothBearHat, "clean", "idle_normal1", "bear3", "idle_normal1"},
               {MiniGameToyBear, "bear3", "bear_unhappy", "bear3", "idle_normal1"}};
  for (const auto& c : cases) {
    SCOPED_TRACE(ItemTypeName(c.thing));
    Yard yard(std::string(ItemTypeName(c.thing)) + " 3", "");
    EXPECT_EQ(BabyOf(yard).Skin(), c.skinBefore);
    EXPECT_EQ(BabyOf(yard).Playing(0), c.moodBefore);
    yard.MatchOnTheFloor(c.thing);
    yard.Wait(7);
    EXPECT_EQ(BabyOf(yard).Skin(), c.skinAfter);
    EXPECT_EQ(BabyOf(yard).Playing(0), c.idleAfter);
    EXPECT_EQ(yard.Goal(c.thing), 0);
  }
}

TEST(Baby, OnlyTheFirstOfAKindFliesAndBarsTheBoard) {
  Yard yard("MiniGameToyCar 3", "", {{{0, 0}, "MiniGameToyCar"}, {{0, 5}, "MiniGameToyCar"}});
  const engine::Object& car = yard.Run().root.Need("minigame/toys/Car");
  yard.Hit({0, 0});
  yard.Wait(1);
  EXPECT_FALSE(yard.Run().input.IsOpen());
  EXPECT_FALSE(car.Active());
  yard.Settle();
  EXPECT_TRUE(yard.Run().input.IsOpen());
  EXPECT_TRUE(car.Active());

  yard.Hit({0, 5});
  yard.Wait(1);
  EXPECT_TRUE(yard.Run().input.IsOpen());
}

TEST(Baby, CriesOnlyWhileTheSoundIsOn) {
  Yard yard("MiniGameBottle 3", "");
  int cries = 0;
  const engine::Hold hearing = yard.scene.sounds.played.On([&](auto clip) { cries += clip == "deriz/baby/BabyCry"; });
  yard.Wait(5);
  EXPECT_EQ(cries, 0) << "it is one voice, which began with the level";
  for (const bool on : {false, true}) {
    yard.game.SetMusicAndSound(on, true);
    yard.Wait(1);
    EXPECT_EQ(cries, on);
  }
}

TEST(Baby, KnowsWhichOfItsPartsATouchHasBegunOn) {
  MatchGame level;
  level.Show({"goals MiniGameSoap 3", "page", "Bomb"});
  level.Settle();
  const engine::Object& game = level.Run().root.Need("minigame");
  const engine::Object& head = game.Need("baby/sway/neck/head");
  const auto isTouched = [&](const engine::Object& part) {
    return game.Need<EliminateMiniGame>().GetInteractInfo(part);
  };
  level.scene.input.Press(level.Run().WorldToScreen(head.World().XY()));
  level.Step();
  EXPECT_TRUE(isTouched(head));
  EXPECT_FALSE(isTouched(game.Need("mat")));
  level.Step();
  EXPECT_FALSE(isTouched(head)) << "the finger only rests there now";
}

// PICTURES=FOLDER in the environment keeps the picture.
TEST(BabySpine, IsSeenInItsDress) {
  constexpr engine::Screen kScreen{360, 640};
  engine::OffscreenRenderer renderer(kScreen.width, kScreen.height);
  MatchGame level(1, {.screen = kScreen, .renderer = &renderer});
  level.Show({"Bomb"});
  level.Settle();
  engine::Object& figure = *level.Run().manager.pool.GetInstance("e_dressed_baby", level.Run().root);
  figure.SetWorld({0, 0.5f});
  auto& baby = figure.Need<BabySpine>();
  ASSERT_TRUE(baby.Initialize(3, /*isEliminateModule=*/false));
  const auto colourOf = [&](std::string_view slot) {
    level.Step(3);
    level.scene.Draw();
    const engine::Vec2 pixel = level.Run().WorldToScreen(figure.Need(slot).World().XY());
    const engine::Bitmap screen = renderer.Capture();
    const uint8_t* colour = screen.At(static_cast<int>(pixel.x), static_cast<int>(pixel.y));
    return std::array<int, 3>{colour[0], colour[1], colour[2]};
  };
  const auto cloth = [&](std::string slot, std::string_view picture) {
    return BabySpine::ClothSprite{std::move(slot), level.scene.stage.pictures.Get(picture)};
  };

  const auto bare = colourOf("sway/footL");
  baby.ChangeCloth(
      {{cloth("Hat_01", "baby/hood"), cloth("Sock_L_01", "baby/foot_sock"), cloth("Sock_R_01", "baby/foot_sock")}});
  const auto dressed = colourOf("sway/footL");
  EXPECT_GT(std::abs(dressed[0] - bare[0]) + std::abs(dressed[1] - bare[1]) + std::abs(dressed[2] - bare[2]), 40);
  if (const char* folder = std::getenv("PICTURES"))
    level.scene.drawing.Screenshot(std::string(folder) + "/dressed_baby.png");
}

TEST(BabySpine, WearsWhatItIsGivenAndPlaysExpressionsInTurn) {
  Yard yard("", "");
  engine::Object& figure = *yard.Run().manager.pool.GetInstance("e_dressed_baby", yard.Run().root);
  auto& baby = figure.Need<BabySpine>();
  ASSERT_TRUE(baby.Initialize(3, /*isEliminateModule=*/false));
  const engine::PictureRef hood = yard.scene.stage.pictures.Get("baby/hood");
  const engine::PictureRef sock = yard.scene.stage.pictures.Get("baby/foot_sock");
  const auto worn = [&](std::string_view slot) { return figure.Need<engine::Sprite>(slot).GetPicture(); };

  baby.ChangeCloth({{{"Hat_01", hood}, {"Sock_L_01", sock}}});
  EXPECT_EQ(worn("sway/neck/head/Hat_01"), hood);
  EXPECT_EQ(worn("sway/footL/Sock_L_01"), sock);
  baby.ChangeCloth({{BabySpine::ClothSprite{"Sock_R_01", sock}}});
  EXPECT_FALSE(worn("sway/neck/head/Hat_01"));
  EXPECT_EQ(worn("sway/footR/Sock_R_01"), sock);

  baby.Play(std::array{4, 9}, {false, true});
  EXPECT_TRUE(baby.IsPlaying(BabyExpression::HappyClap));
  yard.Wait(baby.GetAnimateDelays()[4] + 0.1);
  EXPECT_TRUE(baby.IsPlaying(BabyExpression::IdleNormal));
  EXPECT_FALSE(baby.IsPlaying(BabyExpression::None));
}

}  // namespace
}  // namespace deriz
