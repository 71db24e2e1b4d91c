#include <gmock/gmock.h>

#include "data/gift_configure_data.h"
#include "engine/content/template.h"
#include "engine/ui/rect.h"
#include "kit/rewards/pass_check_icon_ani.h"
#include "kit/rewards/preview_ui_form.h"
#include "tests/support/test_app.h"

namespace game {
namespace {

using engine::Vec2;
using testing::ElementsAre;
using testing::IsEmpty;
using enum PreviewDirection;

struct Previews : tests::TestApp, testing::Test {
  Previews() { StartWithoutForms(); }
  PreviewUIForm& Form() { return *app.ui.ShowUIForms<PreviewUIForm>(); }
  std::vector<Vec2> Cells() const {
    std::vector<Vec2> positions;
    for (const engine::Object* cell : Child("_dialoguebg").Children()) positions.push_back(cell->Position().XY());
    return positions;
  }
  engine::Box Bubble() const {
    const engine::Object& bubble = Child("_dialoguebg2");
    return engine::Rect::On(bubble)->Local().Through(bubble.ToParent());
  }
  GiftContent Five() const { return Get<GiftConfigureData>().ParseContent(R"({"1":50,"5":1,"6":1,"4":900,"11":1})"); }
};

TEST_F(Previews, FiveItemsStandThreeAboveTwoAndAPressClosesThem) {
  Form().Init(Up, Five(), {}, kRacingPreview);
  EXPECT_THAT(Cells(), ElementsAre(Vec2{-112, 150}, Vec2{0, 150}, Vec2{112, 150}, Vec2{-56, 70}, Vec2{56, 70}));
  std::vector<bool> plus;
  for (const engine::Object* cell : Child("_dialoguebg").Children()) plus.push_back(cell->Need("plus").Active());
  EXPECT_THAT(plus, ElementsAre(false, true, true, false, true));

  Form().Init2(Up, Five(), {}, kShopPreview, 3);
  EXPECT_THAT(Cells(), ElementsAre(Vec2{-112, 160}, Vec2{0, 160}, Vec2{112, 160}, Vec2{-56, 60}, Vec2{56, 60}));
  Step();
  scene.input.Press({10, 10});
  Step();
  EXPECT_THAT(Forms(), IsEmpty());
}

TEST_F(Previews, NearAnEdgeTheBubbleMovesInAndNearTheFootItFlips) {
  Form().Init(Down, Five(), {-330, 0}, kShopPreview);
  EXPECT_NEAR(Bubble().min.x, -360, 0.1);
  EXPECT_NEAR(Bubble().max.y, -50, 0.1);
  EXPECT_EQ(Child("_dialogue").Position().XY(), Vec2(-330, -45));

  Form().Init(Down, {330, -560}, 2726);
  EXPECT_NEAR(Bubble().max.x, 360, 0.1);
  EXPECT_NEAR(Bubble().min.y, -510, 0.1);
  EXPECT_EQ(Child("_dialogue").Angle(), 0);
  EXPECT_THAT(Cells(), IsEmpty());
  Back();
  EXPECT_THAT(Forms(), IsEmpty());
}

TEST_F(Previews, AnIconFlightEndsWhenItsLastIconAppearsAndNeverForNone) {
  engine::Object& screen = app.ui.GetTraCanvasTransfrom().Need("Normal");
  auto& flight = engine::Instantiate("rewards/IconFlight", screen).Need<PassCheckIconAni>();
  const int parts = flight.object.ChildCount();
  int ends = 0;
  flight.CreatFly("none", 0, false, [&] { ++ends; });
  flight.CreatFly("three", 3, true, [&] { ++ends; });
  Wait(0.6);
  EXPECT_EQ(ends, 0);
  Wait(0.1);
  EXPECT_EQ(ends, 1);
  EXPECT_EQ(flight.object.Need<engine::Text>("countIcon").GetText(), "+3");
  Wait(3);
  EXPECT_EQ(ends, 1);
  EXPECT_EQ(flight.object.ChildCount(), parts);
  EXPECT_THAT(errors, IsEmpty());
}

}  // namespace
}  // namespace game
