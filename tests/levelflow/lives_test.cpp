#include "analytics/tracker.h"
#include "data/gift_configure_data.h"
#include "features/teams/names.h"
#include "frame/constants/asset_names.h"
#include "frame/constants/storage_keys.h"
#include "frame/resources/resources_mgr.h"
#include "kit/lives/life_services.h"
#include "levelflow/lives/more_lives_ui_form.h"
#include "tests/levelflow/losing_road.h"

namespace game {
namespace {

using enum GameDataEnum;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr double kMinute = 60;

struct LivesTest : LosingRoad, testing::Test {
  ~LivesTest() override { EXPECT_THAT(errors, IsEmpty()); }

  void Offer(bool forLevel) {
    app.ui.ShowUIForms<MoreLivesUIForm>()->Init(forLevel);
    Wait(0.6);
  }
  engine::Object& PlaceCounter() {
    engine::Object& screen = app.ui.GetTraCanvasTransfrom().Need("Normal");
    engine::Object& counter = *app.resources.LoadAsset("levelflow/LifeCounter", false, screen);
    Step();
    return counter;
  }
  static std::string Reads(const engine::Object& counter) {
    return counter.Need<engine::Text>("Heart/_Text").GetText() + " " +
           counter.Need<engine::Text>("_TimeText").GetText();
  }
};

TEST_F(LivesTest, GrowBackFromTheMomentTheStockWasLastFull) {
  Give(LIFE, -1);
  Skip(10 * kMinute);
  Give(LIFE, -1);
  Skip(19.8 * kMinute);
  EXPECT_EQ(Lives(), 3);
  Skip(0.2 * kMinute);
  EXPECT_EQ(Lives(), 4);
  Skip(29.7 * kMinute);
  EXPECT_EQ(Lives(), 4);
  Skip(0.3 * kMinute);
  EXPECT_EQ(Lives(), 5);
}

TEST_F(LivesTest, AStartCreditsWholePeriodsAndKeepsTheRemainder) {
  const struct {
    int had;
    double minutesAway;
    int has;
    double minutesMovedOn;
  } cases[] = {{2, 80, 4, 60}, {3, 180, 5, 180}, {3, 29, 3, 0}, {1, -600, 1, 0}, {5, 90, 5, 0}};
  for (const auto& each : cases) {
    const engine::LocalTime left = engine::AddSeconds(app.time.GetDateTime(), -each.minutesAway * kMinute);
    app.store.SaveObjectData(ProConst::GAME_DATA_Life, LifeData{.num = each.had, .tiem = left});
    app.Afresh();
    EXPECT_EQ(Lives(), each.has) << each.minutesAway;
    EXPECT_EQ(engine::SecondsBetween(left, app.inventory.GetLifeData().tiem), each.minutesMovedOn * kMinute);
  }
}

TEST_F(LivesTest, ThePassRaisesTheCapUntilItsEndIsAnnounced) {
  Get<VipServices>().PurchaseVip(engine::AddDays(app.time.GetDateTime(), 1));
  Give(LIFE, 9);
  Get<VipServices>().EndVip();
  EXPECT_EQ(Lives(), 8);
  app.messages.SendMessage(ProConst::MESSAGE_PASSCHECK_UPDATE);
  EXPECT_EQ(Lives(), 5);
}

TEST_F(LivesTest, TheCounterFollowsTheStockAndOpensTheFormThatFits) {
  engine::Object& counter = PlaceCounter();
  EXPECT_EQ(Reads(counter), "5 Full");
  Tap(counter);
  EXPECT_EQ(TextOf("_FullLifeText"), "5");
  Back();

  Give(LIFE, -1);
  EXPECT_EQ(Reads(counter), "4 30:00");
  Tap(counter);
  EXPECT_THAT(Forms(), ElementsAre("MoreLivesUIForm"));
  Back();

  Give(UNLIMITEDLIFE, 300);
  EXPECT_EQ(Reads(counter), " 05:00");
  Tap(counter);
  EXPECT_TRUE(Sees("_UnlimitedLife"));
  Skip(300);
  EXPECT_THAT(Forms(), IsEmpty());
  EXPECT_THAT(Reads(counter), testing::StartsWith("4 24:5"));
}

TEST_F(LivesTest, ARefillShowsWhatWasMissingAndReachesTheCounterByFlight) {
  const engine::Object& counter = PlaceCounter();
  Give(LIFE, -1);
  Give(LIFE, -2);
  SetCoins(599);
  Offer(false);
  Tap("_RefillBtn");
  EXPECT_EQ(std::pair(Coins(), Lives()), std::pair(599, 2));
  EXPECT_TRUE(tracked.contains("enter_store"));

  for (const char* form : {ProConst::LEVEL_SHOP_UI_FROMS, "MoreLivesUIForm"}) app.ui.CloseUIForms(form);
  SetCoins(600);
  app.ui.ShowUIForms<MoreLivesUIForm>()->Init(false);
  Wait(0.3);
  Tap("_RefillBtn");
  EXPECT_EQ(Coins(), 600) << "a double tap on what opens the form";
  Wait(0.3);
  Tap("_RefillBtn");
  EXPECT_EQ(std::pair(Coins(), Lives()), std::pair(0, 5));
  EXPECT_EQ(TextOf("_text"), "X3");
  EXPECT_EQ(Get<GiftConfigureData>().GetShopExcelData(app.tables.Tunable("FullLife").Reward)->AmountOf(LIFE), 5);
  EXPECT_THAT(Reads(counter), testing::StartsWith("2 "));
  Wait(2);
  EXPECT_EQ(Reads(counter), "5 Full");
  EXPECT_THAT(Forms(), IsEmpty());
}

TEST_F(LivesTest, AFullStockBuysNothing) {
  SetCoins(600);
  videos.ready = true;
  for (const char* button : {"_RefillBtn", "_OneLifeBtn"}) {
    Offer(false);
    Tap(button);
  }
  EXPECT_EQ(Coins(), 600);
  EXPECT_THAT(videos.shown, IsEmpty());
}

TEST_F(LivesTest, NothingIsSoldOnceLivesAreUnlimited) {
  SetCoins(600);
  Give(LIFE, -1);
  ReceiveTeamLives(1);
  Offer(true);
  app.inventory.AddData(UNLIMITEDLIFE, 3600, "shop", /*sendMessage=*/false);
  EXPECT_THAT(Forms(), IsEmpty());
  for (const char* button : {"_RefillBtn", "_PlayeFreeBtn"}) {
    Offer(true);
    Tap(button);
    Step(3);
  }
  EXPECT_EQ(Coins(), 600);
  EXPECT_EQ(Get<TeamServices>().lives.GetUserEmailsList().size(), 1);
}

TEST_F(LivesTest, AVideoBringsOneLifeAndItsButtonIsLookedAtAgainAfterTheCooldown) {
  Give(LIFE, -1);
  Give(LIFE, -2);
  videos.ready = true;
  Offer(false);
  Tap("_OneLifeBtn");
  videos.ready = false;
  videos.finish();
  Wait(2);
  EXPECT_EQ(Lives(), 3);

  Offer(false);
  videos.ready = true;
  Tap("_OneLifeBtn");
  EXPECT_THAT(videos.shown, ElementsAre("addlife"));
  Skip(600);
  Tap("_OneLifeBtn");
  EXPECT_THAT(videos.shown, ElementsAre("addlife", "addlife"));
}

TEST_F(LivesTest, BeforeALevelTeamLivesAreTakenAsFarAsTheyFit) {
  Give(LIFE, -1);
  ReceiveTeamLives(3);
  Offer(false);
  EXPECT_TRUE(Sees("_FreeBtn") && !Sees("_PlayeFreeBtn") && !Sees("_OneLifeBtn"));

  Offer(true);
  SetOnline(false);
  Tap("_PlayeFreeBtn");
  Step(3);
  EXPECT_THAT(Forms(), ElementsAre("MoreLivesUIForm", "ErrorPromptUIForm"));
  EXPECT_EQ(Lives(), 4);
  SetOnline();
  Tap("_PlayeFreeBtn");
  Step(3);
  EXPECT_EQ(Lives(), 5);
  EXPECT_EQ(Get<TeamServices>().lives.GetUserEmailsList().size(), 2);
}

TEST_F(LivesTest, TheFormAnswersMessagesOnceAndOnlyWhileItIsShown) {
  Give(LIFE, -1);
  videos.ready = true;
  Offer(false);
  Back();
  Offer(false);
  int reports = 0;
  const engine::Hold counting =
      Get<Tracker>().tracked.On([&](const std::string& name, const Details&) { reports += name == "ad_show_button"; });
  app.messages.SendMessage(ProConst::MESSAGE_UPDATE_TEAM_FREE_LIVES);
  EXPECT_EQ(reports, 1);
  Back();
  app.messages.SendMessage(ProConst::MESSAGE_UPDATE_TEAM_FREE_LIVES);
  app.messages.SendMessage(ProConst::MESSAGE_PASSCHECK_UPDATE);
  EXPECT_EQ(reports, 1);
}

}  // namespace
}  // namespace game
