#include "analytics/game_track_data.h"
#include "engine/ui/image.h"
#include "engine/ui/rect.h"
#include "frame/constants/asset_names.h"
#include "levelflow/continues/continues.h"
#include "levelflow/continues/level_resurrecl_services.h"
#include "levelflow/continues/resurrection_activity_services.h"
#include "levelflow/continues/resurrection_services.h"
#include "tests/levelflow/losing_road.h"

namespace game {
namespace {

using enum GameDataEnum;
using deriz::EliminateItemType;
using engine::PlatformKind;
using testing::ElementsAre;
using testing::IsEmpty;

struct Continuing : LosingRoad, testing::Test {
  ~Continuing() override { EXPECT_THAT(errors, IsEmpty()); }

  void Fail(int times, int failureType = EliminateFailData::kOutOfMoves, bool newest = true) {
    for (int i = 0; i < times; ++i) app.messages.SendMessage(ProConst::MESSAGE_UPDATE_FAIL, {12, failureType, newest});
  }
  int PayForContinue() {
    const int before = Coins();
    Tap("_PlayOnCoin");
    return before - Coins();
  }
  std::string MovesOffered() const { return TextOf("Moves/Amount"); }
  bool IsPassInView() const { return IsInView("_PassCheckResurrectionItem"); }
  bool IsInView(std::string_view offer) const {
    const engine::Object& page = Child(offer);
    const float aside = engine::ToScreen(page).x - engine::ToScreen(Child("Window")).x;
    return page.ActiveInTree() && std::abs(aside) < 3;
  }
};

TEST_F(Continuing, TheAllowanceOfVideosGoesByPlatformAndPlayer) {
  constexpr PlatformKind kIos = PlatformKind::IOS, kAndroid = PlatformKind::Android;
  const struct {
    PlatformKind kind;
    float paid;
    const char* region;
    int coins, newest, daily, perLevel;
  } cases[] = {
      {kIos, 0.5f, "EG", 0, 9, 0, 0},      {kIos, 0, "US", 0, 150, 1, 1},      {kIos, 0, "us", 0, 151, 2, 1},
      {kIos, 0, "BR", 0, 9, -1, 3},        {kIos, 0, "FI", 0, 54, 3, 1},       {kIos, 0, "FI", 0, 55, 5, 1},
      {kIos, 0, "FI", 0, 149, 5, 1},       {kIos, 0, "FI", 0, 150, -1, 1},     {kAndroid, 0.5f, "EG", 9000, 9, 1, 1},
      {kAndroid, 0, "eg", 4000, 9, 20, 3}, {kAndroid, 0, "eg", 4001, 9, 0, 0}, {kAndroid, 0, "DE", 2200, 200, 1, 1},
      {kAndroid, 0, "DE", 2201, 9, 0, 0},  {kAndroid, 0, "DE", 0, 201, 10, 3},
  };
  auto& allowance = Get<LevelResurreclServices>();
  for (const auto& each : cases) {
    platform.kind = each.kind;
    platform.country = each.region;
    Get<GameTrackData>().PayAmount.Set(each.paid);
    SetCoins(each.coins);
    Reach(each.newest);
    allowance.Modify();
    EXPECT_EQ(std::pair(allowance.Data().dailyLimit, allowance.Data().levelLimit), std::pair(each.daily, each.perLevel))
        << "case " << &each - cases;
  }
}

TEST_F(Continuing, AnEntryRenewsTheLevelsVideosAndMidnightTheDays) {
  auto& allowance = Get<LevelResurreclServices>();
  const auto enter = [&] { app.messages.SendMessage(ProConst::MESSAGE_UPDATE_ENTER_GAME, true); };
  Wait(2);
  platform.country = "EG";
  enter();
  for (int video = 0; video < 3; ++video) {
    EXPECT_TRUE(allowance.IsAD());
    allowance.AddAD();
  }
  EXPECT_FALSE(allowance.IsAD());
  enter();
  EXPECT_TRUE(allowance.IsAD());

  platform.country = "DE";
  app.Afresh();
  Skip(11 * 3600);
  EXPECT_FALSE(allowance.IsAD());
  Skip(3600);
  EXPECT_TRUE(allowance.IsAD());
  allowance.AddAD();
  enter();
  EXPECT_FALSE(allowance.IsAD()) << "one a day";
}

TEST_F(Continuing, EachAttemptBeginsAtTheFirstPrice) {
  app.temporary.CoinResurrec = 3;
  Enter(12);
  EXPECT_EQ(app.temporary.CoinResurrec, 1);
}

TEST_F(Continuing, OnlyRunningOutOnTheNewestLevelEarnsExtraMoves) {
  auto& stuck = Get<ResurrectionServices>();
  app.temporary.InLevel = 12;
  Fail(9, EliminateFailData::kGivenUp);
  Fail(9, EliminateFailData::kOutOfMoves, false);
  Fail(1);
  EXPECT_EQ(stuck.GetExtraSteps(), 0);
  Fail(4);
  app.messages.SendMessage(ProConst::MESSAGE_UPDATE_VICTORY, {.Level = 3});
  EXPECT_EQ(stuck.GetExtraSteps(), 2);
  app.temporary.InLevel = 11;
  EXPECT_EQ(stuck.GetExtraSteps(), 0);
  app.temporary.InLevel = 12;
  app.messages.SendMessage(ProConst::MESSAGE_UPDATE_VICTORY, {.Level = 12, .ClearanceNewLevel = true});
  EXPECT_EQ(stuck.GetExtraSteps(), 0);
}

TEST_F(Continuing, AFingerThatIsStillPlayingAsTheFormComesPaysNothing) {
  SetCoins(900);
  Enter(12);
  PlayOut();
  while (Forms().empty()) Step();
  EXPECT_EQ(PayForContinue(), 0);
  Wait(0.5);
  EXPECT_EQ(PayForContinue(), 900);
}

TEST_F(Continuing, AVideoBetweenTwoPaymentsDoesNotMoveThePrice) {
  videos.ready = true;
  SetCoins(3000);
  Lose();
  EXPECT_FALSE(Sees("_PlayOnAD")) << "a player with so many coins gets no video";
  EXPECT_TRUE(Sees("_hand2"));
  EXPECT_EQ(PayForContinue(), 900);
  EXPECT_EQ(Moves(), 5);
  EXPECT_THAT(Forms(), IsEmpty());

  RunOut();
  EXPECT_FALSE(Sees("_hand1") || Sees("_hand2"));
  Tap("_PlayOnAD");
  videos.finish();
  EXPECT_EQ(Moves(), 3);
  EXPECT_EQ(tracked["dungeon_revive"].at(19), "advert");

  RunOut();
  EXPECT_FALSE(Sees("_PlayOnAD"));
  EXPECT_EQ(PayForContinue(), 1200);
  const Details& report = tracked["dungeon_revive"];
  ASSERT_EQ(report.size(), 24);
  EXPECT_THAT(Details(report.begin() + 16, report.begin() + 21), ElementsAre("4", "1200", "2", "coins", "900"));
  EXPECT_THAT(tracked["continue_tool_ck"], ElementsAre("3"));
  EXPECT_EQ(TimesSent("MESSAGE_FINISH_ELIMINATE_GAME"), 3);
  EXPECT_THAT(losses, IsEmpty());
}

TEST_F(Continuing, ThePriceStopsRisingAtTheSeventh) {
  drawing = "moves 1  goals Deriz6 900";
  SetCoins(30'000);
  Enter(12);
  std::vector<int> prices;
  for (int i = 0; i < 9; ++i) {
    RunOut();
    prices.push_back(PayForContinue());
    Settle();
  }
  EXPECT_THAT(prices, ElementsAre(900, 1200, 1500, 1900, 2400, 3000, 3600, 3600, 3600));
}

TEST_F(Continuing, APlayerWhoSleepsOnItIsOfferedTheNextDaysVideo) {
  videos.ready = true;
  Enter(12);
  Get<LevelResurreclServices>().AddAD();
  RunOut();
  EXPECT_FALSE(Sees("_PlayOnAD"));
  Skip(24 * 3600);
  EXPECT_TRUE(Sees("_PlayOnAD"));

  videos.ready = false;  // The next one is still loading.
  Skip(24 * 3600);
  EXPECT_TRUE(Sees("_PlayOnAD"));
}

TEST_F(Continuing, TooFewCoinsBuyNothingAndTheBackKeyIsNotAWayOut) {
  SetCoins(899);
  Lose();
  Back();
  EXPECT_EQ(PayForContinue(), 0);
  EXPECT_EQ(Moves(), 0);
  EXPECT_TRUE(Shows("LevelResurreclUIForm"));
  EXPECT_EQ(app.temporary.ShopEnter, "LevelResurreclUIForm");
}

TEST_F(Continuing, ExtraMovesFlyInBeforeTheFormTakesTaps) {
  SetCoins(1500);
  Fail(4);
  Enter(12);
  app.temporary.CoinResurrec = 3;
  PlayOut();
  Wait(0.5);
  const int missiles = OnBoard(EliminateItemType::Missle);
  EXPECT_EQ(MovesOffered(), "+5");
  EXPECT_EQ(Child("Item2/Icon").Need<engine::Image>().PictureName(), "icons/bee");
  EXPECT_EQ(PayForContinue(), 0);
  Wait(1.5);
  EXPECT_EQ(MovesOffered(), "+7");
  EXPECT_EQ(TextOf("_ShowSetpDescribe"), "Extra moves: 7");
  EXPECT_EQ(PayForContinue(), 1500);
  Settle();
  EXPECT_EQ(Moves(), 7);
  EXPECT_EQ(OnBoard(EliminateItemType::Missle), missiles + 1);
}

TEST_F(Continuing, NobodyPaysOrGivesUpWhileAVideoIsOnItsWay) {
  videos.ready = true;
  SetCoins(900);
  Lose();
  Tap("_PlayOnAD");
  EXPECT_EQ(PayForContinue(), 0);
  Tap("_Close");
  videos.cancel();
  EXPECT_EQ(PayForContinue(), 900);
}

TEST_F(Continuing, AVideoThatEndsAfterGivingUpRevivesNothing) {
  videos.ready = true;
  Lose();
  Tap("_PlayOnAD");
  Wait(5);
  Tap("_Close");
  videos.finish();
  EXPECT_EQ(Moves(), 0);
}

TEST_F(Continuing, ThePackIsForSmallSpendersOnTheirNewestLevel) {
  app.tables.ParseOneDataCollection("InternalPurchaseLayering_GearPosition", "id\tResurrectionGiftBag\n2\t23\n");
  app.tables.ParseOneDataCollection("Common_Sheet1",
                                    "id\tConsume\nResurrectionActivityStart\t25\nResurrectionActivityMaxMony\t499\n");
  const struct {
    int newest, played;
    float paid;
    int gear, pack;
  } cases[] = {{25, 25, 0, 2, 21}, {24, 24, 0, 0, 0}, {26, 25, 0, 0, 0},
               {25, 25, 4, 2, 23}, {25, 25, 4, 0, 0}, {25, 25, 4.5f, 2, 0}};
  for (const auto& each : cases) {
    Reach(each.newest);
    app.temporary.InLevel = each.played;
    Get<GameTrackData>().PayAmount.Set(each.paid);
    Get<GameTrackData>().MaxPayAmount.Set(each.paid);
    app.tables.ParseOneDataCollection("InternalPurchaseLayering_Sheet1",
                                      engine::Format("id\tResurrectionGiftBag\n1\t{0}\n", each.gear));
    EXPECT_EQ(Get<ResurrectionActivityServices>().ResurrectionActivityShow(), each.pack) << "case " << &each - cases;
  }
}

TEST_F(Continuing, ThePackPutsMovesAndPropsOnTheBoardAndCoinsInThePurse) {
  Reach(25);
  Lose(25);
  const int missiles = OnBoard(EliminateItemType::Missle);
  EXPECT_THAT(tracked["show_activity"], ElementsAre("0.99", "21", "ResurrectionActivity", ""));
  EXPECT_EQ(TextOf("_Price"), "0.99 $");
  EXPECT_EQ(TextOf("_DiscountText"), "70% off");
  EXPECT_TRUE(Sees("_shopItemDataStep3") && !Sees("_shopItemDataStep1") && !Sees("Dot1"));

  Tap("_Btn");
  EXPECT_EQ(store.asked, "chance_21");
  store.finish();
  Settle();
  EXPECT_THAT(Forms(), IsEmpty());
  EXPECT_EQ(std::tuple(Moves(), Coins(), Has(PLANES), app.temporary.CoinResurrec), std::tuple(5, 500, 0, 1));
  EXPECT_EQ(OnBoard(EliminateItemType::Missle), missiles + 2);
  EXPECT_EQ(tracked["dungeon_revive"].at(19), "giftPackage");
  EXPECT_THAT(tracked["buy_activity"], ElementsAre("0.99", "21", "ResurrectionActivity", "2", "True", "true"));
}

TEST_F(Continuing, APackThatIsPaidAfterGivingUpGoesIntoTheInventory) {
  Reach(25);
  Lose(25);
  Tap("_Btn");
  app.ui.CloseUIForms("GlobalLoadingUIForm");
  Tap("_Close");
  store.finish();
  EXPECT_EQ(std::tuple(Moves(), Coins(), Has(BOMB), Has(PLANES)), std::tuple(0, 500 + 900, 1, 1));
  EXPECT_THAT(Forms(), ElementsAre("LevelRestartUIForm"));
}

TEST_F(Continuing, AStuckBoardGivesBackWhatWasPaidToGoOn) {
  SetCoins(2000);
  Reach(25);
  Lose(25);
  EXPECT_EQ(PayForContinue(), 900);
  RunOut();
  Tap("_Btn");
  store.finish();
  Settle();
  Levels().RefreshTooMany();
  Wait(0.5);
  Tap("_GreenButton");
  Settle();
  EXPECT_EQ(app.eliminate.GetInteractionUsedCount(), 0);
  EXPECT_EQ(std::tuple(Coins(), Has(BOMB), Has(PLANES)), std::tuple(2000 + 500 + 900, 1, 1))
      << "the pack's moves are paid like those of one that comes too late";

  Levels().RefreshTooMany();
  Wait(0.5);
  Tap("_GreenButton");
  Settle();
  EXPECT_EQ(Coins(), 3400) << "only once";
}

TEST_F(Continuing, AStuckBoardGivesBackTheVideoThatContinuedIt) {
  videos.ready = true;
  Lose();
  Tap("_PlayOnAD");
  videos.finish();
  EXPECT_FALSE(Get<LevelResurreclServices>().IsAD());
  Levels().RefreshTooMany();
  Wait(0.5);
  Tap("_GreenButton");
  Settle();
  RunOut();
  EXPECT_TRUE(Sees("_PlayOnAD"));
}

TEST_F(Continuing, ThePassHasAPageOfItsOwnAndContinuesForFree) {
  tests::SetSeason(context, PassCheckServicesEnum::ActivityStart);
  Reach(25);
  Enter(25);
  PlayOut();
  while (Forms().empty()) Step();
  EXPECT_TRUE(IsInView("_ResurrectionActivityItem")) << "the pack must not slide in from the side";
  Wait(2);
  EXPECT_FALSE(IsPassInView());
  Press("Dot2");
  EXPECT_TRUE(IsPassInView());

  EXPECT_EQ(TextOf("_Step"), "+5");
  Press("m_Activate");
  Press("m_Activate");
  store.finish();
  EXPECT_TRUE(Get<VipServices>().GetVip());
  EXPECT_THAT(Forms(), IsEmpty());
  EXPECT_EQ(std::pair(Moves(), app.temporary.CoinResurrec), std::pair(5, 1));
  EXPECT_EQ(TimesSent("Message_Update_Resurrection"), 0);
}

TEST_F(Continuing, ThePassesPageGoesWhenItsSeasonEnds) {
  tests::SetSeason(context, PassCheckServicesEnum::ActivityStart, /*secondsLeft=*/3600);
  Reach(25);
  Lose(25);
  EXPECT_TRUE(Sees("Dot2"));
  Skip(3600);
  EXPECT_TRUE(Sees("_ResurrectionActivityItem"));
  EXPECT_FALSE(Sees("_PassCheckResurrectionItem") || Sees("Dot2"));

  tests::SetSeason(context, PassCheckServicesEnum::ActivityStart);
  Get<GameTrackData>().MaxPayAmount.Set(100);
  SetCoins(900);
  PayForContinue();
  RunOut();
  EXPECT_TRUE(IsPassInView() && !Sees("Dot1")) << "without the pack it is the only page";
}

TEST_F(Continuing, APassThatIsBoughtInTheShopPlaysOnOnceTheShopCloses) {
  tests::SetSeason(context, PassCheckServicesEnum::ActivityStart);
  Reach(25);
  Lose(25);
  Press("_PlayOnCoin");
  Get<PassCheckServices>().PurchaseVip();
  Wait(1);
  EXPECT_THAT(Forms(), ElementsAre("LevelResurreclUIForm", "ShopUIForm"));
  app.ui.CloseUIForms(ProConst::LEVEL_SHOP_UI_FROMS);
  Wait(1);
  EXPECT_THAT(Forms(), IsEmpty());
  EXPECT_EQ(Moves(), 5);
}

TEST_F(Continuing, ThePayerCodeGradesRecencyFrequencyAndAmount) {
  const struct {
    int purchases;
    double daysAgo;
    float total;
    const char* code;
  } cases[] = {{1, 0, 50, ""}, {3, 10, 12, "222"}, {5, 7.9, 15, "333"}, {2, 22, 3.99f, "121"}};
  GameTrackData& player = Get<GameTrackData>();
  for (const auto& each : cases) {
    player.PayTimes.Set(each.purchases);
    player.PayDateTime.Set(engine::AddDays(app.time.GetDateTime(), -each.daysAgo));
    player.PayAmount.Set(each.total);
    EXPECT_EQ(PayerCode(context), each.code);
  }
}

}  // namespace
}  // namespace game
