#include "data/gift_configure_data.h"
#include "deriz/manager/boosters.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/tools/simple_player.h"
#include "engine/draw/stage.h"
#include "engine/ui/image.h"
#include "levelflow/entry/level_arrow_ui_form.h"
#include "tests/levelflow/level_road.h"

namespace game {
namespace {

using enum GameDataEnum;
using testing::ElementsAre;

struct PropDescription : testing::Test, StartedRoad {
  PropDescription() { Reach(12); }
  void Want(deriz::PropType booster) {
    app.eliminate.GetManager().host.OnBuyProp(booster);
    Wait(0.6);
  }
  void Present() {
    app.ui.ShowUIForms<LevelArrowUIForm>()->Init(HAMMER, 201, [this] { ++ends; });
    Wait(0.3);
  }
  int HammersOnBoard() const { return Board().boosters.Of(deriz::PropType::Hammer).count; }

  int ends = 0;
};

TEST_F(PropDescription, ABoosterBoughtInALevelShowsOnTheBoard) {
  Give(CION, 700);
  Enter(12);
  Want(deriz::PropType::Hammer);
  EXPECT_EQ(TextOf("Price"), "600");
  EXPECT_FALSE(Board().IsWholeInteractionEnabled());
  Tap("Buy");
  EXPECT_THAT((std::vector{Has(CION), Has(HAMMER), HammersOnBoard()}), ElementsAre(100, 3, 3));
  EXPECT_TRUE(Board().IsWholeInteractionEnabled());

  Want(deriz::PropType::Shuffle);
  Tap("Buy");
  EXPECT_THAT((std::vector{Has(CION), Has(DICE)}), ElementsAre(100, 0));
  EXPECT_FALSE(Shows("LevelArrowUIForm"));
  EXPECT_THAT(tracked["enter_store"], ElementsAre("LevelArrowUIForm"));
  Give(HAMMER, 2);
  EXPECT_EQ(HammersOnBoard(), 5) << "what the shop sells counts too";

  Levels().GameLosed();
  EXPECT_THAT(Forms(), ElementsAre("LevelResurreclUIForm")) << "a shop left below it could not be opened again";
}

TEST_F(PropDescription, NothingBeneathTheShopTakesATouch) {
  Enter(12);
  Settle();
  Want(deriz::PropType::Shuffle);
  Tap("Buy");
  ASSERT_TRUE(Shows("ShopUIForm"));
  const deriz::Move move = deriz::HintedMove(Board()).value();
  const auto movesAfterTouch = [&] {
    deriz::Touch(Board(), move);
    Settle();
    return Board().moves.Left();
  };
  EXPECT_EQ(movesAfterTouch(), 20);
  app.ui.CloseUIForms("ShopUIForm");
  EXPECT_EQ(movesAfterTouch(), 19);
}

TEST_F(PropDescription, AnEmptySlotSellsItsProp) {
  OpenFront(12);
  Tap("Bomb");
  Wait(0.3);
  Tap("Buy");
  EXPECT_FALSE(Shows("ShopUIForm")) << "a double tap on the slot buys nothing";
  Wait(0.3);
  EXPECT_EQ(TextOf("Title"), "Bomb");
  Tap("Buy");
  EXPECT_TRUE(Shows("LevelArrowUIForm")) << "it waits beneath the shop";
  app.ui.CloseUIForms("ShopUIForm");

  Give(CUBE, 1);
  Give(CION, 600);
  Tap("Buy");
  EXPECT_THAT(Forms(), ElementsAre("LevelFrontUIForm"));
  EXPECT_EQ(TextOf("Bomb/Body/Stock/Count"), "3");
  EXPECT_EQ(Has(CION), 0);

  Tap("Planes");
  Give(UNLIMITEDPLANES, 60);
  EXPECT_THAT(Forms(), ElementsAre("LevelFrontUIForm"));
}

TEST_F(PropDescription, AGiftShowsABoosterByTheSamePicture) {
  app.ui.ShowUIForms<LevelArrowUIForm>();
  const GiftContent gift = Get<GiftConfigureData>().ContentOf(636);
  for (const auto& [kind, name] : {std::pair(HAMMER, "Hammer"), {HORIZ, "Horizon"}, {VERT, "Vertical"}}) {
    const engine::PictureRef described = Child("Pictures").Need<engine::Image>(name).GetPicture();
    const engine::PictureRef given = scene.stage.pictures.Find(gift.Find(static_cast<int>(kind))->Path);
    EXPECT_TRUE(given->texture == described->texture && given->uv.min == described->uv.min) << name;
  }
}

TEST_F(PropDescription, APresentationIsFreeAndEndsOnce) {
  Present();
  Give(HAMMER, 3);
  EXPECT_FALSE(Sees("Buy"));
  Back();
  EXPECT_EQ(ends, 1);

  Present();
  Tap("Collect");
  EXPECT_THAT(Forms(), ElementsAre("RewardAnimationUIForm2"))
      << "the hammer has been shown and only flies to its place";
  EXPECT_EQ(ends, 1);
  Wait(3);
  EXPECT_EQ(ends, 2);
  EXPECT_EQ(Has(HAMMER), 3);
}

}  // namespace
}  // namespace game
