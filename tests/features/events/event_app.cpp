#include "tests/features/events/event_app.h"

#include "analytics/tracker.h"
#include "data/all_level_data.h"
#include "engine/core/format.h"
#include "frame/constants/storage_keys.h"
#include "frame/constants/topics.h"
#include "frame/hooks.h"
#include "kit/events/event_form.h"
#include "kit/pop_ups/pop_up_services.h"
#include "levelflow/eliminate_services.h"
#include "levelflow/entry/level_front_ui_form.h"

namespace game {
namespace {

const std::vector kEventPopUps = {19, 20, 21, 26, 27, 28, 29, 30, 31};  // by priority

engine::UtcTime At(const char* date) { return {engine::DateTime::FromIso(date).value()}; }

bool IsAnyOf(std::string_view form, std::string_view names) {
  return std::ranges::count(engine::Words(names), form) > 0;
}

bool BelongsToAnEvent(const std::string& form) {
  return std::ranges::any_of(engine::Words("Competition Individual HotAirBalloon Magma"),
                             [&](std::string_view word) { return form.find(word) != form.npos; });
}

}  // namespace

EventApp::EventApp() {
  WriteLevels(kLevels, {{45, LevelBtnEnum::Hard}, {50, LevelBtnEnum::SuperHard}});
  const std::string board = scene.assets.Read("eliminate/level/main/16.txt").value();
  for (int level = 41; level <= kLevels; ++level)
    WriteAsset(engine::Format("eliminate/level/main/{0}.txt", level), board);
  holds.push_back(network.sent.On([this](auto sent) { requestTimes.emplace_back(sent->path, scene.clock.Real()); }));
}

EventApp::~EventApp() { EXPECT_THAT(errors, testing::IsEmpty()); }

void EventApp::Begin(int level, const char* date, Line line) {
  scene.clock.Set(At(date));
  SetOnline(line == Line::Online);
  network.Order("", "others off");
  Reach(level);
  app.store.SaveObjectData(ProConst::GUIDE_STEP, std::vector{1, 2, 3, 4, 5, 6, 7, 8});
  Start();
  Get<PopUpServices>().KeepOnly(kEventPopUps);
  holds.push_back(Get<Tracker>().tracked.On(
      [this](const auto& event, const auto& details) { tracked[event].push_back(engine::Join(details, " ")); }));
  WatchInventory();
  Settle();
}

void EventApp::WatchInventory() {
  subscriptions.Clear();
  subscriptions.Add(ProConst::MESSAGE_UPDATE_DATA_PROP, [this](const GameDataChangedData& change) {
    if (change.Enum == GameDataEnum::CION) paid[change.change_reason] += change.num;
  });
}

void EventApp::Restart() {
  context.hooks.reload();
  WatchInventory();
  Settle();
}

void EventApp::SleepUntil(const char* date) {
  scene.clock.Skip(engine::SecondsBetween(scene.clock.Utc(), At(date)));
  Wait(2);
}

void EventApp::HearTheTime(engine::UtcTime truth) {
  network.Order("", "clock " + truth.ToIso());
  app.time.SetServerTime({engine::AddSeconds(truth, kServerZoneSeconds)});
  Wait(1);
}

std::string EventApp::Settle() {
  for (int round = 0; round < 100; ++round) {
    Wait(0.5);
    BaseUIForm* top = app.ui.CurrentShowUIFormsTop();
    const std::string name = Top();
    if (top == nullptr || BelongsToAnEvent(name) ||
        IsAnyOf(name, "MainUIForm LevelFrontUIForm LevelRestartUIForm LevelQuitUIForm PreviewUIForm Guide8")) {
      return name;
    }
    if (name == "RewardUIForm2") {
      Tap({360, 100});
    } else if (!IsAnyOf(name,
                        "LoagingUIForm LevelLoagingUIForm OccludeUIForm RewardAnimationUIForm2 "
                        "ErrorPromptUIForm GlobalLoadingUIForm")) {
      const bool leadsOn = dynamic_cast<EventForm*>(top) != nullptr;
      top->CloseUIForm();
      if (!leadsOn) Get<PopUpServices>().NextPopUp();
    }
  }
  throw std::runtime_error("stuck at " + Top());
}

Lines EventApp::BackUpTo(std::string_view form) {
  Lines passed;
  int presses = 0;
  for (std::string top = Settle(); top != form; top = Settle()) {
    if (top == "MainUIForm" || ++presses > 20) throw std::runtime_error("stuck at " + top);
    if (BelongsToAnEvent(top)) passed.push_back(top);
    top == "LevelRestartUIForm" ? Tap("_Close") : Back();
  }
  return passed;
}

void EventApp::OpenFront(int level) {
  app.ui.ShowUIForms<LevelFrontUIForm>()->Init(level > 0 ? level : Get<AllLevelData>().CurrentMaxLevel(), nullptr);
  Wait(0.5);
}

void EventApp::Enter(int level) {
  if (level > 0 || Top() == "MainUIForm") OpenFront(level);
  Tap("_Play");
  for (int step = 0; step < 600 && !(app.temporary.IsInLevel && Forms().empty()); ++step) Step();
  if (!Forms().empty()) throw std::runtime_error("no level but " + Top());
}

std::string EventApp::WinIt() {
  auto& levels = Get<EliminateServices>();
  app.temporary.InLevelType == TemporaryData::kMapLevel ? levels.GameWinned(0, 3) : levels.CompetitionGameWinned(0, 3);
  Wait(3);
  Back();
  return Settle();
}

std::string EventApp::GiveUp() {
  Wait(3);
  Back();
  Wait(0.5);
  for (int press = 0; press < 3 && Top() == "LevelQuitUIForm"; ++press) Press("_Play");
  Wait(1);
  return Settle();
}

std::vector<double> EventApp::Requests(const std::string& path) const {
  std::vector<double> times;
  for (const auto& [asked, time] : requestTimes) {
    if (asked == path) times.push_back(time);
  }
  return times;
}

}  // namespace game
