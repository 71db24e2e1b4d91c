#include "engine/ui/rect.h"
#include "engine/ui/slider.h"
#include "features/teams/names.h"
#include "features/teams/team_services.h"
#include "frame/hooks.h"
#include "home/main_ui_form.h"
#include "kit/coins/cion_column.h"
#include "kit/pager/home_pages.h"
#include "kit/pager/scroll_rect_base.h"
#include "kit/pager/slider_control.h"
#include "tests/home/home_app.h"

namespace game {
namespace {

using engine::Vec2;

struct Pages : testing::Test, tests::HomeApp {
  Pages() {
    WriteLevels(60);
    StartOnTheMap(21);
  }

  ScrollRectBase& Pager() const { return Child("Pager").Need<ScrollRectBase>(); }
  // The first move turns the press into a drag.
  void Swipe(Vec2 from, Vec2 first, int slowPixels, float last) {
    std::vector<Vec2> moves(static_cast<size_t>(std::abs(slowPixels)), Vec2{slowPixels < 0 ? -1.f : 1.f, 0});
    moves.insert(moves.begin(), first);
    moves.push_back({last, 0});
    Drag(from, moves);
    Wait(2);
  }
};

TEST_F(Pages, ALongDragOrAFlickTurnsOnePage) {
  const struct {
    Vec2 first;
    int slowPixels;
    float last;
    int page;
  } kCases[] = {
      {{-20, 0}, -379, -1, 3},   {{-20, 0}, -380, -1, 4},   {{-20, 0}, -5, -20, 3},
      {{-20, 0}, -5, -21, 4},    {{-20, 0}, 0, -600, 4},    {{-20, 0}, 30, 21, 2},
      {{-20, 20}, -450, -30, 3}, {{-21, 20}, -450, -30, 4}, {{200, 0}, 0, 0, 2},
  };
  for (const auto& [first, slowPixels, last, page] : kCases) {
    Pager().SetPage(HomePages::kMap);
    Wait(0.5);
    Swipe({650, 640}, first, slowPixels, last);
    EXPECT_EQ(Pager().CurrentPage(), page) << slowPixels << " then " << last;
    EXPECT_NEAR(Pager().Position().x, page / 6.f, 1e-5);
  }
}

TEST_F(Pages, ASlowDragUpwardsTurnsNoPageIfOneStepGoesSideways) {
  std::vector<Vec2> moves(450, Vec2{-1, 0});
  moves.insert(moves.begin(), {{0, 17}, {-2, 1}});
  Drag({650, 640}, moves);
  Wait(2);
  EXPECT_EQ(Pager().CurrentPage(), HomePages::kMap);
}

TEST_F(Pages, AFingerBesideTheMapTurnsNoPageIfAnotherScrollsTheMap) {
  for (const bool early : {true, false}) {
    const Vec2 onMap{650, 640}, beside{360, 1270};
    if (early) scene.input.Press(beside, 1);
    scene.input.Press(onMap);
    Step();
    scene.input.Move(onMap + Vec2{0, 40});
    Step();
    if (!early) scene.input.Press(beside, 1);
    Step();
    scene.input.Move(beside + Vec2{30, 0}, 1);
    Step();
    scene.input.Release(onMap + Vec2{0, 40});
    Step();
    scene.input.Release(beside + Vec2{60, 0}, 1);
    Wait(2);
    EXPECT_EQ(Pager().CurrentPage(), HomePages::kMap) << early;
  }
}

TEST_F(Pages, ADragAlwaysReportsButSettingTheSamePageDoesNot) {
  Tap("SettingsTab");
  Wait(0.5);
  EXPECT_NEAR(engine::ToScreen(Child("SettingsUIForm")).x, 360, 0.01);
  sent.clear();
  Tap("SettingsTab");
  EXPECT_EQ(TimesSent("Update_Main_End_Drag_Item"), 0);
  Swipe({700, 150}, {-12, 0}, 0, -100);
  EXPECT_EQ(TimesSent("Update_Main_End_Drag_Item"), 1);
  EXPECT_EQ(Pager().CurrentPage(), HomePages::kSettings);
  EXPECT_EQ(app.ui.GetLoadedUIForm<MainUIForm>()->record, 4);
  EXPECT_NEAR(engine::ToScreen(Child("dragBar")).x, 630, 0.01);
}

TEST_F(Pages, AVisitToTheTeamPageLastsUntilTheMapIsBack) {
  std::string report;
  const auto listening = Get<Tracker>().tracked.On(
      [&](const auto& name, const auto& details) { report = name + " " + engine::Join(details, ","); });
  app.messages.SendMessage(ProConst::MESSAGE_NAVIGATION_SETPAGE, 4);
  Wait(0.5);
  EXPECT_EQ(report, "enter_club_main 21,False,,False");
  EXPECT_TRUE(Get<TeamServices>().is_club_activity_skip);
  Swipe({100, 640}, {12, 0}, 0, 50);
  EXPECT_FALSE(Get<TeamServices>().is_club_activity_skip);
}

// It may have been tapped while the pages turned.
TEST_F(Pages, TheWayBackFromALevelLeadsToTheMap) {
  Pager().SetPage(HomePages::kTeam);
  context.hooks.showHome();
  Wait(0.5);
  EXPECT_EQ(Pager().CurrentPage(), HomePages::kMap);
}

TEST_F(Pages, NoPopUpInterruptsAPlayerWhoIsTyping) {
  for (const char* button : {"TeamTab", "UnlockBtn", "SearchInput"}) {
    Tap(button);
    Wait(1);
  }
  int shown = 0;
  const auto isDue = [](const auto&) { return true; };
  Get<PopUpServices>().AddPopUp(
      {ProConst::UPDATE_LONG_MAP}, 1, isDue, [&](const auto&) { ++shown; }, true);
  Wait(1);
  EXPECT_EQ(shown, 0);
  Tap("MapTab");
  Wait(1);
  EXPECT_GT(shown, 0);
}

TEST_F(Pages, TheTeamBadgeInvitesBeforeItCounts) {
  const auto badge = [&](TeamUnlockEnum state, const char* team, TeamTips tips) {
    app.store.SaveObjectData("Data_Team", TeamServicesData{.teamUnlockEnum = state, .TeamID = team});
    Get<TeamServices>().Init();
    app.messages.SendMessage(ProConst::MESSAGE_UPDATE_TEAM_RED_DOT, tips);
    return Child("TeamRedDot").Active() ? TextOf("TeamRedDotText") : "hidden";
  };
  EXPECT_EQ(badge(TeamUnlockEnum::Unlocked, "", {2, 1}), "!");
  EXPECT_EQ(badge(TeamUnlockEnum::Unlocked, "T", {2, -1}), "2");
  EXPECT_EQ(badge(TeamUnlockEnum::Unlocked, "T", {0, 0}), "hidden");
  EXPECT_EQ(badge(TeamUnlockEnum::Unlock, "", {2, 1}), "hidden");
}

TEST_F(Pages, TheCoinCounterRollsFromWhatItShowsAndLeadsToTheShop) {
  Child("Top/Coins").Need<MainCionColumn>().Init(1000);
  Wait(1);
  EXPECT_EQ(TextOf("Top/Coins/Text"), "1000");
  app.inventory.AddData(GameDataEnum::CION, 1000, "test", true);
  Wait(0.25);
  EXPECT_NEAR(std::stoi(TextOf("Top/Coins/Text")), 2000, 70);
  Wait(0.25);
  EXPECT_EQ(TextOf("Top/Coins/Text"), "3000");
  Tap("Top/Coins");
  EXPECT_EQ(Pager().CurrentPage(), HomePages::kShop);
}

TEST_F(Pages, AScrollBarWithStopsSettlesOnTheNearest) {
  engine::Object& object = Child("Top").Add("Bar");
  auto& bar = object.Add<engine::ScrollBar>();
  auto& stops = object.Add<SliderControl>();
  for (const auto [released, settled] : {Vec2{0.125f, 0}, {0.126f, 0.25f}, {0.875f, 0.75f}, {0.876f, 1}}) {
    bar.SetValue(released);
    stops.OnPointerUp();
    Wait(1);
    EXPECT_EQ(bar.Value(), settled);
  }
}

TEST(Pager, ASinglePageRestsAtTheStart) { EXPECT_EQ(Pager{.Page_Count = 1}.ScrollEndPos(), 0); }

}  // namespace
}  // namespace game
