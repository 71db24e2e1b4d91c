#include "features/crown/crown_competition.h"

#include <algorithm>

#include "analytics/level_report.h"
#include "data/all_level_data.h"
#include "data/claim.h"
#include "data/excel_mgr.h"
#include "data/game_data.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "features/crown/names.h"
#include "features/crown/sheets.h"
#include "frame/constants/analytics_names.h"
#include "frame/time/time_mgr.h"
#include "kit/events/settled_windows.h"

namespace game {

CrownCompetition::CrownCompetition(Context& context, game::IndividualCompetitionData& record, GroupCategory category,
                                   std::string_view name)
    : context(context), group(context, category), record(record), name(name) {}

int CrownCompetition::GetRanking(std::string_view id) const {
  const auto found = std::ranges::find_if(record.fakePlayer, [id](const auto& member) { return member.id == id; });
  return found == record.fakePlayer.end() ? -1 : static_cast<int>(found - record.fakePlayer.begin()) + 1;
}

const IndividualCompetitionPlayer* CrownCompetition::GetPlaterData(int index) const {
  return index >= 0 && index < std::ssize(record.fakePlayer) ? &record.fakePlayer[index] : nullptr;
}

const IndividualCompetition::Sheet3* CrownCompetition::RewardOf(int rank) const {
  return context.tables.Get<IndividualCompetition::Sheet3>(rank);
}

bool CrownCompetition::HasResult() const {
  return GetState() == State::Reward && context.time.IsConfirmed(record.endDateTime) &&
         (record.LastUpdate || group.IsGone(record.endDateTime));
}

bool CrownCompetition::IsEndOfActivity() {
  const bool timeIsUp = HasPassed(context.time, record.endDateTime);
  if (GetState() != State::None && timeIsUp && record.groupId.empty()) EndOfActivity();
  if (HasResult() && record.crown == 0) EndOfActivity();
  return HasResult();
}

void CrownCompetition::EndOfActivity() {
  if (!OwnPublicId(context).empty()) TrackCrowns(ProConst::SETTLE_ACCOUNTS_POPUP, OwnRanking());
  record.individualCompetitionEnum = State::None;
  if (!record.groupId.empty()) SettledWindows::Note(context, name, record.endDateTime);
  endTimer.Stop();
  group.Forget();
  Save();
  Announce();
}

const IndividualCompetition::Sheet3* CrownCompetition::ClaimRankReward(bool announce) {
  const IndividualCompetition::Sheet3* row = HasResult() ? RewardOf(OwnRanking()) : nullptr;
  if (row) Claim(context, row->reward, {"IndividualCompetitionUIForm", announce}, [this] { EndOfActivity(); });
  return row;
}

void CrownCompetition::LeaveGroup() {
  if (GetState() == State::Reward) return EndOfActivity();
  if (GetState() != State::Open) return;
  group.Forget();
  record.individualCompetitionEnum = State::Introduce;
  record.groupId.clear();
  record.fakePlayer.clear();
  Save();
  Announce();
  UpDateGroup();
}

void CrownCompetition::Announce() const { context.messages.SendMessage(ProConst::MESSAGE_INDIVIDUAL_COMPETITION); }

bool CrownCompetition::MayOpen(const IndividualCompetition::Common* leastLevel,
                               const std::optional<EventWindow<>>& window) const {
  return GetState() == State::None && window && leastLevel && !SettledWindows::Contains(context, name, window->end) &&
         context.Get<AllLevelData>().CurrentMaxLevel() >= leastLevel->Consume;
}

// Without a `window`, which may have closed while the pop-up was queued, the competition is over at once.
void CrownCompetition::Begin(const std::optional<EventWindow<>>& window) {
  const engine::UtcTime now = context.time.GetUtcDateTime();
  group.Forget();
  record.individualCompetitionEnum = State::Introduce;
  record.refreshDateTime = context.time.GetUtcServerTime();
  record.startDateTime = window ? window->start : now;
  record.endDateTime = window ? window->end : now;
  record.numberTimes = 0;
  record.crown = 0;
  record.fakePlayer.clear();
  record.groupId.clear();
  record.LastUpdate = false;
}

void CrownCompetition::FollowDate(const std::optional<EventWindow<>>& window) {
  const bool joined = !record.groupId.empty();
  if (BeganTooEarly(context.time, record.startDateTime)) {
    const int crowns = record.crown;
    const bool settled = window && SettledWindows::Contains(context, name, window->end);
    Begin(settled ? std::nullopt : window);
    record.crown = crowns;
  } else if (GetState() == (joined ? State::Reward : State::None) && !HasPassed(context.time, record.endDateTime)) {
    record.individualCompetitionEnum = joined ? State::Open : State::Introduce;
    record.LastUpdate = false;
  } else {
    return;
  }
  Save();
  Announce();
}

bool CrownCompetition::PrepareJoin(const std::optional<EventWindow<>>& window) {
  const TimeMgr& time = context.time;
  const EventWindow<> dates = window.value_or(EventWindow<>{});
  context.scene.log.Info(engine::Format(
      "(Utc时间)个人竞赛活动开启时间 - {0} - {1}   周的初始时间 - {2}  当前服务器时间 - {3}  是否有网络时间 - {4}",
      dates.start.ToIso(), dates.end.ToIso(), TimeMgr::FirstDayWeek(time.GetUtcDateTime()).ToIso(),
      time.GetUtcServerTime().ToIso(), time.IsServerTime()));
  // A phone that has slept may be in the next window, for which the record's crowns don't count.
  if (!window || HasPassed(time, record.endDateTime) || !time.IsServerTime()) return false;
  record.startDateTime = dates.start;
  record.endDateTime = dates.end;
  Announce();
  return true;
}

IndividualCompetitionPlayer CrownCompetition::OwnRecord(int crowns) const {
  const OwnProfile profile(context);
  return {std::nullopt, profile.name, crowns, profile.passCheckVip, profile.headName};
}

void CrownCompetition::TakeMembers(GroupMembers<IndividualCompetitionPlayer> members) {
  auto* own = members.Find(OwnPublicId(context));
  if (own && own->crown < record.crown) {
    own->crown = record.crown;
    if (GetState() == State::Open) group.Save(record.groupId, OwnRecord(record.crown));
  }
  record.fakePlayer.clear();
  for (auto& [key, member] : members) record.fakePlayer.emplace_back(std::move(member)).id = key;
  Ranking();
}

void CrownCompetition::FetchFinalRanking(bool sent) {
  if (record.groupId.empty()) return;
  group.Query(record.groupId, [this, sent](std::optional<Group::Reply> reply) {
    if (GetState() != State::Reward) return;
    if (reply) {
      const auto* own = reply->members.Find(OwnPublicId(context));
      if (own && own->crown < record.crown && !sent) {
        return group.Save(record.groupId, OwnRecord(record.crown), [this](bool) { FetchFinalRanking(/*sent=*/true); });
      }
      TakeMembers(std::move(reply->members));
      record.LastUpdate = true;
      Save();
    }
    HasResult() ? Announce() : group.PollLater([this] { FetchFinalRanking(); });
  });
}

void CrownCompetition::UpdateOwnEntry() {
  if (const int rank = OwnRanking(); rank > 0) record.fakePlayer[rank - 1].crown = record.crown;
  Ranking();
}

void CrownCompetition::Ranking() {
  std::ranges::stable_sort(record.fakePlayer, std::greater(), &IndividualCompetitionPlayer::crown);
}

void CrownCompetition::TrackCrowns(const char* event, int rank) const {
  LevelReport(context).NewestLevel().Add(record.crown, rank).Send(event);
}

}  // namespace game
