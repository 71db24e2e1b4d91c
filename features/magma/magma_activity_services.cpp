#include "features/magma/magma_activity_services.h"

#include <algorithm>

#include "analytics/level_report.h"
#include "data/all_level_data.h"
#include "data/eliminate_data.h"
#include "data/excel_mgr.h"
#include "data/game_data.h"
#include "data/weighted_draw.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "features/magma/names.h"
#include "features/magma/sheets.h"
#include "frame/constants/analytics_names.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"
#include "frame/time/windows.h"
#include "kit/events/settled_windows.h"

namespace game {
namespace {

using engine::ToText;
using Outcome = MagmaActivityVictoryOrFailEnum;
using State = MagmaActivityEnum;

constexpr int kSteps = MagmaActivityData::kSteps, kPlayers = MagmaActivityData::kPlayers;
constexpr int kTreasure = 10000;
constexpr int kRivals = 50, kRivalAvatars = 8, kVipPercent = 21;
constexpr std::string_view kName = "magma";
constexpr uint64_t kOwnStream = 0x6D61676D61;

// The share of the dropouts who leave in each pair of successive steps, beginning with the last two. The first step
// gets the rest.
struct StepPair {
  float together, leastOfLater, mostOfLater;
};
constexpr StepPair kStepPairs[] = {{0.15f, 0.07f, 0.1f}, {0.15f, 0.07f, 0.1f}, {0.25f, 0.15f, 0.2f}};

}  // namespace

int MagmaActivityData::PlayersLeft(int step) const {
  step = std::clamp(step, 0, kSteps);
  return step < std::ssize(Falling) ? Falling[step] : 0;
}

MagmaActivityHaed MagmaActivityData::Rival(int index) const {
  return index < std::ssize(magmaActivityHaed) ? magmaActivityHaed[index] : MagmaActivityHaed{"", "headRect1"};
}

int MagmaActivityData::Coins() const { return Finalists() > 0 ? kTreasure / Finalists() : 0; }

MagmaActivityServices::MagmaActivityServices(Context& context)
    : context(context), random(context.scene.seed ^ kOwnStream) {}

void MagmaActivityServices::Init() {
  game::MagmaActivityData& run = MagmaActivityData;
  run = context.store.GetObjectData<game::MagmaActivityData>(ProConst::DATA_MAGMA);
  oldMagmaActivityData = {};
  subscriptions.Add(ProConst::MESSAGE_UPDATE_VICTORY, this, &MagmaActivityServices::MessageUpdateVictory);
  subscriptions.Add(ProConst::MESSAGE_UPDATE_FAIL, this, &MagmaActivityServices::MessageUpdateFail);
  subscriptions.Add(ProConst::MESSAGE_UPDATE_ENTER_GAME, this, &MagmaActivityServices::EnterGame);
  subscriptions.Add(ProConst::MESSAGE_BONUS_TIME, [this](bool) { SecureLevel(); });
  subscriptions.Add(ProConst::MESSAGE_DAY_CHANGED, this, &MagmaActivityServices::FollowClock);

  if (run.magmaActivityVictoryOrFailEnum == Outcome::Fail) EnterCD();
  SettleUnseenWin();
  FollowClock();
}

void MagmaActivityServices::SettleUnseenWin() {
  game::MagmaActivityData& run = MagmaActivityData;
  if (run.magmaActivityVictoryOrFailEnum != Outcome::Victory) return;
  if (run.level >= kSteps) return End();
  run.magmaActivityVictoryOrFailEnum = Outcome::None;
  Save();
  Announce();
}

bool MagmaActivityServices::IsOpen() const {
  if (Is(State::Fail)) return MagmaActivityData.CDDateTime < context.time.GetUtcDateTime();
  return Is(State::None) && context.Get<AllLevelData>().CurrentMaxLevel() >= Setting("startLevel") &&
         !SettledWindows::Contains(context, kName, DailyEnd());
}

void MagmaActivityServices::Open() {
  game::MagmaActivityData& run = MagmaActivityData;
  run.magmaActivityEnum = State::Join;
  run.level = 0;
  run.EndDateTime = DailyEnd();
  run.CDDateTime = {};
  run.Falling = FallingNumberOfPeople();
  Save();
  Announce();
  OnTime();
}

// Resumes a run that a wrong date ended too early. A run that it began for a later day becomes today's, or ends if the
// player has already had today's. The later day still has its own, unless this one has paid its coins.
void MagmaActivityServices::FollowClock() {
  game::MagmaActivityData& run = MagmaActivityData;
  const bool isEarly = !HasPassed(context.time, engine::AddDays(run.EndDateTime, -1));
  if (isEarly) {
    if (run.level == kSteps) End();  // The later day's coins are paid.
    run.EndDateTime = DailyEnd();
    run.CDDateTime = std::min(run.CDDateTime, engine::AddSeconds(context.time.GetUtcDateTime(), Setting("cd")));
    if (SettledWindows::Contains(context, kName, run.EndDateTime)) End();
  }
  const bool goesOn = Is(State::None) && run.level > 0 && !HasPassed(context.time, run.EndDateTime);
  if (goesOn) run.magmaActivityEnum = State::Open;
  if (goesOn || isEarly) {
    Save();
    Announce();
  }
  Is(State::None) ? timer.Stop() : OnTime();
}

bool MagmaActivityServices::Join() {
  if (!Is(State::Join)) return false;
  game::MagmaActivityData& run = MagmaActivityData;
  LevelReport(context).NewestLevel().Send(ProConst::EXPLORATION_START);
  run.magmaActivityEnum = State::Open;
  run.level = 0;
  run.magmaActivityHaed.resize(kRivals);
  std::ranges::generate(run.magmaActivityHaed, [this] { return RandomHead(); });
  Save();
  Announce();
  return true;
}

void MagmaActivityServices::End() {
  auto together = context.store.Transaction();
  game::MagmaActivityData& run = MagmaActivityData;
  // A lost run whose day seems to be over isn't noted: if only the date was wrong, the player may try again.
  if (run.level == kSteps || !HasPassed(context.time, run.EndDateTime)) {
    SettledWindows::Note(context, kName, run.EndDateTime);
  }
  Lapse();
  run.level = 0;
  Save();
  together.Commit();
}

void MagmaActivityServices::Lapse() {
  TrackFinish();
  MagmaActivityData.magmaActivityEnum = State::None;
  MagmaActivityData.magmaActivityVictoryOrFailEnum = Outcome::None;
  timer.Stop();
  Save();
  Announce();
}

std::vector<int> MagmaActivityServices::FallingNumberOfPeople() {
  const auto rows = context.tables.GetList<MagmaActivity::Sheet3>();
  const MagmaActivity::Sheet3* row = WeightedDraw(rows, &MagmaActivity::Sheet3::weight, random);
  int left = row ? engine::Parse<int>(row->id).value_or(0) : 0;
  const auto dropouts = static_cast<float>(std::max(0, kPlayers - left));

  std::vector<int> table{left};
  for (const StepPair& pair : kStepPairs) {
    const float later = random.Real(pair.leastOfLater, pair.mostOfLater);
    for (const float share : {later, pair.together - later})
      table.push_back(left += static_cast<int>(share * dropouts));
  }
  table.push_back(kPlayers);
  std::ranges::reverse(table);
  context.scene.log.Info(engine::Format(" 岩浆掉落人数  {0} {1} {2} {3} {4} {5} {6} {7} ", table[0], table[1], table[2],
                                        table[3], table[4], table[5], table[6], table[7]));
  return table;
}

MagmaActivityHaed MagmaActivityServices::RandomHead() {
  return {"head" + ToText(random.Whole(1, kRivalAvatars + 1)),
          random.Whole(0, 100) < kVipPercent ? "headRect2" : "headRect1"};
}

void MagmaActivityServices::EnterGame(bool newLevel) {
  if (newLevel && Is(State::Open)) {
    MagmaActivityData.magmaActivityVictoryOrFailEnum = Outcome::Fail;
    oldMagmaActivityData = MagmaActivityData;
  } else if (newLevel) {
    oldMagmaActivityData.magmaActivityEnum = State::None;
  }
  Save();
}

void MagmaActivityServices::SecureLevel() {
  if (!Is(State::Open)) return;
  MagmaActivityData.magmaActivityVictoryOrFailEnum = Outcome::None;
  Save();
}

// The coins are part of the win's transaction; the finish form only shows them.
void MagmaActivityServices::MessageUpdateVictory(const EliminateData& win) {
  if (!Is(State::Open)) return;
  game::MagmaActivityData& run = MagmaActivityData;
  run.magmaActivityVictoryOrFailEnum = win.ClearanceNewLevel ? Outcome::Victory : Outcome::None;
  if (win.ClearanceNewLevel && run.level < kSteps && ++run.level == kSteps) {
    if (run.Coins() > 0) {
      context.inventory.AddData(GameDataEnum::CION, run.Coins(), "MagmaActivity", /*sendMessage=*/false);
    } else {
      context.scene.log.Warning("the challenge has no finalists, so nothing is paid");
    }
  }
  Announce();
  Save();
}

void MagmaActivityServices::MessageUpdateFail(const EliminateFailData& loss) {
  if (Is(State::Open) && loss.ClearanceNewLevel) EnterCD();
}

void MagmaActivityServices::EnterCD() {
  game::MagmaActivityData& run = MagmaActivityData;
  const engine::UtcTime ready = engine::AddSeconds(context.time.GetUtcDateTime(), Setting("cd"));
  if (ready >= run.EndDateTime) return End();
  TrackFinish();
  run.magmaActivityEnum = State::Fail;
  run.level = 0;
  run.CDDateTime = ready;
  run.magmaActivityVictoryOrFailEnum = Outcome::None;
  Save();
  OnTime();
  Announce();
}

void MagmaActivityServices::OnTime() {
  timer.At(Is(State::Fail) ? MagmaActivityData.CDDateTime : MagmaActivityData.EndDateTime, [this] {
    const bool isOver = !Is(State::Fail) || HasPassed(context.time, MagmaActivityData.EndDateTime);
    if (isOver) return MagmaActivityData.level < kSteps ? Lapse() : End();
    MagmaActivityData.magmaActivityEnum = State::Join;
    Announce();
    OnTime();
  });
}

int MagmaActivityServices::Setting(const char* id) const {
  if (const auto* row = context.tables.Get<MagmaActivity::common>(id)) return row->Num;
  context.scene.log.WarningOnce(engine::Format("the challenge lacks its setting {0}", id));
  return 0;
}

engine::UtcTime MagmaActivityServices::DailyEnd() const {
  return DailyWindow(context.time.GetUtcDateTime(), Setting("startEndTime")).end;
}

void MagmaActivityServices::TrackFinish() const {
  LevelReport(context).NewestLevel().Add(MagmaActivityData.level).Send(ProConst::EXPLORATION_FINISH);
}

void MagmaActivityServices::Save() const { context.store.SaveObjectData(ProConst::DATA_MAGMA, MagmaActivityData); }

void MagmaActivityServices::Announce() const { context.messages.SendMessage(ProConst::MESSAGE_MAGMA_UPDATE); }

}  // namespace game
