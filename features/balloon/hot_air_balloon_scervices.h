#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "data/gift_data.h"
#include "features/balloon/sheets.h"
#include "frame/context.h"
#include "frame/messages/message_center.h"
#include "kit/events/event_group.h"

namespace game {

struct EliminateData;

// Query: the window has closed on an undecided stage, and the group's final result is being fetched.
enum class HotAirBalloonEnum { None = 0, NotJoined = 1, Open = 2, Query = 3, Receive = 4 };
enum class HotAirBalloonResultEnum { None = 0, Victory = 1, Fail = 2 };

using Racers = GroupMembers<PersonHotAirBalloonData>;

struct HotAirBalloonData {
  static constexpr int kStages = 3;

  HotAirBalloonEnum hotAirBalloonEnum = HotAirBalloonEnum::None;
  std::string groupId;
  engine::UtcTime startTime, endTime;
  int Stage = 0;  // from 0
  HotAirBalloonResultEnum hotAirBalloonResultEnum = HotAirBalloonResultEnum::None;
  bool EndPopUp = false;
  int HotAirBalloonLevel = 0;  // The streak. It is 0 during a level, so that leaving the app in it counts as a loss.
  engine::UtcTime HotAirBalloonDateTime;
  Racers PersonHotAirBalloonData;     // in the order in which they were first seen
  Racers OldPersonHotAirBalloonData;  // as the race's form showed them last
  // A race keeps the targets and gifts that it began with.
  std::optional<engine::OrderedMap<std::string, HotAirBalloonActivity::common>> hotAirBalloonActivityCommon;
  std::optional<engine::OrderedMap<int, HotAirBalloonActivity::reward>> hotAirBalloonActivityReward;

  void Fields(auto& f) {
    f("hotAirBalloonEnum", hotAirBalloonEnum), f("groupId", groupId), f("startTime", startTime), f("endTime", endTime);
    f("Stage", Stage), f("hotAirBalloonResultEnum", hotAirBalloonResultEnum), f("EndPopUp", EndPopUp);
    f("HotAirBalloonLevel", HotAirBalloonLevel), f("HotAirBalloonDateTime", HotAirBalloonDateTime);
    f("PersonHotAirBalloonData", PersonHotAirBalloonData), f("_OldPersonHotAirBalloonData", OldPersonHotAirBalloonData);
    f("hotAirBalloonActivityCommon", hotAirBalloonActivityCommon);
    f("hotAirBalloonActivityReward", hotAirBalloonActivityReward);
  }
};

// The balloon race: three stages, each in a group of its own and won by the first to reach a streak of new levels.
class HotAirBalloonScervices {
 public:
  using Action = std::function<void()>;  // may be empty

  explicit HotAirBalloonScervices(Context& context) : context(context) {}

  void Init();

  // Whether a race can be offered; `Open` offers it.
  bool IsOpen() const;
  void Open();
  void Joined(Action success, Action fail);
  // These two fetch the members and judge the stage. Once it is decided they do nothing, and call neither action.
  void Query(Action success, Action fail);
  void SendServicse(Action success, Action fail);
  // Whether the group still has an older streak of the player.
  bool HasUnsentStreak() const;

  // Pays a won stage and closes the race. If no stage is won, returns none and changes nothing.
  std::optional<GiftContent> ClaimReward();
  bool IsEndPopUp() const;
  // Call it when the player has seen the result. A lost race closes, and a won one doesn't pop up again while its
  // window is open.
  void EndPopUp();

  bool Is(HotAirBalloonEnum state) const { return HotAirBalloonData.hotAirBalloonEnum == state; }
  HotAirBalloonResultEnum Result() const { return HotAirBalloonData.hotAirBalloonResultEnum; }
  bool AwaitsClaim() const { return Is(HotAirBalloonEnum::Receive) && Result() == HotAirBalloonResultEnum::Victory; }
  bool WindowHasEnded() const;

  // Sorts the members: the longer streak comes first, of equal ones the earlier, and of those the player's.
  Racers Ranking(const Racers& members) const;
  // The rank, from 1. For a key that isn't a member's, it is one more than the last rank.
  int NewRanking(std::string_view id) const;
  int OldRanking(std::string_view id) const;
  // The key of the best member, if that one has reached the target; else empty.
  std::string Winner() const;
  // Notes that the player has now seen the members as they are.
  void RecordedData();

  // The race's own copies of the rows; null for one that is missing.
  const HotAirBalloonActivity::common* HotAirBalloonActivityCommon(const std::string& key);
  const HotAirBalloonActivity::reward* HotAirBalloonActivityReward(int id);
  // The streak that wins this stage, and the gift of a stage. Stages count from 0.
  int Target() const;
  int GiftOf(int stage);
  // What a loss of the level being played would end. The group may still have an older streak, and one that wins the
  // stage is safe.
  int StreakAtStake() const { return HotAirBalloonLevel < Target() ? HotAirBalloonLevel : 0; }

  const game::HotAirBalloonData& GetHotAirBalloonData() const { return HotAirBalloonData; }
  const Racers& GetOldPersonHotAirBalloonData() const { return HotAirBalloonData.OldPersonHotAirBalloonData; }
  // The balloons that fly to the entrance after the last level.
  int CrownNum() const { return crownNum; }

  game::HotAirBalloonData HotAirBalloonData;

 private:
  using Group = EventGroup<PersonHotAirBalloonData>;

  std::optional<RepeatingWindows> Windows() const;
  void FollowClock();
  void Timing();
  void Enter(Group::Reply reply);
  // An undecided stage can be joined again while its window is open.
  void LeaveGroup();
  void SendLater();
  void SaveStreak(Action success, Action fail);
  void CountUnsentStreak();
  void Merge(Racers members);
  void EndJudgment(const std::string& userid);
  void End();

  void EnterGame();
  void SecureLevel();
  void Victory(const EliminateData& win);
  void Fail();
  void SetStreak(int streak);

  bool IsUndecided() const { return Is(HotAirBalloonEnum::Open) || Is(HotAirBalloonEnum::Query); }
  void Track(const char* event) const;
  void Save() const;
  void Announce() const;

  Context& context;
  int crownNum = 0;
  int HotAirBalloonLevel = 0;  // the streak before the level that is played
  Group group{context, GroupCategory::Balloons};
  EndTimer windowTimer{context.time};
  Subscriptions subscriptions{context.messages};
};

}  // namespace game
