#include "standins/network.h"

#include "engine/content/assets.h"
#include "engine/core/scene.h"
#include "engine/system/files.h"
#include "engine/system/jobs.h"
#include "engine/system/platform.h"
#include "standins/phone/test_sheet.h"
#include "standins/server/files.h"
#include "standins/server/server.h"
#include "standins/server/wire.h"

namespace standins {
namespace {

Response Failure(std::string why, double after = 0) { return {{.failure = std::move(why)}, after}; }

double TimeLimit(const engine::HttpRequest& request) { return request.stallTimeOut.value_or(request.timeOut); }

std::string Joined(std::string base, std::string_view path) {
  if (base.ends_with('/')) base.pop_back();
  return base + std::string(path);
}

Request AsReceived(const engine::HttpRequest& request, std::string path) {
  Request received{request.method, std::move(path)};
  for (const auto& [name, value] : request.headers) {
    if (name == "Content-Type") received.contentType = value;
  }
  if (request.offset > 0) received.range = engine::Format("bytes={0}-", request.offset);
  for (const auto& [bytes, file] : request.body) received.body += file.empty() ? bytes : engine::ReadFile(file).value();
  return received;
}

// Does what the real network does for a request that names a file.
void MoveIntoFile(const engine::HttpRequest& request, engine::HttpReply& reply) {
  if (request.intoFile.empty() || (reply.status != 200 && reply.status != 206)) return;
  std::string bytes = reply.status == 206 ? engine::ReadFile(request.intoFile).value().substr(0, request.offset) : "";
  bytes += std::exchange(reply.body, {});
  engine::WriteFile(request.intoFile, bytes);
  if (request.maxBytes && std::ssize(bytes) > *request.maxBytes) throw std::runtime_error("the file is too long");
  if (request.progress) request.progress(std::ssize(bytes));
}

}  // namespace

struct Network::Destination {
  std::string path;  // empty for an address of neither server
  bool isDownload = false;
  std::string outsideAddress;  // empty for the embedded server
};

Network::Network(NetworkSettings settings) : settings(std::move(settings)) {}

Network::~Network() = default;

void Network::Connect(engine::Scene& scene, const TestSheet& sheet) {
  this->scene = &scene;
  this->sheet = &sheet;
  deployment = scene.assets.Settings<Deployment>("HCSdkSettings");
}

bool Network::IsUp() const { return scene->devices.platform.IsOnline(); }

Server& Network::EmbeddedServer() {
  if (!server) {
    const std::string folder =
        settings.serverFolder.empty() ? scene->devices.platform.DataFolder() + "/server" : settings.serverFolder;
    const engine::Clock& clock = scene->clock;
    server = std::make_unique<Server>(folder, scene->assets,
                                      Surroundings{.date = [&clock] { return clock.Utc(); },
                                                   .stopwatch = [&clock] { return clock.Real(); },
                                                   .secret = engine::ToText(scene->seed)});
    server->store.RelaxSync();  // It works inside the game's steps, and a win alone sends it several requests.
  }
  return *server;
}

Network::Destination Network::Find(const std::string& address) const {
  const auto isAt = [&](const Deployment::Address& host) {
    return host.Host == "127.0.0.1" && address.starts_with(engine::Format("http://{0}:{1}/", host.Host, host.Port));
  };
  const std::string asItIs = isAt(deployment.Addresses) || isAt(deployment.TestAddresses) ? "" : address;
  if (const size_t at = address.find(kOperationRoot); at != address.npos) {
    return {address.substr(at + kOperationRoot.size()), false,
            settings.backend.empty() ? asItIs : Joined(settings.backend, address.substr(at))};
  }
  if (const size_t at = address.find(kDownloadRoot); at != address.npos) {
    const std::string path = address.substr(at + kDownloadRoot.size());
    return {path, true, settings.downloads.empty() ? asItIs : Joined(settings.downloads, '/' + path)};
  }
  return {.outsideAddress = address};
}

engine::Hold Network::Send(engine::Jobs& jobs, engine::HttpRequest request,
                           std::function<void(engine::HttpReply)> answer) {
  const Destination to = Find(request.address);
  if (!to.path.empty()) {
    const auto traffic = std::make_shared<Traffic>(to.path, std::nullopt, request.offset);
    sent.Raise(traffic);
    answer = [this, to, traffic, answer = std::move(answer)](engine::HttpReply reply) {
      traffic->result = ResultOf(reply, to);
      answer(std::move(reply));
    };
  }
  const auto end = [&](Response response) { return Deliver(request, std::move(response), std::move(answer)); };

  if (!IsUp()) return end(Failure("the network is down"));
  switch (to.path.empty() ? Ending::Ok : sheet->AnswerOf("server")) {
    case Ending::Fail:
      return end(Respond(500));
    case Ending::Cancel:
      return end(Failure("the connection broke"));
    case Ending::Silent:
      return end(Failure("the time is out", TimeLimit(request)));
    case Ending::Ok:
      break;
  }
  if (to.outsideAddress.empty()) return end(AskEmbedded(request, to));
  request.address = to.outsideAddress;
  return outside.Send(jobs, std::move(request), std::move(answer));
}

Response Network::AskEmbedded(const engine::HttpRequest& request, const Destination& to) {
  try {
    const std::string_view root = to.isDownload ? kDownloadRoot : kOperationRoot;
    Response response = EmbeddedServer().Handle(AsReceived(request, std::string(root) + to.path));
    if (latency) response.delay += latency();
    return response.delay > TimeLimit(request) ? Failure("the time is out", TimeLimit(request)) : response;
  } catch (const std::exception& error) {
    return Failure(error.what());
  }
}

// A reply that is held back is lost if the network has gone in the meantime.
engine::Hold Network::Deliver(engine::HttpRequest request, Response response,
                              std::function<void(engine::HttpReply)> answer) {
  const double delay = response.delay;
  auto arrive = [this, request = std::move(request), response = std::move(response), answer]() mutable {
    try {
      if (response.delay > 0 && !IsUp()) throw std::runtime_error("the network is down");
      MoveIntoFile(request, response);
    } catch (const std::exception& error) {
      response = Failure(error.what());
    }
    answer(std::move(response));
  };
  if (engine::StepsFor(delay) == 0) return scene->jobs.Later(std::move(arrive));
  return engine::Hold([waiting = scene->routines.Run(engine::After(delay, std::move(arrive)))] { waiting.Stop(); });
}

std::optional<int> Network::ResultOf(const engine::HttpReply& reply, const Destination& to) const {
  if (reply.status == 0) return std::nullopt;
  if (to.isDownload) return reply.status;
  if (to.path == kDownloadPath) return engine::Parse<int>(reply.Header("code").value_or(""));
  if (reply.status != 200) return std::nullopt;
  if (to.path == kUploadPath) return engine::Parse<int>(engine::Split(reply.body, '#')[0]);
  return CodeOf(deployment.Transform(reply.body.substr(0, 16)));
}

std::string Network::Order(const std::string& userId, const std::string& words) {
  const engine::HttpRequest request{
      .method = "POST", .headers = {{"Content-Type", std::string(kOrderType)}}, .body = {{userId + '\n' + words}}};
  // Orders about downloads go to the server that the downloads come from.
  const bool aboutDownloads = words.starts_with("publish") || words.find(" levelupdate/") != words.npos;
  std::string host = aboutDownloads ? settings.downloads : settings.backend;
  engine::HttpReply reply;
  if (host.empty()) {
    reply = EmbeddedServer().Handle(AsReceived(request, std::string(kOperatorPath)));
  } else {
    engine::HttpRequest order = request;
    order.address = host.substr(0, host.find('/', host.find("//") + 2)) + std::string(kOperatorPath);
    engine::Jobs own(scene->log);  // which, unlike the scene's, can be waited for without a step
    const engine::Hold asking = outside.Send(own, order, [&](engine::HttpReply got) { reply = std::move(got); });
    own.Deliver();
  }
  if (reply.status != 200) throw std::runtime_error(reply.status == 0 ? reply.failure : reply.body);
  return reply.body;
}

}  // namespace standins
