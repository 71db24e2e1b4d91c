#include <algorithm>

#include "deriz/words/item_names.h"
#include "engine/draw/camera.h"
#include "engine/draw/draw_list.h"
#include "engine/draw/drawable.h"
#include "engine/motion/skeleton.h"
#include "engine/ui/image.h"
#include "engine/ui/pointer.h"
#include "engine/ui/rect.h"
#include "engine/ui/ui.h"
#include "tests/deriz/display/shown_level.h"

namespace deriz {
namespace {

using enum EliminateItemType;

// The bomb is a move, so the board is never shuffled.
Lines Board(const std::string& head = "") { return BoardT({{{0, 8}, "Bomb"}}, head); }

Lines LitStars(const ShownLevel& level) {
  Lines stars = Shown(level.Head("stars"));
  std::erase_if(stars, [](const std::string& name) { return !name.starts_with("star") || name.ends_with('0'); });
  return stars;
}

void Earn(ShownLevel& level, int score, int stars) {
  level.Run().score.OnScoreChanged.Raise({1000, 2000, 3000, 4000, 5000, 6000}, score, stars);
}

TEST(HeadUpDisplay, CountsAddedMovesUpWithASoundEach) {
  ShownLevel level(Board("moves 2"));
  const auto& number = level.Head("moves/normal/counter/interactionCount/normal").Need<engine::Text>();

  level.game.AddSteps(5, false);
  for (const char* shown : {"3", "4", "5", "6"}) {
    EXPECT_EQ(number.GetText(), shown);
    level.Step(8);
    EXPECT_EQ(number.GetText(), shown);
    EXPECT_TRUE(level.Head("moves/normal/heartBeat").Active());
    level.Step();
  }
  EXPECT_EQ(number.GetText(), "7");
  EXPECT_EQ(level.TimesHeard(EliminateSoundType::AddStep), 5);
  EXPECT_EQ(StateOf(level.Head("moves/normal/counter")), "addEnd");
  EXPECT_FALSE(level.Head("moves/normal/heartBeat").Active());

  level.game.AddSteps(5, true);
  EXPECT_EQ(number.GetText(), "12");

  level.game.AddSteps(5, false);
  level.Step();
  EXPECT_EQ(StateOf(level.Head("moves/normal/heartBeat/2")), "idle") << "the 7 of the first count is seen again";
}

TEST(HeadUpDisplay, CounterAndBakerFollowTheLastMoves) {
  ShownLevel level(Board("moves 4"));
  const auto& baker = level.Head("bear/scale/spine").Need<engine::Skeleton>();
  const engine::Object& counter = level.Head("moves/normal/counter");

  level.Run().moves.Use();
  level.Wait(0.5);
  EXPECT_EQ(StateOf(counter), "breath");
  EXPECT_EQ(baker.Playing(0), "nervous1");
  EXPECT_EQ(baker.Playing(1), "nervous2");

  for (int i = 0; i < 3; ++i) level.Run().moves.Use();
  EXPECT_EQ(StateOf(counter), "idle");
  EXPECT_EQ(baker.Playing(0), "fail");

  level.game.AddSteps(5, true);
  level.Step();
  EXPECT_EQ(baker.Playing(0), "idle2");
  EXPECT_EQ(baker.Playing(1), "");
}

TEST(HeadUpDisplay, TheBakerStopsMourningTheLastMoveWhenItMeetsTheGoals) {
  ShownLevel level(Board("moves 1  goals Cookie1 1"));
  const auto& baker = level.Head("bear/scale/spine").Need<engine::Skeleton>();
  level.Run().moves.Use();
  EXPECT_EQ(baker.Playing(0), "fail");
  level.Run().FreshTarget(Cookie1, -1, false);
  EXPECT_EQ(baker.Playing(0), "idle2");
}

TEST(HeadUpDisplay, NeitherASecondBlastNorAMoodDropsTheCheeringBaker) {
  ShownLevel level(Board("moves 4"));
  const engine::Object& head = level.Head("bear/scale/spine/sway/head");
  const float ground = head.World().y;
  level.Run().counter.AddItemDestroyCount(Deriz1, 81);
  level.Wait(0.2);
  const float height = head.World().y - ground;
  ASSERT_GT(height, 0);
  level.Run().counter.AddItemDestroyCount(Deriz1, 81);
  level.Run().moves.Use();
  level.Step();
  EXPECT_GT(head.World().y - ground, height / 2);
}

TEST(HeadUpDisplay, AGoalsNumberFollowsItsCount) {
  ShownLevel level(Board("goals Coke 5, Cookie1 40"));
  const engine::Object& slot = level.Head("targets/twoTargets/2");

  level.Run().FreshTarget(Cookie3, -30, false);
  Lines shown = Read(slot);
  for (int step = 0; step < 120; ++step) {
    level.Step();
    if (Read(slot)[0] != shown.back()) shown.push_back(Read(slot)[0]);
  }
  EXPECT_EQ(shown,
            (Lines{"40", "36", "32", "29", "26", "23", "21", "19", "17", "16", "15", "14", "13", "12", "11", "10"}));

  level.Run().FreshTarget(Cookie2, -10, false);
  EXPECT_EQ(Shown(slot), (Lines{"hook", "ok"}));
  level.Wait(2);
  level.Run().FreshTarget(Cookie2, 1, false);
  level.Wait(0.15);
  EXPECT_EQ(Shown(slot), (Lines{"hook", "number"}));
  EXPECT_EQ(Read(slot), Lines{"1"});
}

TEST(HeadUpDisplay, ShowsFourOfFiveGoalsAndCountsAll) {
  ShownLevel level(Board("goals Deriz1 1, Deriz2 2, Deriz3 3, Deriz4 4, Deriz5 5"));
  EXPECT_EQ(Read(level.Head("targets")), (Lines{"<171>", "1", "2", "3", "4"}));

  level.Run().FreshTarget(Deriz5, -2, false);
  EXPECT_EQ(level.game.GetCurrentTargetCount(), 13);
  EXPECT_EQ(level.Run().GetTargetInfo(Deriz5), level.Run().GetTargetInfo(Deriz4));
}

TEST(HeadUpDisplay, FlightsEndWhereTheIconsComeToRest) {
  for (const engine::Screen screen : {engine::Screen{720, 1280}, {1080, 2400, {.top = 120}}, {1536, 2048}}) {
    ShownLevel level(Board("goals Deriz1 9, Deriz2 9"), LevelDifficulty::Normal, screen);
    const LevelRun& run = level.Run();
    const engine::Box panel = level.Head("targets/targetPanelNornmal/panel_left").Need<engine::Rect>().OnScreen();
    const engine::Vec2 icon = engine::ToScreen(level.Head("targets/twoTargets/2/hook"));

    EXPECT_NEAR(engine::Distance(run.WorldToScreen(run.GetTargetInfo(Deriz2)->XY()), icon), 0, 0.01);
    EXPECT_TRUE(panel.Contains(icon));
    EXPECT_LT(engine::ToScreen(level.Head("bonus")).y, screen.height - screen.unsafe.top);
    EXPECT_GT(panel.min.y, run.WorldToScreen(level.Cell({11, 0}).Position().XY()).y);
  }
}

TEST(HeadUpDisplay, PiecesFlyInFrontOfIt) {
  ShownLevel level(Board("goals Deriz1 9"));
  const std::string_view flyingCopy = EliminateConstant::GetFlyItemName(Deriz1);
  const engine::Object& copy = level.Run().effects.GetEffect(flyingCopy, /*shouldActive=*/true);
  engine::DrawList drawn(level.scene);
  EXPECT_THAT(drawn.Gather().back().drawable->object.Path(), testing::StartsWith(copy.Path()));
}

TEST(HeadUpDisplay, ScalesWithTheAspect) {
  EXPECT_NEAR(AspectScale({1000, 2000}), 0.889, 1e-4);
  EXPECT_EQ(AspectScale({1536, 2048}), 1);
  EXPECT_EQ(AspectScale({400, 2000}), 0.445f);
}

TEST(HeadUpDisplay, ACoinLevelCountsCoinsAndHasNoStars) {
  ShownLevel level(Board("goals Coin 0"));
  level.Run().FreshTarget(Coin, -3, false);
  level.Wait(0.15);
  EXPECT_EQ(Read(level.Head("")), (Lines{"3", "<171>", "3", "<172>", "20"}));
  EXPECT_EQ(Shown(level.Head("moves")), (Lines{"name", "coin"}));
  EXPECT_FALSE(level.Head("stars").Active());
}

TEST(HeadUpDisplay, ThePurseShowsWhatIsSetAndAdded) {
  ShownLevel level(Board());
  level.game.SetBonusCount(7);
  level.Run().AddBonusCount(2);
  EXPECT_EQ(level.Head("bonus/number").Need<engine::Text>().GetText(), "9");
  EXPECT_EQ(level.TimesHeard(EliminateSoundType::Bonus), 1);
}

TEST(HeadUpDisplay, DressesForTheDifficulty) {
  ShownLevel level(Board(), LevelDifficulty::SuperHard);
  EXPECT_TRUE(level.Head("superHard").Active());
  EXPECT_FALSE(level.Head("normal").Active());
  EXPECT_EQ(Shown(level.Head("targets/targetPanelHard")), (Lines{"panel_super_hard_left", "panel_super_hard_right"}));
  EXPECT_EQ(level.Head("bonus/number").Need<engine::Text>().GetText(), "100");
  EXPECT_FALSE(level.Head("bonus").Active()) << "only coin levels pay it";
  EXPECT_EQ(level.Head("bear/scale/spine").Need<engine::Skeleton>().Skin(), "cirleC");
  EXPECT_EQ(level.Head("moves/normal/counter/interactionCount/normal").Need<engine::Text>().Style().outline,
            level.Display().look.colorDifficutySuperHard);
}

TEST(StarBar, StopsBetweenTheMarks) {
  ShownLevel level(Board());
  Earn(level, 1500, 1);
  level.Wait(0.25);
  EXPECT_EQ(LitStars(level), Lines{});
  level.Wait(1);
  EXPECT_NEAR(level.Display().gamingUI.stars.CurrentRate(), 0.50045, 1e-5);
  EXPECT_NEAR(level.Head("stars/progress_bar_normal").Need<engine::Rect>().Width(), 102.385, 1e-2);
  EXPECT_EQ(LitStars(level), Lines{"star11"});
}

TEST(StarBar, LightsEveryStarThatItHasPassed) {
  const struct {
    LevelDifficulty difficulty;
    int score, stars;
    float rate;
    Lines lit;
  } cases[] = {
      {LevelDifficulty::Normal, 1000, 1, StarBar::star1rate, {"star11"}},
      {LevelDifficulty::Normal, 9000, 3, 1, {"star11", "star21", "star31"}},
      {LevelDifficulty::Hard, 3000, 3, 1, {"star11", "star21", "star31"}},
      {LevelDifficulty::Hard, 4000, 4, 1 + StarBar::star1rate, {"star12", "star21", "star31"}},
      {LevelDifficulty::SuperHard, 6000, 6, 2, {"star12", "star22", "star32"}},
  };
  for (const auto& [difficulty, score, stars, rate, lit] : cases) {
    ShownLevel level(Board(), difficulty);
    Earn(level, score, stars);
    level.Wait(2.1);
    EXPECT_EQ(level.Display().gamingUI.stars.CurrentRate(), rate) << score;
    EXPECT_EQ(LitStars(level), lit) << score;
  }
}

TEST(BoosterButtons, ShowFreeTimeAndThenOfferToBuy) {
  ShownLevel level(Board());
  engine::Object& hammer = level.Foot("props/hammer");
  level.game.ChangePropCount(PropType::Hammer, 0, 90);
  level.Step();
  EXPECT_EQ(Read(hammer), Lines{"01:29"});

  level.Wait(90);
  EXPECT_EQ(Shown(hammer), (Lines{"background", "add"}));
  level.Press(hammer);
  EXPECT_EQ(level.told.back(), "BuyProp 0");

  level.game.ChangePropCount(PropType::Hammer, 3, 0);
  EXPECT_EQ(Read(hammer), Lines{"3"});
  level.game.SetUIPropUsable(false, true, true, true);
  EXPECT_EQ(Shown(hammer), Lines{"background"});
  EXPECT_EQ(Shown(hammer.Need("background")), (Lines{"normal", "lock"}));
  level.Press(hammer);
  EXPECT_EQ(StateOf(hammer.Need("background/lock")), "refuse");
}

TEST(BoosterButtons, TakeThePressesOnTheirOwnBadges) {
  ShownLevel level(Board());
  for (const char* name : {"props/hammer", "props/horizon", "props/vertical", "props/shuffle"}) {
    engine::Object& booster = level.Foot(name);
    engine::Object& badge = booster.Need(booster.Need("add").Active() ? "add" : "numberBG");
    for (const float across : {0.05f, 0.5f, 0.95f}) {
      const engine::Vec2 screen = engine::ToScreen(badge, engine::Rect::Of(badge).Local().At({across, 0.5f}));
      EXPECT_EQ(engine::Pointer::PressTarget(badge.scene.ui.pointer.At(screen)), &booster) << name << " at " << across;
    }
  }
}

TEST(BoosterButtons, MakeWayForTheCannon) {
  ShownLevel level(Board());
  const engine::Vec2 home = level.Display().gamingUI.GetPropScreenPosition(PropType::Vertical);
  level.Use(PropType::Vertical, {5, 4});
  level.Wait(1);
  EXPECT_LT(level.Display().gamingUI.GetPropScreenPosition(PropType::Vertical).y, 0);
  level.Wait(2);
  EXPECT_NEAR(engine::Distance(level.Display().gamingUI.GetPropScreenPosition(PropType::Vertical), home), 0, 0.01);
}

class Settings : public testing::Test {
 protected:
  engine::Object& Panel(std::string_view path = "") { return level.Display().gamingUI.settings.root.Need(path); }
  void Open() {
    level.Press(level.Foot("unfold"));
    level.Wait(0.6);
  }

  ShownLevel level{Board()};
};

TEST_F(Settings, BarTheBoardWhileOpen) {
  Open();
  EXPECT_FALSE(level.Run().input.IsOpen());
  EXPECT_FALSE(Panel("exit").Active());
  EXPECT_EQ(Panel("music").Position().x, Panel("fold").Position().x);

  level.Tap({0, 8});
  level.Wait(0.4);
  EXPECT_TRUE(Panel().Active());

  level.Press(Panel("fold"));
  level.Wait(0.4);
  EXPECT_FALSE(Panel().Active());
  EXPECT_TRUE(level.Foot("unfold").Active());
  EXPECT_TRUE(level.Run().input.IsOpen());
  EXPECT_EQ(level.game.GetInteractionUsedCount(), 0);
}

TEST_F(Settings, TintTheGameNoFasterThanTheyDarkenIt) {
  const auto& tint = Panel("glaze").Need<engine::Image>();
  level.Press(level.Foot("unfold"));
  EXPECT_LT(tint.Alpha(), 0.2f);
  level.Wait(0.6);
  EXPECT_GT(tint.Alpha(), 0.9f);

  level.Press(Panel("fold"));
  level.Wait(0.3);
  EXPECT_TRUE(Panel().Active());
  EXPECT_LT(tint.Alpha(), 0.2f);
}

TEST_F(Settings, FlipOneSwitchAndTellTheHost) {
  std::vector<std::pair<bool, bool>> heard;
  level.game.AddMusicAndSoundChangedEvent([&](bool sound, bool music) { heard.emplace_back(sound, music); });
  Open();
  level.Press(Panel("music"));
  EXPECT_TRUE(Panel("music/no").Active());
  EXPECT_FALSE(Panel("sound/no").Active());
  level.Press(Panel("sound"));
  level.Press(Panel("music"));
  EXPECT_EQ(heard, (decltype(heard){{true, false}, {false, false}, {false, true}}));
}

TEST_F(Settings, CloseForAHostsDialogWithoutLiftingItsBar) {
  Open();
  level.game.SetInteraction(false);
  level.Wait(0.4);
  EXPECT_FALSE(Panel().Active());
  EXPECT_FALSE(level.Run().input.IsOpen());

  Open();
  EXPECT_FALSE(Panel().Active());
  level.game.SetInteraction(true);
  EXPECT_TRUE(level.Run().input.IsOpen());
}

TEST_F(Settings, LetTheHostCloseALaterLevel) {
  level.Offer(3, Board());
  level.game.Retry(3, 1, LevelDifficulty::Normal);
  level.game.AddBackButtonClickEvent([&] { level.game.Close(); });
  level.Settle();
  Open();
  level.Press(Panel("exit"));
  EXPECT_EQ(level.game.GetManager().Run(), nullptr);
  EXPECT_EQ(level.scene.root.Search("eui"), nullptr);
}

TEST(HeadUpDisplay, AGoalWithoutAnIconOfItsOwnBorrowsOne) {
  ShownLevel level(Board("goals Virus 3, Cookie3 2"));
  const auto icon = [&](int slot) {
    return level.Head("targets/twoTargets").Child(slot).Need<engine::Image>("hook/show").GetPicture()->name;
  };
  EXPECT_EQ(icon(0), "pieces/Virus_0");
  EXPECT_EQ(icon(1), EliminateConstant::TargetPath(Cookie2));
}

}  // namespace
}  // namespace deriz
