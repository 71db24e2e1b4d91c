#include "engine/ui/image.h"
#include "engine/ui/pointer.h"
#include "engine/ui/rect.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/ui.h"
#include "features/trophy/competition_services.h"
#include "features/trophy/names.h"
#include "home/map/logon_ui_form.h"
#include "kit/guide/guide_mrg.h"
#include "kit/rewards/counters.h"
#include "tests/home/home_app.h"

namespace game {
namespace {

using engine::Vec2;

TEST(MapLayout, TheFirstSegmentHoldsFewerLevelsAndTheTopOneNone) {
  const MapSegmentShape three{100, {{1, 10}, {2, 20}, {3, 30}}}, two{50, {{4, 5}, {5, 15}}};
  const MapLayout layout({three, two}, 5, 1, 2);
  std::string levels;
  for (int k = 0; layout.Levels(k); ++k) {
    levels += engine::Format("{0}-{1} ", layout.Levels(k)->MinLevel, layout.Levels(k)->MaxLevel);
  }
  EXPECT_EQ(levels, "1-2 3-4 5-5 6-5 ");
  EXPECT_EQ(layout.GetMapNum(), 3);
  EXPECT_EQ(layout.PositionOf(1), Vec2(4, 40));
  EXPECT_EQ(layout.PositionOf(4), Vec2(10, 230));
  EXPECT_EQ(layout.PositionOf(5), Vec2(2, 320));
  EXPECT_FALSE(layout.Find(10));
  EXPECT_EQ(layout.PositionOf(10).y, 600);
  EXPECT_EQ(MapLayout({three}, 0, 1, 1).GetMapNum(), 0);
}

struct Map : testing::Test, tests::HomeApp {
  LogonUIForm& Page() const { return Child("LogonUIForm").Need<LogonUIForm>(); }

  // The picture of the level's button, and what else the button shows.
  std::string Look(int level) const {
    engine::Object& button = *Page().FindlevelObj(level);
    if (!button.Active()) return "hidden";
    std::string look = button.Need<engine::Image>("LvBtn").PictureName().substr(std::size("map/button"));
    if (button.Need("LvText").Active()) look += " " + button.Need<engine::Text>("LvText").GetText();
    if (button.Need("Coin").Active()) look += " coin";
    for (const engine::Image* star : button.Need("LvStar").All<engine::Image>()) {
      if (star->object.ActiveInTree()) look += " " + star->PictureName().substr(std::size("Texture/MapUI/sta"));
    }
    return look;
  }

  bool Opens(engine::Object& tapped) {
    Tap(tapped);
    const bool opened = Shows("LevelFrontUIForm");
    app.ui.CloseUIForms("LevelFrontUIForm");
    return opened;
  }

  void ScrollTo(int level) {
    app.messages.SendMessage(ProConst::MESSAGE_MAP_RETURN_CYRRENT_LEVEL, level);
    Wait(1);
  }
};

TEST_F(Map, ButtonsShowKindAndProgressAndOnlyOpenWhatCanBePlayed) {
  using enum LevelBtnEnum;
  WriteLevels(14, {{7, Hard}, {8, GoldLevels}, {9, GoldLevels}, {11, Hard}, {12, SuperHard}, {13, GoldLevels}});
  StartOnTheMap(9);
  Get<AllLevelData>().SetLevel(6, {.Star = 5, .Type = LevelBtnType::Pass});
  app.messages.SendMessage(ProConst::MESSAGE_MAP_REFRESH_BYTTEN.For(6), 6);
  const std::pair<int, const char*> kLooks[] = {
      {6, "normal 6 rainbow rainbow coin"},
      {7, "hard 7 coin coin unfinished"},
      {8, "gold"},
      {9, "gold coin"},
      {10, "locked 10"},
      {11, "locked_hard"},
      {12, "locked_super"},
      {13, "locked_gold"},
      {15, "hidden"},
      {16, "hidden"},
  };
  for (const auto& [level, look] : kLooks) EXPECT_EQ(Look(level), look);
  for (const int level : {7, 8, 9, 10}) EXPECT_EQ(Opens(*Page().FindlevelObj(level)), level % 2 == 1) << level;
  EXPECT_TRUE(Opens(Child("Avatar")));
}

TEST_F(Map, AnUnlockedLevelKeepsItsOldLookUntilThePinSetsOutForIt) {
  WriteLevels(60);
  StartOnTheMap(6);
  for (const bool scrollsAway : {false, true}) {
    const int won = scrollsAway ? 7 : 6, next = won + 1;
    Get<AllLevelData>().SetLevel(won, {.Star = 3, .Type = LevelBtnType::Pass});
    Get<AllLevelData>().SetLevel(next, {.Type = LevelBtnType::Unlock});
    for (const int level : {won, next}) {
      app.messages.SendMessage(ProConst::MESSAGE_MAP_REFRESH_BYTTEN.For(level), level);
    }
    Step(2);
    const auto keepsOldLook = [&] { return Page().FindlevelObj(next)->Need("Closed").Active(); };
    EXPECT_TRUE(keepsOldLook());
    EXPECT_EQ(Look(next), engine::Format("normal {0}", next));
    if (scrollsAway) {
      ScrollTo(50);
      ScrollTo(won);
    } else {
      app.messages.SendMessage(ProConst::MESSAGE_MAP_MOVE_AVATAR);
      Wait(0.5);
    }
    EXPECT_FALSE(keepsOldLook());
  }
}

TEST_F(Map, RewardsOfEachKindFindTheirCounter) {
  StartOnTheMap(20);
  const Counters counters = Counters::Find(scene);
  EXPECT_TRUE(counters.CoinObj && counters.LifeObj && counters.PropObj);
}

TEST_F(Map, TheTeamsGuideLeavesTheirPageFree) {
  StartOnTheMap(20);
  app.store.SaveObjectData(ProConst::GUIDE_STEP, std::vector{1, 2, 3, 4, 5});
  Get<GuideMrg>().Init();
  app.messages.SendMessage(ProConst::MESSAGE_MAP_MOVE_AVATAR);
  Wait(1);
  ASSERT_TRUE(Shows("Guide6"));
  Tap("TeamTab");
  Wait(0.5);
  EXPECT_EQ(Top(), "MainUIForm");
}

TEST_F(Map, ATapThatCatchesTheRollingMapOpensNothing) {
  WriteLevels(60);
  StartOnTheMap(30);
  auto& view = Child("Scroll View").Need<engine::ScrollView>();
  for (engine::Object* tapped : {Page().FindlevelObj(29), &Child("Avatar")}) {
    view.velocity = {0, 340};
    EXPECT_FALSE(Opens(*tapped));
    view.velocity = {0, -290};
    EXPECT_TRUE(Opens(*tapped));
  }
}

TEST_F(Map, ATapOnTheAwningReachesNoLevelBehindIt) {
  WriteLevels(60);
  StartOnTheMap(30);
  const engine::Object& level = *Page().FindlevelObj(28);
  engine::Rect& map = Child("Scroll View").Need<engine::ScrollView>().Content();
  map.SetAnchored(map.Anchored() + Vec2{0, 1262 - engine::ToScreen(level).y});
  Step();
  EXPECT_FALSE(engine::Pointer::IsWithin(scene.ui.pointer.At(engine::ToScreen(level)), level));
}

TEST_F(Map, TheGoldenPlateUnderTheNewestLevelBelongsToItsButton) {
  WriteLevels(60);
  StartOnTheMap(30);
  const engine::Object& level = *Page().FindlevelObj(30);
  for (const float side : {-1.f, 1.f}) {
    const engine::Object* rim = scene.ui.pointer.At(engine::ToScreen(level) + Vec2{side * 62, 0});
    EXPECT_TRUE(engine::Pointer::IsWithin(rim, level));
  }
}

TEST_F(Map, APinPointsToTheAvatarAndLeadsBackToItsGlowingButton) {
  WriteLevels(200);
  StartOnTheMap(100);
  for (const auto& [level, pin] : {std::pair{4, "AvatarMainUp"}, {148, "AvatarMainDown"}}) {
    ScrollTo(level);
    EXPECT_EQ(Child("Scroll View").Search("effect_guanka_anniu"), nullptr);
    ASSERT_NE(Page().FindlevelObj(level), nullptr);
    ASSERT_TRUE(Child(pin).Active());
    Tap(pin);
    Wait(1);
    EXPECT_FALSE(Child(pin).Active());
    EXPECT_NEAR(engine::ToScreen(Child("Level100")).y, 640, 0.1);
    EXPECT_TRUE(Child("Level100/effect_guanka_anniu").ActiveInTree());
  }
}

// An update may have brought new levels since the player entered the cup.
TEST_F(Map, TheAvatarStaysOnTheNewestLevelWhenTheTrophyCupEnds) {
  WriteLevels(60);
  StartOnTheMap(30);
  Get<CompetitionServices>().competitionServicesData.groupType = GroupType::EndActivity;
  app.messages.SendMessage(ProConst::MESSAGE_COMPETITION_UPDATE);
  EXPECT_NE(Child("Level30").Search("effect_guanka_anniu"), nullptr);
}

TEST_F(Map, ADragFromAButtonScrollsAndNeverUncoversAGap) {
  WriteLevels(120);
  StartOnTheMap(6);
  Drag(engine::ToScreen(Child("Level6")), std::vector<Vec2>(10, {0, -20}));
  EXPECT_TRUE(Page().IsSlidering());
  for (const float direction : {-1.f, 1.f}) {
    for (int swipe = 0; swipe < 30; ++swipe) {
      Drag({360, 640}, std::vector<Vec2>(4, {0, direction * 120}));
      Step(10);
      float covered = 0;
      for (const engine::Image* image : Child("Scroll View").All<engine::Image>()) {
        const engine::Box box = image->GetRect().OnScreen();
        if (image->object.Name() == "Ground")
          covered += std::max(std::min(box.max.y, 1280.f) - std::max(box.min.y, 0.f), 0.f);
      }
      ASSERT_GE(covered, 1279.9f);
    }
    EXPECT_NE(Page().FindlevelObj(direction < 0 ? 120 : 1), nullptr);
  }
}

TEST_F(Map, TheBarsComeBackToTheirPlacesHoweverOftenTheyLeave) {
  WriteLevels(60);
  StartOnTheMap(21);
  const float top = engine::ToScreen(Child("Top")).y, bar = engine::ToScreen(Child("Navigation")).y;
  for (int round = 0; round < 3; ++round) {
    app.messages.SendMessage(ProConst::MESSAGE_MAIN_EXITANIMATION);
    EXPECT_LT(Child("Navigation").Need<engine::Rect>().OnScreen().max.y, 0);
    app.messages.SendMessage(ProConst::MESSAGE_MAIN_ENTERANIMATION, {});
    Wait(0.2);
  }
  Wait(1);
  EXPECT_NEAR(engine::ToScreen(Child("Top")).y, top, 0.01);
  EXPECT_NEAR(engine::ToScreen(Child("Navigation")).y, bar, 0.01);
}

TEST_F(Map, AColumnOfTooManyEntrancesShrinksBothColumns) {
  WriteLevels(60);
  StartOnTheMap(21);
  engine::Object& left = Child("HeadUp/Left");
  for (int i = 0; i < 9; ++i) engine::Rect::Of(left.Add("Entrance")).SetSize({112, 140});
  Step(2);
  EXPECT_NEAR(left.Need<engine::Rect>().OnScreen().min.y, 200, 0.1);
  EXPECT_EQ(Child("HeadUp/Right").Scale(), left.Scale());
}

TEST(LongMap, HoldsNoMoreObjectsThanAShortOne) {
  std::vector<size_t> parts;
  for (const int levels : {60, 10'000}) {
    tests::HomeApp game;
    game.WriteLevels(levels);
    game.StartOnTheMap(22);
    parts.push_back(game.scene.root.All<engine::Component>().size());
  }
  EXPECT_EQ(parts[0], parts[1]);
}

}  // namespace
}  // namespace game
