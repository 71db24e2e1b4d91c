#include "features/war/regimental_warfare_activity_services.h"

#include <algorithm>

#include "account/identity/server_calls.h"
#include "analytics/tracker.h"
#include "data/claim.h"
#include "data/eliminate_data.h"
#include "data/excel_mgr.h"
#include "data/gift_configure_data.h"
#include "data/gifts.h"
#include "engine/core/scene.h"
#include "features/teams/events/team_event.h"
#include "features/teams/names.h"
#include "features/teams/team_services.h"
#include "features/war/names.h"
#include "features/war/sheets.h"
#include "features/war/team_battle_services.h"
#include "frame/constants/analytics_names.h"
#include "frame/constants/topics.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"
#include "frame/time/windows.h"
#include "kit/events/settled_windows.h"
#include "kit/people/foreign_json.h"

namespace game {
namespace {

using engine::ToText;
using State = RegimentalWarfareEnum;
using War = RegimentalWarfareActivityServices;

RegimentalWarfareActivity::common Setting(const Context& context, const char* id) {
  const auto* row = context.tables.Get<RegimentalWarfareActivity::common>(id);
  return row ? *row : RegimentalWarfareActivity::common{};
}

template <class Entry>
War::Place PlaceIn(const std::vector<Entry>& list, const std::string& id, std::string Entry::*key, int Entry::*score) {
  const auto found = std::ranges::find(list, id, key);
  if (found == list.end()) return {static_cast<int>(list.size()), 0};
  return {static_cast<int>(found - list.begin()) + 1, (*found).*score};
}

}  // namespace

War::RegimentalWarfareActivityServices(Context& context)
    : context(context),
      points(
          context, "RegimentalWarfareNum", {war.racingActivityNum, war.notUploaded, war.unsent}, [this] { Save(); },
          [this] {
            if (war.regimentalWarfareEnum == State::Open) QueryTeamBattleInfo(nullptr);
          }),
      endTimer(context.time),
      subscriptions(context.messages) {}

void War::Init() {
  war = context.store.GetObjectData<RegimentalWarfareData>(ProConst::DATA_REGIMENTAL_WARFARE_DATA);
  subscriptions.Clear();
  subscriptions.Add(ProConst::MESSAGE_UPDATE_VICTORY, this, &War::MessageUpdateVictory);
  subscriptions.Add(ProConst::MESSAGE_UPDATE_TEAM_ID, this, &War::UpdateTeamID);
  subscriptions.Add(ProConst::MESSAGE_DAY_CHANGED, this, &War::FollowClock);
  FollowClock();
  points.AskUntilSent();
}

// Resumes a war that a wrong date ended too early. A change of team since then counts as one during the war. Drops a
// war that a wrong date began too early, so that this week's can open.
void War::FollowClock() {
  const bool isEarly = BeganTooEarly(context.time, engine::AddSeconds(war.endTime, -kSecondsPerWeek));
  if (isEarly && war.regimentalWarfareEnum != State::None && war.regimentalWarfareEnum != State::Reward) {
    ResetTo(State::None);
    Save();
    Announce();
  } else if (war.regimentalWarfareEnum == State::PullStage && !HasPassed(context.time, war.endTime)) {
    war.regimentalWarfareEnum = State::Open;
    Save();
    Announce();
    if (context.Get<TeamServices>().GetTeamID() != war.teamID) UpdateTeamID(/*kicked=*/false);
  }
  ActivityTiming();
}

bool War::IsOpen() {
  const auto time = Setting(context, "time");
  const auto window = WeeklyWindow(time.Start, time.End, context.time.GetUtcDateTime());
  return war.regimentalWarfareEnum == State::None && window &&
         !SettledWindows::Contains(context, kName, window->start) &&
         MayTakePart(context, Setting(context, "startLevel").Start);
}

// If the window has closed since `IsOpen`, the war gets last week's end and is over at once.
void War::Open() {
  const auto time = Setting(context, "time");
  const engine::UtcTime now = context.time.GetUtcDateTime();
  const auto window = WeeklyWindow(time.Start, time.End, now);
  war.endTime = window ? window->end : engine::AddSeconds(TimeMgr::FirstDayWeek(now), time.End - kSecondsPerWeek);
  ResetTo(State::Join);
  war.canBeCollected = true;
  if (const auto& teams = context.Get<TeamServices>(); teams.IsTeam()) war.teamID = teams.GetTeamID();
  Save();
  Announce();
  ActivityTiming();
}

void War::End() {
  const auto useful =
      std::ranges::count_if(war.teamMemberList, [](const auto& member) { return member.RegimentalWarfareNum > 0; });
  std::vector<std::string> details = Standing();
  details.insert(details.end(),
                 {ToText(war.teamMemberList.size()), ToText(useful), ToText(std::ssize(war.teamMemberList) - useful)});
  TrackTeamEvent(context, ProConst::SETTLE_ACCOUNTS_POPUP_CLUB, kName, std::move(details));

  const auto time = Setting(context, "time");
  const engine::UtcTime start = engine::AddSeconds(WeekOfContest(war.endTime, time.End), time.Start);
  if (!war.treasureId.empty()) SettledWindows::Note(context, kName, start);
  ResetTo(State::None);
  war.canBeCollected = true;
  war.teamID.clear();
  Save();
  Announce();
}

void War::ResetTo(State state) {
  war.regimentalWarfareEnum = state;
  points.Reset();
  war.teamMemberList.clear();
  war.globalList.clear();
  war.treasureId.clear();
}

void War::Join(OnReply<Res_TeamBattleInfo> action) {
  context.Get<TeamBattleServices>().QueryTeamBattleInfo([this, action](const auto& reply) {
    if (ParsingData(reply)) {
      if (!reply->battleId.empty()) war.treasureId = reply->battleId;
      if (war.regimentalWarfareEnum == State::Join) {
        war.regimentalWarfareEnum = State::Open;
        war.endTime = FromUnixMilliseconds(reply->endTime);
        war.teamID = context.Get<TeamServices>().GetTeamID();
        ActivityTiming();
        Announce();
      }
      Save();
    }
    if (action) action(reply);
  });
}

// Ignores a reply that is about next week's battle, or about that of the player's previous team.
void War::QueryTeamBattleInfo(OnReply<Res_TeamBattleInfo> action) {
  const auto answered = [this, action, team = war.teamID, compare = points.Comparison()](const auto& reply) {
    const bool another = Succeeded(reply) && !war.treasureId.empty() && reply->battleId != war.treasureId;
    if (team == war.teamID && !another && ParsingData(reply)) {
      war.treasureId = reply->battleId;
      Save();
      compare(PlaceIn(war.teamMemberList, OwnPublicId(context), &RegimentalWarfareInfo::UD5Id,
                      &RegimentalWarfareInfo::RegimentalWarfareNum)
                  .score);
    }
    if (action) action(reply);
  };
  context.Get<TeamBattleServices>().QueryTeamBattleInfo(answered);
}

void War::QueryHistoryTeamBattleInfo(const std::string& treasureId, OnReply<Res_TeamBattleInfo> action) {
  auto& tracker = context.Get<Tracker>();
  tracker.TrackEvent(ProConst::SETTLE_REQUEST_CLUB, {kName});
  context.Get<TeamBattleServices>().QueryHistoryTeamBattleInfo(treasureId, [this, &tracker, action](const auto& reply) {
    tracker.TrackEvent(Succeeded(reply) ? ProConst::SETTLE_REQUEST_CLUB_SUCCESS : ProConst::SETTLE_REQUEST_CLUB_FAIL,
                       {kName});
    if (ParsingData(reply)) Save();
    if (action) action(reply);
  });
}

void War::QueryUserTeamData(OnReply<Res_QueryUserTeamData> action) {
  context.Get<TeamBattleServices>().QueryUserTeamData(std::move(action));
}

bool War::ParsingData(const std::optional<Res_TeamBattleInfo>& reply) {
  if (!Succeeded(reply) || !reply->teamMemberList || !reply->globalList) {
    context.scene.log.Info("the war's standings did not come: " + (reply ? ToText(reply->code) : "空"));
    return false;
  }
  war.teamMemberList.clear();
  for (const TeamBattleMemberInfo& entry : *reply->teamMemberList) {
    war.teamMemberList.push_back(ReadForeign<RegimentalWarfareInfo>(entry.userData).value_or(RegimentalWarfareInfo{}));
    war.teamMemberList.back().UD5Id = entry.md5UserId;
  }
  war.globalList.clear();
  for (const std::string& team : *reply->globalList) {
    war.globalList.push_back(ReadForeign<RegimentalWarfareTeamInfo>(team).value_or(RegimentalWarfareTeamInfo{}));
  }
  std::ranges::stable_sort(war.teamMemberList, std::greater{}, &RegimentalWarfareInfo::RegimentalWarfareNum);
  std::ranges::stable_sort(war.globalList, std::greater{}, &RegimentalWarfareTeamInfo::contribution);
  return true;
}

void War::MessageUpdateVictory(const EliminateData& win) {
  if (war.regimentalWarfareEnum != State::Open) return;
  QueryTeamBattleInfo(nullptr);
  points.CrownNum = 0;
  if (!war.canBeCollected || !win.ClearanceNewLevel) return;
  points.Value(win.Type);
  points.Add();
  TrackTeamEvent(context, ProConst::MEDAL_COUNT_CHANGE, kName, Standing());
}

void War::UpdateTeamID(bool kicked) {
  if (war.regimentalWarfareEnum != State::Open) return;
  const std::string& team = context.Get<TeamServices>().GetTeamID();
  if (!kicked || (team.empty() && !war.teamID.empty())) war.canBeCollected = false;
  if (team == war.teamID) return;
  ResetTo(State::Join);
  war.teamID = team;
  Save();
  if (team.empty()) return Announce();
  QueryUserTeamData([this](const auto& flags) {
    if (!Succeeded(flags)) return;
    if (!MayFight(flags->userTeamData)) return Announce();
    Join([this](const auto& reply) {
      if (!Succeeded(reply)) Announce();
    });
  });
}

// The others have gone on scoring, and the map shows the team's place.
void War::OnLaunchEnded() {
  if (war.regimentalWarfareEnum == State::Open) QueryTeamBattleInfo(nullptr);
  ActivityTiming();
}

void War::ActivityTiming() {
  if (war.regimentalWarfareEnum == State::None || war.regimentalWarfareEnum == State::Reward) return;
  endTimer.At(engine::AddSeconds(war.endTime, kEndGraceSeconds), [this] { ActivityTimingEnd(); });
}

// A change of team during the war forfeits the prize; one after its end doesn't.
void War::ActivityTimingEnd() {
  if (war.regimentalWarfareEnum == State::None || war.regimentalWarfareEnum == State::Reward) return;
  if (war.treasureId.empty()) return End();
  war.regimentalWarfareEnum = State::PullStage;
  Save();
  Announce();
  QueryHistoryTeamBattleInfo(war.treasureId, [this](const auto& reply) {
    const bool over = Succeeded(reply) ? context.time.IsConfirmed(FromUnixMilliseconds(reply->endTime))
                                       : IsGone(context, reply, war.endTime);
    const bool waits = war.regimentalWarfareEnum == State::PullStage;
    if (waits && !over) endTimer.After(kUntilAskedAgain, [this] { ActivityTimingEnd(); });
    if (waits && over) {
      if (GetRewarded().gift.empty() || !war.canBeCollected) return End();
      war.regimentalWarfareEnum = State::Reward;
      Save();
    }
    Announce();
  });
}

std::vector<RegimentalWarfareInfo> War::Members() const {
  return WithOwnPoints(war.teamMemberList, &RegimentalWarfareInfo::UD5Id, &RegimentalWarfareInfo::RegimentalWarfareNum,
                       OwnPublicId(context), war.racingActivityNum, /*ended=*/war.regimentalWarfareEnum != State::Open);
}

bool War::IsGroupContribute() const {
  int64_t sum = war.racingActivityNum;
  for (const RegimentalWarfareInfo& member : war.teamMemberList) sum += member.RegimentalWarfareNum;
  return sum > 0;
}

War::Place War::PersonalRanking() const {
  const std::string me = OwnPublicId(context);
  if (me.empty()) return {};
  return PlaceIn(Members(), me, &RegimentalWarfareInfo::UD5Id, &RegimentalWarfareInfo::RegimentalWarfareNum);
}

War::Place War::TeamRanking() const {
  return PlaceIn(war.globalList, war.teamID, &RegimentalWarfareTeamInfo::teamId,
                 &RegimentalWarfareTeamInfo::contribution);
}

GiftContent War::PrizeFor(RegimentalWarfareScrollViewEnum list, Place place) const {
  const auto* row = context.tables.Get<RegimentalWarfareActivity::level>(place.position);
  if (row == nullptr || place.score <= 0) return {};
  const int gift = list == RegimentalWarfareScrollViewEnum::TeamRanking ? row->teamReward : row->personalReward;
  return gift > 0 ? context.Get<GiftConfigureData>().ContentOf(gift) : GiftContent{};
}

// A player who has not scored does not share in the team's prize either.
War::Rewards War::GetRewarded() const {
  const Place own = PersonalRanking();
  if (own.score <= 0) return {};
  const GiftContent personal = PrizeFor(RegimentalWarfareScrollViewEnum::PersonalRanking, own);
  const GiftContent team = PrizeFor(RegimentalWarfareScrollViewEnum::TeamRanking, TeamRanking());
  Rewards rewards{personal, !personal.empty(), !team.empty()};
  MergeInto(rewards.gift, team);
  return rewards;
}

War::Rewards War::ClaimRewards() {
  if (war.regimentalWarfareEnum != State::Reward) return {};
  Rewards rewards = GetRewarded();
  Claim(context, rewards.gift, {.reason = "RegimentalWarfareUIForm"}, [this] { End(); });
  return rewards;
}

std::vector<std::string> War::Standing() const {
  const Place team = TeamRanking();
  return {war.teamID, ToText(war.racingActivityNum),      ToText(team.score),
          "-1",       ToText(PersonalRanking().position), ToText(team.position)};
}

void War::Save() const { context.store.SaveObjectData(ProConst::DATA_REGIMENTAL_WARFARE_DATA, war); }

void War::Announce() const { context.messages.SendMessage(ProConst::MESSAGE_REGIMENTAL_WARFARE_ACTIVIY_UPDATE); }

}  // namespace game
