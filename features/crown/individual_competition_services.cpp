#include "features/crown/individual_competition_services.h"

#include "data/eliminate_data.h"
#include "data/excel_mgr.h"
#include "data/level_worth.h"
#include "features/crown/names.h"
#include "features/crown/sheets.h"
#include "frame/constants/analytics_names.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"

namespace game {

void IndividualCompetitionServices::Init() {
  subscriptions.Add(ProConst::MESSAGE_UPDATE_VICTORY, this, &IndividualCompetitionServices::MessageUpdateVictory);
  subscriptions.Add(ProConst::MESSAGE_UPDATE_FAIL, [this] { crownNum = 0; });
  group.Forget();
  IndividualCompetitionData =
      context.store.GetObjectData<game::IndividualCompetitionData>(ProConst::DATA_INDIVIDUAL_COMPETITION);
  subscriptions.Add(ProConst::MESSAGE_DAY_CHANGED, [this] { FollowClock(); });
  subscriptions.Add(ProConst::MESSAGE_USER_REPLACED, [this] { LeaveGroup(); });
  FollowClock();
}

void IndividualCompetitionServices::FollowClock() {
  FollowDate(ActivityPeriods());
  if (GetState() != State::None) Timing();
}

std::optional<EventWindow<>> IndividualCompetitionServices::ActivityPeriods() const {
  return WeeklyWindow(context.tables.GetList<IndividualCompetition::Time>(), context.time.GetUtcDateTime());
}

bool IndividualCompetitionServices::IsOpenActivity() const {
  return MayOpen(context.tables.Get<IndividualCompetition::Common>("level"), ActivityPeriods());
}

void IndividualCompetitionServices::OpenActivity() {
  Begin(ActivityPeriods());
  Timing();
  Save();
  Announce();
}

void IndividualCompetitionServices::Timing() {
  UpDateGroup();
  endTimer.At(IndividualCompetitionData.endDateTime, [this] {
    if (GetState() == State::Introduce) return EndOfActivity();
    IndividualCompetitionData.individualCompetitionEnum = State::Reward;
    Save();
    Announce();
    UpDateGroup();
  });
}

void IndividualCompetitionServices::UpDateGroup() {
  if (GetState() == State::Introduce) return Join();
  if (GetState() == State::Open) return Poll();
  if (GetState() == State::Reward) return FetchFinalRanking();
}

void IndividualCompetitionServices::PollLater() {
  group.PollLater([this] { UpDateGroup(); });
}

void IndividualCompetitionServices::Join() {
  const std::optional<EventWindow<>> window = ActivityPeriods();
  if (!PrepareJoin(window)) return PollLater();
  group.Join(*window, MemberText(OwnRecord(IndividualCompetitionData.crown)),
             [this](std::optional<Group::Reply> reply) {
               if (reply && GetState() == State::Introduce) {
                 IndividualCompetitionData.individualCompetitionEnum = State::Open;
                 IndividualCompetitionData.groupId = reply->groupId;
                 TakeMembers(std::move(reply->members));
                 Save();
                 Announce();
               }
               PollLater();
             });
}

void IndividualCompetitionServices::Poll() {
  group.Query(IndividualCompetitionData.groupId, [this](std::optional<Group::Reply> reply) {
    if (reply) {
      TakeMembers(std::move(reply->members));
      Save();
    }
    PollLater();
  });
}

void IndividualCompetitionServices::MessageUpdateVictory(const EliminateData& win) {
  game::IndividualCompetitionData& data = IndividualCompetitionData;
  if (IsRunning() && !win.ClearanceNewLevel) {
    crownNum = 0;
    itemCollectNumDouble = false;
  } else if (GetState() == State::Introduce) {
    AddCrowns(win);
    Save();
    TrackCrowns(ProConst::CROWN_COUNT_CHANGE, -1);
  } else if (GetState() == State::Open) {
    ++data.numberTimes;
    AddCrowns(win);
    UpdateOwnEntry();
    group.Save(data.groupId, OwnRecord(data.crown));
    Announce();
    Save();
    TrackCrowns(ProConst::CROWN_COUNT_CHANGE, OwnRanking());
  }
}

void IndividualCompetitionServices::AddCrowns(const EliminateData& win) {
  const LevelWorth worth = WorthOf(context, win.Type);
  crownNum = worth.Total();
  itemCollectNumDouble = worth.doubled;
  IndividualCompetitionData.crown += crownNum;
}

void IndividualCompetitionServices::Save() const {
  context.store.SaveObjectData(ProConst::DATA_INDIVIDUAL_COMPETITION, IndividualCompetitionData);
}

}  // namespace game
