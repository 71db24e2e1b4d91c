#include "standins/server/senior_groups.h"

#include <algorithm>

namespace standins {
namespace {

constexpr int kMaxMembers = 50, kRunning = 1, kEnded = 2;
constexpr const char* kKey = "seniorGroup/";
constexpr const char* kGroupAward = "group-award";
constexpr const char* kTopAward = "top-award";

struct SeniorMember {
  std::string publicId, data;
  bool awarded = false;
  void Fields(auto& f) { f("publicId", publicId), f("data", data), f("awarded", awarded); }
};

struct SeniorGroup {
  SeniorMember* Find(const User& user) {
    const auto member = std::ranges::find(members, user.PublicId(), &SeniorMember::publicId);
    return member == members.end() ? nullptr : &*member;
  }
  SeniorMember& Need(const User& user) {
    Require(Find(user));
    return *Find(user);
  }
  int PlaceOf(const User& user) { return static_cast<int>(&Need(user) - members.data()) + 1; }
  int64_t SecondsLeft(int64_t now) const { return std::max<int64_t>(0, end - now) / kSecond; }
  std::string Code() const { return id.substr(0, 8); }

  void Fields(auto& f) { f("id", id), f("category", category), f("end", end), f("members", members); }

  std::string id;
  int category = 0;
  int64_t end = 0;
  std::vector<SeniorMember> members;
};

void Save(World& world, const SeniorGroup& group) { world.store.Save(kKey + group.id, group); }

SeniorGroup NeedSeniorGroup(World& world, const std::string& id, int category) {
  const auto group = world.store.Load<SeniorGroup>(kKey + id);
  Require(group && group->category == category);
  return *group;
}

User ReadUser(World& world, Values& values) {
  values.Skip();  // the platform
  return NeedUser(world, values.Text());
}

Reply DescribeSeniorGroup(World& world, SeniorGroup& group, const User& user) {
  Json members = Json::object(), awarded = Json::object(), ranking = Json::array();
  for (const SeniorMember& member : group.members) {
    members[member.publicId] = member.data;
    if (member.awarded) awarded[member.publicId] = member.data;
    ranking.push_back(Row(member.publicId, member.data));
  }
  return Reply().Add(
      Row(Row(group.id, group.Code(), group.category, /*level=*/0, kMaxMembers, group.SecondsLeft(world.now),
              /*calculation=*/0, members, awarded, Json::object({{"1", kGroupAward}})),
          Row(Json::object({{"1", kTopAward}}), ranking, group.PlaceOf(user))));
}

Reply JoinSeniorGroup(World& world, Values& values) {
  const User user = ReadUser(world, values);
  const std::string data = values.Text();
  const int category = values.Int();
  std::optional<SeniorGroup> chosen;
  for (SeniorGroup& group : world.store.LoadAll<SeniorGroup>(kKey)) {
    if (group.category != category || group.end <= world.now) continue;
    if (group.Find(user)) return DescribeSeniorGroup(world, group, user);
    if (!chosen && group.members.size() < kMaxMembers) chosen = group;
  }
  if (!chosen) chosen = SeniorGroup{world.NewId(), category, world.now + kDay};
  chosen->members.push_back({user.PublicId(), data});
  Save(world, *chosen);
  return DescribeSeniorGroup(world, *chosen, user);
}

Reply QuerySeniorGroup(World& world, Values& values) {
  const User user = ReadUser(world, values);
  const std::string id = values.Text();
  SeniorGroup group = NeedSeniorGroup(world, id, values.Int());
  return DescribeSeniorGroup(world, group, user);
}

Reply SaveSeniorData(World& world, Values& values) {
  const User user = ReadUser(world, values);
  const std::string id = values.Text();
  const std::string data = values.Text();
  SeniorGroup group = NeedSeniorGroup(world, id, values.Int());
  Require(world.now < group.end);
  group.Need(user).data = data;
  Save(world, group);
  return Reply();
}

Reply Award(World& world, Values& values) {
  const User user = ReadUser(world, values);
  const std::string id = values.Text();
  SeniorGroup group = NeedSeniorGroup(world, id, values.Int());
  Require(!std::exchange(group.Need(user).awarded, true));
  Save(world, group);
  return Reply().Add(Row(1, kGroupAward), Row(group.PlaceOf(user), kTopAward));
}

}  // namespace

Json SeniorGroupRows(World& world, const User& user) {
  Json rows = Json::array();
  for (SeniorGroup& group : world.store.LoadAll<SeniorGroup>(kKey)) {
    if (!group.Find(user)) continue;
    const int status = world.now < group.end ? kRunning : kEnded;
    rows.push_back(Row(group.category, group.Code(), status, group.SecondsLeft(world.now), /*calculation=*/0));
  }
  return rows;
}

void RemoveFromSeniorGroups(World& world, const User& user) {
  for (SeniorGroup& group : world.store.LoadAll<SeniorGroup>(kKey)) {
    if (!group.Find(user)) continue;
    group.members.erase(group.members.begin() + group.PlaceOf(user) - 1);
    Save(world, group);
  }
}

void AddSeniorGroupRoutes(Routes& routes) {
  routes.operations["v1/joinSeniorGroup"] = JoinSeniorGroup;
  routes.operations["v1/querySeniorGroup"] = QuerySeniorGroup;
  routes.operations["v1/saveDataSeniorGroup"] = SaveSeniorData;
  routes.operations["v1/completeAwardSeniorGroup"] = Award;
}

}  // namespace standins
