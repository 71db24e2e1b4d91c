#pragma once

#include <functional>
#include <optional>
#include <string>

#include "data/gift_data.h"
#include "features/trophy/names.h"
#include "frame/context.h"
#include "frame/messages/message_center.h"
#include "kit/events/event_group.h"

namespace game {

struct EliminateData;

enum class GroupType { None = 0, OpenActivity = 1, Active = 2, EndActivity = 3 };

struct CompetitionServicesData {
  std::string groupId;                     // empty until a group is joined
  GroupMembers<GroupData> memberInfoDict;  // in the order of rank
  engine::UtcTime startTime, endTime;
  int level = 1;  // counts on beyond the sheet's last row
  int trophy = 0;
  GroupType groupType = GroupType::None;

  void Fields(auto& f) {
    f("groupId", groupId), f("memberInfoDict", memberInfoDict), f("startTime", startTime), f("endTime", endTime);
    f("level", level), f("trophy", trophy), f("groupType", groupType);
  }
};

// The trophy competition: those who have finished the map play levels of its own, a trophy for each win. Its buttons on
// the map are in `home/map/competition_panel.h`.
class CompetitionServices {
 public:
  explicit CompetitionServices(Context& context) : context(context) {}

  void Init();

  // Whether the player could enter now; `Opne` enters.
  bool IsOpen() const;
  void Opne();
  // Whether the player has entered, but has not been shown the start form.
  bool IsPopUp() const { return GetGroupType() == GroupType::OpenActivity; }
  void SetPopUp();
  bool IsShow() const { return GetGroupType() == GroupType::Active; }
  // Whether the result is due.
  bool IsEnd() const { return GetGroupType() == GroupType::EndActivity; }
  // Whether a claim has failed, and the group hasn't answered since. Then the result doesn't pop up on the idle map.
  bool IsClaimPutOff() const { return claimPutOff; }
  GroupType GetGroupType() const { return competitionServicesData.groupType; }

  // Whether the configured window runs.
  bool TrophyDisplay() const;
  engine::UtcTime GetCompetitionEnd() const { return window.end; }
  // Seconds until the player's competition ends.
  double GetDateTime() const;
  // Whether the trophies of another player, whose competition ends at `endTime`, are from the running one.
  bool ShowTrophy(engine::UtcTime endTime) const;
  // The latest end that the rankings know of.
  void SetNewestRankedEnd(engine::UtcTime endTime) { newestRankedEnd = endTime; }

  // The row of CompetitionLevel::Sheet1 that is to be played.
  int GetLevel() const;
  int GetRank() const;
  const CompetitionServicesData& GetCompetitionServicesData() const { return competitionServicesData; }

  // Asks the group for the final rank, pays its gift and ends the competition. `done` gets the items, which may be
  // empty for a low rank, or no value if the claim has failed and is still due.
  void ClaimReward(std::function<void(std::optional<GiftContent>)> done) { ClaimReward(std::move(done), false); }
  void End();

  // For the developers' panel. The counter is not saved, and the new end counts from the next start.
  void SetLevel(int num) { competitionServicesData.level = num; }
  void EndNow();

  CompetitionServicesData competitionServicesData;

 private:
  using Group = EventGroup<GroupData>;

  // `sent`: the group has been told the player's trophies again.
  void ClaimReward(std::function<void(std::optional<GiftContent>)> done, bool sent);
  bool IsBehind(const GroupMembers<GroupData>& members) const;

  void Victory(const EliminateData& win);
  void FollowClock();
  bool TakeUp();
  void ArmEndTimer();
  void UpdateGroup();
  void InitGroup();
  // A running competition joins another group and keeps its trophies.
  void LeaveGroup();
  void Merge(GroupMembers<GroupData> members);
  void EndIfInAGroup();
  void AwaitClaim();
  GroupData OwnRecord() const;
  void Save() const;
  void Announce() const;

  Context& context;
  EventWindow<> window;
  engine::UtcTime newestRankedEnd;
  bool claimPutOff = false;
  Group group{context, GroupCategory::Trophy};
  EndTimer endTimer{context.time};
  Subscriptions subscriptions{context.messages};
};

}  // namespace game
