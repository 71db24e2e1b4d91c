#include "features/trophy/competition_services.h"

#include "data/all_level_data.h"
#include "data/claim.h"
#include "data/eliminate_data.h"
#include "data/excel_mgr.h"
#include "data/sheets/levels.h"
#include "data/temporary_data.h"
#include "engine/core/scene.h"
#include "features/trophy/names.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"
#include "kit/events/ranks.h"

namespace game {
namespace {

// Other players' leaderboards and teams read this field, too.
constexpr const char* kEndField = "CompetitionEndTime";
constexpr double kDevelopersEnd = 180;

}  // namespace

void CompetitionServices::Init() {
  window = {TimeMgr::ConvertUtcTime(context.tables.Tunable("CompetitionStart").Consume),
            TimeMgr::ConvertUtcTime(context.tables.Tunable("CompetitionEnd").Consume)};
  if (window.end < window.start) context.scene.log.Error("CompetitionEnd is before CompetitionStart");
  subscriptions.Add(ProConst::MESSAGE_UPDATE_VICTORY, this, &CompetitionServices::Victory);
  subscriptions.Add(ProConst::MESSAGE_DAY_CHANGED, this, &CompetitionServices::FollowClock);
  subscriptions.Add(ProConst::MESSAGE_USER_REPLACED, this, &CompetitionServices::LeaveGroup);
  group.Forget();
  claimPutOff = false;
  competitionServicesData = context.store.GetObjectData<CompetitionServicesData>(ProConst::DATA_COMPETITION);
  TakeUp();
  const bool entered = GetGroupType() != GroupType::None;
  UploadUserField(context, kTrophiesField, entered ? competitionServicesData.trophy : 0);

  if (entered && HasPassed(context.time, competitionServicesData.endTime)) return EndIfInAGroup();
  FollowClock();
  UpdateGroup();
}

void CompetitionServices::FollowClock() {
  if (TakeUp()) {
    Announce();
    UpdateGroup();
  }
  if (GetGroupType() == GroupType::None || IsEnd()) return;
  HasPassed(context.time, competitionServicesData.endTime) ? EndIfInAGroup() : ArmEndTimer();
}

// Resumes a competition that only a wrong date has ended. Returns whether it did.
bool CompetitionServices::TakeUp() {
  CompetitionServicesData& data = competitionServicesData;
  const bool hasEnded = IsEnd() || (GetGroupType() == GroupType::None && data.groupId.empty());
  if (!hasEnded || HasPassed(context.time, data.endTime)) return false;
  data.trophy = data.level - 1;  // one for each level that was won
  SetPopUp();
  return true;
}

bool CompetitionServices::IsOpen() const {
  const auto* newest = context.tables.Get<Level::Sheet1>(context.Get<AllLevelData>().CurrentMaxLevel());
  const bool atTheTrophy = newest && static_cast<LevelBtnEnum>(newest->Type) == LevelBtnEnum::Trophy;
  return atTheTrophy && GetDateTime() <= 0 && TrophyDisplay() && GetGroupType() == GroupType::None;
}

void CompetitionServices::Opne() {
  CompetitionServicesData& data = competitionServicesData = {};
  data.startTime = window.start;
  data.endTime = window.end;
  data.groupType = GroupType::OpenActivity;
  group.Forget();
  group.Save(data.groupId, OwnRecord());
  if (const std::string own = OwnPublicId(context); !own.empty()) data.memberInfoDict[own].Name = OwnRecord().Name;
  UpdateGroup();
  UploadUserField(context, kTrophiesField, data.trophy);
  UploadUserField(context, kEndField, data.endTime);
  ArmEndTimer();
  Save();
  Announce();
}

void CompetitionServices::SetPopUp() {
  competitionServicesData.groupType = GroupType::Active;
  Save();
}

bool CompetitionServices::TrophyDisplay() const { return window.Contains(context.time.GetUtcDateTime()); }

double CompetitionServices::GetDateTime() const { return SecondsUntil(context.time, competitionServicesData.endTime); }

bool CompetitionServices::ShowTrophy(engine::UtcTime endTime) const {
  return endTime == newestRankedEnd && endTime > context.time.GetUtcDateTime();
}

int CompetitionServices::GetLevel() const {
  const int rows = context.tables.GetCount<CompetitionLevel::Sheet1>();
  if (rows <= 0) return competitionServicesData.level;
  const int key = competitionServicesData.level % rows;
  return key == 0 ? rows : key;
}

int CompetitionServices::GetRank() const {
  const std::string own = OwnPublicId(context);
  return own.empty() ? 1 : PlaceOf(competitionServicesData.memberInfoDict, own);
}

void CompetitionServices::Victory(const EliminateData& win) {
  if (!win.ClearanceNewLevel || context.temporary.InLevelType != TemporaryData::kCompetitionLevel) return;
  CompetitionServicesData& data = competitionServicesData;
  ++data.level;
  ++data.trophy;
  Merge(std::move(data.memberInfoDict));
  UploadUserField(context, kTrophiesField, data.trophy);
  UploadUserField(context, kEndField, data.endTime);
  group.Save(data.groupId, OwnRecord());
  Save();
}

// After the end it asks until the group has answered.
void CompetitionServices::UpdateGroup() {
  if (GetGroupType() == GroupType::None) return;
  if (competitionServicesData.groupId.empty()) {
    if (!IsEnd()) InitGroup();
    return;
  }
  group.Query(competitionServicesData.groupId, [this](std::optional<Group::Reply> reply) {
    if (reply) {
      if (IsBehind(reply->members)) group.Save(reply->groupId, OwnRecord());
      Merge(std::move(reply->members));
      Save();
      if (IsEnd()) {
        if (context.time.IsConfirmed(competitionServicesData.endTime)) claimPutOff = false;
        return Announce();
      }
    }
    group.PollLater([this] { UpdateGroup(); });
  });
}

void CompetitionServices::LeaveGroup() {
  if (GetGroupType() == GroupType::None) return;
  group.Forget();
  competitionServicesData.groupId.clear();
  competitionServicesData.memberInfoDict.clear();
  if (IsEnd()) return End();
  Save();
  UpdateGroup();
}

// Whether the group lacks trophies of the player, as after a win without a connection.
bool CompetitionServices::IsBehind(const GroupMembers<GroupData>& members) const {
  const GroupData* own = members.Find(OwnPublicId(context));
  return own && own->trophy < competitionServicesData.trophy;
}

void CompetitionServices::InitGroup() {
  CompetitionServicesData& data = competitionServicesData;
  const OwnProfile profile(context);
  const GroupData newcomer{.Name = profile.name, .trophy = 0, .PassCheckVip = {}, .HeadName = profile.headName};
  group.Join({data.startTime, data.endTime}, MemberText(newcomer), [this, &data](std::optional<Group::Reply> reply) {
    data.groupId = reply ? reply->groupId : "";
    if (reply) Merge(std::move(reply->members));
    Save();
    Announce();
    group.PollLater([this] { UpdateGroup(); });
  });
}

// The player's own count is newer than the group's copy of it.
void CompetitionServices::Merge(GroupMembers<GroupData> members) {
  if (GroupData* own = members.Find(OwnPublicId(context))) own->trophy = competitionServicesData.trophy;
  SortByScore(members, &GroupData::trophy);
  competitionServicesData.memberInfoDict = std::move(members);
}

void CompetitionServices::EndIfInAGroup() { competitionServicesData.groupId.empty() ? End() : AwaitClaim(); }

void CompetitionServices::ArmEndTimer() {
  endTimer.At(competitionServicesData.endTime, [this] { EndIfInAGroup(); });
}

// Needs no save, since each start derives it from the end's date.
void CompetitionServices::AwaitClaim() {
  competitionServicesData.groupType = GroupType::EndActivity;
  Announce();
  UpdateGroup();
}

void CompetitionServices::ClaimReward(std::function<void(std::optional<GiftContent>)> done, bool sent) {
  const auto settle = [this, done, sent](std::optional<Group::Reply> reply) {
    CompetitionServicesData& data = competitionServicesData;
    const bool gone = !reply && !data.groupId.empty() && group.IsGone(data.endTime);
    if ((!reply && !gone) || !IsEnd() || !context.time.IsConfirmed(data.endTime)) {
      claimPutOff = true;
      group.PollLater([this] { UpdateGroup(); });
      return done(std::nullopt);
    }
    if (reply && !sent && IsBehind(reply->members)) {
      return group.Save(data.groupId, OwnRecord(), [this, done](bool) { ClaimReward(done, /*sent=*/true); });
    }
    if (reply) Merge(std::move(reply->members));
    const int place = PlaceOf(data.memberInfoDict, OwnPublicId(context));
    const auto* row = context.tables.Get<CompetitionLevel::Sheet2>(place);
    done(Claim(context, row ? row->reward : 0, {.reason = "CompetitionUIForm"}, [this] { End(); }));
  };
  if (OwnPublicId(context).empty() || competitionServicesData.groupId.empty()) return settle(std::nullopt);
  group.Query(competitionServicesData.groupId, settle);
}

void CompetitionServices::End() {
  competitionServicesData.trophy = 0;
  competitionServicesData.groupType = GroupType::None;
  competitionServicesData.memberInfoDict.clear();
  group.Forget();
  endTimer.Stop();
  Save();
  Announce();
}

void CompetitionServices::EndNow() {
  if (GetGroupType() == GroupType::None || IsEnd()) return;
  competitionServicesData.endTime = engine::AddSeconds(context.time.GetUtcDateTime(), kDevelopersEnd);
  Save();
}

GroupData CompetitionServices::OwnRecord() const {
  const OwnProfile profile(context);
  return {profile.name, competitionServicesData.trophy, profile.passCheckVip, profile.headName};
}

void CompetitionServices::Save() const {
  context.store.SaveObjectData(ProConst::DATA_COMPETITION, competitionServicesData);
}

void CompetitionServices::Announce() const { context.messages.SendMessage(ProConst::MESSAGE_COMPETITION_UPDATE); }

}  // namespace game
