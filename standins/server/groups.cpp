#include "standins/server/groups.h"

#include <algorithm>

#include "standins/server/group_rivals.h"

namespace standins {
namespace {

constexpr size_t kFullGroup = 30, kFullRace = 5;

struct GroupMember {
  std::string userId, text;
  void Fields(auto& f) { f("userId", userId), f("text", text); }
};

struct Group {
  void Fields(auto& f) { f("id", id), f("terms", terms), f("members", members), f("rivals", rivals); }

  std::string id;
  GroupTerms terms;
  engine::OrderedMap<std::string, GroupMember> members;  // the real ones, by public id
  std::vector<Rival> rivals;                             // The last ones give way to real members.
};

std::string KeyOf(const std::string& groupId) { return "group/" + groupId; }

// The key of the one group that all who ask for these terms share.
std::string KeyOf(const GroupTerms& terms) {
  return engine::Format("groupFor/{0}/{1}/{2}/{3}", terms.category, terms.start, terms.end, terms.level);
}

Group NeedGroup(World& world, const std::string& id, int category) {
  std::optional<Group> group = world.store.Load<Group>(KeyOf(id));
  Require(group && group->terms.category == category);
  return *std::move(group);
}

// The ids of the groups that the user has joined, oldest first.
std::vector<std::string> GroupsOf(World& world, const User& user) {
  return world.store.LoadOrNew<std::vector<std::string>>(OwnKey(user.id, "groups"));
}

std::optional<Group> NewestGroup(World& world, const User& user, const std::function<bool(const GroupTerms&)>& fits) {
  const std::vector<std::string> ids = GroupsOf(world, user);
  for (auto id = ids.rbegin(); id != ids.rend(); ++id) {
    if (std::optional<Group> group = world.store.Load<Group>(KeyOf(*id)); group && fits(group->terms)) return group;
  }
  return std::nullopt;
}

size_t RivalsShown(const Group& group) {
  const size_t size = group.terms.category == kRaceCategory ? kFullRace : kFullGroup;
  return std::min(group.rivals.size(), size - std::min(size, group.members.size()));
}

// The text of a racer, who has uploaded only a streak, completed with the profile.
std::string WithProfile(World& world, const GroupMember& member) {
  try {
    Json text = ObjectIn(member.text);
    AddProfile(text, NeedUser(world, member.userId).UserData());
    return text.dump();
  } catch (const Refusal&) {
    return member.text;
  }
}

Reply DescribeGroup(World& world, const Group& group) {
  Json texts = Json::object();
  for (const auto& [publicId, member] : group.members) {
    texts[publicId] = group.terms.category == kRaceCategory ? WithProfile(world, member) : member.text;
  }
  for (size_t i = 0; i < RivalsShown(group); ++i) {
    texts[group.rivals[i].Player(world).publicId] = group.rivals[i].Text(world, group.terms);
  }
  return Reply().Add(group.id, texts, group.terms.level);
}

// A stage of the race can be run again, so each of its joins founds a group.
Group GroupFor(World& world, const GroupTerms& terms) {
  const bool race = terms.category == kRaceCategory;
  if (const auto id = world.store.Get(KeyOf(terms))) return NeedGroup(world, *id, terms.category);
  Group group{.id = world.NewId(), .terms = terms, .members = {}, .rivals = {}};
  group.rivals = DrawRivals(world, terms, group.id, (race ? kFullRace : kFullGroup) - 1);
  if (!race) world.store.Set(KeyOf(terms), group.id);
  return group;
}

void ReadWindow(Values& values, GroupTerms& terms) {
  terms.start = values.Long();
  terms.end = values.Long();
  Require(terms.start >= 0 && terms.start <= terms.end && terms.end <= Milliseconds({engine::kLastTick}));
}

Reply JoinGroup(World& world, Values& values) {
  values.Skip();  // the platform
  const User user = NeedUser(world, values.Text());
  GroupTerms terms;
  ReadWindow(values, terms);
  const std::string text = values.Text();
  terms.category = values.Int();
  terms.level = values.Int();

  Group group = GroupFor(world, terms);
  if (!group.members.Contains(user.PublicId())) {
    group.members[user.PublicId()] = {user.id, text};
    world.store.Save(KeyOf(group.id), group);
    std::vector<std::string> joined = GroupsOf(world, user);
    joined.push_back(group.id);
    world.store.Save(OwnKey(user.id, "groups"), joined);
  }
  return DescribeGroup(world, group);
}

Reply QueryGroup(World& world, Values& values) {
  values.Skip();
  const std::string id = values.Text();
  return DescribeGroup(world, NeedGroup(world, id, values.Int()));
}

Reply QueryByCode(World& world, Values& values) {
  values.Skip();
  const User user = NeedUser(world, values.Text());
  GroupTerms terms;
  ReadWindow(values, terms);
  terms.category = values.Int();
  terms.level = values.Int();
  const std::optional<Group> group = NewestGroup(world, user, [&](const GroupTerms& other) { return other == terms; });
  Require(group.has_value());
  return DescribeGroup(world, *group);
}

Reply SaveGroupData(World& world, Values& values) {
  values.Skip();
  const User user = NeedUser(world, values.Text());
  const std::string id = values.Text(), text = values.Text();
  Group group = NeedGroup(world, id, values.Int());
  GroupMember* member = group.members.Find(user.PublicId());
  Require(member != nullptr);
  member->text = text;
  world.store.Save(KeyOf(id), group);
  return Reply();
}

std::string HoldText(World& world, Order& order) {
  const int category = order.Number();
  std::optional<Group> group = NewestGroup(world, order.LastUser(world),
                                           [category](const GroupTerms& terms) { return terms.category == category; });
  if (!group) throw std::runtime_error("the player is in no group of this category");
  const std::span shown(group->rivals.data(), RivalsShown(*group));
  const auto rival = std::ranges::find_if(shown, [](const Rival& each) { return !each.heldText; });
  if (rival == shown.end()) throw std::runtime_error("every made-up member holds a text already");
  rival->heldText = order.Rest();
  world.store.Save(KeyOf(group->id), *group);
  return "";
}

}  // namespace

void RemoveFromGroups(World& world, const User& user) {
  for (Group& group : world.store.LoadAll<Group>(KeyOf(std::string()))) {
    if (group.members.Erase(user.PublicId())) world.store.Save(KeyOf(group.id), group);
  }
}

void AddGroupRoutes(Routes& routes) {
  routes.operations["v3/joinGroup"] = JoinGroup;
  routes.operations["v3/queryGroup"] = QueryGroup;
  routes.operations["v3/queryGroupByCode"] = QueryByCode;
  routes.operations["v2/saveDataToGroup"] = SaveGroupData;
  routes.commands["member"] = HoldText;
}

}  // namespace standins
