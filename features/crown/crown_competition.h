#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "features/crown/names.h"
#include "features/crown/sheets.h"
#include "frame/context.h"
#include "frame/messages/message_center.h"
#include "kit/events/event_group.h"

namespace game {

enum class IndividualCompetitionEnum { None = 0, Introduce = 1, Open = 2, Reward = 3 };
using DoublingIndividualCompetitionEnum = IndividualCompetitionEnum;

struct IndividualCompetitionData {
  IndividualCompetitionEnum individualCompetitionEnum = IndividualCompetitionEnum::None;
  engine::UtcTime endDateTime;
  std::vector<IndividualCompetitionPlayer> fakePlayer;  // the group's real members, best first
  engine::UtcTime refreshDateTime, startDateTime;
  int numberTimes = 0;
  std::string groupId;      // empty until the player has joined
  bool LastUpdate = false;  // The final ranking has come.
  int crown = 0;

  void Fields(auto& f) {
    f("individualCompetitionEnum", individualCompetitionEnum), f("endDateTime", endDateTime);
    f("fakePlayer", fakePlayer), f("refreshDateTime", refreshDateTime), f("startDateTime", startDateTime);
    f("numberTimes", numberTimes), f("groupId", groupId), f("LastUpdate", LastUpdate), f("crown", crown);
  }
};

// The ranking and the settlement, which are the same in both crown competitions. Each joins, scores and polls in its
// own way.
class CrownCompetition {
 public:
  using State = IndividualCompetitionEnum;

  State GetState() const { return record.individualCompetitionEnum; }
  bool IsRunning() const { return GetState() == State::Introduce || GetState() == State::Open; }
  const game::IndividualCompetitionData& Record() const { return record; }

  // The rank, from 1; -1 for a key that isn't a member's.
  int GetRanking(std::string_view id) const;
  int OwnRanking() const { return GetRanking(OwnPublicId(context)); }
  const IndividualCompetitionPlayer* GetPlaterData(int index) const;
  // Null for a rank that gets nothing.
  const IndividualCompetition::Sheet3* RewardOf(int rank) const;

  // Whether the server has said that the end has passed, and the final ranking is there or has gone for good. Until
  // then nothing is paid, and closing the ranking doesn't end the competition.
  bool HasResult() const;
  // Whether the result is to be shown. A competition that has none to show ends here.
  bool IsEndOfActivity();
  void EndOfActivity();
  // Pays the gift of the player's rank and ends the competition. If none is due, returns null and changes nothing.
  const IndividualCompetition::Sheet3* ClaimRankReward(bool announce);

  // The crowns that the last level has brought, for the entrance.
  int CrownNum() const { return crownNum; }
  bool ItemCollectNumDouble() const { return itemCollectNumDouble; }

 protected:
  using Group = EventGroup<IndividualCompetitionPlayer>;

  // `name` tells the two apart among the windows that have been settled.
  CrownCompetition(Context& context, game::IndividualCompetitionData& record, GroupCategory category,
                   std::string_view name);
  ~CrownCompetition() = default;

  virtual void Save() const = 0;
  // Asks the server for what the state needs.
  virtual void UpDateGroup() = 0;
  void Announce() const;

  bool MayOpen(const IndividualCompetition::Common* leastLevel, const std::optional<EventWindow<>>& window) const;
  void Begin(const std::optional<EventWindow<>>& window);
  // Returns whether a join can be sent now. If so, it has copied the window's dates into the record.
  bool PrepareJoin(const std::optional<EventWindow<>>& window);
  IndividualCompetitionPlayer OwnRecord(int crowns) const;

  // Resumes a competition that a wrong date ended too early. Turns one that it began too early into that of `window`.
  void FollowDate(const std::optional<EventWindow<>>& window);
  // For MESSAGE_USER_REPLACED: a running competition joins another group and keeps its crowns.
  void LeaveGroup();
  // Takes over the members. Sends the player's crowns again if the group has too few, as after a win without a
  // connection.
  void TakeMembers(GroupMembers<IndividualCompetitionPlayer> members);
  // Fetches the ranking once the group has the player's crowns, or has refused them. Asks again until there is a
  // result.
  void FetchFinalRanking(bool sent = false);
  // Gives the player's entry the local count.
  void UpdateOwnEntry();
  void Ranking();

  void TrackCrowns(const char* event, int rank) const;

  Context& context;
  int crownNum = 0;
  bool itemCollectNumDouble = false;
  Group group;
  EndTimer endTimer{context.time};
  Subscriptions subscriptions{context.messages};

 private:
  game::IndividualCompetitionData& record;
  std::string_view name;
};

}  // namespace game
