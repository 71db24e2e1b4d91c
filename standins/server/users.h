#pragma once

#include <optional>
#include <string>
#include <vector>

#include "standins/server/wire.h"
#include "standins/server/world.h"

namespace standins {

// A real player. The server's other parts keep what belongs to a user under keys that `OwnKey` makes.
struct User {
  static constexpr const char* kData = "userData";

  std::string PublicId() const { return Md5(id); }
  std::string Country() const;
  // The fields that the game uploads: "PlayerLevel", "UserNickName" and so on. Always an object.
  Json UserData() const;
  // The record that replies carry.
  Json Info() const { return Row(id, data); }
  void Save(World& world) const;
  // Also deletes all that others keep under its `OwnKey`.
  void Delete(World& world) const;

  void Fields(auto& f) { f("id", id), f("data", data), f("uids", uids); }

  std::string id;
  std::string data;                                   // a JSON object, never an empty one
  engine::OrderedMap<std::string, std::string> uids;  // by category
};

std::optional<User> FindUser(World& world, const std::string& userId);
// The user with this id. An unknown id is refused.
User NeedUser(World& world, const std::string& userId);
// Oldest first.
std::vector<User> AllUsers(World& world);

// The key of something that is deleted together with the user: `OwnKey(user, "mails")`.
inline std::string OwnKey(const std::string& userId, std::string_view what) {
  return "of/" + userId + '/' + std::string(what);
}

}  // namespace standins
