#include "devtools/autoplayer/ai_matching.h"

#include <algorithm>

#include "deriz/board/pages/page.h"
#include "deriz/eliminate.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/manager/level_run.h"
#include "deriz/words/effect_names.h"
#include "devtools/autoplayer/candidates.h"
#include "devtools/autoplayer/refresh.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/draw/camera.h"
#include "engine/ui/shortcuts.h"

namespace deriz::autoplayer {
namespace {

using engine::Routine;
using engine::Seconds;
using engine::Vec2;

constexpr double kTurn = 0.15;
constexpr int kRestSamples = 3;
constexpr double kBetweenSamples = 0.07;
constexpr int kPlayingFrameRate = 300;

constexpr int kStrides = 10;
constexpr float kStridePixels = 10;
constexpr double kStrideTime = 0.05, kDragEndTime = 0.2;
constexpr int kPresses = 10;
constexpr double kPressTime = 0.03, kLastPressTime = 0.22, kLiftTime = 0.04;

constexpr float kColorTime = 3;

constexpr std::pair<std::string_view, CombinationType> kEffectKinds[] = {
    {EliminateConstant::PARTICLE_BOMB, CombinationType::MISSILE},
    {EliminateConstant::PARTICLE_BOMB_ABRIDGED, CombinationType::MISSILE},
    {EliminateConstant::PARTICLE_LINE_HORIZON, CombinationType::MISSILE},
    {EliminateConstant::PARTICLE_LINE_HORIZON_ABRIDGED, CombinationType::MISSILE},
    {EliminateConstant::PARTICLE_LINE_VERTICAL, CombinationType::MISSILE},
    {EliminateConstant::PARTICLE_LINE_VERTICAL_ABRIDGED, CombinationType::MISSILE},
    {EliminateConstant::PARTICLE_MISSLE, CombinationType::MISSILE},
    {EliminateConstant::PARTICLE_MISSLE_ABRIDGED, CombinationType::MISSILE},
    {EliminateConstant::PARTICLE_EXCHANGE, CombinationType::COLOR},
    {EliminateConstant::PARTICLE_EXCHANGE_TWO, CombinationType::COLOR},
    {"effect_exchange", CombinationType::COLOR},  // what a colour ball announces as it begins to fire
};

CombinationType KindOfEffect(std::string_view name) {
  for (const auto& [effect, kind] : kEffectKinds) {
    if (name == effect) return kind;
  }
  return name.starts_with("ef_") ? CombinationType::DERIZ : CombinationType::NONE;
}

float QuietTimeAfter(CombinationType kind) {
  if (kind == CombinationType::COLOR) return kColorTime;
  return kind == CombinationType::MISSILE ? 0.5f : kind == CombinationType::BOOSTERANDBOOSTER ? 0.4f : 0.3f;
}

Vec2 StrideTowards(Vec2 from, Vec2 to) {
  const float distance = Distance(from, to);
  return distance > kStridePixels ? from + (to - from) * (kStridePixels / distance) : to;
}

}  // namespace

AIMatching::AIMatching(Eliminate& game)
    : isAutoMatching(game.GetManager().settings.isAutoMatchingModel),
      game(game),
      scene(game.GetManager().scene),
      routines(scene) {
  EliminateManager& manager = game.GetManager();
  hooks.push_back(manager.displayOpened.On([this](LevelRun& run) { OnDisplayOpened(run); }));
  hooks.push_back(
      manager.displayShows.On([this](int moves, const Targets& targets) { readings = ReadingsOf(moves, targets); }));
  hooks.push_back(engine::OnShortcuts(scene, [this](const engine::Input& keys) { OnKeys(keys); }));
}

AIMatching::~AIMatching() {
  isAutoMatching = false;
  if (LevelRun* run = game.GetManager().Run()) run->interaction.MyInteractInfo = nullptr;
}

// Modes.

void AIMatching::UIToggleChange() {
  isAutoMatching = !isAutoMatching;
  runInBackground = isAutoMatching;
  game.EnableLog(!isAutoMatching);
}

void AIMatching::AutoTestTimce(std::string_view text) {
  if (text.empty()) return;
  if (const std::optional<int> plays = engine::Parse<int>(text)) {
    autoTestTimce = *plays;
  } else {
    scene.log.Error(engine::Format("\"{0}\" isn't a number of plays", text));
  }
}

void AIMatching::SetAutoNextLevel() {
  isAutoToNextLevel = !isAutoToNextLevel;
  scene.log.Info(isAutoToNextLevel ? "开启自动下一关模式，当关跑到设定测试次数后再结算数据！同时关闭策略"
                                   : "自动下一关模式关闭！");
}

void AIMatching::ShowLevelLog() const { scene.log.Info(statistics.LevelLog(Now_LevelUsedStep())); }

// Taking up a level.

void AIMatching::OnDisplayOpened(LevelRun& run) {
  run.interaction.MyInteractInfo = std::bind_front(&AIMatching::MyInteractInfo, this);
  hearingEffects = run.effects.announced.On([this](std::string_view name) { ParticleSet(name); });
  StarAutoMatching();
  if (autoTestTimce > 0) --autoTestTimce;
}

void AIMatching::StarAutoMatching() { routines.Run(StarTheGame()); }

Routine AIMatching::StarTheGame() {
  co_await Seconds(kTurn);
  StopAutoMatching();
  isAutoMatching = true;
  targetFrameRate = kPlayingFrameRate;
  statistics.Level_StepMaxNoChange = Level_StepMax = readings.Level_Step;
  GetPageObject();
  switchCorotinue = routines.Run(WaitToUpdate());
}

void AIMatching::GetPageObject() {
  LevelRun* run = game.GetManager().Run();
  levelRoot = run ? &run->root : nullptr;
  snapshot = {};
}

LevelRun* AIMatching::FoundLevel() const { return levelRoot ? game.GetManager().Run() : nullptr; }

// The cycle.

Routine AIMatching::WaitToUpdate() {
  do {
    co_await Seconds(kTurn);
    Refresh();
    combinations = GetAllCombinations(snapshot, weights);
    if (!restCheck.Running()) restCheck = routines.Run(isTrueAllStopping());
    AutoNormalMatching();
  } while (isAutoMatching);
}

void AIMatching::Refresh() {
  const LevelRun* run = FoundLevel();
  snapshot = run ? Refreshed(snapshot, run->Page(), readings, weights) : Snapshot();
  loosePieces.clear();
  snapshot.middleItem.ForEach([&](const MiddleItem& item) {
    if (item.IsMoveItemType) loosePieces.push_back({run->Page().GetGrids()[item.At()]->GetDerizItem(), item.worldPos});
  });
}

bool AIMatching::AllItemStopping() const {
  return std::ranges::all_of(
      loosePieces, [](const LoosePiece& loose) { return !loose.piece || StandsAt(*loose.piece, loose.worldPos); });
}

// Takes several samples. A moving piece clears `AllItemStoppingTrue` at once. It is set only if no sample has one.
Routine AIMatching::isTrueAllStopping() {
  bool rests = true;
  for (int sample = 0; sample < kRestSamples; ++sample) {
    if (sample > 0) co_await Seconds(kBetweenSamples);
    if (!AllItemStopping()) rests = AllItemStoppingTrue = false;
  }
  AllItemStoppingTrue = rests;
}

void AIMatching::AutoNormalMatching() {
  if (combinations.empty() || gesture.Running() || holdsBack || !AllItemStoppingTrue || !AllItemStopping()) return;
  std::ranges::stable_sort(combinations, std::greater(), &Combination::clearLevel);
  Reaction(combinations.front());
}

void AIMatching::Reaction(const Combination& move) {
  if (move.triggerType == TriggerType::CLICK) return WaitToClick(move.moveItem.worldPos);
  WaitToMove(move.moveItem.worldPos, move.targetItem.worldPos);
}

// The finger.

void AIMatching::HoldBack(bool hold) {
  holdsBack = hold;
  if (hold) gesture.Stop();
}

void AIMatching::WaitToMove(Vec2 orgnicPos, Vec2 targetPos) {
  const engine::Camera& camera = game.GetManager().baseCamera;
  gesture.Stop();
  gesture = routines.Run(Drag(camera.ToScreen(orgnicPos), camera.ToScreen(targetPos)));
}

void AIMatching::WaitToClick(Vec2 targetPos) {
  gesture.Stop();
  gesture = routines.Run(DoubleClick(game.GetManager().baseCamera.ToScreen(targetPos)));
}

// The board swaps as soon as the finger leaves its cell. The `end` never reaches it, since the gesture is over by then.
Routine AIMatching::Drag(Vec2 from, Vec2 to) {
  type = InteractType::begin;
  clickPosition = from;
  for (int stride = 0; stride < kStrides; ++stride) {
    co_await Seconds(kStrideTime);
    type = InteractType::move;
    clickPosition = StrideTowards(clickPosition, to);
  }
  co_await Seconds(kDragEndTime);
  type = InteractType::end;
}

Routine AIMatching::DoubleClick(Vec2 position) {
  type = InteractType::begin;
  clickPosition = position;
  co_await Seconds(kPresses * kPressTime + kLastPressTime);
  type = InteractType::end;
  co_await Seconds(kLiftTime);
}

void AIMatching::MyInteractInfo(InteractType& interType, Vec2& position) {
  if (!gesture.Running() || IsColorTime() || IsBoosterCombaAndSwitchTime()) return;
  game.EnableLog(showOtherLog);
  interType = type;
  position = clickPosition;
}

// Quiet windows.

void AIMatching::ParticleSet(std::string_view name) {
  if (isAutoMatching) SetDelayTime(KindOfEffect(name));
}

void AIMatching::SetDelayTime(CombinationType combinationType) {
  if (combinationType == CombinationType::NONE) return;
  boosterDelayTime = QuietTimeAfter(combinationType);
  SetBoosterCombaAndSwitchTime(true);
}

void AIMatching::SetBoosterCombaAndSwitchTime(bool open) {
  waitToEndTime.Stop();
  if (open) waitToEndTime = routines.Run(engine::After(boosterDelayTime, [] {}));
}

void AIMatching::SetColorTime(bool open) {
  isColorTime = open;
  if (open) routines.Run(WaitToFalseColorTime());
}

Routine AIMatching::WaitToFalseColorTime() {
  co_await Seconds(kColorTime);
  isColorTime = false;
}

// Keys.

void AIMatching::OnKeys(const engine::Input& keys) {
  if (keys.KeyPressed("s")) {
    statistics.Clear();
    statistics.Now_Level = 1;
    autoTestTimce = 0;
    StopAutoMatching();
  }
  if (keys.KeyPressed("c")) LogCombinations();
  CheckUserInputNumber(keys);
  if (keys.KeyPressed("keypad enter") && input >= 1) scene.speed = static_cast<float>(std::exchange(input, 0));
}

void AIMatching::CheckUserInputNumber(const engine::Input& keys) {
  for (int digit = 0; digit <= 9; ++digit) {
    if (!keys.KeyReleased(engine::Format("keypad {0}", digit))) continue;
    input = std::min(input * 10 + digit, kMaxTimeScale);
    return;
  }
}

void AIMatching::LogCombinations() const {
  const auto describe = [](const MiddleItem& item) {
    return engine::Format("{0}({1},{2})", ItemTypeName(item.itemType), item.Y, item.X);
  };
  for (const Combination& move : combinations) {
    scene.log.Info(engine::Format("操作={0}和{1}交换！分数={2}合成类型={3}", describe(move.moveItem),
                                  describe(move.targetItem), move.clearLevel, NameOf(move.combinationType)));
  }
}

}  // namespace deriz::autoplayer
