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

// Query: the window has closed on an undecided stage, and the group's last word is being fetched.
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
  // The server no longer knows the player as a member: an undecided stage can be joined again.
  void LeaveGroup();
  // The group has an older streak of the player's.
  bool HasUnsentStreak() const;

  // Pays a won stage and closes the race. If no stage is won, returns none and changes nothing.
  std::optional<GiftContent> ClaimReward();
  bool IsEndPopUp() const;
  // The player has seen how things stand: a lost race closes, and a won one doesn't pop up again while its window runs.
  void EndPopUp();

  bool Is(HotAirBalloonEnum state) const { return HotAirBalloonData.hotAirBalloonEnum == state; }
  HotAirBalloonResultEnum Result() const { return HotAirBalloonData.hotAirBalloonResultEnum; }
  bool AwaitsClaim() const { return Is(HotAirBalloonEnum::Receive) && Result() == HotAirBalloonResultEnum::Victory; }
  bool WindowHasEnded() const;

  // The longer streak leads, then the earlier one, then the player.
  Racers Ranking(const Racers& members) const;
  // From 1; one more than the last for a key that isn't a member's.
  int NewRanking(std::string_view id) const;
  int OldRanking(std::string_view id) const;
  // The key of the best member, if that one has reached the target; else empty.
  std::string Winner() const;
  // Notes the members as shown.
  void RecordedData();

  // The race's own copies of the rows; null for one that is missing.
  const HotAirBalloonActivity::common* HotAirBalloonActivityCommon(const std::string& key);
  const HotAirBalloonActivity::reward* HotAirBalloonActivityReward(int id);
  // The streak that wins this stage, and the gift of a stage from 0.
  int Target() const;
  int GiftOf(int stage);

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
