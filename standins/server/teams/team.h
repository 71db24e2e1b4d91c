#pragma once

#include <optional>
#include <string>
#include <vector>

#include "standins/server/users.h"

namespace standins {

struct Member {
  bool IsReal() const { return !userId.empty(); }
  // What the member's game has uploaded, or would have.
  Json UserData(World& world) const;
  std::string Nickname(World& world) const { return TextOf(UserData(world), "UserNickName"); }

  std::string publicId;
  std::string userId;  // empty for a made-up one
  int helps = 0;       // this week
  void Fields(auto& f) { f("publicId", publicId), f("userId", userId), f("helps", helps); }
};

// A made-up team is stored from its first change on. Times that are 0 never come.
struct Team {
  static constexpr int kMaxMembers = 50, kOpen = 1, kClosed = 2;

  Member* Find(std::string_view publicId);
  // Refuses a player who isn't a member.
  Member& Need(std::string_view publicId);
  bool IsDeputy(const std::string& publicId) const;
  std::vector<Member> MadeUpMembers() const;
  int Score(World& world) const;
  void Save(World& world) const;

  std::string id, name, logo, description, country;
  int minJoinLevel = 0, status = kOpen;
  std::string captain;
  std::vector<std::string> deputies;
  std::vector<Member> members;  // the longest-serving first
  int64_t week = 0;             // in which the helps were given
  int helps = 0;

  // These belong to the messages, which are stored separately so that a poll need not read them.
  int64_t revision = 0, lastPost = 0;
  // When made-up players next join, ask and give.
  int64_t nextRecruit = 0, nextRequest = 0, nextLife = 0;
  engine::OrderedMap<std::string, int64_t> contests;  // the ends of those that haven't been closed yet

  void Fields(auto& f) {
    f("id", id), f("name", name), f("logo", logo), f("description", description), f("country", country);
    f("minJoinLevel", minJoinLevel), f("status", status), f("captain", captain), f("deputies", deputies);
    f("members", members), f("week", week), f("helps", helps), f("revision", revision), f("lastPost", lastPost);
    f("nextRecruit", nextRecruit), f("nextRequest", nextRequest), f("nextLife", nextLife), f("contests", contests);
  }
};

// The teams as they were last stored.
std::optional<Team> StoredTeam(World& world, const std::string& id);
std::vector<Team> StoredTeams(World& world);
std::string TeamIdOf(World& world, const User& user);

void Enter(World& world, Team& team, const User& user);

// Where its messages are stored.
inline std::string ChatKey(const std::string& teamId) { return "chat/" + teamId; }

}  // namespace standins
