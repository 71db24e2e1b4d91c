#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/event.h"
#include "engine/system/http.h"
#include "standins/server/exchange.h"

namespace engine {
class Scene;
}

namespace standins {

class Server;
class TestSheet;

struct NetworkSettings {
  std::string serverFolder;  // of the embedded server; else server/ in the game's data folder
  std::string backend;       // "http://HOST:PORT": operations go there instead
  std::string downloads;     // a base address: downloads come from there instead
};

// One request to the backend or the download server.
struct Traffic {
  std::string path;           // "v6/launch", "levelupdate/1.0.0/version.json"
  std::optional<int> result;  // the reply's code, or a download's HTTP status; none while no reply has come
  int64_t offset = 0;         // from which a download was asked for
};

// The network as the game sees it. If the shipped settings name 127.0.0.1, the embedded server answers what is sent
// there, in a later step; anything else goes out for real. While the platform is offline, every request fails.
class Network final : public engine::Http {
 public:
  explicit Network(NetworkSettings settings = {});
  ~Network() override;

  // Call it before the first request. `sheet` decides how "server" answers.
  void Connect(engine::Scene& scene, const TestSheet& sheet);

  engine::Hold Send(engine::Jobs& jobs, engine::HttpRequest request,
                    std::function<void(engine::HttpReply)> answer) override;

  // Gives the server an operator's order about this user, at once and even offline. Throws if it is refused.
  std::string Order(const std::string& userId, const std::string& words);
  // Made on first use.
  Server& EmbeddedServer();

  // Seconds by which the embedded server's next reply is held back, besides what it was ordered. None: at once.
  std::function<double()> latency;

  // Raised when a request is sent. Its result is filled in later.
  engine::Event<std::shared_ptr<const Traffic>> sent;

 private:
  struct Destination;

  bool IsUp() const;
  Destination Find(const std::string& address) const;
  Response AskEmbedded(const engine::HttpRequest& request, const Destination& to);
  engine::Hold Deliver(engine::HttpRequest request, Response response, std::function<void(engine::HttpReply)> answer);
  std::optional<int> ResultOf(const engine::HttpReply& reply, const Destination& to) const;

  const NetworkSettings settings;
  engine::Scene* scene = nullptr;
  const TestSheet* sheet = nullptr;
  Deployment deployment;
  engine::NetworkHttp outside;
  std::unique_ptr<Server> server;
};

}  // namespace standins
