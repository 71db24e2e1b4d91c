#include "standins/server/server.h"

#include <filesystem>
#include <set>
#include <thread>

#include "backend/wire/wire_writer.h"
#include "standins/server/world.h"
#include "tests/support/backend_client.h"
#include "tests/support/process.h"

namespace standins {
namespace {

using testing::ElementsAre;

engine::HttpReply Fetch(tests::BackendClient& client, engine::HttpRequest request) {
  engine::HttpReply reply;
  const engine::Hold asking =
      engine::NetworkHttp().Send(client.scene.jobs, std::move(request), [&](auto got) { reply = std::move(got); });
  client.Step();
  return reply;
}

TEST(Population, IsWhatTheTablesSay) {
  const tests::TestScene test;
  const Population population(test.scene.assets);
  ASSERT_EQ(population.teams.size(), 20);
  std::set<std::string> names, countries;
  for (const MadeUpPlayer& player : population.players) {
    EXPECT_TRUE(names.insert(player.nickname).second);
    countries.insert(player.country);
    EXPECT_TRUE(player.level >= 20 && player.stars <= 3 * player.level);
    EXPECT_EQ(player.WinsBetween(1000, 777'777) + player.WinsBetween(777'777, 86'401'000),
              player.WinsBetween(1000, 86'401'000));
  }
  EXPECT_EQ(countries.size(), 6);
}

// Tests both the embedded server and the server's own program.
TEST(Server, CanLoseTheReplyOfWhatItHasDone) {
  const engine::TemporaryFolder folder;
  const tests::ServerProcess program(folder.path);
  for (const std::string& address : {std::string(), program.address}) {
    tests::BackendClient client({.backend = address});
    const std::string user = client.NewUser();
    client.network.Order(user, "lose v1/createTeam");
    const auto found = [&] { return client.Await(client.sdk.TeamCreate(user, {"Item1", "Lost", "", 1, 0})); };
    EXPECT_EQ(found(), std::nullopt);
    EXPECT_EQ(found().value().code, 1005);
  }
}

TEST(Server, MayHaveAClockOfItsOwn) {
  tests::BackendClient client;
  const auto date = [&] {
    return DateOf(client.Ask(client.sdk.QueryServerTime()).curServerTime).ToIso().substr(0, 13);
  };
  client.network.Order("", "clock 2030-01-01T10:00");
  client.scene.clock.Set({*engine::DateTime::FromIso("2020-05-05T05:05")});
  client.scene.clock.Skip(3600);
  client.Step();
  EXPECT_EQ(date(), "2030-01-01T11");
  client.network.Order("", "clock device");
  EXPECT_EQ(date(), "2020-05-05T06");
}

TEST(Server, ATeamGoesToARealPlayerBeforeAMadeUpOne) {
  tests::BackendClient client;
  auto& sdk = client.sdk;
  const std::string founder = client.NewUser();
  const std::string team = client.Ask(sdk.TeamCreate(founder, {"Item1", "Heirs", "", 1, 0})).team.id;
  client.scene.clock.Skip(3600);
  client.Step();
  const std::string second = client.NewUser(), deputy = client.NewUser();
  for (const std::string& user : {second, deputy}) client.Ask(sdk.TeamJoin(user, team));
  client.Ask(sdk.TeamAddAdmin(founder, Md5(deputy)));
  for (const std::string& captain : {founder, deputy, second}) {
    EXPECT_EQ(client.Ask(sdk.TeamQueryInfo(team)).team.leaderId, Md5(captain));
    client.Ask(sdk.TeamLeave(captain));
  }
  EXPECT_GT(client.Ask(sdk.TeamQueryInfo(team)).team.memberDictionary->size(), 0u);
}

TEST(Server, WelcomesEachPlayerWithOneGiftEver) {
  tests::BackendClient client;
  auto& sdk = client.sdk;
  const std::string user = client.NewUser();
  const auto teams = client.Ask(sdk.TeamQuery(user)).teamBaseInfoList;
  int gifts = 0;
  for (const auto& team : {teams.at(0), teams.at(1), teams.at(0)}) {
    client.Ask(sdk.TeamJoin(user, team.id));
    for (const game::TeamMsg& message : client.Ask(sdk.TeamQueryMsg(user, "")).teamMsgList) {
      gifts += message.category == 8 && message.content.find(Md5(user)) == message.content.npos;
      if (message.category == 8) client.Ask(sdk.TeamReceiveWelfareMsg(user, message.id));
    }
  }
  EXPECT_EQ(gifts, 1);
}

// A web page whose own host name has been pointed at this machine must get no answer.
TEST(ServerProgram, AnswersOnlyToLoopbacksNames) {
  tests::BackendClient client;
  const engine::TemporaryFolder folder;
  const tests::ServerProcess server(folder.path);
  const auto ask = [&](const std::string& host) {
    engine::HttpRequest order{.method = "POST", .address = server.address + "/operator", .body = {{"\nothers off"}}};
    order.headers = {{"Content-Type", std::string(kOrderType)}, {"Host", host}};
    return Fetch(client, order).status;
  };
  EXPECT_EQ(ask("localhost:8080"), 200);
  EXPECT_EQ(ask("evil.example:8080"), 403);
}

TEST(ServerProgram, ServesOnlyItsDownloadsAndOnlyOnLoopback) {
  tests::BackendClient client;
  const engine::TemporaryFolder folder;
  const tests::ServerProcess server(folder.path);
  client.WriteAsset("packs/a.bin", "0123456789");
  Network remote({.downloads = server.address + "/downloads"});
  remote.Connect(client.scene, client.sheet);
  remote.Order("", "publish " + client.ownAssets.path);

  const std::string file = server.address + "/downloads/packs/a.bin";
  EXPECT_EQ(Fetch(client, {.address = file}).body, "0123456789");
  client.WriteAsset("part", "0123");
  const std::string part = client.ownAssets.path + "/part";
  EXPECT_EQ(Fetch(client, {.address = file, .intoFile = part, .offset = 4, .stallTimeOut = 5}).status, 206);
  EXPECT_EQ(engine::ReadFile(part), "0123456789");
  EXPECT_EQ(Fetch(client, {.address = file, .intoFile = part, .maxBytes = 9}).status, 0);
  EXPECT_EQ(Fetch(client, {.address = file, .offset = 10}).status, 416);
  for (const char* path :
       {"/downloads/%2e%2e/server.db", "/downloads/..%2fserver.db", "/downloads/packs", "/operator"}) {
    EXPECT_EQ(Fetch(client, {.address = server.address + path}).status, 404) << path;
  }
  EXPECT_EQ(Fetch(client, {"POST", server.address + "/operator", {}, {{"\nothers off"}}}).status, 404);

  std::string elsewhere = file;
  EXPECT_EQ(Fetch(client, {.address = elsewhere.replace(elsewhere.find(".1:"), 3, ".2:")}).status, 0);
}

TEST(ServerProgram, LosesNothingThatItConfirmedWhenItIsKilled) {
  const engine::TemporaryFolder folder;
  engine::Random random(4);
  std::set<std::string> confirmed;
  for (int life = 0; life < 5; ++life) {
    const tests::ServerProcess server(folder.path);
    tests::BackendClient client({.backend = server.address});
    for (const std::string& id : confirmed) ASSERT_EQ(client.Ask(client.sdk.UserLogin(id)).code, 200);
    client.NewUser();
    const std::jthread killer([&, delay = random.Whole(5'000, 40'000)] {
      std::this_thread::sleep_for(std::chrono::microseconds(delay));
      server.Kill();
    });
    while (const auto reply = client.Await(client.sdk.UserUidRegister())) {
      EXPECT_TRUE(confirmed.insert(reply->serverUserInfo->userId).second);
    }
  }
}

TEST(Network, OpensNoSocketWhileItIsDown) {
  const engine::TemporaryFolder folder;
  const tests::ServerProcess server(folder.path);
  tests::BackendClient client({.backend = server.address});
  client.network.Order("", "reply v1/queryFameInfo 1234");
  client.platform.reachability = engine::Reachability::None;
  EXPECT_FALSE(client.Await(client.sdk.QueryFameInfo()));
  client.platform.reachability = engine::Reachability::Local;
  for (int i = 0; i < 2; ++i) client.Await(client.sdk.QueryFameInfo());
  EXPECT_THAT(client.TakeRequests(),
              ElementsAre("v1/queryFameInfo none", "v1/queryFameInfo 1234", "v1/queryFameInfo 200"));
}

}  // namespace
}  // namespace standins
