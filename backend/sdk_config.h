#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace game {

// Where the server is, and who is calling it.
struct SdkConfig {
  static constexpr std::string_view SdkVersion = "2.4.0";
  static constexpr int kDefaultTimeOutSecond = 15;

  void RefreshRequestUrl();
  void InitHttpsProtocol(bool isHttps);
  void ResetHttpRequestTimeOutSecond() { requestTimeOutSecond = kDefaultTimeOutSecond; }
  // The label that data events carry.
  std::string getBaseData() const;
  // The lines that the client logs when it starts.
  std::vector<std::string> PrintInfo() const;

  void Fields(auto& f) {
    f("hostName", hostName), f("port", port), f("requestUrl", requestUrl), f("requestProtocol", requestProtocol);
    f("requestTimeOutSecond", requestTimeOutSecond), f("projectId", projectId), f("version", version);
    f("resVersion", resVersion), f("platformId", platformId), f("channelId", channelId);
    f("userCategory", userCategory), f("country", country), f("origin", origin), f("campaign", campaign);
    f("language", language), f("baseLabel", baseLabel);
  }

  std::string hostName;
  int port = 0;
  std::string requestUrl;
  std::string requestProtocol = "http://";
  int requestTimeOutSecond = kDefaultTimeOutSecond;  // below 1: the default
  std::string projectId, version, resVersion;
  int platformId = 0, channelId = 0;
  std::string userCategory, country, origin, campaign, language;
  std::string baseLabel;
  uint8_t transformKey = 0;  // the server has the same; not in `Fields`, so that it stays out of the log
};

struct IPAddresses {
  std::string Host;
  int Port = 0;
  bool UseHttpsProtocol = false;
  void Fields(auto& f) { f("Host", Host), f("Port", Port), f("UseHttpsProtocol", UseHttpsProtocol); }
};

// assets/settings/HCSdkSettings.json
struct HCSdkSettings {
  IPAddresses Addresses, TestAddresses;
  std::string ProjectId;
  uint8_t TransformKey = 0;
  void Fields(auto& f) {
    f("Addresses", Addresses), f("TestAddresses", TestAddresses), f("ProjectId", ProjectId);
    f("TransformKey", TransformKey);
  }
};

}  // namespace game
