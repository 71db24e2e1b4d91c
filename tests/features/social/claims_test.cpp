#include "account/identity/server_service.h"
#include "backend/halcyra_sdk.h"
#include "features/mail/email_services.h"
#include "frame/constants/storage_keys.h"
#include "standins/server/server.h"
#include "tests/features/social/team_app.h"

namespace game {
namespace {

struct Claims : tests::TeamApp, testing::Test {
  void SetUp() override {
    app.store.GetPreferences().SetText("Data_Team", R"({"teamUnlockEnum":2,"name":"Ann"})");
    SetOnline();
    Reach(21);
    SkipGuides();
    Start();
    Get<PopUpServices>().KeepOnly({34});
    Wait(3);
  }

  int Lives() { return app.inventory.GetLifeData().num; }
  void SetLives(int count) {
    app.store.SaveObjectData(ProConst::GAME_DATA_Life, LifeData{.num = count, .tiem = app.time.GetDateTime()});
  }

  void ReceiveLives(int count) {
    for (int i = 0; i < count; ++i) Order("mail 6 {}");
    Teams().lives.EmailQuery();
    Wait(1);
  }
  int TakeLife(const std::string& id) {
    int taken = -1;
    Teams().lives.EmailComplete(id, "test", [&](int lives) { taken = lives; });
    Wait(1);
    return taken;
  }
  std::string FirstLife() { return Teams().lives.GetUserEmailsList().at(0).id; }
  // Settles the mail as another phone of the same player would.
  void SettleElsewhere(const std::string& id) {
    const engine::Hold request = Get<HalcyraSdk>().EmailComplete(UserId(), id, "").Then([](const auto&) {});
    Wait(1);
  }

  void OpenMail(const std::string& mail) {
    Order("mail " + mail);
    Get<EmailServices>().EmailQuery();
    Wait(1);
    Visit("EmailEntrance/_Entrance");
  }
  // Claims a mail of 500 coins without a connection, and stays offline.
  void ClaimInAFlight() {
    OpenMail(R"(3 {"itemInfo":{"1":500}})");
    SetOnline(false);
    Tap("claimButton");
    Wait(3);
    Back();
    Wait(1);
  }
};

TEST_F(Claims, AMailWhoseReplyIsLostPaysOnce) {
  const int coins = Coins();
  OpenMail(R"(3 {"itemInfo":{"1":500}})");
  Order("lose v1/completeUserEmail");
  Tap("claimButton");
  Wait(3);
  EXPECT_EQ(Coins(), coins + 500);
  EXPECT_EQ(Top(), "RewardUIForm2");
  Tap("_TapToContinueBtn");
  Wait(4);
  for (int i = 0; i < 3; ++i) {
    Get<EmailServices>().EmailQuery();
    Wait(2);
  }
  EXPECT_EQ(Coins(), coins + 500);
  EXPECT_EQ(Top(), "MainUIForm");
}

TEST_F(Claims, AMailClaimedInAFlightIsClaimedAgainByTheNextList) {
  const int coins = Coins();
  ClaimInAFlight();
  EXPECT_EQ(Coins(), coins);
  SetOnline();
  Get<EmailServices>().EmailQuery();
  Wait(3);
  EXPECT_EQ(Coins(), coins + 500);
  EXPECT_FALSE(Get<EmailServices>().GetFirstEmail());
}

TEST_F(Claims, AListThatIsOlderThanAClaimIsIgnored) {
  const int coins = Coins();
  ClaimInAFlight();
  SetOnline();
  Order("delay v2/queryUserEmail 2");
  Order("lose v1/completeUserEmail");
  Get<EmailServices>().EmailQuery();  // has the mail claimed again
  Wait(1);
  Get<EmailServices>().EmailQuery();
  Wait(8);
  EXPECT_EQ(Coins(), coins + 500);
}

TEST_F(Claims, AMailThatANewerListHasDroppedIsPaidWhenItsReplyComes) {
  const int coins = Coins();
  OpenMail(R"(3 {"itemInfo":{"1":500}})");
  Order("delay v1/completeUserEmail 3");
  Tap("claimButton");
  Wait(1);
  Get<EmailServices>().EmailQuery();
  Wait(6);
  EXPECT_EQ(Coins(), coins + 500);
}

TEST_F(Claims, AMailThatTheSaveWasPaidOnAnotherPhoneIsNotPaidAgain) {
  const int coins = Coins();
  OpenMail(R"(3 {"itemInfo":{"1":500}})");
  const std::string id = Get<EmailServices>().GetFirstEmail()->EmailId;
  SetOnline(false);
  Tap("claimButton");
  Wait(3);
  Back();
  Wait(1);
  SetOnline();
  SettleElsewhere(id);
  app.store.SaveObjectData("Data_Claimed_Mails_Paid", std::vector{id});  // It has come with that phone's save.
  Get<EmailServices>().EmailQuery();
  Wait(3);
  EXPECT_EQ(Coins(), coins);
  EXPECT_FALSE(Get<EmailServices>().IsDue());
}

TEST_F(Claims, AMailIsDueAgainIfASaveThatWasNotPaidReplacesThisOne) {
  OpenMail(R"(3 {"itemInfo":{"1":500}})");
  Tap("claimButton");
  Wait(3);
  ASSERT_FALSE(Get<EmailServices>().IsDue());
  app.store.SaveObjectData("Data_Claimed_Mails_Paid", std::vector<std::string>());
  EXPECT_TRUE(Get<EmailServices>().IsDue());
}

TEST_F(Claims, AMailThatARestoredServerOffersAgainPaysNothingAndGoes) {
  OpenMail(R"(3 {"itemInfo":{"1":500}})");
  auto& server = network.EmbeddedServer().store;
  const std::string mails = "of/" + UserId() + "/mails", backup = server.Get(mails).value();
  Tap("claimButton");
  Wait(3);
  Tap("_TapToContinueBtn");
  Wait(4);
  const int coins = Coins();
  server.Set(mails, backup);
  Get<EmailServices>().EmailQuery();
  Wait(1);
  Visit("EmailEntrance/_Entrance");
  Tap("claimButton");
  Wait(3);
  EXPECT_EQ(Coins(), coins);
  EXPECT_EQ(Top(), "MainUIForm");
  EXPECT_FALSE(Get<EmailServices>().GetFirstEmail());
}

TEST_F(Claims, ManyMailsThatAreDueAtOnceStayDueUntilEachIsHandedOut) {
  std::vector<ClaimedMail> notes;
  for (int id = 0; id < 15; ++id) notes.push_back({.id = engine::ToText(id), .due = true});
  app.store.SaveObjectData("Data_Claimed_Mails", notes);
  MailClaims claims(context, "Data_Claimed_Mails", {});
  claims.MarkHandedOut({"0"});
  EXPECT_EQ(claims.Due().size(), 14);
}

TEST_F(Claims, ARefusedMailPaysNothing) {
  const int coins = Coins();
  OpenMail(R"(3 {"itemInfo":{"1":500}})");
  SettleElsewhere(Get<EmailServices>().GetFirstEmail()->EmailId);
  Tap("claimButton");
  Wait(3);
  Back();
  Wait(3);
  EXPECT_EQ(Top(), "MainUIForm");
  EXPECT_EQ(Coins(), coins);
  EXPECT_FALSE(Get<EmailServices>().GetFirstEmail());
}

TEST_F(Claims, AnArchiveMailWaitsForTheMap) {
  OpenMail(R"(8 {"strategyInfo":{"userData":{"ItemInfo":{"1":77}}}})");
  Order("lose v1/completeUserEmail");
  Order("lose v2/queryUserEmail");
  Tap("claimButton");
  Wait(1);
  Get<EmailServices>().EmailQuery();
  Wait(3);
  EXPECT_NE(Coins(), 77);
  Back();
  Wait(5);
  EXPECT_EQ(Coins(), 77);
  app.store.SaveObjectData("Data_Claimed_Mails_Paid", std::vector<std::string>());  // Another phone's save takes over.
  EXPECT_FALSE(Get<EmailServices>().IsDue());
}

TEST_F(Claims, ALifeWhoseReplyIsLostComesOnceAndBlocksNoOther) {
  SetLives(2);
  ReceiveLives(3);
  Order("lose v1/completeUserEmail");
  EXPECT_EQ(TakeLife(FirstLife()), 1);
  EXPECT_EQ(Lives(), 3);
  EXPECT_EQ(Teams().lives.GetUserEmailsList().size(), 2);
  EXPECT_EQ(TakeLife(FirstLife()), 1);
  EXPECT_EQ(Lives(), 4);
}

TEST_F(Claims, AnOwedLifeThatDoesNotFitWaitsWithTheOthers) {
  SetLives(4);
  ReceiveLives(1);
  Order("lose v1/completeUserEmail");
  Teams().lives.EmailComplete(FirstLife(), "test", [](int) {});
  SetLives(5);
  Wait(2);
  ASSERT_EQ(Teams().lives.GetUserEmailsList().size(), 1);
  SetLives(1);
  SetOnline(false);
  EXPECT_EQ(TakeLife(FirstLife()), 1);
  EXPECT_EQ(Lives(), 2);
}

TEST_F(Claims, ALifeThatNoLongerFitsWhenItsReplyComesWaitsToo) {
  SetLives(4);
  ReceiveLives(1);
  Order("delay v1/completeUserEmail 3");
  Teams().lives.EmailComplete(FirstLife(), "test", [](int taken) { EXPECT_EQ(taken, 0); });
  SetLives(5);
  Wait(5);
  EXPECT_EQ(Teams().lives.GetUserEmailsList().size(), 1);
  SetLives(1);
  EXPECT_EQ(TakeLife(FirstLife()), 1);
  EXPECT_EQ(Lives(), 2);
}

TEST_F(Claims, ALifeTakenOnAnotherPhoneIsRefusedAndLeavesTheList) {
  SetLives(2);
  ReceiveLives(1);
  const std::string life = FirstLife();
  SettleElsewhere(life);
  EXPECT_EQ(TakeLife(life), 0);
  EXPECT_EQ(Lives(), 2);
  EXPECT_TRUE(Teams().lives.GetUserEmailsList().empty());
}

TEST_F(Claims, ALifeTakenOnAnotherPhoneIsGoneWhenThePlayerReturns) {
  ReceiveLives(1);
  SettleElsewhere(FirstLife());
  Get<ServerService>().FirstStartLaunch({});
  Wait(1);
  EXPECT_TRUE(Teams().lives.GetUserEmailsList().empty());
}

TEST_F(Claims, NotesStayOnTheirPhone) {
  SetLives(2);
  ReceiveLives(1);
  SetOnline(false);
  TakeLife(FirstLife());
  EXPECT_TRUE(app.store.ContainsKey("Data_Claimed_Lives"));
  EXPECT_FALSE(app.store.GetCurrentUserData().Contains("Data_Claimed_Lives"));
}

}  // namespace
}  // namespace game
