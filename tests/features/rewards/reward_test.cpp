#include <gmock/gmock.h>

#include "data/gift_configure_data.h"
#include "engine/sound/sounds.h"
#include "engine/ui/rect.h"
#include "kit/pop_ups/event_steps.h"
#include "kit/rewards/general_reward_item.h"
#include "kit/rewards/item_show.h"
#include "kit/rewards/reward_ui_form2.h"
#include "tests/support/hand_played_ads.h"

namespace game {
namespace {

using enum GameDataEnum;
using testing::ElementsAre;
using testing::IsEmpty;

struct Rewards : tests::TestApp, testing::Test {
  Rewards() {
    videos.ready = true;
    StartWithoutForms();
    hearing = scene.sounds.played.On([this](std::string_view clip) { coinsHeard += clip.ends_with("UI_Coin"); });
  }

  GiftContent Gift(std::string_view text = R"({"1":50,"2":1,"11":1})") const {
    return Get<GiftConfigureData>().ParseContent(text);
  }
  engine::Object& Counter(const char* tag, engine::Vec2 position) const {
    engine::Object& counter = app.ui.GetTraCanvasTransfrom().Need("Normal").Add(tag);
    counter.tag = tag;
    engine::Rect::Of(counter).SetAnchored(position);
    return counter;
  }
  void AllCounters() const {
    Counter("coin", {200, 560});
    Counter("life", {-200, 560});
    Counter("prop", {0, -560});
  }
  int Arrivals() const { return static_cast<int>(std::ranges::count(sent, "Message_Revise_Sort_Order")); }
  std::function<void()> Action() {
    return [this] { arrivalsAtAction.push_back(Arrivals()); };
  }
  // Of the item that is shown, or 0.
  float ItemWidth() {
    const auto shown = scene.root.All<ItemShow>();
    const auto item = std::ranges::find_if(shown, [](const ItemShow* each) { return each->object.ActiveInTree(); });
    return item == shown.end() ? 0 : engine::Rect::Of((*item)->Icon()).OnScreen().Width();
  }
  void TapAnywhere() { Tap({100, 900}); }
  void Show(GiftContent gift, const char* placement = "") {
    app.ui.ShowUIForms<RewardUIForm2>()->Init(std::move(gift), Action(), placement);
  }

  tests::HandPlayedAds videos{*this};
  std::vector<int> arrivalsAtAction;  // those announced before the action ran; the last comes after it
  int coinsHeard = 0;
  engine::Hold hearing;
};

TEST_F(Rewards, TheActionRunsOnceAfterTheLastOfTwelveArrivals) {
  AllCounters();
  const int coins = app.inventory.GetData(CION);
  Show(Gift());
  TapAnywhere();
  Wait(2);
  EXPECT_THAT(Forms(), ElementsAre("RewardUIForm2")) << "a tap before the prompt does nothing";
  TapAnywhere();
  TapAnywhere();
  Wait(0.5);
  EXPECT_THAT(Forms(), ElementsAre("RewardAnimationUIForm2"));
  EXPECT_EQ(Arrivals(), 0);
  Wait(3);
  EXPECT_EQ(Arrivals(), 12);
  EXPECT_EQ(coinsHeard, 10);
  EXPECT_THAT(arrivalsAtAction, ElementsAre(11));
  EXPECT_EQ(app.inventory.GetData(CION), coins);
  EXPECT_THAT(Forms(), IsEmpty());
  EXPECT_THAT(errors, IsEmpty());
}

TEST_F(Rewards, NoItemChangesItsSizeAtOnceWhenItFliesOff) {
  AllCounters();
  for (const char* gift : {R"({"1":50})", R"({"2":1})", R"({"11":1})"}) {
    Show(Gift(gift));
    Wait(2);
    const float first = ItemWidth();
    TapAnywhere();
    float last = first;
    for (float now = first; now > 0; now = ItemWidth()) {
      EXPECT_NEAR(now / last, 1, 0.2) << gift;
      last = now;
      Step();
    }
    EXPECT_LT(last, 0.8f * first) << gift;
    Wait(3);
  }
}

TEST_F(Rewards, AnItemWithoutACounterOnScreenShrinksAway) {
  Show(Gift(R"({"1":50})"));
  Wait(2);
  const float first = ItemWidth();
  TapAnywhere();
  float last = first;
  for (float now = first; now > 0; now = ItemWidth()) {
    last = now;
    Step();
  }
  EXPECT_LT(last, 0.2f * first);
}

TEST_F(Rewards, CoinsPulseTheLastCounterOnScreenAndLeaveItAsItWas) {
  const engine::Object &first = Counter("coin", {0, 500}), &last = Counter("coin", {0, 300});
  Counter("coin", {900, 0});
  Counter("coin", {0, 0}).SetActive(false);
  RewardAnimationUIForm2::Fly(context, Gift(R"({"1":50})"));
  while (Arrivals() < 3) Step();
  RewardAnimationUIForm2::Fly(context, Gift(R"({"1":50})"));
  Step();
  EXPECT_GT(last.Scale().x, 1);
  EXPECT_EQ(first.Scale().x, 1);
  Wait(4);
  EXPECT_EQ(last.Scale().x, 1);
  EXPECT_EQ(last.ChildCount(), 0);
}

TEST_F(Rewards, WithoutCountersEachItemArrivesOnceAndWithoutSound) {
  RewardAnimationUIForm2::Fly(context, Gift(), Action());
  Wait(1);
  EXPECT_THAT(arrivalsAtAction, ElementsAre(2));
  EXPECT_EQ(coinsHeard, 0);
  EXPECT_THAT(sent, testing::Contains("Message_Update_Data_Hammer"));
}

TEST_F(Rewards, FlightsThatOverlapOrAreHiddenEachEndOnce) {
  AllCounters();
  RewardAnimationUIForm2::Fly(context, Gift(), Action());
  Wait(0.5);
  RewardAnimationUIForm2::Fly(context, GiftContent{}, Action());
  EXPECT_EQ(arrivalsAtAction.size(), 1);
  EXPECT_THAT(Forms(), ElementsAre("RewardAnimationUIForm2"));
  RewardAnimationUIForm2::Fly(context, Gift(), Action());
  app.ui.CloseALLUIForms(false);
  Wait(3);
  EXPECT_EQ(arrivalsAtAction.size(), 3);
  EXPECT_EQ(Arrivals(), 24);
}

TEST_F(Rewards, EmptyTooLargeAndOverlappingRewardsStillRunTheirActions) {
  Show({});
  EXPECT_EQ(arrivalsAtAction.size(), 1);
  EXPECT_THAT(Forms(), IsEmpty());

  Show(Gift(R"({"1":1,"2":1,"5":1,"6":1,"7":1,"11":1,"12":1,"13":1,"14":1})"));
  Wait(2);
  EXPECT_EQ(arrivalsAtAction.size(), 2);
  EXPECT_THAT(Forms(), IsEmpty());
  EXPECT_THAT(errors, ElementsAre(testing::EndsWith("9")));

  Show(Gift());
  Wait(0.3);
  Show(Gift());
  Wait(2);
  TapAnywhere();
  Wait(2);
  EXPECT_EQ(arrivalsAtAction.size(), 4);
  EXPECT_THAT(Forms(), IsEmpty());
}

TEST_F(Rewards, WhatHasNoRoomAmongTheClaimedItemsIsShownAfterThem) {
  ShowClaimed(context, Gift(R"({"1":50,"4":900,"5":1,"6":1,"7":1,"8":900,"11":1,"12":1,"13":1,"14":1})"), Action());
  const auto isShown = [](const ItemShow* item) { return item->object.ActiveInTree(); };
  for (const int items : {8, 2}) {
    Wait(4);
    EXPECT_THAT(Forms(), ElementsAre("RewardUIForm2"));
    EXPECT_EQ(std::ranges::count_if(scene.root.All<ItemShow>(), isShown), items);
    EXPECT_THAT(arrivalsAtAction, IsEmpty());
    TapAnywhere();
  }
  Wait(4);
  EXPECT_EQ(arrivalsAtAction.size(), 1);
  EXPECT_THAT(errors, IsEmpty());
}

TEST_F(Rewards, AWatchedVideoGrantsAndShowsASecondCopy) {
  Show(Gift(R"({"11":2})"), "spindouble");
  Wait(2);
  Tap("_ADBtn");
  Tap("_ADBtn");
  EXPECT_THAT(videos.shown, ElementsAre("spindouble"));
  videos.cancel();
  Tap("_ADBtn");
  EXPECT_EQ(videos.shown.size(), 2) << "a video closed early can be watched after all";
  videos.finish();
  EXPECT_EQ(app.inventory.GetData(HAMMER), 2);
  EXPECT_EQ(TextOf("_text"), "X4");
  Wait(0.5);
  TapAnywhere();
  Wait(2);
  EXPECT_EQ(arrivalsAtAction.size(), 1);
}

TEST_F(Rewards, TheVideoCanBeDeclined) {
  Show(Gift(R"({"11":2})"), "spindouble");
  Wait(2);
  TapAnywhere();
  Wait(1);
  EXPECT_THAT(Forms(), ElementsAre("RewardUIForm2"));
  Tap("_NoThanks");
  Wait(0.4);
  EXPECT_EQ(TextOf("_text"), "X2");
  Wait(2);
  EXPECT_EQ(arrivalsAtAction.size(), 1);
  EXPECT_EQ(app.inventory.GetData(HAMMER), 0);
}

TEST_F(Rewards, APacksCellBadgesTimedItemsAndMayLeaveCoinsBare) {
  engine::Object& screen = app.ui.GetTraCanvasTransfrom().Need("Normal");
  auto& cell = app.resources.LoadAsset("rewards/PackCell", false, screen)->Need<GeneralRewardItem>();
  const auto badgeAndBanner = [&] {
    return std::pair(cell.object.Need("limitless").Active(), cell.object.Need("Banner").Active());
  };
  cell.Init("icons/bomb", 3600, UNLIMITEDBOMB);
  EXPECT_EQ(badgeAndBanner(), std::pair(true, true));
  cell.Init("icons/coin", 500, CION);
  EXPECT_EQ(badgeAndBanner(), std::pair(false, true));
  cell.Init2("icons/coin", 500, CION);
  EXPECT_EQ(badgeAndBanner(), std::pair(false, false));
}

}  // namespace
}  // namespace game
