#pragma once

#include "backend/halcyra_sdk.h"
#include "engine/content/assets.h"
#include "standins/phone/test_sheet.h"
#include "tests/support/own_network.h"
#include "tests/support/test_scene.h"

namespace tests {

// The client with the shipped settings, online, and no game around it.
class BackendClient : public OwnNetwork, public TestScene {
 public:
  explicit BackendClient(standins::NetworkSettings servers = {}, engine::HeadlessSettings device = {})
      : OwnNetwork(std::move(servers)), TestScene(Through(std::move(device))) {
    network.Connect(scene, sheet);
    platform.reachability = engine::Reachability::Local;
    const auto shipped = scene.assets.Settings<game::HCSdkSettings>("HCSdkSettings");
    sdk.Init(game::SdkConfig{.hostName = shipped.Addresses.Host,
                             .port = shipped.Addresses.Port,
                             .projectId = shipped.ProjectId,
                             .version = "1.0.0",
                             .platformId = 2,
                             .channelId = 1,
                             .country = "de",
                             .transformKey = shipped.TransformKey});
  }

  template <class Reply>
  std::optional<Reply> Await(game::Pending<Reply> request) {
    std::optional<std::optional<Reply>> answer;
    const engine::Hold waiting =
        std::move(request).Then([&](std::optional<Reply> reply) { answer = std::move(reply); });
    for (int step = 0; !answer && step < engine::StepsFor(60); ++step) Step();
    return answer.value();
  }
  // Throws if there is no record.
  template <class Reply>
  Reply Ask(game::Pending<Reply> request) {
    return Await(std::move(request)).value();
  }

  // Registers a user whose "userData" has these fields. Returns the user's id.
  std::string NewUser(const std::string& fields = R"({"PlayerLevel":50})") {
    const std::string id = Ask(sdk.UserUidRegister()).serverUserInfo.value().userId;
    Ask(sdk.UserSaveData(id, R"({"userData":)" + fields + '}'));
    return id;
  }

  standins::TestSheet sheet{scene, /*byHand=*/false};
  game::HalcyraSdk sdk{scene};
};

}  // namespace tests
