#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/system/http.h"

namespace standins {

// How the paths of the three kinds of request begin.
inline constexpr std::string_view kOperationRoot = "/halcyraServer/", kDownloadRoot = "/downloads/";
inline constexpr std::string_view kOperatorPath = "/operator";
// No web page can make a browser send this type, so none can give orders.
inline constexpr std::string_view kOrderType = "application/x-operator-order";

// The parts of an HTTP request that the server looks at.
struct Request {
  std::string method, path;
  std::string contentType, range;
  std::string body;
};

struct Response : engine::HttpReply {
  double delay = 0;  // seconds that it is to be held back
};

inline Response Respond(int status, std::string body = "", engine::HttpHeaders headers = {}) {
  return {{.status = status, .headers = std::move(headers), .body = std::move(body)}};
}

// What the server shares with the game's settings, in assets/settings/HCSdkSettings.json.
struct Deployment {
  struct Address {
    std::string Host;
    int Port = 0;
    bool UseHttpsProtocol = false;  // only the game needs it
    void Fields(auto& f) { f("Host", Host), f("Port", Port), f("UseHttpsProtocol", UseHttpsProtocol); }
  };

  // Encodes a body, or decodes an encoded one.
  std::string Transform(std::string body) const {
    for (char& byte : body) byte = static_cast<char>(byte ^ TransformKey);
    return body;
  }
  void Fields(auto& f) {
    f("Addresses", Addresses), f("TestAddresses", TestAddresses), f("ProjectId", ProjectId);
    f("TransformKey", TransformKey);
  }

  Address Addresses, TestAddresses;
  std::string ProjectId;
  uint8_t TransformKey = 0;
};

}  // namespace standins
