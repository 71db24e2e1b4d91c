#pragma once

#include <functional>
#include <optional>
#include <string>

#include "account/identity/server_calls.h"
#include "engine/core/ref.h"
#include "frame/time/end_timer.h"
#include "frame/time/windows.h"
#include "kit/events/member_records.h"

namespace game {

struct Context;
struct Res_GroupInfo;

enum class GroupCategory { Trophy = 0, Crowns = 2, Balloons = 3, DoublingCrowns = 4 };

// What others get to see of the player.
struct OwnProfile {
  explicit OwnProfile(const Context& context);

  std::string name, headName;
  engine::DateTime passCheckVip;
};

// One event's connection to its group on the server, whose members are known by their public ids. Without a user, a
// join or a save never calls back.
template <class Member>
class EventGroup : public engine::Referable {
 public:
  struct Reply {
    std::string groupId;
    int level = 0;
    GroupMembers<Member> members;
  };
  // Gets nothing on any failure. A missing reply never means that the group is gone, but a refusal may: see `IsGone`.
  using Answer = std::function<void(std::optional<Reply>)>;

  EventGroup(Context& context, GroupCategory category);

  // Only players of one `level` share a group.
  void Join(EventWindow<> window, const std::string& ownText, Answer answer, int level = 0);
  void Query(const std::string& groupId, Answer answer);
  void Save(const std::string& groupId, const Member& own, std::function<void(bool saved)> answer = {});

  // Whether the group is gone, so that what the phone holds settles the contest: more than a day after its end, the
  // server has just refused to tell of the group, or told of no members.
  bool IsGone(engine::UtcTime end) const;

  // Runs `step` in 20 seconds. It replaces a step that still waits.
  void PollLater(std::function<void()> step);
  // Drops the poll and the replies under way: they belong to a competition, or a player, that is gone.
  void Forget();

 private:
  std::function<void(const std::optional<Res_GroupInfo>&)> Reading(Answer answer, bool mayBeEmpty);

  Context& context;
  int category;
  bool refused = false;
  EndTimer poll;
};

}  // namespace game
