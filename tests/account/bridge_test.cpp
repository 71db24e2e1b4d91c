#include "account/identity/group_services.h"
#include "account/identity/strategy_info_services.h"
#include "standins/server/server.h"
#include "tests/account/online_game.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

struct Bridge : testing::Test, tests::OnlineGame {
  ServerService& Server() const { return Get<ServerService>(); }
  void SaveCoins(int coins) { app.store.SaveObjectData("GameDataGold", coins); }
  bool Save(bool isUserData) {
    std::optional<bool> result;
    Server().UserSaveData({{"Field", engine::JsonValue::FromText("x")}}, isUserData, true,
                          [&](bool ok) { result = ok; });
    Step(3);
    return result.value();
  }
};

TEST_F(Bridge, ASaveIsResentOnceAtCode100AndStoredOnlyInTheUserDataForm) {
  Begin();
  Order("reply v2/userSaveData 100 3");
  EXPECT_FALSE(Save(/*isUserData=*/false));
  EXPECT_FALSE(app.store.ContainsKey("Field"));
  EXPECT_TRUE(Save(/*isUserData=*/true));
  EXPECT_TRUE(app.store.ContainsKey("Field"));
  EXPECT_THAT(TakeRequests(),
              ElementsAre("v2/userSaveData 100", "v2/userSaveData 100", "v2/userSaveData 100", "v2/userSaveData 200"));
  EXPECT_THAT(Order("user"), HasSubstr(R"("userData":{"Field":"x"})"));
}

TEST_F(Bridge, WithoutAUserNothingIsSentOrStored) {
  StartWithoutForms();
  TakeRequests();
  EXPECT_FALSE(Save(/*isUserData=*/true));
  EXPECT_FALSE(app.store.ContainsKey("Field"));
  Server().FirstStartLaunch([](bool) { FAIL(); });
  Get<GroupServices>().GroupSaveData("group", "{}", 0, [](auto) { FAIL(); });
  Step(2);
  EXPECT_THAT(TakeRequests(), IsEmpty());
}

TEST_F(Bridge, AnIdThatCanNameNoFileOrSetCountsAsNoReply) {
  Begin();
  const std::string me = UserId();
  for (const char* id : {"", "a/b", "a\\b", "..", "a\"b", "a\nb", "__local__", "_GLOBAL_"}) {
    network.EmbeddedServer().store.Save("user/other",
                                        engine::OrderedMap<std::string, std::string>{{"id", id}, {"data", "{}"}});
    int code = 0;
    Server().LoginWithUserId("other", [&](int result, const auto&) { code = result; });
    Step();
    EXPECT_EQ(code, -2) << id;
  }
  Order("reply v2/userLogin 200");
  Get<Account>().LoginWithUserId(me, [](int code, const auto&) { EXPECT_EQ(code, -2); });
  Step();
  EXPECT_EQ(Server().BridgeUserId(), me);
}

TEST_F(Bridge, WatchedSavesGoUpTogetherAndNoneIsLost) {
  Begin();
  app.store.SaveObjectData("SettingMusic", false);
  for (int coins = 1; coins <= 10; ++coins) SaveCoins(coins);
  Wait(12);
  EXPECT_THAT(TakeRequests(), ElementsAre("v2/userSaveData 200"));
  EXPECT_THAT(Order("user"), testing::AllOf(HasSubstr(R"("GameDataGold":10)"), Not(HasSubstr("SettingMusic"))));

  // One upload fails slowly. Its old values must not replace what is saved meanwhile.
  Order("delay v2/userSaveData 8");
  Order("reply v2/userSaveData 500");
  SaveCoins(11);
  app.store.SaveObjectData("DataLevelDice", 7);
  Wait(5);
  SaveCoins(12);
  Wait(2);
  EXPECT_THAT(TakeRequests(), ElementsAre("v2/userSaveData none"));
  Wait(30);
  EXPECT_THAT(TakeRequests(), ElementsAre("v2/userSaveData 200"));
  EXPECT_THAT(Order("user"), testing::AllOf(HasSubstr(R"("GameDataGold":12)"), HasSubstr(R"("DataLevelDice":7)")));
}

TEST_F(Bridge, AStrategyReachesAllItsHandlersPastABadOne) {
  Begin();
  std::vector<std::string> heard;
  auto& strategies = Get<StrategyInfoServices>();
  for (const char* handler : {"first", "second"}) {
    strategies.Add("Picnic", [&, handler](const UserStrategy&, const std::string& content, engine::LocalTime end) {
      heard.push_back(engine::Format("{0} {1} {2}", handler, content, end.ToIso().substr(11, 8)));
    });
  }
  Order("strategy Broken 60 {no json");
  Order(R"(strategy Picnic 3600 "plain")");
  Server().FirstStartLaunch(nullptr);
  Step();
  EXPECT_THAT(heard, ElementsAre("first plain 13:00:00", "second plain 13:00:00"));
  EXPECT_EQ(errors.size(), 1);
  EXPECT_EQ(app.time.GetServerTime().ToCalendar().hour, 20);

  Wait(5);
  strategies.SendUserStrategies();
  EXPECT_EQ(heard.back(), "second plain 13:00:00");
  strategies.Clear();
  strategies.SendUserStrategies();
  EXPECT_EQ(heard.size(), 4);
}

TEST_F(Bridge, AJoinThatComesTooLateIsReportedWhenItHasCome) {
  Begin();
  const std::tuple<double, int, int> kCases[] = {{3, 5, 100}, {3, 1, 200}, {-1, 5, 200}};
  for (const auto& [limit, seconds, expected] : kCases) {
    Order(engine::Format("delay v3/joinGroup {0}", seconds));
    int code = 0;
    const engine::UtcTime now = scene.clock.Utc();
    Get<GroupServices>().GroupJoin(
        now, engine::AddDays(now, 1), "{}", 3, [&](const auto& reply) { code = reply->code; }, 0, limit);
    Wait(seconds - 0.1);
    EXPECT_EQ(code, 0);
    Wait(4);
    EXPECT_EQ(code, expected);
  }
  EXPECT_THAT(errors, IsEmpty());
}

TEST(OnlineRuns, WithOneSeedMakeTheSameRequestsAndTheSameSave) {
  const auto play = [] {
    tests::OnlineGame game;
    game.Start();
    game.Wait(10);
    game.SignIn();
    game.Wait(10);
    std::vector<std::string> outcome = game.TakeRequests();
    for (const std::string& key : game.preferences.Keys()) outcome.push_back(key + '=' + *game.preferences.Get(key));
    return outcome;
  };
  EXPECT_EQ(play(), play());
}

}  // namespace
}  // namespace game
