#include "standins/server/server.h"

#include "engine/content/assets.h"
#include "standins/server/files.h"
#include "standins/server/groups.h"
#include "standins/server/leaderboards.h"
#include "standins/server/mail.h"
#include "standins/server/senior_groups.h"
#include "standins/server/strategies.h"
#include "standins/server/teams.h"

namespace standins {
namespace {

constexpr std::string_view kDataEventPath = "v1/dataEvent";

constexpr void (*kSubjects[])(Routes&) = {
    AddUserRoutes, AddLaunchRoutes, AddStrategyRoutes,    AddMailRoutes,        AddLeaderboardRoutes,
    AddTeamRoutes, AddGroupRoutes,  AddSeniorGroupRoutes, AddTransactionRoutes, AddFileRoutes,
};

}  // namespace

Server::Server(std::string folder, engine::Assets& assets, Surroundings surroundings)
    : folder(std::move(folder)),
      store(this->folder + "/server.db"),
      assets(assets),
      surroundings(std::move(surroundings)),
      deployment(assets.Settings<Deployment>("HCSdkSettings")),
      population(assets) {
  for (const auto addRoutes : kSubjects) addRoutes(routes);
  if (!store.Has(World::kSecret)) store.Set(World::kSecret, this->surroundings.secret);
}

engine::UtcTime Server::Date() const {
  return ownDate ? engine::AddSeconds(*ownDate, surroundings.stopwatch()) : surroundings.date();
}

World Server::Now() { return {store, population, assets, folder, Milliseconds(Date())}; }

Response Server::Handle(const Request& request) {
  const bool isPost = request.method == "POST";
  if (isPost && request.path == kOperatorPath && request.contentType == kOrderType) return Execute(request);
  const std::string_view root = isPost ? kOperationRoot : kDownloadRoot;
  if (!request.path.starts_with(root)) return Respond(404);
  const std::string path = request.path.substr(root.size());

  const auto found = troubles.find(path);
  if (found == troubles.end()) return Serve(request, path, !isPost);
  Trouble& trouble = found->second;
  Response response;
  if (trouble.times > 0) {
    --trouble.times;
    response = isPost ? OnlyCode(path, trouble.code) : Respond(trouble.code);
  } else {
    response = Serve(request, path, !isPost);
  }
  if (trouble.lost > 0) {
    --trouble.lost;
    response = {{.failure = "the reply was lost"}};
  }
  response.delay = trouble.delay;
  return response;
}

Response Server::Serve(const Request& request, const std::string& path, bool isDownload) {
  if (isDownload) return Download(folder, path, request.range);
  try {
    Database::Transaction transaction(store);
    World world = Now();
    Response response = Operate(world, request, path);
    transaction.Commit();
    return response;
  } catch (const Refusal& refusal) {
    return OnlyCode(path, refusal.code);
  } catch (const Json::exception&) {  // a text that isn't UTF-8
    return OnlyCode(path, kRefused);
  } catch (const std::exception& error) {
    return Respond(500, error.what());
  }
}

Response Server::Operate(World& world, const Request& request, const std::string& path) {
  if (path == kUploadPath) return UploadArchive(world, request, deployment.ProjectId);
  if (path == kDownloadPath) return DownloadArchive(world, request, deployment.ProjectId);
  const auto operation = routes.operations.find(path);
  if (operation == routes.operations.end() && path != kDataEventPath) return Respond(404);

  Values values(deployment.Transform(request.body));
  if (path != kDataEventPath) Require(values.Text() == deployment.ProjectId, kUnknownProject);
  const Reply reply = path == kDataEventPath ? StoreDataEvents(world, values) : operation->second(world, values);
  return Respond(200, deployment.Transform(reply.Bytes()));
}

Response Server::OnlyCode(const std::string& path, int code) const {
  if (path == kUploadPath) return Respond(200, engine::ToText(code));
  if (path == kDownloadPath) return Respond(200, "", {{"code", engine::ToText(code)}});
  return Respond(200, deployment.Transform(Reply(code).Add(nullptr).Bytes()));
}

// The one request that names its project in each item.
Reply Server::StoreDataEvents(World& world, Values& values) const {
  for (size_t left = values.Count(); left > 0; --left) {
    const std::vector<std::string> event = values.Texts();
    Require(event.size() == 4);
    Require(event[0] == deployment.ProjectId, kUnknownProject);
    const std::string key = OwnKey(NeedUser(world, event[1]).id, "event/" + world.NewId());
    world.store.Save(key, std::vector(event.begin() + 2, event.end()));
  }
  return Reply();
}

// The body is two lines: the user's id and the words.
Response Server::Execute(const Request& request) {
  try {
    const size_t lineEnd = request.body.find('\n');
    Order order(std::string_view(request.body).substr(lineEnd + 1), request.body.substr(0, lineEnd));
    Database::Transaction transaction(store);
    World world = Now();
    const std::string answer = Act(world, order);
    transaction.Commit();
    return Respond(200, answer);
  } catch (const Refusal& refusal) {
    return Respond(400, engine::Format("refused with {0}", refusal.code));
  } catch (const std::exception& error) {
    return Respond(400, error.what());
  }
}

std::string Server::Act(World& world, Order& order) {
  const std::string word = order.Word();
  if (const auto command = routes.commands.find(word); command != routes.commands.end())
    return command->second(world, order);
  if (word == "reply") {
    Trouble& trouble = troubles[order.Word()];
    trouble.code = order.Number();
    trouble.times = order.HasMore() ? order.Number() : 1;
  } else if (word == "lose") {
    Trouble& trouble = troubles[order.Word()];
    trouble.lost = order.HasMore() ? order.Number() : 1;
  } else if (word == "clock") {
    SetClock(order);
  } else if (word == "delay") {
    Trouble& trouble = troubles[order.Word()];
    const auto seconds = engine::Parse<double>(order.Word());
    if (!seconds) throw std::runtime_error("a delay is a number of seconds");
    trouble.delay = *seconds;
  } else if (word == "others") {
    const std::string how = order.Word();
    if (how != "on" && how != "off") throw std::runtime_error("the others are on or off");
    world.LetOthersAct(how == "on");
  } else {
    throw std::runtime_error("the server doesn't know the word " + word);
  }
  return "";
}

void Server::SetClock(Order& order) {
  const std::string word = order.Word();
  ownDate.reset();
  if (word == "device") return;
  const std::optional<engine::DateTime> date = engine::DateTime::FromIso(word);
  if (!date) throw std::runtime_error("the clock is the device's or shows a date");
  ownDate = engine::AddSeconds(engine::UtcTime{*date}, -surroundings.stopwatch());
}

}  // namespace standins
