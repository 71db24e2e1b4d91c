#include "features/crown/doubling_individual_competition_services.h"

#include <algorithm>

#include "data/claim.h"
#include "data/eliminate_data.h"
#include "data/excel_mgr.h"
#include "data/level_worth.h"
#include "engine/core/scene.h"
#include "features/crown/names.h"
#include "frame/constants/analytics_names.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"
#include "kit/events/settled_windows.h"

namespace game {
namespace {

namespace Sheets = DoublingIndividualCompetition;
using Service = DoublingIndividualCompetitionServices;

constexpr int kCrownsToJoinAtStart = 2;
constexpr const char* kJoinGift = "crowns in a row, joined";

}  // namespace

void Service::Init() {
  subscriptions.Add(ProConst::MESSAGE_UPDATE_ENTER_GAME, this, &Service::EnterGame);
  subscriptions.Add(ProConst::MESSAGE_BONUS_TIME, this, &Service::SecureLevel);
  subscriptions.Add(ProConst::MESSAGE_UPDATE_VICTORY, this, &Service::MessageUpdateVictory);
  subscriptions.Add(ProConst::MESSAGE_UPDATE_FAIL, this, &Service::MessageUpdateFail);
  group.Forget();
  IndividualCompetitionData =
      context.store.GetObjectData<DoublingIndividualCompetitionData>(ProConst::DATA_DOUBLING_INDIVIDUAL_COMPETITION);
  subscriptions.Add(ProConst::MESSAGE_DAY_CHANGED, [this] { FollowClock(); });
  subscriptions.Add(ProConst::MESSAGE_USER_REPLACED, [this] { LeaveGroup(); });
  FollowClock();
}

void Service::FollowClock() {
  FollowDate(ActivityPeriods());
  if (IsRunning()) Timing();
  JoinAtStart();
  UpDateGroup();
  UpdateReward();
}

void Service::JoinAtStart() {
  if (IndividualCompetitionData.crown >= kCrownsToJoinAtStart) GroupJoin();
}

std::optional<EventWindow<>> Service::ActivityPeriods() const {
  return WeeklyWindow(context.tables.GetList<Sheets::Time>(), context.time.GetUtcDateTime());
}

bool Service::IsOpenActivity() const { return MayOpen(context.tables.Get<Sheets::Common>("level"), ActivityPeriods()); }

void Service::OpenActivity() {
  Begin(ActivityPeriods());
  IndividualCompetitionData.doubling = 0;
  IndividualCompetitionData.joinRewards = false;
  Timing();
  Save();
  Announce();
}

int Service::LastStep() const { return std::max(context.tables.GetCount<Sheets::Doubling>() - 1, 0); }

int Service::MultipleAt(int step) const {
  const auto schedule = context.tables.GetList<Sheets::Doubling>();
  if (!schedule.empty()) return schedule[std::clamp(step, 0, LastStep())].Multiple;
  context.scene.log.WarningOnce("the crown multiplier has no schedule: a win gives one crown");
  return 1;
}

GiftContent Service::OpenJoinRewards() {
  if (!JoinRewards()) return {};
  const auto* gift = context.tables.Get<Sheets::Common>("joinRewards");
  const ClaimTerms terms{.reason = "DoublingIndividualJoinRewards", .onEachPhone = true};
  return Claim(context, gift ? gift->Consume : 0, terms, [this] {
    IndividualCompetitionData.joinRewards = false;
    SettledWindows::Note(context, kJoinGift, IndividualCompetitionData.endDateTime);
    Save();
  });
}

void Service::Timing() {
  endTimer.At(IndividualCompetitionData.endDateTime, [this] {
    DoublingIndividualCompetitionData& data = IndividualCompetitionData;
    data.individualCompetitionEnum = data.groupId.empty() ? State::None : State::Reward;
    Save();
    Announce();
    UpdateReward();
  });
}

// This and the two queries each belong to one state and do nothing in the others.
void Service::GroupJoin() {
  DoublingIndividualCompetitionData& data = IndividualCompetitionData;
  const std::optional<EventWindow<>> window = ActivityPeriods();
  if (GetState() != State::Introduce || data.crown <= 0 || !PrepareJoin(window)) return;
  group.Join(*window, MemberText(OwnRecord(data.crown)), [this, &data](std::optional<Group::Reply> reply) {
    if (!reply) return group.PollLater([this] { JoinAtStart(); });
    if (GetState() != State::Introduce) return;
    TakeMembers(std::move(reply->members));
    data.individualCompetitionEnum = State::Open;
    data.groupId = reply->groupId;
    // A player whom the server has forgotten joins a second time, but gets this gift only once.
    data.joinRewards = !SettledWindows::Contains(context, kJoinGift, data.endDateTime);
    Announce();
    Save();
  });
}

void Service::UpDateGroup() {
  if (GetState() != State::Open) return;
  group.Query(IndividualCompetitionData.groupId, [this](std::optional<Group::Reply> reply) {
    if (!reply) return;
    TakeMembers(std::move(reply->members));
    Save();
  });
}

void Service::UpdateReward() {
  if (GetState() == State::Reward) FetchFinalRanking();
}

void Service::EnterGame() {
  if (!IsRunning()) return UpdateReward();
  Doubling = std::exchange(IndividualCompetitionData.doubling, 0);
  Save();
}

// An old level costs the multiplier even if it is won.
void Service::SecureLevel(bool newLevel) {
  if (!newLevel || !IsRunning()) return;
  IndividualCompetitionData.doubling = Doubling;
  Save();
}

void Service::MessageUpdateVictory(const EliminateData& win) {
  if (!IsRunning()) return UpdateReward();
  if (GetState() == State::Introduce) {
    if (!win.ClearanceNewLevel) return;
    AddCrown();
    GroupJoin();
  } else if (win.ClearanceNewLevel) {
    AddCrown();
    group.Save(IndividualCompetitionData.groupId, OwnRecord(IndividualCompetitionData.crown));
    UpDateGroup();
    Announce();
  } else {
    crownNum = 0;
    itemCollectNumDouble = false;
  }
}

void Service::MessageUpdateFail() {
  if (!IsRunning()) return UpdateReward();
  crownNum = IndividualCompetitionData.doubling = 0;
  Save();
  UpDateGroup();
}

// `crownNum` stays single: the entrance flies that many icons and marks them as doubled.
void Service::AddCrown() {
  crownNum = MultipleAt(Doubling);
  itemCollectNumDouble = CollectsDouble(context);
  IndividualCompetitionData.doubling = std::min(Doubling + 1, LastStep());
  IndividualCompetitionData.crown += itemCollectNumDouble ? 2 * crownNum : crownNum;
  if (!OwnPublicId(context).empty()) {
    UpdateOwnEntry();
    TrackCrowns(ProConst::CROWN_COUNT_CHANGE, OwnRanking());
  }
  Save();
}

void Service::Save() const {
  context.store.SaveObjectData(ProConst::DATA_DOUBLING_INDIVIDUAL_COMPETITION, IndividualCompetitionData);
}

}  // namespace game
