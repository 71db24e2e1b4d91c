#pragma once

#include <functional>
#include <map>
#include <string>

#include "engine/core/date_time.h"
#include "standins/server/database.h"
#include "standins/server/exchange.h"
#include "standins/server/population.h"
#include "standins/server/routes.h"

namespace standins {

// Stands in for the game's backend and its download server. Nothing runs between two requests.
class Server {
 public:
  // Its state is kept in `folder`.
  Server(std::string folder, engine::Assets& assets, std::function<engine::UtcTime()> clock);

  // What it has confirmed is stored.
  Response Handle(const Request& request);

  const Routes& GetRoutes() const { return routes; }

  const std::string folder;
  Database store;

 private:
  // What the operator wants to happen to the requests of one path, for this run.
  struct Trouble {
    int code = 0, times = 0;
    double delay = 0;
  };

  Response Serve(const Request& request, const std::string& path, bool isDownload);
  Response Operate(World& world, const Request& request, const std::string& path);
  Response OnlyCode(const std::string& path, int code) const;
  Reply StoreDataEvents(World& world, Values& values) const;
  Response Obey(const Request& request);
  std::string Act(World& world, Order& order);
  World Now();

  const engine::Assets& assets;
  const std::function<engine::UtcTime()> clock;
  const Deployment deployment;
  const Population population;
  Routes routes;
  std::map<std::string, Trouble> troubles;
};

}  // namespace standins
