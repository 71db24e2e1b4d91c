#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/host/headless.h"
#include "standins/network.h"

namespace tests {

// A network with the embedded server that notes the requests. Declare it before the scene that uses it.
class OwnNetwork {
 public:
  explicit OwnNetwork(standins::NetworkSettings servers)
      : network(std::move(servers)),
        noting(network.sent.On([this](auto traffic) { requests.push_back(std::move(traffic)); })) {}

  // Returns the requests since the last call, as "v6/launch 200" or "v6/launch none".
  std::vector<std::string> TakeRequests() {
    std::vector<std::string> lines;
    for (const auto& request : std::exchange(requests, {})) {
      lines.push_back(request->path + ' ' + (request->result ? std::to_string(*request->result) : "none"));
    }
    return lines;
  }

  standins::Network network;
  std::vector<std::shared_ptr<const standins::Traffic>> requests;

 protected:
  engine::HeadlessSettings Through(engine::HeadlessSettings device) {
    if (!device.http) device.http = &network;
    return device;
  }

 private:
  engine::Hold noting;
};

}  // namespace tests
