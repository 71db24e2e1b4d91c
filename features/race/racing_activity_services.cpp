#include "features/race/racing_activity_services.h"

#include <algorithm>

#include "account/identity/server_calls.h"
#include "analytics/tracker.h"
#include "data/claim.h"
#include "data/eliminate_data.h"
#include "data/excel_mgr.h"
#include "data/gift_configure_data.h"
#include "data/gifts.h"
#include "features/race/names.h"
#include "features/race/sheets.h"
#include "features/race/team_treasure_services.h"
#include "features/teams/events/team_event.h"
#include "features/teams/names.h"
#include "features/teams/team_services.h"
#include "frame/constants/analytics_names.h"
#include "frame/constants/topics.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"
#include "frame/time/windows.h"
#include "kit/events/settled_windows.h"
#include "kit/people/foreign_json.h"

namespace game {

using engine::ToText;
using enum RacingActivityEnum;

namespace {

// The player then earns nothing more in another team.
bool HasClaimedChest(const RacingActivityData& race) {
  return std::ranges::count(race.racingBoxEnumList, RacingBoxEnum::received) > 0;
}

}  // namespace

RacingActivityServices::RacingActivityServices(Context& context)
    : context(context),
      points(
          context, "RacingActivityDataNum", {race.racingActivityNum, race.notUploaded, race.unsent}, [this] { Save(); },
          [this] {
            if (race.racingActivityEnum == Open) QueryMessage();
          }),
      endTimer(context.time),
      subscriptions(context.messages) {}

void RacingActivityServices::Init() {
  subscriptions.Clear();
  subscriptions.Add(ProConst::MESSAGE_UPDATE_TEAM_ID, this, &RacingActivityServices::UpdateTeamID);
  subscriptions.Add(ProConst::MESSAGE_UPDATE_TEAM_JOIN, [this] {
    if (race.racingActivityEnum == Open && context.Get<TeamServices>().IsTeam()) QueryMessage();
  });
  subscriptions.Add(ProConst::MESSAGE_UPDATE_VICTORY, this, &RacingActivityServices::MessageUpdateVictory);
  subscriptions.Add(ProConst::MESSAGE_DAY_CHANGED, this, &RacingActivityServices::FollowClock);
  race = context.store.GetObjectData<RacingActivityData>(ProConst::DATA_RACING_ACTIVITY_DATA);
  FollowClock();
  points.AskUntilSent();
}

// Resumes a race that a wrong date ended too early. A change of team since then counts as one during the race. Drops a
// race that a wrong date began too early, so that this week's can open.
void RacingActivityServices::FollowClock() {
  const bool runs = race.racingActivityEnum == Open || race.racingActivityEnum == PullStage;
  if (runs && BeganTooEarly(context.time, Week())) {
    race.treasureId.clear();
    Enter(None);
  } else if (race.racingActivityEnum == PullStage && !HasPassed(context.time, race.endTime)) {
    Enter(Open);
    UpdateTeamID(/*kicked=*/false);
  }
  ArmEndTimer();
}

engine::UtcTime RacingActivityServices::Week() const { return WeekOfContest(race.endTime, Setting("time").End); }

bool RacingActivityServices::IsOpen() {
  const engine::UtcTime now = context.time.GetUtcDateTime(), monday = TimeMgr::FirstDayWeek(now);
  const RacingActivity::common time = Setting("time");
  const EventWindow window{engine::AddSeconds(monday, time.Start), engine::AddSeconds(monday, time.End)};
  return race.racingActivityEnum == None && window.Contains(now) && !SettledWindows::Contains(context, kName, monday) &&
         MayTakePart(context, Setting("startLevel").Start);
}

void RacingActivityServices::OpenActivity() {
  race.endTime = engine::AddSeconds(TimeMgr::FirstDayWeek(context.time.GetUtcDateTime()), Setting("time").End);
  ForgetTeam();
  race.racingBoxEnumList = {};
  race.isUpload = true;
  const auto& teams = context.Get<TeamServices>();
  race.teamID = teams.IsTeam() ? teams.GetTeamID() : "";
  if (teams.IsTeam()) race.team = teams.GetMyTeam();
  race.racingReward = context.tables.GetIntDic<RacingActivity::reward>();
  race.racingLevel = context.tables.GetIntDic<RacingActivity::level>();
  Enter(Open);
  ArmEndTimer();
  QueryMessage();
}

bool RacingActivityServices::IsEnd() {
  const engine::UtcTime due = engine::AddSeconds(race.endTime, Setting("endPopupTiem").Start);
  return race.racingActivityEnum == Reward && HasPassed(context.time, due);
}

void RacingActivityServices::End() {
  SettledWindows::Note(context, kName, Week());
  race.treasureId.clear();
  Enter(None);
}

void RacingActivityServices::Enter(RacingActivityEnum state) {
  race.racingActivityEnum = state;
  if (state == None) {
    points.Reset();  // What the server never got isn't for the next race.
    race.racingReward.reset();
    race.racingLevel.reset();
  }
  Save();
  context.messages.SendMessage(ProConst::MESSAGE_RACING_COMPETITION);
}

void RacingActivityServices::MessageUpdateVictory(const EliminateData& win) {
  if (race.racingActivityEnum != Open) return;
  QueryMessage();
  points.CrownNum = 0;
  if (!win.ClearanceNewLevel || !race.isUpload || race.teamMemberList.empty()) return;

  points.Value(win.Type);
  const int64_t teamTotal = int64_t{race.sumItemCount} - ConfirmedPoints() + race.racingActivityNum;
  points.CrownNum =
      static_cast<int>(std::clamp<int64_t>(Chests().back().target - teamTotal, 0, std::max(points.CrownNum, 0)));
  // A player without points gets one even if teammates have filled the race, since without a point there is no chest.
  if (race.racingActivityNum == 0) points.CrownNum = std::max(points.CrownNum, 1);
  TrackTeamEvent(context, ProConst::MEDAL_COUNT_CHANGE, kName, Standing());
  points.Add();
}

// What waits to be claimed belongs to the player, whatever becomes of the team.
void RacingActivityServices::UpdateTeamID(bool) {
  if (race.racingActivityEnum == PullStage || race.racingActivityEnum == Reward) return;
  const auto& teams = context.Get<TeamServices>();
  if (race.teamID == teams.GetTeamID()) return;
  ForgetTeam();
  race.teamID = teams.GetTeamID();
  race.team = teams.GetMyTeam();
  if (HasClaimedChest(race)) race.isUpload = false;
  Save();
  QueryMessage();
}

int RacingActivityServices::LeavingCosts() const {
  constexpr int kPointsAreLost = 3021, kRaceIsOver = 3022;
  if (race.racingActivityEnum != Open) return 0;
  return HasClaimedChest(race) ? kRaceIsOver : kPointsAreLost;
}

void RacingActivityServices::ForgetTeam() {
  points.Reset();
  race.sumItemCount = 0;
  race.treasureId.clear();
  race.teamMemberList.clear();
}

// Teammates may have earned a chest, which the map announces.
void RacingActivityServices::OnLaunchEnded() {
  if (race.racingActivityEnum == Open) QueryMessage();
  ArmEndTimer();
}

void RacingActivityServices::QueryMessage(OnDone callback) {
  const auto& teams = context.Get<TeamServices>();
  if (teams.IsTeam() && teams.GetTeamID() == race.teamID) race.team = teams.GetMyTeam();
  if (race.treasureId.empty() || race.racingActivityEnum == Open) return QueryTeamTreasureInfo(std::move(callback));
  QueryHistoryTeamTreasureInfo(std::move(callback));
}

// Ignores a reply that is about next week's race, or about that of the player's previous team.
void RacingActivityServices::QueryTeamTreasureInfo(OnDone callback) {
  const auto answered = [this, callback, team = race.teamID, compare = points.Comparison()](const auto& reply) {
    const bool another = Succeeded(reply) && race.racingActivityEnum != None && !race.treasureId.empty() &&
                         reply->treasureId != race.treasureId;
    const bool taken = team == race.teamID && !another && TakeStandings(reply);
    if (taken) {
      const engine::UtcTime end = FromUnixMilliseconds(reply->endTime);
      if (std::exchange(race.endTime, end) != end) ArmEndTimer();
      race.treasureId = reply->treasureId;
      Save();
      compare(ConfirmedPoints());
      context.messages.SendMessage(ProConst::MESSAGE_RACING_COMPETITION);
    }
    if (callback) callback(taken);
  };
  context.Get<TeamTreasureServices>().QueryTeamTreasureInfo(answered);
}

void RacingActivityServices::QueryHistoryTeamTreasureInfo(OnDone callback) {
  auto& tracker = context.Get<Tracker>();
  tracker.TrackEvent(ProConst::SETTLE_REQUEST_CLUB, {kName});
  const auto answered = [this, &tracker, callback, id = race.treasureId](const auto& reply) {
    const bool known = id == race.treasureId && TakeStandings(reply);
    if (!known && id == race.treasureId && IsGone(context, reply, race.endTime)) {
      if (callback) callback(true);
      return;
    }
    if (!known) {
      tracker.TrackEvent(ProConst::SETTLE_REQUEST_CLUB_FAIL, {kName});
      if (callback) callback(false);
      return;
    }
    Save();
    if (callback) callback(context.time.IsConfirmed(FromUnixMilliseconds(reply->endTime)));
    tracker.TrackEvent(ProConst::SETTLE_REQUEST_CLUB_SUCCESS, {kName});
  };
  context.Get<TeamTreasureServices>().QueryHistoryTeamTreasureInfo(race.treasureId, answered);
}

bool RacingActivityServices::TakeStandings(const std::optional<Res_TeamTreasureInfo>& reply) {
  if (!Succeeded(reply) || !reply->teamMemberList || !racingActivityLevel(reply->level)) return false;
  race.sumItemCount = reply->sumItemCount;
  race.level = reply->level;
  race.teamMemberList.clear();
  for (const TeamTreasureMemberInfo& entry : *reply->teamMemberList) {
    auto member = ReadForeign<RacingTeamBattleMemberInfo>(entry.userData).value_or(RacingTeamBattleMemberInfo{});
    member.md5UserId = entry.md5UserId;
    member.isBan = entry.isBan;
    race.teamMemberList.push_back(std::move(member));
  }
  Ranking();
  TreasureChestStatus();
  return true;
}

std::vector<RacingTeamBattleMemberInfo> RacingActivityServices::Members() const {
  return WithOwnPoints(race.teamMemberList, &RacingTeamBattleMemberInfo::md5UserId,
                       &RacingTeamBattleMemberInfo::RacingActivityDataNum, OwnPublicId(context), race.racingActivityNum,
                       /*ended=*/race.racingActivityEnum != Open);
}

void RacingActivityServices::Ranking() {
  std::ranges::stable_sort(race.teamMemberList, std::greater{}, &RacingTeamBattleMemberInfo::RacingActivityDataNum);
}

void RacingActivityServices::TreasureChestStatus() {
  const RacingChests chests = Chests();
  for (int i = 0; i < kRacingChests; ++i) {
    RacingBoxEnum& state = race.racingBoxEnumList[i];
    if (state == RacingBoxEnum::received) continue;
    state = race.sumItemCount >= chests[i].target ? RacingBoxEnum::canBeClaimed : RacingBoxEnum::incomplete;
  }
}

void RacingActivityServices::ArmEndTimer() {
  if (race.racingActivityEnum != Open && race.racingActivityEnum != PullStage) return;
  endTimer.At(engine::AddSeconds(race.endTime, kEndGraceSeconds), [this] { ActivityTimingEnd(); });
}

void RacingActivityServices::ActivityTimingEnd() {
  if (race.racingActivityEnum != Open && race.racingActivityEnum != PullStage) return;
  if (race.treasureId.empty() || !race.isUpload) return Enter(None);
  Enter(PullStage);
  QueryHistoryTeamTreasureInfo([this](bool ended) { SettleState(ended); });
}

void RacingActivityServices::SettleState(bool ended) {
  if (race.racingActivityEnum != PullStage) return;
  if (!ended) return endTimer.After(kUntilAskedAgain, [this] { ActivityTimingEnd(); });
  const int place = GetRanking(OwnPublicId(context));
  const bool hasScored = place > 0 && Members()[place - 1].RacingActivityDataNum > 0;
  Enter(hasScored && !CompleteTeamTreasure().all.empty() ? Reward : None);
}

RacingActivityServices::Settlement RacingActivityServices::CompleteTeamTreasure() {
  Settlement due;
  const auto& gifts = context.Get<GiftConfigureData>();
  const RacingChests chests = Chests();
  for (int i = 0; i < kRacingChests; ++i) {
    if (race.racingBoxEnumList[i] != RacingBoxEnum::canBeClaimed) continue;
    MergeInto(due.all, gifts.ContentOf(chests[i].gift));
    due.boxIds.push_back(i);
  }
  if (const auto* row = racingActivityReward(GetRanking(OwnPublicId(context))))
    due.personal = gifts.ContentOf(row->GiftPack);
  MergeInto(due.all, due.personal);
  return due;
}

RacingActivityServices::Settlement RacingActivityServices::Settle(std::string_view reason) {
  if (race.racingActivityEnum != Reward) return {};
  Settlement due = CompleteTeamTreasure();
  Claim(context, due.all, {.reason = reason}, [this] { End(); });
  return due;
}

bool RacingActivityServices::ClaimTreasureChest(int index) {
  RacingBoxEnum& state = race.racingBoxEnumList.at(index);
  if (race.racingActivityEnum == None || state != RacingBoxEnum::canBeClaimed || ConfirmedPoints() < 1) return false;
  Claim(context, Chests()[index].gift, {.reason = "RacingUIForm"}, [&] {
    state = RacingBoxEnum::received;
    SettledWindows::Note(context, kName, Week());  // so that no wrong date opens the week's race again
    Save();
  });
  return true;
}

const RacingActivity::level* RacingActivityServices::racingActivityLevel(int key) {
  if (!race.racingLevel) {
    race.racingLevel = context.tables.GetIntDic<RacingActivity::level>();
    Save();
  }
  // A team may have a level that came with a newer release. Then the highest known one counts.
  return race.racingLevel->Find(std::min<int>(key, std::ssize(*race.racingLevel)));
}

const RacingActivity::reward* RacingActivityServices::racingActivityReward(int key) {
  if (!race.racingReward) {
    race.racingReward = context.tables.GetIntDic<RacingActivity::reward>();
    Save();
  }
  return race.racingReward->Find(key);
}

RacingChests RacingActivityServices::Chests() {
  const RacingActivity::level* stage = racingActivityLevel(race.level);
  if (stage == nullptr) return {};
  return {{{stage->CollectionTarget1, stage->reward1},
           {stage->CollectionTarget2, stage->reward2},
           {stage->CollectionTarget3, stage->reward3}}};
}

int RacingActivityServices::GetRanking(const std::string& md5UserId) const {
  const auto found = std::ranges::find(race.teamMemberList, md5UserId, &RacingTeamBattleMemberInfo::md5UserId);
  return found == race.teamMemberList.end() ? -1 : static_cast<int>(found - race.teamMemberList.begin()) + 1;
}

int RacingActivityServices::ConfirmedPoints() const {
  const std::string me = OwnPublicId(context);
  const int place = me.empty() ? -1 : GetRanking(me);
  return place < 0 ? 0 : race.teamMemberList[place - 1].RacingActivityDataNum;
}

int RacingActivityServices::UsefulUserCount() const {
  return static_cast<int>(
      std::ranges::count_if(race.teamMemberList, [](const auto& member) { return member.RacingActivityDataNum > 0; }));
}

std::vector<std::string> RacingActivityServices::Standing() {
  return {race.teamID,
          ToText(race.racingActivityNum),
          ToText(race.sumItemCount),
          ToText(Chests().back().target),
          ToText(GetRanking(OwnPublicId(context))),
          "-1"};
}

void RacingActivityServices::TrackSettlement() {
  const auto members = static_cast<int>(race.teamMemberList.size());
  std::vector<std::string> details = Standing();
  details.insert(details.end(), {ToText(members), ToText(UsefulUserCount()), ToText(members - UsefulUserCount())});
  TrackTeamEvent(context, ProConst::SETTLE_ACCOUNTS_POPUP_CLUB, kName, std::move(details));
}

RacingActivity::common RacingActivityServices::Setting(const char* id) const {
  const auto* row = context.tables.Get<RacingActivity::common>(id);
  return row ? *row : RacingActivity::common{};
}

void RacingActivityServices::Save() const { context.store.SaveObjectData(ProConst::DATA_RACING_ACTIVITY_DATA, race); }

}  // namespace game
