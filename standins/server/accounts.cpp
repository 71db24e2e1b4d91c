#include "standins/server/groups.h"
#include "standins/server/senior_groups.h"
#include "standins/server/teams.h"
#include "standins/server/teams/contests.h"

// How players sign up, save and are deleted.
namespace standins {
namespace {

constexpr int kOwnedByAnother = 100, kAlreadyBound = 1003;

std::string UidKey(const std::string& category, const std::string& uid) { return "uid/" + Md5(category) + uid; }

void Save(World& world, User& user, const Json& data) {
  user.data = data.dump();
  ObjectIn(user.data);  // merged, it may be nested too deeply to be read again
  user.Save(world);
}

// Reads the four values with which both ways of making a user begin.
Json ReadDevice(Values& values) {
  Json data;
  data["country"] = values.Text();
  data["platform"] = values.Int();
  data["channel"] = values.Int();
  data["version"] = values.Text();
  return data;
}

void ReadOrigin(Values& values, Json& data) {
  for (const char* name : {"userCategory", "origin", "campaign"}) data[name] = values.Text();
}

User MakeUser(World& world, Json data) {
  User user{.id = world.NewId()};
  data["registerTime"] = world.now;
  data[User::kData] = Json::object();
  Save(world, user, data);
  return user;
}

void Bind(World& world, User& user, const std::string& category, const std::string& uid) {
  user.uids[category] = uid;
  world.store.Set(UidKey(category, uid), user.id);
  user.Save(world);
}

std::optional<User> OwnerOf(World& world, const std::string& category, const std::string& uid) {
  Require(!category.empty() && !uid.empty());
  return FindUser(world, world.store.Get(UidKey(category, uid)).value_or(""));
}

// "userData" comes as an object or as the text of one.
Json ReadUpload(Values& values) {
  Json upload = ObjectIn(values.Text());
  if (const auto fields = upload.find(User::kData); fields != upload.end()) {
    if (fields->is_string()) *fields = ObjectIn(fields->get<std::string>());
    Require(fields->is_object());
  }
  return upload;
}

void Forget(World& world, const User& user) {
  RemoveFromTeam(world, user);
  RemoveFromGroups(world, user);
  RemoveFromSeniorGroups(world, user);
  for (const auto& [category, uid] : user.uids) world.store.Delete(UidKey(category, uid));
  user.Delete(world);
}

Reply Register(World& world, Values& values) {
  Json data = ReadDevice(values);
  ReadOrigin(values, data);
  return Reply().Add(MakeUser(world, data).Info());
}

Reply LogInByUid(World& world, Values& values) {
  Json data = ReadDevice(values);
  const std::string uid = values.Text();
  ReadOrigin(values, data);
  const std::string category = values.Text();
  std::optional<User> user = OwnerOf(world, category, uid);
  if (!user) Bind(world, user.emplace(MakeUser(world, data)), category, uid);
  return Reply().Add(user->Info());
}

Reply QueryUser(World& world, Values& values) { return Reply().Add(NeedUser(world, values.Text()).Info()); }

Reply SaveUserData(World& world, Values& values) {
  User user = NeedUser(world, values.Text());
  const Json upload = ReadUpload(values);
  Json data = ObjectIn(user.data);
  for (const auto& [name, value] : upload.items()) {
    if (name == User::kData && data.contains(name)) {
      data[name].update(value);
    } else {
      data[name] = value;
    }
  }
  Save(world, user, data);
  if (upload.contains(User::kData)) CountEventPoints(world, user, upload[User::kData]);
  return Reply();
}

Reply OverrideData(World& world, Values& values) {
  User user = NeedUser(world, values.Text());
  const Json upload = ReadUpload(values);
  Require(!upload.empty());
  Save(world, user, upload);
  return Reply();
}

Reply BindUid(World& world, Values& values) {
  User user = NeedUser(world, values.Text());
  const std::string category = values.Text();
  const std::string uid = values.Text();
  const std::optional<User> owner = OwnerOf(world, category, uid);
  if (owner && owner->id != user.id) return Reply(kOwnedByAnother).Add(owner->Info());
  Require(!user.uids.Contains(category), kAlreadyBound);
  Bind(world, user, category, uid);
  return Reply();
}

Reply Delete(World& world, Values& values) {
  Forget(world, NeedUser(world, values.Text()));
  return Reply();
}

}  // namespace

void AddUserRoutes(Routes& routes) {
  routes.operations["v1/userRegister"] = Register;
  routes.operations["v1/userUidLogin"] = LogInByUid;
  routes.operations["v2/userLogin"] = QueryUser;
  routes.operations["v2/queryUserData"] = QueryUser;
  routes.operations["v2/userSaveData"] = SaveUserData;
  routes.operations["v1/userOverrideData"] = OverrideData;
  routes.operations["v1/userBind"] = BindUid;
  routes.operations["v2/deleteUser"] = Delete;

  routes.commands["user"] = [](World& world, Order& order) { return order.LastUser(world).data; };
  routes.commands["forget"] = [](World& world, Order& order) {
    Forget(world, order.LastUser(world));
    return std::string();
  };
}

}  // namespace standins
