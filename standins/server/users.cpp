#include "standins/server/users.h"

namespace standins {
namespace {

std::string UserKey(const std::string& userId) { return "user/" + userId; }

}  // namespace

std::string User::Country() const { return TextOf(ObjectIn(data), "country"); }

Json User::UserData() const { return ObjectIn(data).value(kData, Json::object()); }

void User::Save(World& world) const { world.store.Save(UserKey(id), *this); }

void User::Delete(World& world) const {
  for (const std::string& key : world.store.Keys()) {
    if (key.starts_with(OwnKey(id, ""))) world.store.Delete(key);
  }
  world.store.Delete(UserKey(id));
}

std::optional<User> FindUser(World& world, const std::string& userId) {
  return world.store.Load<User>(UserKey(userId));
}

User NeedUser(World& world, const std::string& userId) {
  std::optional<User> user = FindUser(world, userId);
  Require(user.has_value(), kUnknownUser);
  return *std::move(user);
}

std::vector<User> AllUsers(World& world) { return world.store.LoadAll<User>(UserKey("")); }

}  // namespace standins
