#include "engine/content/template.h"
#include "engine/ui/rect.h"
#include "frame/layout/coordinate_transformation.h"
#include "frame/layout/fitting.h"
#include "frame/layout/screen_safe_area_services.h"
#include "tests/support/test_app.h"

namespace game {
namespace {

using engine::Rect;
using engine::Vec2;

TEST(Fitting, AnAdapterStretchesOnlyTheAxisThatHasRoomAndMakesWayForANotch) {
  constexpr auto kStretch = WidthAdaptationMode::SizeDelta;
  const struct {
    Vec2 room;
    float notch;
    AdapterRules rules;
    float scale;
    Vec2 size;
    float drop;
  } cases[] = {
      {{300, 100}, 0, {}, 0.5f, {100, 200}, 0},
      {{300, 100}, 0, {kStretch, kStretch}, 0.5f, {600, 200}, 0},
      {{200, 800}, 0, {kStretch, kStretch}, 2, {100, 400}, 0},
      {{200, 800}, 100, {}, 2, {100, 177.5f}, 22.5f},
      {{200, 800}, 100, {.height = kStretch, .move = 0}, 2, {100, 375}, 25},
  };
  for (const auto& c : cases) {
    const Adaptation fitted = Adapt({100, 200}, c.room, c.notch, c.rules);
    EXPECT_EQ(fitted.scale, c.scale);
    EXPECT_EQ(fitted.size, c.size);
    EXPECT_EQ(fitted.drop, c.drop);
  }
}

// A canvas of 720 x 1600 under a notch of 60 units.
struct TallPhone : testing::Test, tests::TestApp {
  TallPhone() : TestApp({.screen = {1080, 2400, {.top = 90}}}) { StartWithoutForms(); }

  engine::Object& Make(std::string_view children) {
    WriteAsset("templates/own/Page.tpl", "Page anchor=stretch\n" + std::string(children));
    engine::Object& page = engine::Instantiate("own/Page", app.ui.GetTraCanvasTransfrom());
    Step();
    return page;
  }
};

TEST_F(TallPhone, BarsMoveBelowTheNotchAsFarAsTheyMay) {
  const engine::Object& page = Make(
      "  Free anchor=top pivot=top size=720,100 + ScreenTopSafeArea\n"
      "  Limited anchor=top pivot=top size=720,100 + ScreenTopSafeArea move=25\n");
  EXPECT_EQ(app.screen.UGUIScreenSize, (Vec2{720, 1600}));
  EXPECT_NEAR(page.Need<Rect>("Free").Anchored().y, -60, 0.01);
  EXPECT_NEAR(page.Need<Rect>("Limited").Anchored().y, -25, 0.01);
  EXPECT_NEAR(Get<ScreenSafeAreaServices>().GetBottomSafeArea(page.Need<Rect>()), 0, 0.01);
}

TEST_F(TallPhone, ABottomBarGivesWayByWhatTheSafeAreaReachesAboveItsParent) {
  const engine::Object& page = Make(
      "  Top anchor=top pivot=top at=0,-100 size=720,400\n"
      "    Near anchor=top pivot=top at=0,-10 size=720,100 + ScreenBottomSafeArea\n"
      "    Far anchor=top pivot=top at=0,-50 size=720,100 + ScreenBottomSafeArea\n");
  EXPECT_NEAR(page.Need<Rect>("Top/Near").Anchored().y, -40, 0.01);
  EXPECT_NEAR(page.Need<Rect>("Top/Far").Anchored().y, -50, 0.01);
}

TEST_F(TallPhone, ElementsAreScaledToTheirRoom) {
  const engine::Object& page = Make(
      "  Wide size=880,100 + ScreenScaleSafeArea margin=20\n"
      "  Narrow size=340,100 + ScreenScaleSafeArea margin=20\n"
      "  Grown size=340,100 + ScreenScaleSafeArea margin=20 grow\n"
      "  High size=100,3200 + ScreenScaleSafeAreaHight\n"
      "  Cover size=720,1280 + ScreenScaleSafeAreaAutomatic\n"
      "  Roomy size=2400,2000 + ScreenScaleSafeAreaAutomatic least=1\n"
      "  Frame size=360,1000 + Adapter obj=Fitted\n    Fitted size=720,1280\n"
      "  Sparks + UIParticleScale\n    Spark scale=10 + Particles\n");
  const std::pair<const char*, float> scales[] = {{"Wide", 0.8f},         {"Narrow", 1},      {"Grown", 2},
                                                  {"High", 0.5f},         {"Cover", 1.25f},   {"Roomy", 1},
                                                  {"Frame/Fitted", 0.5f}, {"Sparks/Spark", 8}};
  for (const auto& [name, scale] : scales) EXPECT_NEAR(page.Need(name).Scale().x, scale, 1e-4) << name;
  EXPECT_EQ(page.Need<Rect>("Frame").Anchored().y, -22.5f);
}

TEST_F(TallPhone, WhatSticksOutIsShiftedBack) {
  using namespace CoordinateTransformation;
  const engine::Object& page = Make("  Bubble size=200,100\n");
  Rect& bubble = page.Need<Rect>("Bubble");
  const std::pair<Vec2, Vec2> shifts[] = {{{0, 0}, {0, 0}}, {{-290, -780}, {30, 30}}, {{400, 760}, {-140, -10}}};
  for (const auto& [position, shift] : shifts) {
    bubble.SetAnchored(position);
    EXPECT_NEAR(DeviationOutViewHorizontal(bubble, page.Need<Rect>()), shift.x, 0.01);
    EXPECT_NEAR(DeviationOutViewVertical(bubble, page.Need<Rect>()), shift.y, 0.01);
    EXPECT_EQ(IsVisibleFrom(bubble), position.x < 360);
  }
  bubble.SetAnchored({0, -700});
  EXPECT_NEAR(DeviationOutViewVertical(bubble, page.Need<Rect>(), {0, -200}), -50, 0.01);
}

}  // namespace
}  // namespace game
