// What the members of a group tell each other, as one JSON text each.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/core/date_time.h"
#include "engine/core/ordered_map.h"

namespace engine {
class Log;
}

namespace game {

// Every `PassCheckVip` is a time on the server's clock.
struct GroupData {
  std::string Name;
  int trophy = 0;
  engine::DateTime PassCheckVip;
  std::string HeadName;

  void Fields(auto& f) {
    f("Name", Name), f("trophy", trophy), f("PassCheckVip", PassCheckVip), f("HeadName", HeadName);
  }
};

struct IndividualCompetitionPlayer {
  std::optional<std::string> id;  // the member key; never sent
  std::string name;
  int crown = 0;
  engine::DateTime PassCheckVip;
  std::string HeadName;

  void Fields(auto& f) {
    f("id", id), f("name", name), f("crown", crown), f("PassCheckVip", PassCheckVip), f("HeadName", HeadName);
  }
};
using DoublingIndividualCompetitionPlayer = IndividualCompetitionPlayer;

// A racer writes only the streak and its time; the server may add the rest.
struct PersonHotAirBalloonData {
  int HotAirBalloonLevel = 0;
  engine::UtcTime HotAirBalloonDateTime;
  std::string UserNickName;  // Base64
  std::string HeadName;
  engine::DateTime PassCheckVip;

  void Fields(auto& f) {
    f("HotAirBalloonLevel", HotAirBalloonLevel), f("HotAirBalloonDateTime", HotAirBalloonDateTime);
    f("UserNickName", UserNickName), f("HeadName", HeadName), f("PassCheckVip", PassCheckVip);
  }
};

// By member key: the MD5 of the user id.
template <class Member>
using GroupMembers = engine::OrderedMap<std::string, Member>;

std::string MemberText(const GroupData& member);
std::string MemberText(const IndividualCompetitionPlayer& member);
std::string MemberText(const PersonHotAirBalloonData& member);

// Reads other players' texts, for the three records above. Nothing else may read them. It keeps their order, skips a
// member whose text is broken, shortens names and replaces avatars that the game doesn't have.
template <class Member>
GroupMembers<Member> ReadMembers(const GroupMembers<std::string>& texts, const engine::Log& log);

}  // namespace game
