#include "account/identity/strategy_info_services.h"
#include "app/pop_ups/pop_up_registrations.h"
#include "engine/content/template.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "features/pass/names.h"
#include "features/pass/pass_check_pop_ups.h"
#include "features/pass/pass_check_rows.h"
#include "features/pass/pass_check_ui_form.h"
#include "features/teams/team_services.h"
#include "features/win_streak/win_streak_services.h"
#include "frame/forms/show_form.h"
#include "frame/hooks.h"
#include "frame/language/language_mgr.h"
#include "kit/lives/life_services.h"
#include "kit/people/name_item.h"
#include "kit/vip/vip_services.h"
#include "tests/features/rewards/rewards_app.h"
#include "tests/support/hand_played_store.h"

namespace game {
namespace {

using enum GameDataEnum;
using enum PassCheckEnum;
using enum PassCheckServicesEnum;

constexpr int kDay = 86400, kAllStages = 117;

struct Pass : RewardsApp {
  PassCheckServices& Service() const { return Get<PassCheckServices>(); }
  const PassCheckServicesData& Season() const { return Service().GetPassCheckServicesData(); }
  void Run(int badges = 0) {
    tests::SetSeason(context, ActivityStart, kDay, badges);
    Step();
  }
  void Open() {
    Tap(Child("PassCheckEntrance").Need("_Entrance"));
    Step();
  }
  engine::Object& Row(int index) const {
    for (PassCheckBox* row : Child("m_Content").All<PassCheckBox>()) {
      if (row->Show && row->Index() == index) return row->object;
    }
    throw std::runtime_error("no row shows that stage");
  }

  tests::HandPlayedStore store{scene};
};

TEST_F(Pass, OnlyNewLevelsEarnBadgesByTheirKindUpToTheCap) {
  using enum LevelBtnEnum;
  tests::SetSeason(context, Tutorial);
  AnnounceWin();
  EXPECT_EQ(Season().obtainBadge, 0);

  const struct {
    LevelBtnEnum kind;
    bool newLevel;
    int before, gain;
  } kCases[] = {{Normal, true, 0, 1},     {Hard, true, 0, 2},    {SuperHard, true, 0, 3},
                {GoldLevels, true, 0, 0}, {Normal, false, 0, 0}, {SuperHard, true, kAllStages + 499, 1}};
  for (const auto& [kind, newLevel, before, gain] : kCases) {
    Run(before);
    AnnounceWin(kind, newLevel);
    EXPECT_EQ(std::pair(Season().obtainBadge - before, Service().GetItemCollect().num), std::pair(gain, gain));
  }
  Run();
  app.inventory.AddData(COLLECT_DOUBLE, 60, "test", false);
  AnnounceWin(Hard);
  EXPECT_THAT(Service().GetItemCollect(), testing::FieldsAre(4, true));
}

TEST_F(Pass, AClaimRefusesWhatIsUnseenUnboughtOrTaken) {
  Run(4);
  Service().SetItemCollect(4);
  EXPECT_FALSE(Service().Receive(2, L)) << "earned, but not shown yet";
  EXPECT_FALSE(Service().Receive(1, R) || Service().Receive(-1, L) || Service().Receive(99, L));
  Service().PurchaseVip();
  EXPECT_FALSE(Service().Receive(0, R));
  EXPECT_TRUE(Service().Receive(1, R));
  EXPECT_FALSE(Service().Receive(1, R));
  EXPECT_EQ(std::pair(Has(BOMB), Has(PLANES)), std::pair(2, 1));
}

TEST_F(Pass, TheTileCountsWhatIsEarnedAndAnswersOnce) {
  Run(2);
  EXPECT_EQ(TextOf("m_numberbgText"), "1");
  AnnounceWin(LevelBtnEnum::Hard);
  sent.clear();
  app.messages.SendMessage(ProConst::MESSAGE_PASSCHECK_ITEM_COLLECT);
  Wait(0.4);
  EXPECT_EQ(TimesSent("Message_Main_Icon_Services"), 0);
  Wait(2);
  EXPECT_EQ(TimesSent("Message_Main_Icon_Services"), 1);
  EXPECT_EQ(TextOf("m_numberbgText"), "2");
  EXPECT_EQ(Child("m_ProgressBar").Need<engine::Image>().fill, 1 / 3.f);
  Service().PurchaseVip();
  Step();
  EXPECT_EQ(TextOf("m_numberbgText"), "3") << "the first stage has no paid gift";
}

TEST_F(Pass, TheFormPlaysNewBadgesAndThenOffersTheirGifts) {
  Run(2);
  Service().SetItemCollect(6);
  Open();
  EXPECT_EQ(TextOf("m_SliderText").substr(1), "/3");
  EXPECT_EQ(Top(), "OccludeUIForm");
  WaitFor("PassCheckUIForm");
  EXPECT_EQ(std::tuple(Season().badge, TextOf("m_SliderText"), TextOf("m_SliderLvText")), std::tuple(8, "2/3", "3"));
  EXPECT_FLOAT_EQ(Child("m_scheduleBG").Need<engine::Image>("m_Slider").fill, 2 / 3.f) << "the bar moves with its text";
  EXPECT_THAT(tracked["passcheck_level_reach"], ElementsAre("11 1 False", "21 1 False"));
  EXPECT_TRUE(Row(2).Need("L/Btn").Active());
  EXPECT_FALSE(Row(3).Need("L/Btn").Active());

  for (const auto& [cell, words] : {std::pair{&Row(2).Need("R/Item"), 2726}, {&Row(3).Need("L/Item"), 2725}}) {
    Tap(*cell);
    EXPECT_EQ(TextOf("_Text"), app.language.GetLanguageStr(words));
    Back();
  }
  Tap(Row(2).Need("L/Item"));
  Back();
  Wait(1);
  EXPECT_TRUE(Service().IsClaimed(2, L) && Row(2).Need("L/Tick").Active());
  EXPECT_EQ(Top(), "PassCheckUIForm");
}

TEST_F(Pass, TheMapIsNotDrawnUnderTheFormAndComesBackWhenTheSeasonClosesIt) {
  const auto& map = app.ui.GetLoadedUIForm("MainUIForm")->object.Need<engine::Group>();
  Run();
  Open();
  EXPECT_EQ(map.alpha, 0);
  Skip(kDay);
  EXPECT_EQ(std::pair(Top(), map.alpha), std::pair(std::string("MainUIForm"), 1.f));
}

TEST_F(Pass, BadgesBeyondTheLastStageFillTheBankByHundreds) {
  Run(kAllStages - 1);
  Service().SetItemCollect(26);
  Open();
  WaitFor("PassCheckUIForm");
  Wait(3);
  EXPECT_EQ(Child("PassCheckBounsBank").Search("m_Text")->Need<engine::Text>().GetText(), "200/5000");
  EXPECT_TRUE(Sees("m_SliderCoin") && Row(29).Need("L/Btn").Active());
}

TEST_F(Pass, APurchaseIsCompletedEvenWithoutItsFormAndOpensTheLocks) {
  Run(4);
  Open();
  Tap("m_Activate");
  Wait(0.3);
  Tap("m_Activate");
  app.ui.GetLoadedUIForm<PassCheckPurchaseUIForm>()->CloseUIForm();
  store.finish();
  Wait(1);
  EXPECT_EQ(app.inventory.GetLifeData().num, 8);
  EXPECT_EQ(CoinsGained(), 0);
  EXPECT_TRUE(Sees("m_Activate2") && Row(1).Need("R/Btn").Active() && !Row(1).Need("R/Lock").Active());
  EXPECT_THAT(tracked["passcheck_pay"], ElementsAre("58 2"));
}

TEST_F(Pass, APurchaseThatOutlastsItsSeasonPaysCoins) {
  Run();
  Service().BuyVip({});
  Skip(kDay);
  store.finish();
  EXPECT_GT(CoinsGained(), 0);
  EXPECT_FALSE(Season().vip);
}

TEST_F(Pass, ItsPageAndEachWayToThePurchaseSellTheSame) {
  const struct {
    const char* when;
    PassCheckServicesEnum state;
    double secondsLeft;
    bool newLevels;
    int badges;
    bool onSale, advertised;
  } kCases[] = {{"in a season", ActivityStart, kDay, true, 0, true, true},
                {"behind the last level", ActivityStart, kDay, false, 2, false, false},
                {"there with a stage reached", ActivityStart, kDay, false, 3, true, true},
                {"in its guide", Tutorial, kDay, true, 0, true, false},
                {"in the guide of a season that has ended", Tutorial, 0, true, 4, false, false},
                {"after a season", ActivityEnd, 0, true, 4, false, false}};
  for (const auto& [when, state, secondsLeft, newLevels, badges, onSale, advertised] : kCases) {
    context.hooks.hasNewLevels = [newLevels = newLevels] { return newLevels; };
    tests::SetSeason(context, state, secondsLeft, badges);
    ShowForm<PassCheckUIForm>(context);
    Step();
    EXPECT_EQ(Sees("m_Activate"), onSale) << when;
    PassCheckPurchaseUIForm::Offer(context);
    Step();
    EXPECT_EQ(Shows("PassCheckPurchaseUIForm"), onSale) << when;
    EXPECT_EQ(Service().IsVipShow(), advertised) << when;
    app.ui.CloseUIForms("PassCheckPurchaseUIForm");
    app.ui.CloseUIForms("PassCheckUIForm");
  }
}

TEST_F(Pass, APlayerWhoWasGivenItMeanwhileIsNotSoldIt) {
  Run();
  PassCheckPurchaseUIForm::Offer(context);
  Step();
  Service().GrantVipSeason(Season().endDateTime);
  Tap("m_Activate");
  Wait(0.5);
  EXPECT_EQ(Top(), "MainUIForm");
}

struct OnlinePass : Pass {
  void SetUp() override {
    SetOnline();
    Begin();
    Run();
  }
  int WelfareRequests() {
    return static_cast<int>(std::ranges::count_if(
        TakeRequests(), [](const auto& line) { return line.find("sendTeamWelfareMsg") != line.npos; }));
  }
};

TEST_F(OnlinePass, TheTeamsGiftStaysDueWithoutATeamAndIsSentOnceInOne) {
  app.inventory.AddData(LIFE, -3, "test", true);
  Service().PurchaseVip();
  Wait(1);
  const VipServicesDate& vip = Get<VipServices>().GetVipServicesDate();
  EXPECT_EQ(std::tuple(app.inventory.GetLifeData().num, WelfareRequests(), vip.welfare), std::tuple(8, 1, true));
  EXPECT_THAT(Child("HeadPortrait").Need<engine::Image>("Frame").PictureName(),
              testing::Not(testing::EndsWith("headRect1")));

  auto& teams = Get<TeamServices>();
  teams.ActivityJoinTeam([](const auto&) {});
  Wait(1);
  ASSERT_TRUE(teams.IsTeam());
  Order("delay v1/sendTeamWelfareMsg 2");
  for (int showing = 0; showing < 5; ++showing) {
    Get<StrategyInfoServices>().SendUserStrategies();
    Wait(1);
  }
  EXPECT_EQ(std::pair(WelfareRequests(), vip.welfare), std::pair(1, false));
}

TEST_F(OnlinePass, BoughtInATeamItGivesLivesAGoldNameAndOneGiftForTheTeam) {
  Get<TeamServices>().ActivityJoinTeam([](const auto&) {});
  Wait(1);
  engine::Object& name = engine::Instantiate("social/Name", Child("HeadUp"));
  const auto nameColour = [&] { return name.Need<engine::Text>().GetColor(); };
  const engine::Color plain = nameColour();
  app.inventory.AddData(LIFE, -3, "test", true);

  Service().PurchaseVip();
  for (int showing = 0; showing < 3; ++showing) {
    Get<StrategyInfoServices>().SendUserStrategies();
    Wait(1);
  }
  EXPECT_EQ(std::pair(app.inventory.GetLifeData().num, WelfareRequests()), std::pair(8, 1));
  name.Need<NameItem>().Init();
  EXPECT_EQ(nameColour(), (engine::Color{252 / 255.f, 204 / 255.f, 42 / 255.f, 1}));
  const auto& vip = Get<VipServices>();
  EXPECT_NEAR(SecondsUntil(app.time, VipEndInUtc(vip.EndForOthers())), vip.TimeVip(), 1) << "for friends";
  Skip(kDay);
  EXPECT_EQ(nameColour(), plain);
}

TEST_F(OnlinePass, TheOthersHearOfItAtTheNextStartIfTheServerFailedAtThePurchase) {
  const auto isKnown = [this] { return Order("user").find("PassCheckVip") != std::string::npos; };
  Order("reply v2/userSaveData 500 9");
  Service().PurchaseVip();
  Wait(1);
  Order("reply v2/userSaveData 500 0");
  ASSERT_FALSE(isKnown());
  Get<VipServices>().Init();
  Wait(1);
  EXPECT_TRUE(isKnown());
}

TEST_F(Pass, TheSettlementPaysWhatIsLeftOnceAndFitsTheRewardForm) {
  Run(4);
  Service().Receive(0, L);
  Skip(kDay);
  EXPECT_EQ(Service().EndAllReward().size(), 1) << "only the second free gift";
  EXPECT_THAT(Service().EndAllReward(), IsEmpty());

  Run(kAllStages);
  Service().PurchaseVip();
  Skip(kDay);
  const GiftContent whole = Service().EndAllReward();
  EXPECT_LE(whole.size(), 8);
  EXPECT_EQ(Get<LifeServices>().GetMaxLife(), 5);

  Run(kAllStages);
  Service().PurchaseVip();
  Service().SetItemCollect(15);
  Skip(kDay);
  EXPECT_EQ(Service().EndAllReward().Find(1)->num, whole.Find(1)->num + 150);
  EXPECT_EQ(Service().State(), None);
}

TEST_F(Pass, MailProlongsARunningSeasonAndBeginsAnotherAfresh) {
  Run(9);
  Service().PurchaseVip();
  Service().Receive(0, L);
  Service().GrantVipSeason(engine::AddDays(app.time.GetDateTime(), 3));
  Skip(2 * kDay);
  EXPECT_TRUE(Service().IsOpen() && Get<VipServices>().GetVip());
  EXPECT_EQ(Season().badge, 9);
  Skip(kDay);
  Service().EndAllReward();

  Service().GrantVipSeason(engine::AddDays(app.time.GetDateTime(), 1));
  EXPECT_EQ(std::pair(Season().obtainBadge, Service().IsClaimable(0, L)), std::pair(0, true));
  Skip(kDay);
  EXPECT_TRUE(Service().IsEnd() && !Get<VipServices>().GetVip());
}

TEST_F(Pass, StagesThatTheSheetHasGainedCanBeClaimed) {
  PassCheckServicesData season = (Run(), Season());
  season.PassCheckList = {{1, {602, 621}, 0, "box1"}, {2, {601, 622}, 50, "box1"}};
  season.claim = season.claimVIP = {false, false};
  tests::Load<PassCheckServices>(context, ProConst::DATA_PASS_CHECK, season).SetItemCollect(kAllStages);
  Service().RecordBadge();
  EXPECT_EQ(Service().GiftOf(0, L), 602) << "a stage that was passed keeps its row";
  EXPECT_TRUE(Service().Receive(29, L));
}

TEST_F(Pass, ABoxWhosePictureCameWithAnotherReleaseIsPlain) {
  PassCheckServicesData season = (Run(), Season());
  season.PassCheckList->at(1).boxSkin = "box99";
  season.badge = season.obtainBadge = 4;
  tests::Load<PassCheckServices>(context, ProConst::DATA_PASS_CHECK, season);
  Open();
  WaitFor("PassCheckUIForm");
  EXPECT_EQ(Row(1).Need("R").Need<engine::Image>("Box").PictureName(), "Texture/PassCheck/box7");
}

TEST_F(Pass, TheGuideEndsWhenTheFormClosesUnderIt) {
  tests::SetSeason(context, Tutorial, 3);
  RegisterPopUps(context);
  Get<PopUpServices>().KeepOnly({17});
  tests::SkipProgressionPopUps(app.store);
  Get<WinStreakServices>().Init();
  Get<PopUpServices>().InitPopUp(ProConst::INIT_LONG_MAP);
  Get<PopUpServices>().NextPopUp();
  WaitFor("Guide7");
  Wait(0.5);
  Tap("_Entrance");
  EXPECT_TRUE(Shows("PassCheckUIForm"));
  Wait(4);
  EXPECT_THAT(Forms(), ElementsAre("MainUIForm"));
  EXPECT_TRUE(Service().IsEnd());
}

}  // namespace
}  // namespace game
