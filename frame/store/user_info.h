#pragma once

#include <optional>
#include <string>

namespace game {

// What a sign-in channel says about its user.
struct ChannelUserInfo {
  std::string error;
  std::string name;
  std::string id;
  std::string pictureUri;
  std::string channel;
  std::string accessToken;  // A secret, and therefore not among the saved fields.

  void Fields(auto& f) {
    f("error", error);
    f("name", name);
    f("id", id);
    f("pictureUri", pictureUri);
    f("channel", channel);
  }
};

// A user of the backend. The one who signed in last decides which set the store opens.
struct UserInfo {
  std::string Userid;
  std::string Country;
  std::optional<game::ChannelUserInfo> ChannelUserInfo;
  std::string UserData;  // JSON, as the server sent it

  void Fields(auto& f) {
    f("Userid", Userid);
    f("Country", Country);
    f("ChannelUserInfo", ChannelUserInfo);
    f("UserData", UserData);
  }
};

}  // namespace game
