#include <filesystem>
#include <fstream>

#include "account/cloud/archive_zip_helper.h"
#include "account/identity/account_changes.h"
#include "account/identity/group_services.h"
#include "backend/halcyra_sdk.h"
#include "data/abcd_tag_services.h"
#include "data/save_history.h"
#include "engine/core/routines.h"
#include "features/calendar/daily_bonus_services.h"
#include "features/calendar/names.h"
#include "features/crown/doubling_individual_competition_services.h"
#include "features/pass/pass_check_services.h"
#include "features/teams/team_services.h"
#include "features/win_streak/win_streak_services.h"
#include "frame/constants/ad_placements.h"
#include "frame/constants/asset_names.h"
#include "frame/dialogs/global_loading_ui_form.h"
#include "kit/people/head_services.h"
#include "kit/pop_ups/pop_up_services.h"
#include "levelflow/level_in_play.h"
#include "levelflow/win/won_level.h"
#include "payment/ads/advertising_services.h"
#include "payment/store/oopa_services.h"
#include "payment/store/purchase_detail.h"
#include "payment/store/taken_orders.h"
#include "standins/server/server.h"
#include "tests/account/online_game.h"
#include "tests/support/mutate.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;
using tests::OnlineGame;

constexpr const char* kUploaded = "DATA_CLOUD_ARCHIVE_UPLOADED_FLAG";
constexpr const char* kRepaired = "DATA_FIX_ARCHIVE_UPLOAD_CODE_FLAG";

TEST(CloudArchive, GoesUpFromLevelFiveOnceAMinuteAndWhenThePhoneIsPutAwayOrBackOnline) {
  for (const auto& [level, uploads] : {std::pair(4, 0), std::pair(5, 4)}) {
    OnlineGame game;
    game.Begin(level);
    game.Wait(125);
    game.scene.paused.Raise();
    game.SetOnline(false);
    game.Wait(70);
    game.SetOnline();
    game.Step(2);
    EXPECT_EQ(game.Requests("v1/uploadArchive 200").size(), uploads);
  }
}

TEST(CloudArchive, AStaleUploadCodeIsRepairedButNotTwiceInARow) {
  OnlineGame game;
  game.Begin(5);
  EXPECT_EQ(game.Upload(), 200);
  game.Get<ServerService>().SaveUploadCode(game.UserId(), "stale");
  game.TakeRequests();
  EXPECT_EQ(game.Upload(), 1004);
  game.Step(2);
  EXPECT_THAT(game.Requests("Archive"),
              ElementsAre("v1/uploadArchive 1004", "v1/downloadArchive 200", "v1/uploadArchive 200"));

  // The server takes the next upload, too, but its reply is lost.
  game.Order("phone");
  game.Upload();
  game.Order("lose v1/uploadArchive");
  game.Step(5);
  game.Upload();
  game.Step(2);
  EXPECT_THAT(game.Requests("Archive"),
              ElementsAre("v1/uploadArchive 1004", "v1/downloadArchive 200", "v1/uploadArchive none",
                          "v1/uploadArchive 1004", "v1/downloadArchive 200", "v1/uploadArchive 200"));

  // Another phone was faster.
  game.Order("reply v1/uploadArchive 1004 3");
  game.Upload();
  game.Step(5);
  game.Upload();
  game.Step(5);
  EXPECT_THAT(game.Requests("Archive"),
              ElementsAre("v1/uploadArchive 1004", "v1/downloadArchive 200", "v1/uploadArchive 1004",
                          "v1/uploadArchive 1004", "v1/downloadArchive 200", "v1/uploadArchive 200"));

  game.Get<CloudArchiveService>().Init();
  game.Order("phone");
  game.Upload();
  game.Step(2);
  EXPECT_EQ(game.Requests("Archive").size(), 3);

  game.Order("phone");
  game.scene.resumed.Raise();
  game.Step(4);
  EXPECT_EQ(game.Requests("Archive").size(), 3);
}

// The replies to two uploads are lost. Then coins and boosters are again as in the last upload that was confirmed.
TEST(CloudArchive, OwnCopyWhoseReplyWasLostIsNotABetterSave) {
  OnlineGame game;
  game.Begin(5);
  const auto uploadWith = [&](int dice) {
    game.app.store.SaveObjectData("DataLevelDice", dice);
    return game.Upload();
  };
  ASSERT_EQ(uploadWith(1), 200);
  game.Order("lose v1/uploadArchive 2");
  uploadWith(2);
  uploadWith(3);
  game.TakeRequests();
  EXPECT_EQ(uploadWith(1), 1004);
  game.Step(2);
  EXPECT_THAT(game.Requests("Archive"),
              ElementsAre("v1/uploadArchive 1004", "v1/downloadArchive 200", "v1/uploadArchive 200"));
}

// The app was closed before it heard that its last upload had arrived. What is gained since then needn't be coins.
TEST(CloudArchive, OwnCopyThatThePhoneNeverHeardOfDoesntReplaceTheSave) {
  using Change = std::function<void(OnlineGame&)>;
  for (const Change& change : std::initializer_list<Change>{
           [](OnlineGame& game) { game.app.inventory.AddData(GameDataEnum::UNLIMITEDLIFE, 1800, "test", true); },
           [](OnlineGame& game) { game.Get<WinStreakServices>().CloseActivity(); },
           [](OnlineGame& game) { game.Get<Account>().SetUserNickName("Anna"); },
           [](OnlineGame& game) {  // The app is closed again before the next upload is refused.
             game.app.store.SaveObjectData("DataLevelDice", 99);
             game.Get<CloudArchiveService>().UploadArchive();
           }}) {
    OnlineGame game;
    game.Begin(40);
    game.Get<WinStreakServices>().JoinActivity();
    game.Get<WinStreakServices>().SetWinStreakCount(3);
    game.Order("delay v1/uploadArchive 600");
    game.Get<CloudArchiveService>().UploadArchive();
    change(game);
    game.Order("delay v1/uploadArchive 0");
    EXPECT_EQ(game.Upload(), 1004);
    game.Step(5);
    EXPECT_THAT(game.logged, testing::Not(testing::Contains(testing::HasSubstr("The cloud has a better save"))));
  }
}

TEST(CloudArchive, OnlyAFailedFirstUploadClearsTheUploadedFlag) {
  OnlineGame game;
  game.network.Order("", "reply v1/uploadArchive 1005");  // for the upload that comes with the login
  game.Begin(5);
  for (const bool uploadedBefore : {false, true}) {
    game.Order("reply v1/uploadArchive 1005");
    EXPECT_EQ(game.Upload(), 1005);
    EXPECT_EQ(game.app.store.GetObjectData<bool>(kUploaded), uploadedBefore);
    game.Upload();
  }
}

TEST(CloudArchive, ReplacesASaveOnlyIfItIsCompleteAndAheadOrAnothers) {
  OnlineGame game;
  game.Begin(10);
  const std::tuple<const char*, const char*, bool> kCases[] = {
      {R"({"PlayerLevel":11,"FLAG":true})", "me", true},
      {R"({"PlayerLevel":10,"FLAG":true})", "me", false},
      {R"({"PlayerLevel":2,"FLAG":true})", "other", true},
      {R"({"PlayerLevel":11,"AllLevelDataNew":null,"FLAG":true})", "me", true},
      {R"({"PlayerLevel":99})", "other", false},
      {R"({"FLAG":true})", "other", false},
      {R"({"PlayerLevel":"x","FLAG":true})", "other", false}};
  for (const auto& [text, user, replaces] : kCases) {
    UserData archive = ReadUserData(text);
    if (archive.Contains("FLAG")) archive[kUploaded];
    EXPECT_EQ(game.Get<CloudArchiveService>().NeedOverrideLocalArchive("me", user, archive), replaces) << text;
  }
  // A copy from a player who had never been online before records its level only in its progress.
  std::string progress = "1#0#0#0#0#0#-1#0";
  for (int level = 2; level <= 11; ++level) progress += engine::Format(";{0}#0#0#0#0#0#-1#0", level);
  const UserData archive{{"AllLevelDataNew", engine::JsonValue::FromText(progress)}, {kUploaded, {}}};
  EXPECT_TRUE(game.Get<CloudArchiveService>().NeedOverrideLocalArchive("me", "me", archive));
}

// The owner, at level 13, has an archive and the Apple id. The other phone stands at level 7.
struct TwoPhones : testing::Test {
  TwoPhones() {
    owner.Begin(13);
    owner.app.store.SaveObjectData("EnterGameNum", 1);  // or the first start's coins would tell the saves apart
    owner.Get<DailyBonusServices>().ReceiveRaward(owner.app.time.GetDateTime());  // or it would come on the map
    owner.Upload();
    owner.SignIn();
    other.Begin(7);
    firstUser = other.UserId();
  }
  standins::Database& ServerStore() { return owner.network.EmbeddedServer().store; }
  std::string ArchiveKey() const { return "of/" + owner.UserId() + "/archive"; }
  void PutInTheCloud(const std::string& entry, const std::string& text) {
    const std::string file = folder.path + '/' + entry;
    engine::WriteFile(file, text);
    LZipArchiveZipHelper::Compress(file, file + ".zip");
    ServerStore().Set(ArchiveKey(), *engine::ReadFile(file + ".zip"));
  }
  // A better save takes over there.
  void WaitOnTheMap() {
    owner.SkipGuides();
    owner.app.ui.ShowUIForms(ProConst::MAIN_UI_FROMS);
    owner.Wait(5);
  }
  void ExpectDiceOnTheMap() {
    WaitOnTheMap();
    EXPECT_EQ(owner.app.store.GetObjectData<int>("DataLevelDice"), 99);
  }
  static void GainDiceOn(OnlineGame& phone) {
    EXPECT_EQ(phone.SignIn(), 200);
    phone.Wait(1);
    phone.app.store.SaveObjectData("DataLevelDice", 99);
    EXPECT_EQ(phone.Upload(), 200);
  }
  void GetAheadOnTheOther() {
    ASSERT_EQ(other.SignIn(), 200);
    other.Wait(1);
    other.Reach(20);
    ASSERT_EQ(other.Upload(), 200);
  }
  // No save can be replaced there.
  static engine::Hold FillDisk(OnlineGame& phone) {
    return phone.scene.log.written.On([](auto, std::string_view line) {
      if (line == "覆盖：[PlayerLevel]") throw std::runtime_error("the disk is full");
    });
  }
  std::string StoredUser() { return other.Get<Account>().LastLoggedInUserInfo().value().Userid; }

  engine::TemporaryFolder folder;
  OnlineGame owner{folder.path}, other{folder.path};
  std::string firstUser;
};

TEST_F(TwoPhones, NothingOfTheOldSaveGoesUpWhileTheArchiveIsOnItsWay) {
  const auto before = std::pair(owner.Order("user"), ServerStore().Get(ArchiveKey()));
  other.Order("delay v1/downloadArchive 20");
  other.Order("reply v1/downloadArchive 500");
  other.Wait(45);  // the minute's upload will fall into the wait
  other.scene.routines.Run(engine::After(1, [&] {
    EXPECT_EQ(other.UserId(), owner.UserId());
    EXPECT_EQ(StoredUser(), firstUser);
    other.app.store.SaveObjectData("GameDataGold", 777);
  }));
  EXPECT_EQ(other.SignIn(), 500);
  other.Get<Account>().LogoutWithChannel("apple");
  other.Wait(5);
  EXPECT_EQ(std::pair(owner.Order("user"), ServerStore().Get(ArchiveKey())), before);
  EXPECT_EQ(other.UserId(), firstUser);
}

// The owner has no team, so a poll under that name would be told that the player has been thrown out.
TEST_F(TwoPhones, TeamsAndGroupsRestWhileTheArchiveIsOnItsWay) {
  auto& teams = other.Get<TeamServices>();
  teams.SetTeamID("mine", /*kickOut=*/false);
  other.Order("delay v1/downloadArchive 5");
  other.Order("reply v1/downloadArchive 500");
  int failures = 0;
  const auto count = [&](const auto& reply) { failures += !reply; };
  other.scene.routines.Run(engine::After(1, [&] {
    const engine::UtcTime now = other.scene.clock.Utc();
    teams.TeamQueryMsg(count);
    other.Get<GroupServices>().GroupJoin(now, engine::AddDays(now, 1), "{}", 0, count);
    other.Get<GroupServices>().GroupSaveData("group", "{}", 0, count);
  }));
  EXPECT_EQ(other.SignIn(), 500);
  EXPECT_EQ(teams.GetTeamID(), "mine");
  EXPECT_EQ(failures, 3);
}

TEST_F(TwoPhones, AnUploadThatEndsAfterTheLogoutMarksItsOwnSet) {
  ASSERT_EQ(other.SignIn(), 200);
  EXPECT_EQ(other.Level(), 13);
  other.app.store.SaveObjectData(kUploaded, false);
  other.app.store.SaveObjectData(kRepaired, true);
  other.app.store.GetPreferences("__local__").SetObject(kUploaded, true);
  other.Order("reply v1/uploadArchive 1005");
  other.Get<Account>().LogoutAll();
  other.Step(2);
  EXPECT_TRUE(other.app.store.GetObjectData<bool>(kUploaded));
  EXPECT_FALSE(other.app.store.GetObjectData<bool>(kUploaded, true, owner.UserId()));
  EXPECT_FALSE(other.app.store.GetObjectData<bool>(kRepaired, true, owner.UserId()));
}

TEST_F(TwoPhones, WhatWasWonBeforeAnOfflineLogoutOutlastsTheNextSignIn) {
  ASSERT_EQ(other.SignIn(), 200);
  other.Wait(1);
  for (const auto& [reached, expected] : {std::pair(15, 15), std::pair(9, 13)}) {  // the cloud has 13
    other.SetOnline(false);
    other.Reach(reached);
    other.Get<Account>().LogoutAll();
    other.Wait(1);
    other.SetOnline();
    ASSERT_EQ(other.SignIn(), 200);
    EXPECT_EQ(other.app.store.GetObjectData<int>("PlayerLevel"), expected);
  }
}

TEST_F(TwoPhones, WhatWasBoughtWhileUploadsFailedOutlastsTheNextSignIn) {
  ASSERT_EQ(other.SignIn(), 200);
  other.Wait(1);
  ASSERT_EQ(other.Upload(), 200);
  const auto signOutAndIn = [this] {
    other.Get<Account>().LogoutAll();
    other.Wait(1);
    ASSERT_EQ(other.SignIn(), 200);
    other.Wait(1);
  };
  other.app.store.SaveObjectData("DataLevelDice", 77);
  other.Order("reply v1/uploadArchive 500");
  signOutAndIn();
  EXPECT_EQ(other.app.store.GetObjectData<int>("DataLevelDice"), 77);

  // The cloud has a copy from before the purchase, of which the phone never heard.
  ASSERT_EQ(other.Upload(), 200);
  other.app.store.SaveObjectData("DataLevelDice", 76);
  other.Order("lose v1/uploadArchive");
  other.Upload();
  other.app.store.SaveObjectData("DataLevelDice", 77);
  other.app.store.SaveObjectData("Data_Vip", "bought");
  signOutAndIn();
  EXPECT_EQ(other.app.store.GetObjectData<std::string>("Data_Vip"), "bought");

  // A purchase that leaves coins and boosters as they were.
  ASSERT_EQ(other.Upload(), 200);
  other.app.store.SaveObjectData("Data_Vip", "again");
  TakenOrders::Note(other.context, "order");
  other.Order("reply v1/uploadArchive 500");
  signOutAndIn();
  EXPECT_EQ(other.app.store.GetObjectData<std::string>("Data_Vip"), "again");

  // A win of a trophy level, which brings neither progress nor coins.
  ASSERT_EQ(other.Upload(), 200);
  other.app.store.SaveObjectData("DATA_PASS_LEVEL_TIMES", 99);
  other.Order("reply v1/uploadArchive 500");
  signOutAndIn();
  EXPECT_EQ(other.app.store.GetObjectData<int>("DATA_PASS_LEVEL_TIMES"), 99);

  // What has been uploaded may be replaced: meanwhile the owner has won and bought something.
  ASSERT_EQ(other.Upload(), 200);
  owner.app.store.SaveObjectData("DATA_PASS_LEVEL_TIMES", 100);
  owner.app.store.SaveObjectData("DataLevelDice", 88);
  TakenOrders::Note(owner.context, "the owner's order");
  owner.Upload();
  owner.Step(3);
  ASSERT_EQ(owner.Upload(), 200);
  TakenOrders::NoteDelivery(other.context, {.productId = "coins_13", .orderId = "on this phone"});
  other.Order("reply v1/uploadArchive 500");
  signOutAndIn();
  EXPECT_EQ(other.app.store.GetObjectData<int>("DataLevelDice"), 88);
  EXPECT_TRUE(other.Get<OOPAServices>().Holds("coins_13"));
}

TEST_F(TwoPhones, ASignOutAndASignInOnTheFirstPhoneDontCostWhatTheOtherHasGained) {
  GainDiceOn(other);
  owner.Get<Account>().LogoutAll();
  ASSERT_EQ(owner.SignIn(), 200);
  EXPECT_EQ(owner.app.store.GetObjectData<int>("DataLevelDice"), 99);
}

TEST_F(TwoPhones, NorDoesASignInThatFails) {
  GainDiceOn(other);
  owner.Get<Account>().LogoutAll();
  {
    const engine::Hold full = FillDisk(owner);
    EXPECT_EQ(owner.SignIn(), -5);
  }
  EXPECT_EQ(owner.Upload(), 1004);
  ExpectDiceOnTheMap();
}

// Both phones belong to the same player, who hasn't used `owner` for a while.
TEST_F(TwoPhones, AnOldPhoneTakesTheBetterSaveOverInsteadOfReplacingIt) {
  ASSERT_EQ(other.SignIn(), 200);
  other.Wait(1);
  other.Reach(20);
  other.app.store.SaveObjectData("DataLevelDice", 99);
  ASSERT_EQ(other.Upload(), 200);
  const auto inTheCloud = ServerStore().Get(ArchiveKey());

  EXPECT_EQ(owner.Upload(), 1004);
  owner.Step(5);
  EXPECT_EQ(owner.Level(), 13);  // not on the map
  owner.Reach(21);               // A win comes too late.
  owner.Wait(130);
  EXPECT_EQ(ServerStore().Get(ArchiveKey()), inTheCloud);

  owner.SkipGuides();
  owner.app.ui.ShowUIForms(ProConst::MAIN_UI_FROMS);
  owner.app.ui.ShowUIForms(ProConst::LEVEL_FRONT_UI_FROMS);  // as after a win
  owner.Wait(5);
  EXPECT_EQ(owner.Level(), 20);
  EXPECT_EQ(owner.app.store.GetObjectData<int>("DataLevelDice"), 99);
  EXPECT_EQ(owner.Upload(), 200);
}

// The phone has heard of the better save, and asks for it once more.
TEST_F(TwoPhones, ABetterSaveThatWaitsOutlastsABrokenConnection) {
  GetAheadOnTheOther();
  EXPECT_EQ(owner.Upload(), 1004);
  owner.Step(5);
  owner.Get<CloudArchiveService>().UploadArchive(
      [this](int) { owner.phone.sheet.SetAnswer("server", standins::Ending::Cancel); });
  owner.Wait(1);
  owner.phone.sheet.SetAnswer("server", standins::Ending::Ok);
  owner.Wait(65);
  WaitOnTheMap();
  EXPECT_EQ(owner.Level(), 20);
}

TEST_F(TwoPhones, ABetterSaveDoesntWaitUntilALostLevelIsWon) {
  GetAheadOnTheOther();
  EXPECT_EQ(owner.Upload(), 1004);
  owner.SkipGuides();
  owner.app.ui.ShowUIForms(ProConst::LEVEL_RESTART_UI_FROMS);
  owner.Wait(5);
  EXPECT_EQ(owner.Level(), 20);
}

struct TwoPhonesAndALevelInPlay : TwoPhones {
  using Progress = std::pair<int, int>;  // the newest level and the count of wins

  // Meanwhile the other phone gets a booster, and may win new levels, older ones again, or some of the trophy cup.
  Progress WinAfter(int newLevels, int olderLevels, int trophies = 0, int mode = TemporaryData::kMapLevel) {
    EXPECT_EQ(other.SignIn(), 200);
    other.Wait(1);
    other.Reach(13 + newLevels);
    other.app.store.SaveObjectData("DATA_PASS_LEVEL_TIMES", newLevels + olderLevels + trophies);
    other.app.store.SaveObjectData("Competitiontrophy", trophies);
    other.app.store.SaveObjectData("DataLevelDice", 99);
    EXPECT_EQ(other.Upload(), 200);
    EXPECT_EQ(owner.Upload(), 1004);
    owner.Step(5);
    owner.Get<LevelInPlay>().data.InLevelType = mode;
    const WonLevel won{.level = 13, .mode = mode, .newest = true};
    owner.app.store.SaveObjectData(WonLevel::kKey, won);  // Bonus time begins.
    owner.Wait(5);
    EXPECT_EQ(owner.app.store.GetObjectData<int>("DataLevelDice"), 99);
    return {owner.Level(), owner.app.store.GetObjectData<int>("DATA_PASS_LEVEL_TIMES")};
  }
};

TEST_F(TwoPhonesAndALevelInPlay, TheWinGoesIntoTheBetterSave) { EXPECT_EQ(WinAfter(0, 0), Progress(14, 1)); }

TEST_F(TwoPhonesAndALevelInPlay, TheWinGoesThereAlsoIfTheOtherPhoneHasWonAnOlderLevelAgain) {
  EXPECT_EQ(WinAfter(0, 1), Progress(14, 2));
}

TEST_F(TwoPhonesAndALevelInPlay, TheWinDoesntCountTwice) { EXPECT_EQ(WinAfter(1, 0), Progress(14, 1)); }

TEST_F(TwoPhonesAndALevelInPlay, AWinInTheTrophyCupDoesntCountTwiceEither) {
  EXPECT_EQ(WinAfter(0, 0, 1, TemporaryData::kCompetitionLevel), Progress(13, 1));
}

TEST_F(TwoPhonesAndALevelInPlay, ATrophyIsKeptIfTheOtherPhoneHasOnlyWonAnOlderLevelAgain) {
  EXPECT_EQ(WinAfter(0, 1, 0, TemporaryData::kCompetitionLevel), Progress(13, 2));
}

TEST_F(TwoPhones, ABetterSaveReplacesAPageThatWasLeftOpenButNoPurchase) {
  GetAheadOnTheOther();
  EXPECT_EQ(owner.Upload(), 1004);
  owner.SkipGuides();
  owner.app.ui.ShowUIForms(ProConst::MAIN_UI_FROMS);
  owner.app.ui.ShowUIForms(ProConst::SETTING_LANGUAGE_UI_FROMS);
  {
    const engine::Hold purchase = GlobalLoadingUIForm::Wait(owner.context);
    owner.Wait(5);
    EXPECT_EQ(owner.Level(), 13);
  }
  owner.Wait(5);
  EXPECT_EQ(owner.Level(), 20);
}

TEST_F(TwoPhones, PopUpsOfAPlayerWhoReturnsGoByTheBetterSave) {
  ASSERT_EQ(other.SignIn(), 200);
  other.Wait(1);
  owner.SkipGuides();
  owner.app.ui.ShowUIForms(ProConst::MAIN_UI_FROMS);
  owner.Wait(1);
  other.Reach(20);
  ASSERT_EQ(other.Upload(), 200);

  owner.Get<PopUpServices>().AddPopUp(
      {ProConst::UPDATE_LONG_MAP}, 50, [](const auto&) { return true; },
      [&](const auto&) { EXPECT_EQ(owner.Level(), 20); }, /*mustPoPUp=*/true);
  owner.scene.resumed.Raise();
  owner.Wait(5);
  EXPECT_EQ(owner.Level(), 20);
}

// At the end of the map, only the count of wins tells which save is further on.
TEST_F(TwoPhones, TheSaveWithMoreWinsIsKeptAndWhatTheOtherHadBoughtIsDeliveredAgain) {
  TakenOrders::NoteDelivery(owner.context, {.productId = "coins_11", .orderId = "in both saves"});
  ASSERT_EQ(owner.Upload(), 200);
  ASSERT_EQ(other.SignIn(), 200);
  other.Wait(1);
  other.app.store.SaveObjectData("DATA_PASS_LEVEL_TIMES", 20);
  TakenOrders::NoteDelivery(other.context, {.productId = "coins_12", .orderId = "on the other phone"});
  TakenOrders::NoteDelivery(other.context, {.productId = "coins_12"});
  ASSERT_EQ(other.Upload(), 200);

  owner.app.store.SaveObjectData("DATA_PASS_LEVEL_TIMES", 1);
  owner.app.store.SaveObjectData(  // as an older version may, which knows fewer fields
      "Data_Delivered_Orders",
      engine::JsonValue::Parse(R"([{"orderId":"in both saves"},{"productId":"coins_13","orderId":"on this phone"},
                                   {"productId":"coins_14","orderId":""}])"));
  owner.app.store.SaveObjectData("DataRemoveAds", true);  // for having paid enough
  EXPECT_EQ(owner.Upload(), 1004);
  WaitOnTheMap();
  ASSERT_EQ(owner.app.store.GetObjectData<int>("DATA_PASS_LEVEL_TIMES"), 20);
  for (const auto& [product, comesAgain] :
       {std::pair("coins_11", false), {"coins_12", false}, {"coins_13", true}, {"coins_14", true}}) {
    EXPECT_EQ(owner.Get<OOPAServices>().Holds(product), comesAgain) << product;
  }
  EXPECT_EQ(owner.app.store.GetObjectData<int>("DATA_PAY_TIMES"), 2);
  EXPECT_TRUE(owner.app.store.GetObjectData<bool>("DataRemoveAds"));
}

// By then the save no longer lists those that both had.
TEST_F(TwoPhones, APhoneThatLayIdleForHundredsOfOrdersDeliversNoneAgain) {
  TakenOrders::NoteDelivery(owner.context, {.productId = "coins_11", .orderId = "in both saves"});
  ASSERT_EQ(owner.Upload(), 200);
  ASSERT_EQ(other.SignIn(), 200);
  other.Wait(1);
  for (int order = 0; order < 250; ++order) {
    TakenOrders::NoteDelivery(other.context, {.productId = "coins_12", .orderId = engine::ToText(order)});
  }
  other.app.store.SaveObjectData("DATA_PAY_TIMES", 251);
  ASSERT_EQ(other.Upload(), 200);

  EXPECT_EQ(owner.Upload(), 1004);
  WaitOnTheMap();
  EXPECT_EQ(owner.app.store.GetObjectData<int>("DATA_PAY_TIMES"), 251);
  EXPECT_FALSE(owner.Get<OOPAServices>().Holds("coins_11"));
}

TEST_F(TwoPhones, AnEnteredLevelAndANewNameDontOutweighWhatTheOtherPhoneHasGained) {
  GainDiceOn(other);

  auto& progress = owner.Get<AllLevelData>();
  LevelData entered = *progress.GetLevelDic(progress.CurrentMaxLevel());
  ++entered.EnterNum;
  progress.SetLevel(progress.CurrentMaxLevel(), entered);
  owner.Get<Account>().SetUserNickName("Anna");
  EXPECT_EQ(owner.Upload(), 1004);
  ExpectDiceOnTheMap();
}

// It is restored on the phone that has gained the dice, or on another.
TEST_F(TwoPhones, NorDoesARestoredBackup) {
  const UserData backup = owner.app.store.GetCurrentUserData();
  owner.app.store.SaveObjectData("DataLevelDice", 99);
  ASSERT_EQ(owner.Upload(), 200);
  owner.app.store.SetUserData(backup);
  owner.Get<ServerService>().SaveUploadCode(owner.UserId(), "the backup's");
  EXPECT_EQ(owner.Upload(), 1004);
  ExpectDiceOnTheMap();
}

// The app is closed before it hears that its last upload has arrived.
TEST_F(TwoPhones, ASaveThatWentUpAtTheLastMomentDoesntOutweighWhatTheOtherPhoneHasGainedSince) {
  owner.app.store.SaveObjectData("DataLevelDice", 98);
  owner.Order("delay v1/uploadArchive 600");
  owner.scene.paused.Raise();
  owner.Order("delay v1/uploadArchive 0");
  ASSERT_EQ(other.SignIn(), 200);
  other.Wait(1);
  ASSERT_EQ(other.app.store.GetObjectData<int>("DataLevelDice"), 98);
  other.app.store.SaveObjectData("DataLevelDice", 99);
  ASSERT_EQ(other.Upload(), 200);

  EXPECT_EQ(owner.Upload(), 1004);
  ExpectDiceOnTheMap();
}

// The server doesn't answer for a quarter of an hour. Then an upload arrives, but its reply is lost.
TEST_F(TwoPhones, NorDoesASaveOfWhichThePhoneNeverHeardThatItArrived) {
  owner.Order("reply v1/uploadArchive 500 15");
  for (int minute = 0; minute < 15; ++minute) {
    owner.app.store.SaveObjectData("EnterGameNum", minute);
    owner.Upload();
  }
  owner.app.store.SaveObjectData("DataLevelDice", 98);
  owner.Order("lose v1/uploadArchive");
  owner.Upload();
  GainDiceOn(other);

  EXPECT_EQ(owner.Upload(), 1004);
  ExpectDiceOnTheMap();
}

TEST_F(TwoPhones, NorIfAThirdPhoneHasGoneOnFromTheSecond) {
  owner.app.store.SaveObjectData("DataLevelDice", 98);
  owner.Order("lose v1/uploadArchive");
  owner.Upload();
  OnlineGame third(folder.path);
  third.Begin(7);
  GainDiceOn(other);
  GainDiceOn(third);
  EXPECT_EQ(owner.Upload(), 1004);
  ExpectDiceOnTheMap();
}

TEST_F(TwoPhones, NorIfTheOtherPhoneHasKeptItsOwnSave) {
  ASSERT_EQ(other.SignIn(), 200);
  other.Wait(1);
  owner.Upload();
  owner.Step(5);
  owner.app.store.SaveObjectData("DataLevelDice", 98);
  owner.Order("lose v1/uploadArchive");
  owner.Upload();
  other.app.store.SaveObjectData("DataLevelDice", 99);
  EXPECT_EQ(other.Upload(), 1004);
  other.Step(5);
  EXPECT_EQ(owner.Upload(), 1004);
  ExpectDiceOnTheMap();
}

// The app is closed before it hears that its last upload hasn't arrived.
TEST_F(TwoPhones, AnotherPhoneThatWasOnlyOpenedDoesntOutweighWhatNeverWentUp) {
  ASSERT_EQ(owner.Upload(), 200);
  owner.app.store.SaveObjectData("DataLevelDice", 98);
  owner.Order("reply v1/uploadArchive 500");
  owner.Order("delay v1/uploadArchive 600");
  owner.scene.paused.Raise();
  owner.Order("delay v1/uploadArchive 0");
  ASSERT_EQ(other.SignIn(), 200);
  other.Wait(1);
  ASSERT_EQ(other.Upload(), 200);

  EXPECT_EQ(owner.Upload(), 1004);
  owner.Step(5);
  EXPECT_EQ(owner.Upload(), 200);
  EXPECT_EQ(owner.app.store.GetObjectData<int>("DataLevelDice"), 98);
}

// The dice had been used up when the other phone took the save over.
TEST_F(TwoPhones, WhatWasUsedUpAndGainedAgainIsKept) {
  for (const int dice : {98, 97}) {
    owner.app.store.SaveObjectData("DataLevelDice", dice);
    ASSERT_EQ(owner.Upload(), 200);
  }
  GainDiceOn(other);
  owner.app.store.SaveObjectData("DataLevelDice", 98);
  EXPECT_EQ(owner.Upload(), 1004);
  WaitOnTheMap();
  EXPECT_EQ(owner.app.store.GetObjectData<int>("DataLevelDice"), 98);
}

// An older version hands the history on as it is.
TEST_F(TwoPhones, WhatWasGainedWithAnOlderVersionIsTakenOver) {
  UserData copy = owner.app.store.GetCurrentUserData();
  engine::WriteJson(*copy["DataLevelDice"], 99);
  PutInTheCloud(owner.UserId(), engine::ToJson(copy));
  owner.Get<ServerService>().SaveUploadCode(owner.UserId(), "stale");
  EXPECT_EQ(owner.Upload(), 1004);
  ExpectDiceOnTheMap();
}

TEST_F(TwoPhones, APhoneThatIsUpdatedTakesOverWhatTheOtherHasGainedSince) {
  owner.app.store.GetPreferences().Remove(SaveHistory::kKey);
  PutInTheCloud(owner.UserId(), engine::ToJson(owner.app.store.GetCurrentUserData()));
  GainDiceOn(other);
  EXPECT_EQ(owner.Upload(), 1004);
  ExpectDiceOnTheMap();
}

// Each phone pays these gifts by itself. The other one has also gained dice.
struct TwoPhonesAtTheWeeksEnd : TwoPhones {
  TwoPhonesAtTheWeeksEnd() {
    owner.Reach(40);
    owner.Get<AllLevelData>().Init();
    owner.Get<WinStreakServices>().JoinActivity();
    owner.Get<WinStreakServices>().SetWinStreakCount(3);
    EXPECT_EQ(owner.Upload(), 200);
    GainDiceOn(other);
  }
  void PayStreak() {
    const int coins = owner.Coins();
    owner.Get<WinStreakServices>().CloseActivity();
    EXPECT_EQ(owner.Coins(), coins + 100);
  }
};

TEST_F(TwoPhonesAtTheWeeksEnd, TheStreaksGiftsDontOutweighWhatTheOtherHasGained) {
  PayStreak();
  EXPECT_EQ(owner.Upload(), 1004);
  ExpectDiceOnTheMap();
}

TEST_F(TwoPhonesAtTheWeeksEnd, NorDoGiftsThatComeDuringAnUpload) {
  owner.Get<CloudArchiveService>().UploadArchive();
  PayStreak();
  ExpectDiceOnTheMap();
}

TEST_F(TwoPhonesAtTheWeeksEnd, NorIfThatUploadWorks) {
  EXPECT_EQ(owner.Upload(), 1004);
  ExpectDiceOnTheMap();
  owner.Get<CloudArchiveService>().UploadArchive();
  PayStreak();
  owner.Wait(1);
  const UserData save = owner.app.store.GetCurrentUserData();
  UserData others = save;
  others["DataLevelDice"] = engine::JsonValue::FromText("100");
  auto history = owner.app.store.GetObjectData<SaveHistory>(SaveHistory::kKey);
  history.phone = "the other";
  engine::WriteJson(*others[SaveHistory::kKey], history);
  EXPECT_TRUE(Compare(save, others, {}) < 0);
}

TEST_F(TwoPhonesAtTheWeeksEnd, NorDoesTheGiftForJoiningTheCrownStreak) {
  auto& crownStreak = owner.Get<DoublingIndividualCompetitionServices>();
  crownStreak.IndividualCompetitionData.joinRewards = true;
  EXPECT_FALSE(crownStreak.OpenJoinRewards().empty());
  EXPECT_EQ(owner.Upload(), 1004);
  ExpectDiceOnTheMap();
}

TEST_F(TwoPhonesAtTheWeeksEnd, NorDoesTheDailyGift) {
  owner.app.store.SaveObjectData(ProConst::DAILY_BOUNS, DailyBonusData{});  // as on the next day
  EXPECT_TRUE(owner.Get<DailyBonusServices>().ReceiveRaward(owner.app.time.GetDateTime()));
  EXPECT_EQ(owner.Upload(), 1004);
  ExpectDiceOnTheMap();
}

TEST_F(TwoPhonesAtTheWeeksEnd, NorDoTheSeasonsGifts) {
  auto& pass = owner.Get<PassCheckServices>();
  pass.GrantVipSeason(engine::AddSeconds(owner.app.time.GetDateTime(), 1));
  owner.Wait(2);
  EXPECT_FALSE(pass.EndAllReward().empty());
  EXPECT_EQ(owner.Upload(), 1004);
  ExpectDiceOnTheMap();
}

TEST_F(TwoPhones, ASignInOpensTheVideosOfTheLevelThatItBrings) {
  const auto hasVideo = [this] { return other.Get<AdvertisingServices>().HasVideo(ProConst::AD_PAGE_PLAY); };
  owner.Reach(22);
  owner.Upload();
  other.Wait(5);
  EXPECT_FALSE(hasVideo()) << "at level 7";
  ASSERT_EQ(other.SignIn(), 200);
  other.Wait(1);
  EXPECT_TRUE(hasVideo()) << "at level 22";
}

TEST_F(TwoPhones, ASignInBringsThePlayersTestGroup) {
  owner.Get<ABCDTagServices>().SetTagEnum(ABCDTagEnum::C);
  owner.Upload();
  other.Get<ABCDTagServices>().SetTagEnum(ABCDTagEnum::A);
  ASSERT_EQ(other.SignIn(), 200);
  EXPECT_EQ(other.Get<ABCDTagServices>().GetTagEnum(), ABCDTagEnum::C);
}

TEST_F(TwoPhones, ANewNameAndANewPictureReachTheOtherPhone) {
  ASSERT_EQ(other.SignIn(), 200);
  other.Wait(1);
  other.Get<Account>().SetUserNickName("Anna");
  other.Get<HeadServices>().SetName("head3");
  other.app.store.SaveObjectData("SettingMusic", false);
  ASSERT_EQ(other.Upload(), 200);
  owner.scene.resumed.Raise();
  WaitOnTheMap();
  EXPECT_EQ(owner.Get<Account>().GetUserNickName(/*base64DeCode=*/true), "Anna");
  EXPECT_EQ(owner.Get<HeadServices>().GetName(), "head3");
  EXPECT_TRUE(owner.app.store.GetObjectData<bool>("SettingMusic", true)) << "only the other phone is muted";
}

TEST_F(TwoPhones, AMutedPhoneIsStillMutedAtTheFirstStartAfterASignIn) {
  other.app.sound.SetMusic(false);
  ASSERT_EQ(other.SignIn(), 200);
  EXPECT_FALSE(other.app.store.GetObjectData<bool>("SettingMusic", true));
}

// As after a daily gift or a turn of the wheel that brings nothing else.
TEST_F(TwoPhones, AGiftOfOnlyEndlessLivesReachesTheOtherPhone) {
  ASSERT_EQ(other.SignIn(), 200);
  other.Wait(1);
  owner.Upload();
  owner.Step(3);
  other.app.inventory.AddData(GameDataEnum::UNLIMITEDLIFE, 1800, "test", /*sendMessage=*/true);
  const auto end = other.app.inventory.GetLifeData().UnlimitedTime;
  ASSERT_EQ(other.Upload(), 1004);  // The owner's save, which lacks the gift, doesn't take it away.
  other.Step(3);
  EXPECT_EQ(owner.Upload(), 1004);
  WaitOnTheMap();
  EXPECT_EQ(owner.app.inventory.GetLifeData().UnlimitedTime, end);
}

TEST_F(TwoPhones, ALevelLostOnOnePhoneCostsALifeOnTheOtherButNotTheLevelThatIsPlayedThere) {
  const auto loseLife = [](OnlineGame& game) {
    game.app.inventory.AddData(GameDataEnum::LIFE, -1, "test", /*sendMessage=*/true);
  };
  loseLife(owner);
  ASSERT_EQ(owner.Upload(), 200);
  ASSERT_EQ(other.SignIn(), 200);
  other.Wait(1);
  owner.app.inventory.AddData(GameDataEnum::UNLIMITEDLIFE, 1, "test", /*sendMessage=*/true);
  owner.Wait(2);  // They are over by now, so they don't put this phone ahead.
  constexpr std::pair<const char*, int> kCases[] = {{nullptr, 4},
                                                    {ProConst::LEVEL_WIN_UI_FROMS, 2},
                                                    {ProConst::LEVEL_COIN_WIN_UI_FROMS, 1},
                                                    {ProConst::MAIN_UI_FROMS, 0}};
  for (const auto& [form, lives] : kCases) {
    loseLife(other);
    other.Upload();
    other.Step(5);
    owner.app.ui.CloseALLUIForms(/*closeDelete=*/false);
    if (form) owner.app.ui.ShowUIForms(form);
    owner.scene.resumed.Raise();
    owner.Step(5);
    WaitOnTheMap();
    EXPECT_EQ(owner.app.inventory.GetLifeData().num, lives);
  }

  // Nor what is gained there before the phone hears of it.
  loseLife(other);
  other.Upload();
  other.Step(5);
  owner.Order("delay v1/uploadArchive 10");
  owner.scene.resumed.Raise();
  owner.Step(5);
  owner.app.store.SaveObjectData("DataLevelDice", 99);
  owner.Wait(10);
  EXPECT_EQ(owner.app.store.GetObjectData<int>("DataLevelDice"), 99);
}

TEST_F(TwoPhones, ATeamThatWasJoinedOnOnePhoneShowsOnTheOther) {
  ASSERT_EQ(other.SignIn(), 200);
  other.Wait(1);
  other.Get<TeamServices>().ActivityJoinTeam([](const auto&) {});
  other.Wait(2);
  ASSERT_TRUE(other.Get<TeamServices>().IsTeam());
  ASSERT_EQ(other.Upload(), 200);
  EXPECT_EQ(owner.Upload(), 1004);
  owner.Wait(2);
  EXPECT_EQ(owner.Get<TeamServices>().GetTeamID(), other.Get<TeamServices>().GetTeamID());
}

TEST_F(TwoPhones, AnUploadThatIsRefusedAfterTheTakeOverCostsNothing) {
  GetAheadOnTheOther();

  owner.Order("delay v1/uploadArchive 10");
  owner.Get<CloudArchiveService>().UploadArchive();
  owner.Order("delay v1/uploadArchive 0");
  EXPECT_EQ(owner.Upload(), 1004);
  WaitOnTheMap();
  ASSERT_EQ(owner.Level(), 20);
  owner.app.store.SaveObjectData("DataLevelDice", 77);
  owner.Wait(10);
  owner.app.ui.ShowUIForms(ProConst::LEVEL_FRONT_UI_FROMS);
  owner.Wait(1);
  EXPECT_EQ(owner.app.store.GetObjectData<int>("DataLevelDice"), 77);
}

TEST_F(TwoPhones, ABindThatFailsChangesNothing) {
  OnlineGame third(folder.path);
  third.Begin(9);
  const std::string user = third.UserId();
  third.phone.apple.user = "apple-3";
  for (const char* order : {"reply v1/userBind 1001", "reply v1/userBind 1002", "reply v1/userBind 500",
                            "reply v1/userBind 100", "lose v1/userBind"}) {
    third.TakeRequests();
    third.Order(order);
    EXPECT_NE(third.SignIn(), 200) << order;
    third.Get<Account>().CancelSignIn("apple");
    third.Wait(1);
    EXPECT_THAT(third.Requests("Login"), IsEmpty()) << order;
    EXPECT_TRUE(third.UserId() == user && third.Get<Account>().IsServerLogin() && third.Level() == 9) << order;
  }
  EXPECT_EQ(third.SignIn(), 200);  // The last bind had reached the server.
  EXPECT_TRUE(third.UserId() == user && third.Level() == 9);
}

TEST_F(TwoPhones, ASignInThatFailsWithTheNetworkEndsWithTheOldUserLoggedIn) {
  other.Order("reply v1/downloadArchive 500");
  ASSERT_EQ(other.SignIn(), 500);
  other.Order("lose v2/userLogin 2");
  other.Get<Account>().CancelSignIn("apple");
  other.Wait(25);
  EXPECT_TRUE(other.UserId() == firstUser && other.Get<Account>().IsServerLogin());
  EXPECT_THAT(other.Requests("launch"), SizeIs(1));
}

TEST_F(TwoPhones, ALoginThatIsOvertakenByTheSwitchChangesNothing) {
  other.Order("delay v2/userLogin 5");
  other.Get<Account>().LoginWithUserId(firstUser, [](int code, const auto&) { EXPECT_EQ(code, -2); });
  other.Order("delay v2/userLogin 0");
  ASSERT_EQ(other.SignIn(), 200);
  other.Wait(6);
  EXPECT_EQ(other.UserId(), owner.UserId());
}

TEST_F(TwoPhones, AnUnusableArchiveSwitchesNothing) {
  const std::tuple<std::string, const char*, int> kCases[] = {
      {"another name", "{}", -3}, {owner.UserId(), "[1]", -5}, {owner.UserId(), "{\"cut", -5}};
  for (const auto& [entry, text, code] : kCases) {
    PutInTheCloud(entry, text);
    EXPECT_EQ(other.SignIn(), code) << text;
    EXPECT_TRUE(other.app.store.IsOpenSetOf(firstUser) && StoredUser() == firstUser);
  }
  EXPECT_FALSE(std::filesystem::exists(other.platform.CacheFolder() + "/ArchiveDownload/another name"));
}

TEST_F(TwoPhones, AnArchiveThatNobodyCanReadIsReplaced) {
  PutInTheCloud(owner.UserId(), "{\"cut");
  other.SignIn();  // The owner's upload code is no longer valid.
  EXPECT_EQ(owner.Upload(), 1004);
  owner.Step(5);
  EXPECT_EQ(other.SignIn(), 200);
}

TEST_F(TwoPhones, WithoutAnArchiveTheLoginDataIsUsed) {
  ServerStore().Delete(ArchiveKey());
  const auto saving = owner.Get<HalcyraSdk>().UserSaveData(
      owner.UserId(), engine::Format(R"({"userData":{"PlayerLevel":3,"{0}":true,"DataLevelDice":9}})", kUploaded));
  EXPECT_EQ(other.SignIn(), 200);
  EXPECT_EQ(other.app.store.GetObjectData<int>("DataLevelDice"), 9);
  other.Get<AllLevelData>().Init();
  EXPECT_EQ(other.Level(), 3);
  EXPECT_EQ(other.Get<CloudArchiveService>().GetUserArchiveVerifyState(owner.UserId()), 1);
}

TEST_F(TwoPhones, AReplacementThatFailsLeavesTheOldUser) {
  const engine::Hold full = FillDisk(other);
  EXPECT_EQ(other.SignIn(), -5);
  EXPECT_TRUE(other.app.store.IsOpenSetOf(firstUser) && StoredUser() == firstUser);
  EXPECT_THAT(other.app.store.GetUserData(owner.UserId()), IsEmpty());
}

TEST_F(TwoPhones, AFreshPhoneStoresItsFirstUserOnlyOnceTheArchiveHasCome) {
  OnlineGame fresh(folder.path);
  fresh.StartWithoutForms();
  fresh.Order("reply v1/downloadArchive 500");
  EXPECT_EQ(fresh.SignIn(), 500);
  EXPECT_EQ(fresh.Get<Account>().FirstLoginUserId(), "");
  fresh.Get<Account>().LogoutAll();
  EXPECT_EQ(fresh.SignIn(), 200);
  EXPECT_EQ(fresh.Get<Account>().FirstLoginUserId(), owner.UserId());
  EXPECT_TRUE(fresh.Level() == 13 && fresh.app.store.IsLocalUser());
}

TEST_F(TwoPhones, WhatWasWonBeforeTheFirstConnectionOutlastsTheSignIn) {
  for (const auto& [reached, expected] : {std::pair(12, 13), std::pair(13, 13), std::pair(20, 20)}) {
    OnlineGame fresh(folder.path);
    fresh.Reach(reached);
    fresh.app.store.SaveObjectData("DataLevelDice", 99);
    fresh.StartWithoutForms();
    ASSERT_EQ(fresh.SignIn(), 200);
    EXPECT_EQ(fresh.app.store.GetObjectData<int>("PlayerLevel"), expected);
    EXPECT_EQ(fresh.app.store.GetObjectData<int>("DataLevelDice") == 99, reached > 13);
  }
}

// The server forgets users when it is cleaned up, or when an old backup is restored.
TEST_F(TwoPhones, AForgottenUsersSaveGoesOnUnderANewOne) {
  other.SignIn();
  other.Wait(1);
  other.app.store.SaveObjectData("GameDataGold", 777);
  const std::string forgotten = other.UserId();
  for (OnlineGame* phone : {&owner, &other}) {  // the first user of its phone, and a later one
    const int coins = phone->app.store.GetObjectData<int>("GameDataGold");
    phone->Get<TeamServices>().SetTeamID("old", /*kickOut=*/false);
    if (phone == &owner) phone->Order("forget");
    phone->TakeRequests();
    phone->LogIn();
    phone->Wait(1);
    EXPECT_THAT(phone->Requests("userRegister"), ElementsAre("v1/userRegister 200"));
    EXPECT_NE(phone->UserId(), forgotten);
    EXPECT_TRUE(phone->app.store.IsOpenSetOf(phone->UserId()));
    EXPECT_TRUE(phone->Level() == 13 && phone->app.store.GetObjectData<int>("GameDataGold") == coins);
    EXPECT_FALSE(phone->Get<TeamServices>().IsTeam() || phone->Get<Account>().IsLogin("apple"));
    EXPECT_EQ(phone->Get<ServerService>().GetUploadCode(forgotten), "");
    EXPECT_THAT(phone->Order("user"), testing::HasSubstr(R"("PlayerLevel":13)"));
    EXPECT_EQ(phone->Upload(), 200);
  }
  EXPECT_EQ(other.Get<Account>().FirstLoginUserId(), firstUser);
  EXPECT_EQ(other.SignIn(), 200);  // It binds the Apple ID again.
  EXPECT_EQ(other.Level(), 13);
}

// Each phone has gone on under a new user of its own, and the old one is the first to sign in again.
TEST_F(TwoPhones, TheBetterOfTwoForgottenSavesStays) {
  ASSERT_EQ(other.SignIn(), 200);
  other.Wait(1);
  other.Reach(20);
  owner.Order("forget");
  for (OnlineGame* phone : {&owner, &other}) {
    phone->LogIn();
    phone->Wait(1);
  }
  ASSERT_EQ(owner.SignIn(), 200);
  ASSERT_EQ(owner.Upload(), 200);
  ASSERT_EQ(other.SignIn(), 200);
  EXPECT_EQ(other.UserId(), owner.UserId());
  EXPECT_EQ(other.app.store.GetObjectData<int>("PlayerLevel"), 20);
}

// The reply to the first request is lost.
TEST_F(TwoPhones, ADeletionOfAForgottenUserDeletesTheSave) {
  ASSERT_EQ(other.Upload(), 200);
  const std::string copy = other.platform.CacheFolder() + "/ArchiveZip/" + other.UserId();
  ASSERT_TRUE(std::filesystem::exists(copy));
  other.Order("lose v2/deleteUser");
  std::vector<int> codes;
  for (int i = 0; i < 2; ++i) {
    EXPECT_EQ(other.Level(), 7);
    other.Get<Account>().DeleteCurrentAccount([&](int code, const auto&) { codes.push_back(code); });
    other.Wait(30);
  }
  EXPECT_THAT(codes, ElementsAre(-2, 200));
  EXPECT_FALSE(other.app.store.ContainsKey("AllLevelDataNew") || std::filesystem::exists(copy));
}

TEST_F(TwoPhones, AnArchiveThatUnpacksToMoreThan64MegabytesIsRefused) {
  PutInTheCloud(owner.UserId(), '{' + std::string(64 << 20, ' ') + '}');
  EXPECT_EQ(other.SignIn(), -3);
}

TEST_F(TwoPhones, DamagedArchivesAreRefusedOrRead) {
  const std::string zip = *ServerStore().Get(ArchiveKey()), file = folder.path + '/' + owner.UserId() + ".zip";
  const std::string text = engine::ToJson(owner.app.store.GetCurrentUserData());
  engine::Random random(3);
  for (int round = 0; round < 300; ++round) {
    std::string damagedZip = zip, damagedText = text;
    tests::Mutate(damagedZip, std::string_view("\0\xff\x7fPK", 5), random);
    std::ofstream(file, std::ios::binary) << damagedZip;
    if (LZipArchiveZipHelper::DeCompress(file, folder.path + "/out")) {
      EXPECT_TRUE(engine::ReadFile(folder.path + "/out/" + owner.UserId()));
    }
    tests::Mutate(damagedText, "{}[]\",:0-e\\", random);
    try {
      other.Get<CloudArchiveService>().NeedOverrideLocalArchive("", "", ReadUserData(damagedText));
    } catch (const engine::JsonError&) {
    }
  }
}

TEST(AppleSignIn, OneWithoutAnAnswerCanBeLeftAfterAMinute) {
  OnlineGame game;
  game.Begin(7);
  const auto tryToSignIn = [&] { SignInWithChannel(game.context, {.channel = "apple", .failed = [] {}}); };
  const auto answer = [&] { game.platform.Answer("AppleLogin", "OnSignedIn", R"({"user":"apple-1"})"); };
  game.phone.sheet.SetAnswer("signin", standins::Ending::Silent);
  tryToSignIn();
  game.scene.clock.Skip(600);
  game.scene.resumed.Raise();  // The minute begins when the player is back from the sign-in's own page.
  game.Wait(59);
  EXPECT_FALSE(game.Sees("Cross"));
  game.Wait(2);
  game.Tap("Cross");
  game.Step(2);
  EXPECT_THAT(game.Forms(), ElementsAre("ConfirmUIForm"));

  answer();
  game.Step(5);
  EXPECT_FALSE(game.Get<Account>().IsLogin("apple"));
  EXPECT_THAT(game.Requests("userBind"), IsEmpty());

  // While the server is awaited, the waiting sign shows no cross: nobody may leave between two users.
  game.Order("delay v1/userBind 100");
  tryToSignIn();
  game.Wait(50);
  answer();
  game.Wait(12);
  EXPECT_FALSE(game.Sees("Cross"));
}

TEST(AppleSignIn, ARevokedCredentialSignsOutAtTheNextStart) {
  const engine::TemporaryFolder save;
  for (const bool revoked : {false, false, true}) {
    OnlineGame game("", save.path);
    if (revoked) game.phone.apple.Revoke();
    game.Step();  // its message goes unheard, as when the game wasn't running
    game.Step(2);
    if (!revoked && !game.Get<Account>().IsLogin("apple")) game.SignIn();
    EXPECT_EQ(game.Get<Account>().GetLoginChannelName(), revoked ? "" : "apple");
  }
}

}  // namespace
}  // namespace game
