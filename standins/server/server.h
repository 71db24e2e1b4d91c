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

// What a server gets from the program that it runs in.
struct Surroundings {
  std::function<engine::UtcTime()> date;
  std::function<double()> stopwatch;  // seconds, whatever happens to the date
  std::string secret;                 // whoever knows it can foretell the ids of a server that began with it
};

// Stands in for the game's backend and its download server. Nothing runs between two requests.
class Server {
 public:
  // Its state is kept in `folder`.
  Server(std::string folder, engine::Assets& assets, Surroundings surroundings);

  // When it returns, what the response confirms has been stored.
  Response Handle(const Request& request);

  const std::string folder;
  Database store;

 private:
  // What the operator wants to happen to the requests of one path, for this run.
  struct Trouble {
    int code = 0, times = 0;
    int lost = 0;  // how many replies get lost, although their requests are carried out
    double delay = 0;
  };

  Response Serve(const Request& request, const std::string& path, bool isDownload);
  Response Operate(World& world, const Request& request, const std::string& path);
  Response OnlyCode(const std::string& path, int code) const;
  Reply StoreDataEvents(World& world, Values& values) const;
  Response Execute(const Request& request);
  std::string Act(World& world, Order& order);
  void SetClock(Order& order);
  engine::UtcTime Date() const;
  World Now();

  const engine::Assets& assets;
  const Surroundings surroundings;
  const Deployment deployment;
  const Population population;
  Routes routes;
  std::map<std::string, Trouble> troubles;
  std::optional<engine::UtcTime> ownDate;  // when the stopwatch stood at 0; none while `surroundings` tell it
};

}  // namespace standins
