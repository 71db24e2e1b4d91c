#include "data/item_amounts.h"
#include "engine/content/template.h"
#include "engine/motion/skeleton.h"
#include "engine/ui/image.h"
#include "frame/effects/flow_light.h"
#include "frame/effects/gold_name.h"
#include "frame/effects/gradients.h"
#include "frame/effects/spine_common.h"
#include "frame/effects/text_with_image.h"
#include "tests/support/test_app.h"

namespace game {
namespace {

using engine::Color32;

TEST(Gradients, TextsBlendWithTheirOwnColourAndAFlatOneTakesTheTop) {
  std::vector<engine::MeshVertex> vertices(3, {.color = {255, 101, 0, 10}});
  vertices[1].position.y = 5;
  vertices[2].position.y = 10;
  PaintGradient(vertices, {255, 255, 255, 255}, {0, 0, 0, 255});
  EXPECT_EQ(vertices[0].color, (Color32{127, 50, 0, 255}));
  EXPECT_EQ(vertices[1].color, (Color32{191, 114, 63, 255}));
  EXPECT_EQ(vertices[2].color, (Color32{255, 178, 127, 255}));

  std::vector<engine::MeshVertex> flat(2);
  PaintGradient(flat, {55, 55, 55, 255}, {0, 0, 0, 255});
  EXPECT_EQ(flat[1].color, (Color32{155, 155, 155, 255}));
}

TEST(Gradients, AnImageStopsOneRowShortOfItsBottomColour) {
  const engine::Bitmap bitmap = VerticalGradient({1, 1, 1, 1}, {0, 0, 0, 1});
  EXPECT_EQ(*bitmap.At(99, 99), 255);
  EXPECT_EQ(*bitmap.At(0, 0), 3);
}

struct Effects : testing::Test, tests::TestApp {
  Effects() {
    WriteAsset("texts/own.texts", "[70001]\nEN Win <sprite=0> and <sprite=0>\n");
    WriteAsset("clips/own.clips", "clip a 0.5\nclip b 0.5\n");
    StartWithoutForms();
  }

  engine::Object& Make(std::string_view lines) {
    WriteAsset("templates/own/Thing.tpl", lines);
    return engine::Instantiate("own/Thing", app.ui.GetTraCanvasTransfrom());
  }
};

TEST_F(Effects, AHighlightHasItsMaterialOnlyWhileItSweeps) {
  engine::Object& thing = Make("Thing + Image picture=icons/coin + FlowLight length=0.8 skew=-1\n");
  const auto& image = thing.Need<engine::Image>();
  thing.Need<FlowLight>().OnWaitAnim(1);
  Wait(0.5);
  ASSERT_NE(image.material, nullptr);
  EXPECT_NEAR(image.material->Number("_MoveTime"), 0.5, 0.02);
  EXPECT_EQ(image.material->Number("_Lengthlitandlar"), 0.5f);
  EXPECT_EQ(image.material->Number("_SkewRadio"), 0);
  EXPECT_EQ(image.material->Number("_WidthRate"), image.GetPicture()->uv.Width());
  Wait(0.5);
  EXPECT_EQ(image.material, nullptr);

  thing.Need<FlowLight>().OnWaitAnim(1);
  thing.SetActive(false);
  EXPECT_EQ(image.material, nullptr);
  EXPECT_EQ(thing.Need<FlowLight>().endMoveTime, 1e12f);
}

TEST_F(Effects, GoldReachesAsFarAsTheName) {
  engine::Object& thing = Make("Thing size=400,60 + Text + GoldName\n");
  auto& text = thing.Need<engine::Text>();
  thing.Need<GoldName>().SetText("Ann");
  EXPECT_EQ(text.material->Vector("_Border"), (engine::Vec4{0, 400, -30, 30}));
  EXPECT_FLOAT_EQ(text.material->Number("_Range"), text.PreferredWidth() / 400);
  thing.Need<GoldName>().SetText(std::string(60, 'W'));
  EXPECT_EQ(text.material->Number("_Range"), 1);
}

TEST_F(Effects, APressSqueezes) {
  engine::Object& thing = Make("Thing size=200,200 scale=2 + Image + ButtomEffects\n");
  Step();
  scene.input.Press({540, 960});
  Wait(0.1);
  EXPECT_FLOAT_EQ(thing.Scale().x, 1.95f);
  scene.input.Release({540, 960});
  Wait(0.1);
  EXPECT_EQ(thing.Scale().x, 2);
}

TEST_F(Effects, PicturesSitInTheGapsOfTheirText) {
  engine::Object& thing = Make("Thing size=600,60 + Text align=left + TextWithImage picture=icons/coin size=40,40\n");
  thing.Need<TextWithImage>().DisplayTextWithImages(70001);
  thing.Need<TextWithImage>().DisplayTextWithImages(70001);
  auto& text = thing.Need<engine::Text>();
  EXPECT_EQ(text.GetText(), "Win       and      ");
  ASSERT_EQ(thing.ChildCount(), 2);
  const float x = thing.Child(0).Position().x + 300;
  EXPECT_GT(x, text.Cursor(4).x);
  EXPECT_LT(x, text.Cursor(9).x);
  EXPECT_NEAR(thing.Child(0).Position().y, 0, 10);
}

TEST_F(Effects, SkeletonsChainTheirClipsAndEndOnce) {
  auto& skeleton = Make("Thing + Skeleton clips=own\n").Need<engine::Skeleton>();
  int ends = 0;
  SpineCommon::PlaySpine(skeleton, {"a", "b"}, true, 0, [&] { ends += 100; });
  Wait(0.75);
  EXPECT_EQ(skeleton.Playing(0), "b");
  Wait(0.5);
  EXPECT_EQ(skeleton.Playing(0), "a");

  SpineCommon::PlaySpine(skeleton, {"b"}, true, 0, [&] { ends += 10; });
  Wait(2);
  SpineCommon::PlaySpine(skeleton, {"a"}, false, 0, [&] { ends += 1; });
  Wait(2);
  EXPECT_EQ(ends, 11);
}

// What a cell shows: its plain text, its text for coins, its badge's text and whether the banner is on.
TEST_F(Effects, RewardCellsShowEachKindInTheirOwnWay) {
  using enum GameDataEnum;
  const engine::Object& cell = Make("Cell\n  Plain + Text\n  Coins + Text\n  Badge + Text\n  Banner + Text\n");
  auto &plain = cell.Need<engine::Text>("Plain"), &coins = cell.Need<engine::Text>("Coins");
  auto& badge = cell.Need<engine::Text>("Badge");
  engine::Object* const banner[] = {&cell.Need("Banner")};
  const auto shown = [&](auto fill) {
    for (engine::Text* text : cell.All<engine::Text>()) {
      text->object.SetActive(true);
      text->SetText("?");
    }
    fill();
    std::string seen;
    for (engine::Text* text : cell.All<engine::Text>()) seen += text->object.Active() ? text->GetText() + " " : "- ";
    return seen;
  };

  const struct {
    GameDataEnum kind;
    int num;
    const char *shop, *pack, *college, *racing, *war;
  } cases[] = {
      {CION, 500, "X500 ", "500 ", "500 ? - ? ", "500 ? - - ", "- 500 - ? "},
      {HAMMER, 3, "X3 ", "X3 ", "X3 ? - - ", "X3 ? - - ", "X3 - - - "},
      {UNLIMITEDLIFE, 5400, "1h ", "1h ", "- ? 1h ? ", "- ? 1h ? ", "- - 1h ? "},
      {UNLIMITEDBOMB, 0, "? ", "? ", "- ? ? ? ", "- ? ? ? ", "- - ? ? "},
      {COLLECT_DOUBLE, 900, "15m ", "15m ", "15m ? - ? ", "15m ? - ? ", "15m - - ? "},
      {LINE, 1, "? ", "? ", "? ? ? ? ", "? ? ? ? ", "? ? ? ? "},
  };
  for (const auto& c : cases) {
    EXPECT_THAT(shown([&] { Unit::ShopItemUnit(plain, c.kind, c.num); }), testing::StartsWith(c.shop));
    EXPECT_THAT(shown([&] { Unit::BeginnerPackItemUnit(plain, c.kind, c.num); }), testing::StartsWith(c.pack));
    EXPECT_EQ(shown([&] { Unit::CollegeItemUnit(plain, badge.object, badge, c.kind, c.num, banner); }), c.college);
    EXPECT_EQ(shown([&] { Unit::RacingItemUnit(plain, badge.object, badge, c.kind, c.num, banner); }), c.racing);
    EXPECT_EQ(shown([&] { Unit::RegimentalWarfareItemUnit(plain, coins, badge.object, badge, c.kind, c.num, banner); }),
              c.war);
  }
}

}  // namespace
}  // namespace game
