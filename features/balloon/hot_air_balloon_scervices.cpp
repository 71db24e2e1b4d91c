#include "features/balloon/hot_air_balloon_scervices.h"

#include <algorithm>
#include <limits>

#include "analytics/level_report.h"
#include "data/all_level_data.h"
#include "data/claim.h"
#include "data/eliminate_data.h"
#include "data/excel_mgr.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "features/balloon/names.h"
#include "features/balloon/sheets.h"
#include "frame/constants/analytics_names.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"
#include "kit/events/ranks.h"

namespace game {
namespace {

using engine::ToText;
using HotAirBalloonActivity::common;
using HotAirBalloonActivity::reward;
using Outcome = HotAirBalloonResultEnum;
using State = HotAirBalloonEnum;

constexpr int kLastStage = HotAirBalloonData::kStages - 1;

void Call(const std::function<void()>& action) {
  if (action) action();
}

}  // namespace

void HotAirBalloonScervices::Init() {
  group.Forget();
  HotAirBalloonData = context.store.GetObjectData<game::HotAirBalloonData>(ProConst::DATA_HOT_AIR_BALLOON);
  HotAirBalloonData.Stage = std::clamp(HotAirBalloonData.Stage, 0, kLastStage);
  subscriptions.Add(ProConst::MESSAGE_UPDATE_ENTER_GAME, this, &HotAirBalloonScervices::EnterGame);
  subscriptions.Add(ProConst::MESSAGE_BONUS_TIME, [this](bool) { SecureLevel(); });
  subscriptions.Add(ProConst::MESSAGE_UPDATE_VICTORY, this, &HotAirBalloonScervices::Victory);
  subscriptions.Add(ProConst::MESSAGE_UPDATE_FAIL, this, &HotAirBalloonScervices::Fail);
  subscriptions.Add(ProConst::MESSAGE_DAY_CHANGED, this, &HotAirBalloonScervices::FollowClock);
  subscriptions.Add(ProConst::MESSAGE_USER_REPLACED, this, &HotAirBalloonScervices::LeaveGroup);
  FollowClock();
  if (OwnPublicId(context).empty()) return;
  if (HasUnsentStreak()) return SendServicse({}, [this] { SendLater(); });
  Query({}, {});
}

// --- The window.

std::optional<RepeatingWindows> HotAirBalloonScervices::Windows() const {
  const common *start = context.tables.Get<common>("startTime"), *end = context.tables.Get<common>("endTime");
  const common* pause = context.tables.Get<common>("intervalPeriod");
  if (start && end && pause) {
    const RepeatingWindows windows{{TimeMgr::ConvertUtcTime(start->Num), TimeMgr::ConvertUtcTime(end->Num)},
                                   pause->Num};
    if (windows.Valid()) return windows;
  }
  context.scene.log.WarningOnce("the balloon race has no cycle of windows, so it never opens");
  return std::nullopt;
}

bool HotAirBalloonScervices::IsOpen() const {
  const common* leastLevel = context.tables.Get<common>("startLevel");
  if (!Is(State::None) || !leastLevel || context.Get<AllLevelData>().CurrentMaxLevel() < leastLevel->Num) return false;
  const std::optional<RepeatingWindows> windows = Windows();
  return windows && windows->IsOpen(context.time.GetUtcDateTime());
}

void HotAirBalloonScervices::Open() {
  const std::optional<RepeatingWindows> windows = Windows();
  if (!windows || !Is(State::None)) return;
  const EventWindow<> window = windows->Latest(context.time.GetUtcDateTime());
  game::HotAirBalloonData& race = HotAirBalloonData;
  if (race.endTime < window.end) race.Stage = 0;
  race.hotAirBalloonEnum = State::NotJoined;
  race.hotAirBalloonResultEnum = Outcome::None;
  race.startTime = window.start;
  race.endTime = window.end;
  race.EndPopUp = false;
  Announce();
  Save();
  Timing();
}

bool HotAirBalloonScervices::WindowHasEnded() const { return HasPassed(context.time, HotAirBalloonData.endTime); }

// Resumes a race that a wrong date ended too early. Drops one that it began too early, so that this week's can open.
void HotAirBalloonScervices::FollowClock() {
  game::HotAirBalloonData& race = HotAirBalloonData;
  const bool ranOutOfTime = Is(State::Query) || (Is(State::Receive) && Winner().empty());
  if (BeganTooEarly(context.time, race.startTime) && !AwaitsClaim()) {
    group.Forget();
    race = {};
  } else if (ranOutOfTime && !HasPassed(context.time, race.endTime)) {
    race.hotAirBalloonEnum = State::Open;
    race.hotAirBalloonResultEnum = Outcome::None;
    race.EndPopUp = false;
  } else {
    return Timing();
  }
  Announce();
  Save();
  Timing();
}

void HotAirBalloonScervices::Timing() {
  if (!Is(State::NotJoined) && !Is(State::Open)) return windowTimer.Stop();
  windowTimer.At(HotAirBalloonData.endTime, [this] {
    if (Is(State::Open)) {
      HotAirBalloonData.hotAirBalloonEnum = State::Query;
      HotAirBalloonData.hotAirBalloonResultEnum = Outcome::Fail;  // unless the group's reply shows a victory
      Query({}, {});
    } else if (Is(State::NotJoined)) {
      End();
    }
    Announce();
    Save();
  });
}

// --- The group.

// The player may have left the page of a slow join, and ask again on another.
void HotAirBalloonScervices::Joined(Action success, Action fail) {
  if (Is(State::Open)) return Call(success);
  if (!Is(State::NotJoined) || OwnPublicId(context).empty()) return Call(fail);
  const auto answer = [this, success, fail](std::optional<Group::Reply> reply) {
    if (Is(State::Open)) return Call(success);
    if (!reply || !Is(State::NotJoined)) return Call(fail);
    if (reply->level < 0 || reply->level > kLastStage) {
      context.scene.log.Warning(engine::Format("the balloon race has no stage {0}", reply->level));
      return Call(fail);
    }
    Enter(std::move(*reply));
    Call(success);
    Track(ProConst::JOIN_HOTAIR_BALLOON);
  };
  const game::HotAirBalloonData& race = HotAirBalloonData;
  group.Join({race.startTime, race.endTime}, "{}", answer, race.Stage);
}

void HotAirBalloonScervices::Enter(Group::Reply reply) {
  game::HotAirBalloonData& race = HotAirBalloonData;
  race.hotAirBalloonEnum = State::Open;
  race.groupId = reply.groupId;
  race.Stage = reply.level;
  race.HotAirBalloonLevel = HotAirBalloonLevel = 0;
  race.HotAirBalloonDateTime = {};
  race.hotAirBalloonActivityCommon = context.tables.GetStrDic<common>();
  race.hotAirBalloonActivityReward = context.tables.GetIntDic<reward>();
  Merge(std::move(reply.members));
  RecordedData();
  Announce();
}

// Fetches the members, and decides the stage if there is a result. After the window's end, it asks until the group has
// answered and the server has confirmed that the end has passed.
void HotAirBalloonScervices::Query(Action success, Action fail) {
  if (!IsUndecided()) return;
  const std::string groupId = HotAirBalloonData.groupId;
  group.Query(groupId, [this, groupId, success, fail](std::optional<Group::Reply> reply) {
    const engine::UtcTime end = HotAirBalloonData.endTime;
    const bool isEarly = Is(State::Query) && !context.time.IsConfirmed(end);
    if (isEarly || (!reply && !group.IsGone(end))) {
      if (Is(State::Query)) group.PollLater([this] { Query({}, {}); });
      return Call(fail);
    }
    if (IsUndecided() && groupId == HotAirBalloonData.groupId) {
      if (reply) Merge(std::move(reply->members));
      if (Is(State::Query)) CountUnsentStreak();
      EndJudgment(OwnPublicId(context));
    }
    Call(success);
  });
}

// A streak that was won in time counts, even if the group can't hear of it any more.
void HotAirBalloonScervices::CountUnsentStreak() {
  game::HotAirBalloonData& race = HotAirBalloonData;
  PersonHotAirBalloonData* own = race.PersonHotAirBalloonData.Find(OwnPublicId(context));
  if (!own || own->HotAirBalloonLevel >= race.HotAirBalloonLevel) return;
  own->HotAirBalloonLevel = race.HotAirBalloonLevel;
  own->HotAirBalloonDateTime = race.HotAirBalloonDateTime;
}

void HotAirBalloonScervices::SendServicse(Action success, Action fail) {
  Query([this, success, fail] { Is(State::Open) ? SaveStreak(success, fail) : Call(success); }, fail);
}

// Tries again until the group has heard of the streak. It stops while a level puts the streak at stake, and a win
// begins it again.
void HotAirBalloonScervices::SendLater() {
  if (!Is(State::Open)) return;
  group.PollLater([this] {
    if (HotAirBalloonData.HotAirBalloonLevel > 0 && HasUnsentStreak()) SendServicse({}, [this] { SendLater(); });
  });
}

void HotAirBalloonScervices::SaveStreak(Action success, Action fail) {
  game::HotAirBalloonData& race = HotAirBalloonData;
  PersonHotAirBalloonData sent;
  sent.HotAirBalloonLevel = race.HotAirBalloonLevel;
  sent.HotAirBalloonDateTime = race.HotAirBalloonDateTime;
  group.Save(race.groupId, sent, [this, &race, groupId = race.groupId, sent, success, fail](bool saved) {
    if (!saved) return Call(fail);
    if (Is(State::Open) && groupId == race.groupId) {
      const std::string ownKey = OwnPublicId(context);
      if (PersonHotAirBalloonData* own = race.PersonHotAirBalloonData.Find(ownKey)) {
        own->HotAirBalloonLevel = sent.HotAirBalloonLevel;
        own->HotAirBalloonDateTime = sent.HotAirBalloonDateTime;
      }
      EndJudgment(ownKey);
    }
    Call(success);
  });
}

void HotAirBalloonScervices::LeaveGroup() {
  if (!IsUndecided()) return;
  group.Forget();
  if (Is(State::Query)) return End();
  game::HotAirBalloonData& race = HotAirBalloonData;
  race.hotAirBalloonEnum = State::NotJoined;
  race.groupId.clear();
  race.PersonHotAirBalloonData.clear();
  race.OldPersonHotAirBalloonData.clear();
  Announce();
  Save();
}

bool HotAirBalloonScervices::HasUnsentStreak() const {
  const PersonHotAirBalloonData* own = HotAirBalloonData.PersonHotAirBalloonData.Find(OwnPublicId(context));
  return HotAirBalloonData.HotAirBalloonLevel != (own ? own->HotAirBalloonLevel : 0);
}

// Nobody leaves a race, and all racers keep their position in the record, since that decides their lane.
void HotAirBalloonScervices::Merge(Racers members) {
  for (auto& [key, member] : members) HotAirBalloonData.PersonHotAirBalloonData[key] = std::move(member);
}

// --- The result.

Racers HotAirBalloonScervices::Ranking(const Racers& members) const {
  const std::string own = OwnPublicId(context);
  Racers sorted = members;
  std::ranges::stable_sort(sorted, {}, [&own](const Racers::Entry& racer) {
    const auto& [key, member] = racer;
    return std::tuple(-int64_t{member.HotAirBalloonLevel}, member.HotAirBalloonDateTime.ticks, key != own);
  });
  return sorted;
}

int HotAirBalloonScervices::NewRanking(std::string_view id) const {
  return PlaceOf(Ranking(HotAirBalloonData.PersonHotAirBalloonData), id);
}

int HotAirBalloonScervices::OldRanking(std::string_view id) const {
  return PlaceOf(Ranking(HotAirBalloonData.OldPersonHotAirBalloonData), id);
}

std::string HotAirBalloonScervices::Winner() const {
  const Racers ranked = Ranking(HotAirBalloonData.PersonHotAirBalloonData);
  return !ranked.empty() && ranked.begin()->second.HotAirBalloonLevel >= Target() ? ranked.begin()->first : "";
}

void HotAirBalloonScervices::EndJudgment(const std::string& userid) {
  game::HotAirBalloonData& race = HotAirBalloonData;
  if (const std::string winner = Winner(); !winner.empty()) {
    race.hotAirBalloonResultEnum = winner == userid ? Outcome::Victory : Outcome::Fail;
  }
  if (Result() != Outcome::None) {
    race.hotAirBalloonEnum = State::Receive;
    race.EndPopUp = true;
    Announce();
  }
  Save();
}

std::optional<GiftContent> HotAirBalloonScervices::ClaimReward() {
  if (!AwaitsClaim()) return std::nullopt;
  return Claim(context, GiftOf(HotAirBalloonData.Stage), {.reason = "HotAirBalloon", .announce = true},
               [this] { End(); });
}

void HotAirBalloonScervices::End() {
  Track(ProConst::SETTLE_HOTAIR_BALLOON);
  game::HotAirBalloonData& race = HotAirBalloonData;
  if (Result() == Outcome::Victory) race.Stage = std::min(race.Stage + 1, kLastStage);
  race.hotAirBalloonEnum = State::None;
  race.hotAirBalloonResultEnum = Outcome::None;
  race.PersonHotAirBalloonData.clear();
  race.OldPersonHotAirBalloonData.clear();
  race.hotAirBalloonActivityCommon.reset();
  race.hotAirBalloonActivityReward.reset();
  Announce();
  Save();
}

// The pop-up comes once while the window is open. Once that has closed, it comes again until a won stage is claimed.
bool HotAirBalloonScervices::IsEndPopUp() const {
  return Is(State::Receive) && (HotAirBalloonData.EndPopUp || (WindowHasEnded() && AwaitsClaim()));
}

void HotAirBalloonScervices::EndPopUp() {
  if (Is(State::Receive) && Result() == Outcome::Fail) return End();
  if (!HotAirBalloonData.EndPopUp) return;
  HotAirBalloonData.EndPopUp = WindowHasEnded();
  Save();
}

void HotAirBalloonScervices::RecordedData() {
  HotAirBalloonData.OldPersonHotAirBalloonData = HotAirBalloonData.PersonHotAirBalloonData;
  Save();
}

// --- The race's rows.

const common* HotAirBalloonScervices::HotAirBalloonActivityCommon(const std::string& key) {
  auto& copy = HotAirBalloonData.hotAirBalloonActivityCommon;
  if (!copy) {
    copy = context.tables.GetStrDic<common>();
    Save();
  }
  return copy->Find(key);
}

const reward* HotAirBalloonScervices::HotAirBalloonActivityReward(int id) {
  auto& copy = HotAirBalloonData.hotAirBalloonActivityReward;
  if (!copy) {
    copy = context.tables.GetIntDic<reward>();
    Save();
  }
  return copy->Find(id);
}

int HotAirBalloonScervices::Target() const {
  const std::string key = "stage" + ToText(HotAirBalloonData.Stage + 1);
  const auto& copy = HotAirBalloonData.hotAirBalloonActivityCommon;
  if (const common* row = copy ? copy->Find(key) : context.tables.Get<common>(key)) return std::max(row->Num, 1);
  context.scene.log.WarningOnce("the balloon race lacks the target " + key);
  return std::numeric_limits<int>::max();
}

int HotAirBalloonScervices::GiftOf(int stage) {
  const reward* row = HotAirBalloonActivityReward(stage + 1);
  return row ? row->personalReward : 0;
}

// --- The streak.

void HotAirBalloonScervices::EnterGame() {
  crownNum = 0;
  HotAirBalloonLevel = HotAirBalloonData.HotAirBalloonLevel;
  SetStreak(0);
}

void HotAirBalloonScervices::SecureLevel() {
  if (Is(State::Open)) SetStreak(HotAirBalloonLevel);
}

void HotAirBalloonScervices::Victory(const EliminateData& win) {
  crownNum = 0;
  if (!Is(State::Open)) return;
  SetStreak(HotAirBalloonLevel + (win.ClearanceNewLevel ? 1 : 0));
  if (win.ClearanceNewLevel) {
    SendServicse([this] { crownNum = 1; }, [this] { SendLater(); });
  } else if (HasUnsentStreak()) {
    SendServicse({}, [this] { SendLater(); });
  }
}

void HotAirBalloonScervices::Fail() {
  if (!Is(State::Open)) return;
  crownNum = 0;
  SetStreak(0);
  SendServicse({}, {});
}

// A streak that wins the stage is kept until the group has heard of it, even after a loss without a connection.
void HotAirBalloonScervices::SetStreak(int streak) {
  if (IsUndecided() && HotAirBalloonData.HotAirBalloonLevel >= Target()) return;
  HotAirBalloonData.HotAirBalloonLevel = streak;
  HotAirBalloonData.HotAirBalloonDateTime = context.time.GetUtcDateTime();
  Save();
}

void HotAirBalloonScervices::Track(const char* event) const {
  LevelReport(context).NewestLevel().Add(HotAirBalloonData.Stage, NewRanking(OwnPublicId(context))).Send(event);
}

void HotAirBalloonScervices::Save() const {
  context.store.SaveObjectData(ProConst::DATA_HOT_AIR_BALLOON, HotAirBalloonData);
}

void HotAirBalloonScervices::Announce() const {
  context.messages.SendMessage(ProConst::MESSAGE_HOT_AIR_BALLOON_UPDATE);
}

}  // namespace game
