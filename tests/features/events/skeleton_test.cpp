#include <gtest/gtest.h>

#include "data/claim.h"
#include "features/collection/names.h"
#include "frame/components.h"
#include "frame/resources/resources_mgr.h"
#include "frame/store/data_mgr.h"
#include "home/map/map_level_btn.h"
#include "kit/events/event_entrance.h"
#include "tests/home/home_app.h"
#include "tests/support/progression.h"

namespace game {
namespace {

TEST(Claim, PaysNothingIfTheMarkCannotBeSaved) {
  tests::HomeApp game;
  game.StartWithoutForms();
  const GiftContent coins{{1, {.typeID = GameDataEnum::CION, .Path = "", .Reward = "", .num = 70}}};
  const int before = game.app.inventory.GetData(GameDataEnum::CION);
  EXPECT_ANY_THROW(Claim(game.context, coins, {"test"}, [] { throw std::runtime_error("disk full"); }));
  EXPECT_EQ(game.app.inventory.GetData(GameDataEnum::CION), before);
  Claim(game.context, coins, {"test"}, [] {});
  EXPECT_EQ(game.app.inventory.GetData(GameDataEnum::CION), before + 70);
}

constexpr Topic<> kRequest{"request"};

struct Tile : EventEntrance {
  using EventEntrance::countdown;
  using EventEntrance::EventEntrance;
  using EventEntrance::SetShown;

  static engine::Routine OneSecond() { co_await engine::Seconds(1); }
  void Init() override { AnswerAfter(kRequest, OneSecond); }
  void Refresh() override { SetShown(true); }
  void OnEntrance() override {}
};

struct EntranceTest : testing::Test, tests::HomeApp {
  EntranceTest() {
    StartOnTheMap(18);
    tile = app.resources.LoadAsset("events/Entrance", false, Child("HeadUp").Need("Right"))->Add<Tile>();
    Step();
  }
  void Ask() { app.messages.SendMessage(kRequest); }
  int Answers() const { return TimesSent("Message_Main_Icon_Services"); }

  engine::Ref<Tile> tile;
};

TEST_F(EntranceTest, AnswersEachRequestOnce) {
  Ask();
  Wait(0.9);
  EXPECT_EQ(Answers(), 0);
  Wait(0.2);
  EXPECT_EQ(Answers(), 1);

  Ask();
  Ask();
  Wait(0.1);
  EXPECT_EQ(Answers(), 2) << "the second request cuts the first short";
  tile->SetShown(false);
  Wait(0.1);
  EXPECT_EQ(Answers(), 3);
  Ask();
  EXPECT_EQ(Answers(), 4);
  tile->SetShown(true);
  Wait(3);
  EXPECT_EQ(Answers(), 4);
}

TEST_F(EntranceTest, SevenASideFitBelowTheCollectBarAndCoverNoLevel) {
  for (const char* side : {"Left", "Right"}) {
    engine::Object& column = Child("HeadUp").Need(side);
    for (engine::Object* other : column.Children()) other->SetActive(false);
    for (int i = 0; i < 7; ++i) app.resources.LoadAsset("events/Entrance", false, column);
  }
  tests::SetCollectEvent(context, 1);
  app.messages.SendMessage(ProConst::MESSAGE_MAIN_COLLECT_INIT);
  Step(2);
  const auto lastTile = [this](const char* side) {
    return engine::Rect::Of(*Child("HeadUp").Need(side).Children().back()).OnScreen();
  };
  EXPECT_GT(Child("HeadUp").Need("Right").Scale().x, 0.9f);
  for (MapLevelBtn* button : scene.root.All<MapLevelBtn>()) {
    EXPECT_GE(engine::Rect::Of(button->object).OnScreen().min.x, lastTile("Left").max.x);
    EXPECT_LE(engine::Rect::Of(button->object).OnScreen().max.x, lastTile("Right").min.x);
  }
}

TEST_F(EntranceTest, ACountdownThatRunsOutWhileHiddenEndsOnceItIsShown) {
  int ends = 0;
  tile->countdown->For(65, [&] { ++ends; });
  EXPECT_EQ(tile->object.Search("_Timing")->Need<engine::Text>().GetText(), "01:05");
  tile->SetShown(false);
  Wait(70);
  EXPECT_EQ(ends, 0);
  tile->SetShown(true);
  Wait(2);
  EXPECT_EQ(ends, 1);
  EXPECT_FALSE(tile->object.Search("_Timing")->Active());
  EXPECT_TRUE(tile->object.Search("_Finished")->Active());
}

}  // namespace
}  // namespace game
