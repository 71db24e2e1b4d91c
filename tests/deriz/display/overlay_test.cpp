#include "deriz/presentation/activity_send.h"
#include "deriz/presentation/particle.h"
#include "engine/draw/offscreen_renderer.h"
#include "engine/ui/rect.h"
#include "tests/deriz/display/shown_level.h"

namespace deriz {
namespace {

using enum GridPart;

// Swapping 5,4 with 5,5 makes three in a column.
Lines Board(const std::string& tail = "", const std::string& head = "") {
  return BoardT({{{0, 0}, "Bomb"}, {{5, 4}, "6"}, {{6, 5}, "6"}, {{7, 5}, "6"}}, head, tail);
}

std::vector<GridPart> PartsAt(const Grid<bool>& open, Coord at, HoleFill fill) {
  const auto parts = HoleParts(open, at, fill);
  return {parts.begin(), parts.end()};
}

TEST(Holes, AreFilledAndRimmed) {
  Grid<bool> open;
  for (const Coord cell : {Coord{1, 1}, {2, 1}, {2, 2}}) open[cell] = true;
  EXPECT_EQ(PartsAt(open, {1, 2}, HoleFill::Whole), std::vector{inTopLeft});
  EXPECT_EQ(PartsAt(open, {5, 5}, HoleFill::Quarters), std::vector<GridPart>{});
  EXPECT_EQ(PartsAt(open, {1, 1}, HoleFill::Whole), (std::vector{background, leftUp, outBottomLeft, outBottomRight}));
  EXPECT_EQ(PartsAt(open, {1, 1}, HoleFill::Quarters),
            (std::vector{backgroundRightTop, backgroundLeftTop, backgroundRightBottomSmall, backgroundLeftBottomSmall,
                         leftUp, outBottomLeft, outBottomRight}));
}

TEST(Lessons, ShowTheOrderedSwapAndGoWhenItIsMade) {
  const Lines drawing = Board(R"(tutorial "700" swap 5,4 5,5 inorder)");
  ShownLevel level(drawing);
  EXPECT_EQ(Shown(level.Cover("tutoral")), (Lines{"mask", "top", "bottom", "hint", "handHook"}));
  EXPECT_EQ(Read(level.Cover("")), Lines{"<700>"});
  EXPECT_EQ(StateOf(level.Cover("tutoral/handHook")), "right");

  level.Swap({5, 5}, EliminateDirection::Left);
  level.Settle();
  EXPECT_EQ(level.game.GetInteractionUsedCount(), 0);
  level.Swap({5, 4}, EliminateDirection::Right);
  level.Settle();
  EXPECT_EQ(level.game.GetInteractionUsedCount(), 1);
  EXPECT_EQ(Shown(level.Cover("tutoral")), (Lines{"top", "bottom"}));

  level.Show(drawing, LevelDifficulty::Normal, 2);
  level.Settle();
  EXPECT_EQ(Shown(level.Cover("tutoral")), (Lines{"top", "bottom"}));
  level.Swap({5, 5}, EliminateDirection::Left);
  level.Settle();
  EXPECT_EQ(level.game.GetInteractionUsedCount(), 1);
}

TEST(Lessons, PointInTheDirectionOfTheMove) {
  const std::pair<std::string, std::string_view> cases[] = {
      {"swap 5,5 5,4", "left"}, {"swap 5,4 4,4", "down"}, {"swap 4,4 5,4", "up"}, {"tap 0,0", "click"}};
  for (const auto& [move, state] : cases) {
    ShownLevel level(Board(R"(tutorial "" )" + move));
    EXPECT_EQ(Shown(level.Cover("tutoral")), (Lines{"mask", "top", "bottom", "handHook"}));
    EXPECT_EQ(StateOf(level.Cover("tutoral/handHook")), state);
  }
}

TEST(Lessons, BeginEachSwapOnItsCellWhereverTheHandWas) {
  ShownLevel level(Board(R"(tutorial "" swap 5,4 5,5  tutorial "" swap 1,2 1,1)"));
  level.Wait(0.7);
  level.Swap({5, 4}, EliminateDirection::Right);
  level.StepUntil([&] { return level.Run().tutorial.WaveIndex() == 1; });
  EXPECT_LT(engine::Distance(level.Cover("tutoral/handHook/finger").World().XY(), level.Cell({1, 2}).Position().XY()),
            0.01);
}

TEST(Lessons, KeepTheBubbleOnTheScreenAndToTheSizeOfItsText) {
  const std::string lengthy(120, 'w');
  ShownLevel level(Board("tutorial \"Hi\" about goals at 6,0  tutorial \"" + lengthy +
                         "\" about moves at 6,8  tutorial \"Ho\" about goals at 6,4"));
  std::vector<float> heights;
  for (int wave = 0; wave < 3; ++wave) {
    level.Wait(0.5);
    const engine::Box bubble = level.Cover("tutoral/hint/panel").Need<engine::Rect>().OnScreen();
    EXPECT_GE(bubble.min.x, 0);
    EXPECT_LE(bubble.max.x, 720);
    heights.push_back(bubble.Height());
    EXPECT_EQ(engine::ToScreen(level.Cover("tutoral/arrow")).x > 360, wave == 1);
    level.Tap({3, 3});
  }
  EXPECT_GT(heights[1], heights[0] + 30);
  EXPECT_NEAR(heights[2], heights[0], 0.01);
}

TEST(Lessons, ALessonThatIsOnlyAHintHasNoMask) {
  ShownLevel level(Board(R"(tutorial "Look" about goals)"));
  level.Display().coverUI.lessons.ShowTutoral("42", {360, 500});
  level.Wait(0.5);
  EXPECT_EQ(Read(level.Cover("")), Lines{"<42>"});
  EXPECT_NEAR(engine::ToScreen(level.Cover("tutoral/hint")).y, 500, 0.01);
  EXPECT_FALSE(level.Cover("tutoral/mask").Active());
}

TEST(Lessons, DoNotDarkenTheBoardBehindAFormThatDarkensIt) {
  ShownLevel level(Board(R"(tutorial "" swap 5,4 5,5)"));
  const engine::Object& shade = level.Cover("tutoral/mask/shade");
  for (const bool isFree : {false, true}) {
    level.game.SetInteraction(isFree);
    level.Wait(0.2);
    EXPECT_EQ(shade.pose.alpha, isFree ? 1 : 0);
  }
}

TEST(Lessons, LendTheBoosterThatTheyTeach) {
  ShownLevel level(Board(R"(tutorial "Take it" booster Hammer  tutorial "Hit it" tap 5,4)"));
  engine::Object& hammer = level.Foot("props/hammer");
  EXPECT_EQ(Read(hammer), Lines{"<539>"});
  EXPECT_NEAR(engine::ToScreen(level.Cover("tutoral/arrow")).x, engine::ToScreen(hammer).x, 0.01);

  level.Press(hammer);
  EXPECT_EQ(Read(level.Cover("")), Lines{"Hit it"});
  level.Tap({5, 4});
  level.Wait(3.1);
  EXPECT_EQ(Read(hammer), Lines{"5"});
}

TEST(Lessons, TheTapThatContinuesPressesNoButtonNorDoesTheSecondHalfOfADoubleTap) {
  ShownLevel level(Board(R"(tutorial "Look")"));
  engine::Object& hammer = level.Foot("props/hammer");
  const engine::Vec2 finger = engine::ToScreen(hammer);
  for (int tap = 0; tap < 2; ++tap) {
    level.scene.input.Press(finger);
    level.Step();
    level.scene.input.Release(finger);
    level.Step(10);
  }
  level.Wait(1);
  EXPECT_FALSE(level.Run().tutorial.ShouldTutoral() || level.Run().boosters.IsUIPropSelected());
  level.Press(hammer);
  EXPECT_TRUE(level.Run().boosters.IsUIPropSelected());
}

TEST(BoosterMask, ExplainsTheBoosterAndLetsItBePutDown) {
  ShownLevel level(Board());
  level.Press(level.Foot("props/horizon"));
  level.Wait(0.3);
  EXPECT_EQ(Read(level.Cover("")), (Lines{"<514>", "<534>", "5"}));
  EXPECT_FALSE(engine::AimAt(level.Foot("props/hammer")).reached);

  level.Press(level.Cover("uiPropMask/bottom/props/horizon"));
  EXPECT_FALSE(level.Run().boosters.IsUIPropSelected());
  EXPECT_TRUE(engine::AimAt(level.Foot("props/hammer")).reached);
  level.Wait(0.2);
  EXPECT_FALSE(level.Cover("uiPropMask").Active());
}

TEST(BoosterMask, DarkensTheScreenGraduallyEachTime) {
  ShownLevel level(Board());
  const engine::Object& mask = level.Cover("uiPropMask");
  for (int time = 0; time < 2; ++time) {
    level.Press(level.Foot("props/horizon"));
    EXPECT_LT(mask.pose.alpha, 0.5f);
    level.Wait(0.3);
    EXPECT_EQ(mask.pose.alpha, 1);
    level.Press(level.Cover("uiPropMask/bottom/props/horizon"));
    EXPECT_GT(mask.pose.alpha, 0.5f);
    level.Wait(0.3);
    EXPECT_FALSE(mask.Active());
  }
}

TEST(BoosterSweep, FadesPastItsLine) {
  ShownLevel level(Board());
  const auto alpha = [&] {
    for (const EliminateParticle* effect : level.scene.root.All<EliminateParticle>()) {
      if (effect->object.ActiveInTree() && effect->GetPropMoveHook()) return effect->object.pose.alpha;
    }
    return 0.0f;
  };
  level.Use(PropType::Vertical, {5, 4});
  for (int step = 0; step < 120 && alpha() == 0; ++step) level.Step();
  EXPECT_EQ(alpha(), 1);
  float last = 1;
  for (float now = 1; now > 0; now = alpha()) {
    last = now;
    level.Step();
  }
  EXPECT_LT(last, 0.3f);
}

TEST(BoosterSweep, TheHammerSwingsOnTheScreenAtBothEdges) {
  for (int column : {0, 8}) {
    ShownLevel level(Board());
    level.Use(PropType::Hammer, {5, column});
    level.Wait(0.3);
    const auto effects = level.scene.root.All<EliminateParticle>();
    const auto hammer = std::ranges::find_if(effects, [](const auto* effect) { return effect->object.Find("grip"); });
    ASSERT_NE(hammer, effects.end());
    const float cell = level.Run().Page().GetGridPosition(5, column).x;
    EXPECT_LT(std::abs((*hammer)->object.Need("grip").World().x), std::abs(cell)) << column;
  }
}

TEST(BoosterMask, DimsAllButTheCells) {
  engine::OffscreenRenderer renderer(360, 640);
  MatchGame level(1, {.screen = {360, 640}, .renderer = &renderer});
  level.Show({"1 2 Bomb", "2 1 DoughNut"});
  level.Settle();
  const auto greenAt = [&](engine::Vec3 position) {
    level.scene.Draw();
    const engine::Vec2 pixel = level.Run().WorldToScreen(position.XY());
    return renderer.Capture().At(static_cast<int>(pixel.x), static_cast<int>(pixel.y))[1];
  };
  const engine::Vec3 cell = level.Run().Page().AllGrids()[0]->Position(), meadow = cell - engine::Vec3(0, 2);
  const engine::Vec3 unbreakable = level.Run().Page().AllGrids()[2]->Position() + engine::Vec3(0, 0.2f);
  const int onCell = greenAt(cell), onMeadow = greenAt(meadow), onUnbreakable = greenAt(unbreakable);

  level.Run().boosters.OnButtonClicked(PropType::Hammer);
  level.Wait(0.2);
  EXPECT_EQ(greenAt(cell), onCell);
  EXPECT_LT(greenAt(meadow), onMeadow / 2);
  EXPECT_EQ(greenAt(unbreakable), onUnbreakable);

  static_cast<LevelDisplay&>(*static_cast<PlayedLevel&>(level.Run()).display).coverUI.boosters.ShowPropHammerMask();
  EXPECT_EQ(greenAt(cell), onCell);
  EXPECT_LT(greenAt(unbreakable), onUnbreakable / 2);
}

TEST(Banner, PlaysAtTheWinAndThePromptStaysIfTheHostWantsIt) {
  for (const bool prompt : {false, true}) {
    ShownLevel level(Board("", "goals Deriz6 3"));
    level.game.SetTapToContinue(true, prompt);
    level.Swap({5, 4}, EliminateDirection::Right);
    level.StepUntil([&] { return level.Run().outcome.IsInWinState(); });
    EXPECT_TRUE(level.Cover("levelComplete").Active());
    EXPECT_EQ(level.TimesHeard(EliminateSoundType::PromptBannerDownShow), 1);

    level.Wait(3);
    EXPECT_EQ(Read(level.Cover("")), prompt ? Lines{"<541>"} : Lines{});
    level.Settle();
    EXPECT_EQ(Read(level.Cover("")), Lines{});
  }
}

TEST(Basket, ThrowsItsPropsOntoTheirCells) {
  ShownLevel level(Board());
  level.Display().coverUI.basket.ShowBasket(false, nullptr, nullptr, &level.Cell({3, 3}));
  EXPECT_EQ(level.Cover("basket").Need<engine::ClipPlayer>().Get("count"), 3);
  EXPECT_EQ(Shown(level.Cover("basket/load")), (Lines{"rays", "basket", "exchange"}));

  EXPECT_NEAR(level.StepUntil([&] { return level.Run().input.IsOpen(); }), 0.9 + 0.4, 0.05);
  level.Wait(0.25);
  EXPECT_EQ(level.TypeAt({3, 3}), EliminateItemType::Exchange);
  EXPECT_FALSE(level.Cover("basket").Active());
}

TEST(PropSender, PlaysOnlyTheLastShowThatWasAskedFor) {
  ShownLevel level(Board());
  auto& sender = level.Run().effects.GetEffect("e_act", true).Need<EliminateActivitySend>();
  Lines told;
  sender.StartMove(
      ActivityPropSendShowStyle::Three1, 0.2f, [&](engine::Vec2) { told.push_back("replaced"); }, nullptr);
  sender.StartMove(
      ActivityPropSendShowStyle::Three3, 0.6f, [&](engine::Vec2) { told.push_back("sent"); },
      [&] { told.push_back("ended"); });

  EXPECT_NEAR(level.StepUntil([&] { return !Shown(sender.object).empty(); }), 0.6, 0.02);
  level.Wait(1.5);
  EXPECT_EQ(Shown(sender.object), Lines{"Three3"});
  EXPECT_EQ(told, (Lines{"sent", "ended"}));
}

}  // namespace
}  // namespace deriz
