#include <benchmark/benchmark.h>

#include "backend/records/launch.h"
#include "backend/records/teams.h"
#include "backend/wire/wire_reader.h"
#include "backend/wire/wire_writer.h"
#include "engine/host/headless.h"
#include "engine/system/files.h"
#include "standins/server/server.h"
#include "standins/server/wire.h"

namespace {

using standins::Json;
using standins::Row;

void ReadLaunchReplyOf500Rows(benchmark::State& state) {
  Json rows = Json::array();
  for (int i = 0; i < 500; ++i)
    rows.push_back(Row(std::string(32, 'a'), "Early Birds", std::string(24, 'b'), std::string(180, 'c')));
  standins::Reply reply;
  reply.AddMap({2}, [&](int) { reply.Add(60).AddMap({1}, [&](int) { reply.Add(rows); }); });
  const std::string bytes = reply.Bytes();
  for (auto _ : state) benchmark::DoNotOptimize(game::WireReader(bytes).ReadReply<game::Res_Launch>());
}
BENCHMARK(ReadLaunchReplyOf500Rows)->Unit(benchmark::kMillisecond);

// A server with one user, who is in a made-up team.
struct Served {
  Served() {
    const std::string none;
    user = Ask<game::Res_UserRegister>("v1/userRegister", std::string("US"), 2, 1, none, none, none, none)
               .serverUserInfo->userId;
    const standins::Population population(device.scene.assets);
    Ask<game::Res_OperationStatus>("v2/joinTeam", user, population.teams[0].id);
  }

  standins::Request Request(const std::string& path, const auto&... values) const {
    game::WireWriter writer;
    writer(deployment.ProjectId, values...);
    return {"POST", std::string(standins::kOperationRoot) + path, "", "", deployment.Transform(writer.bytes)};
  }
  template <class Reply>
  Reply Ask(const std::string& path, const auto&... values) {
    return game::WireReader(deployment.Transform(server.Handle(Request(path, values...)).body)).ReadReply<Reply>();
  }

  engine::TemporaryFolder folder;
  engine::Headless device;
  const standins::Deployment deployment = device.scene.assets.Settings<standins::Deployment>("HCSdkSettings");
  standins::Server server{folder.path,
                          device.scene.assets,
                          {.date = [this] { return device.scene.clock.Utc(); },
                           .stopwatch = [this] { return device.scene.clock.Real(); },
                           .secret = "bench"}};
  std::string user;
};

void ServerAnswersPoll(benchmark::State& state) {
  Served served;
  const auto first = served.Ask<game::Res_TeamQueryMsg>("v3/queryTeamMsg", served.user, std::string());
  if (first.code != 200) state.SkipWithError("the user is in no team");
  const auto request = served.Request("v3/queryTeamMsg", served.user, first.teamMsgMd5);
  for (auto _ : state) benchmark::DoNotOptimize(served.server.Handle(request));
}
BENCHMARK(ServerAnswersPoll)->Unit(benchmark::kMillisecond);

void ServerAnswersLaunch(benchmark::State& state) {
  Served served;
  const auto request = served.Request("v6/launch", served.user, std::string(), 2, 1, std::vector{1, 2, 3, 4, 6},
                                      std::vector{1, 2, 3, 4, 5}, std::vector<int>());
  for (auto _ : state) benchmark::DoNotOptimize(served.server.Handle(request));
}
BENCHMARK(ServerAnswersLaunch)->Unit(benchmark::kMillisecond);

void ServerMakesPopulation(benchmark::State& state) {
  const engine::Headless device;
  for (auto _ : state) benchmark::DoNotOptimize(standins::Population(device.scene.assets));
}
BENCHMARK(ServerMakesPopulation)->Unit(benchmark::kMillisecond);

}  // namespace
