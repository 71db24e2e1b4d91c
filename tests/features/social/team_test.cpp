#include <gmock/gmock.h>

#include "data/all_level_data.h"
#include "engine/core/record.h"
#include "features/mail/email_services.h"
#include "features/ranking/leaderboard_interface_service.h"
#include "features/ranking/leaderboard_services.h"
#include "tests/features/social/team_app.h"

namespace game {
namespace {

using testing::ElementsAre;

struct Social : tests::TeamApp, testing::Test {
  int Requests(std::string_view word) {
    return static_cast<int>(std::ranges::count_if(std::exchange(requests, {}), [&](const auto& request) {
      return request->path.find(word) != std::string::npos;
    }));
  }
};
using Membership = Social;
using Leaderboards = Social;

TEST_F(Membership, CreditsComeBackByTheFullHourUpToTwelve) {
  StartOnline(21);
  const struct {
    int help;
    double ago;
    int helpAfter, wait;
  } cases[] = {{0, 600, 0, 3000}, {0, 3700, 1, 0}, {3, 2.5 * 3600, 5, 0}, {11, 50 * 3600, 12, 0}};
  for (const auto& c : cases) {
    TeamServicesData saved{.Help = c.help, .HelpTime = engine::AddSeconds(app.time.GetDateTime(), -c.ago)};
    app.store.SaveObjectData("Data_Team", saved);
    Teams().Init();
    for (const char* look : {"first", "second"}) EXPECT_NEAR(Teams().IsHelp(), c.wait, 1) << c.ago << ' ' << look;
    EXPECT_EQ(Teams().GetTeam().Help, c.helpAfter) << c.ago;
  }
}

TEST_F(Membership, CreditsThatCameEarlyAreMadeUpFor) {
  StartOnline(21);
  const engine::LocalTime now = app.time.GetDateTime();
  for (const auto& [hoursAhead, wait] : {std::pair{3, 4}, {24 * 365, 13}, {-1, 0}}) {
    TeamServicesData saved{.Help = 0, .HelpTime = engine::AddSeconds(now, hoursAhead * 3600)};
    saved.SetBack({.now = app.time.GetUtcDateTime()});
    app.store.SaveObjectData("Data_Team", saved);
    Teams().Init();
    EXPECT_NEAR(Teams().IsHelp(), wait * 3600, 1) << hoursAhead;
  }
}

TEST_F(Membership, ThereIsOnePollHoweverOftenItIsStarted) {
  StartOnline(21);
  Join("Early Birds");
  Wait(10);
  Requests("");
  Wait(60);
  const int usual = Requests("queryTeamMsg");
  ASSERT_GT(usual, 5);
  for (int i = 0; i < 3; ++i) {
    Teams().PollingQueryMsg();
    Step(1);
  }
  Wait(10);
  Requests("");
  Wait(60);
  EXPECT_NEAR(Requests("queryTeamMsg"), usual, 1);
}

TEST_F(Membership, OnlyGivenLivesCountAsLivesAndAMateGivesOneAMinute) {
  StartOnline(21);
  Join("Early Birds");
  Order(R"(mail 3 {"itemInfo":{"1":500}})");
  Teams().TeamApplyHelps([](bool success) { EXPECT_TRUE(success); });
  Wait(1);
  Skip(130);
  Wait(6);
  Teams().lives.EmailQuery();
  Wait(1);
  EXPECT_EQ(Teams().lives.GetUserEmailsList().size(), 2);
}

TEST_F(Membership, AFoundedTeamGrowsToSixAndHasAtMostThreeDeputies) {
  StartOnline(21);
  Teams().TeamCreate({.name = "Cakes", .status = 1}, [](const auto&) {});
  Wait(1);
  std::vector<int> sizes;
  for (const int minutes : {9, 2, 10, 600}) {
    Skip(minutes * 60);
    Teams().TeamQueryInfo(Teams().GetTeamID(), true, [](const auto&) {});
    Wait(0.5);
    sizes.push_back(MemberCount(*Teams().GetMyTeam()));
  }
  EXPECT_THAT(sizes, ElementsAre(1, 2, 3, 6));

  std::vector<int> codes;
  for (const TeamQueryInfoData& member : std::vector(Teams().GetTeamQueryInfoDatas())) {
    if (member.md5ID == OwnPublicId(context)) continue;
    Teams().TeamAddAdmin(member.md5ID, [&](const auto& reply) { codes.push_back(reply->code); });
    Wait(0.2);
  }
  EXPECT_THAT(codes, ElementsAre(200, 200, 200, 1011, 1011));
}

TEST_F(Membership, AnUnreadableMemberKeepsARowAtTheEnd) {
  StartOnline(21);
  Team team;
  auto& members = team.memberDictionary.emplace();
  members["broken"] = "{\"PlayerLevel\":";
  members["low"] = R"({"PlayerLevel":20,"PlayerStars":7})";
  members["high"] = R"({"PlayerLevel":90,"PlayerStars":"5"})";
  std::vector<std::string> order;
  for (const TeamQueryInfoData& member : RankMembers(context, team)) order.push_back(member.md5ID);
  EXPECT_THAT(order, ElementsAre("high", "low", "broken"));
}

TEST_F(Leaderboards, ThePlayerIsAddedUnlessTheListIsFull) {
  StartOnline(21);
  for (const auto& [others, rows, ownRank] : {std::tuple{99, 100, 90}, {100, 100, -1}}) {
    std::vector<TopInfo> list{{"broken", "[", ""}};
    for (int i = 1; i < others; ++i) {
      list.push_back({engine::ToText(i), engine::Format(R"({"PlayerLevel":{0},"PlayerStars":"999"})", 111 - i), ""});
    }
    auto& lists = Get<LeaderboardInterfaceService>();
    const_cast<std::vector<TopInfo>&>(*lists.GetQueryTopInfo(Constants::top_category_global)) = list;
    auto& boards = Get<LeaderboardServices>();
    EXPECT_EQ(std::ssize(boards.SetCategory(CategoryEnum::ordinary, LocalOrGlobalEnum::Global)), rows);
    EXPECT_EQ(boards.GetSelfRank(), ownRank);
    EXPECT_EQ(boards.GetTopInfo(rows - 1)->encryptUserId, "broken");
  }
}

}  // namespace
}  // namespace game
