#include "deriz/manager/eliminate_manager.h"

#include "deriz/board/components.h"
#include "deriz/elements/looks/element_components.h"
#include "deriz/manager/board_camera.h"
#include "deriz/manager/played_level.h"
#include "deriz/presentation/effect_helpers.h"
#include "deriz/presentation/piece_look.h"
#include "deriz/words/item_names.h"
#include "engine/core/format.h"
#include "engine/core/object.h"
#include "engine/core/scene.h"
#include "engine/draw/camera.h"
#include "engine/draw/stage.h"

namespace deriz {
namespace {

// The layer of everything below the module's root. Only the board's camera draws it.
constexpr std::string_view kBoardLayer = "EBoard";

// Updates the level on show in each step.
class StepDriver : public engine::Component {
 public:
  StepDriver(engine::Object& object, EliminateManager& manager) : Component(object), manager(manager) {}

  void Update() override { manager.Update(); }
  void LateUpdate() override { manager.LateUpdate(); }

 private:
  EliminateManager& manager;
};

engine::Object& MakeRoot(engine::Scene& scene) {
  RegisterBoardComponents(scene.assets);
  RegisterElementComponents(scene.assets);
  engine::Object& root = scene.root.Add(std::string(EliminateConstant::TAG_ELIMINATE));
  root.tag = EliminateConstant::TAG_ELIMINATE;
  root.layer = kBoardLayer;
  return root;
}

engine::Object& MakePoolRoot(engine::Object& root) {
  engine::Object& poolRoot = root.Add("pool");
  poolRoot.SetActive(false);
  return poolRoot;
}

engine::Camera& MakeCamera(engine::Object& root) {
  engine::Object& object = root.Add(std::string(EliminateConstant::BaseCamera));
  object.SetPosition({0, 0, -100});
  object.SetActive(false);
  object.Add<EliminateScreenShake>();

  auto& camera = object.Add<engine::Camera>();
  camera.layers = {std::string(EliminateConstant::kBackdropLayer), std::string(kBoardLayer),
                   std::string(EliminateConstant::LAYER_GRID), std::string(EliminateConstant::LAYER_UI)};
  camera.SetSize(FramingFor(root.scene.screen).orthographicSize);
  return camera;
}

// Returns nothing if a goal has no icon.
std::optional<std::vector<TargetInfo>> GetTargetOriginInfo(const EliminateLevelData& level,
                                                           engine::Pictures& pictures) {
  std::vector<TargetInfo> targets;
  for (const auto& [type, count] : level.targets) {
    std::string icon = TargetPicture(type);
    if (!pictures.Find(icon)) return std::nullopt;
    targets.push_back({type, count, std::move(icon)});
  }
  return targets;
}

}  // namespace

EliminateManager::EliminateManager(engine::Scene& scene, uint64_t seed, ViewMaker makeDisplay)
    : scene(scene),
      makeDisplay(std::move(makeDisplay)),
      root(MakeRoot(scene)),
      baseCamera(MakeCamera(root)),
      resources(scene),
      pool(resources, MakePoolRoot(root)),
      sounds(scene),
      seeds(seed),
      levels(scene.assets) {
  RegisterEffectComponents(scene.assets);
  RegisterLookComponents(scene.assets, looks, settings);
  root.Add<StepDriver>(*this);
  subscriptions.push_back(scene.stepEnding.On([this] { host.Deliver(this->scene.log); }));
  subscriptions.push_back(scene.stage.presented.On([this](float seconds) {
    if (!run) return;
    performance.FPS(seconds);
    if (!run->outcome.HasEnded() && !run->loop.IsAtRest()) this->scene.stage.Wake();
  }));
  subscriptions.push_back(
      scene.lowMemory.On([this] { performance.SetDevicePerformanceLevel(DevicePerformanceLevel::Low); }));
  subscriptions.push_back(performance.foundLow.On([this] { pool.OnLowMemory(); }));
}

EliminateManager::~EliminateManager() {
  run.reset();
  root.Destroy();
}

LevelRun* EliminateManager::Run() const { return run.get(); }

void EliminateManager::Update() {
  if (run) run->Update();
}

void EliminateManager::LateUpdate() {
  if (run) run->LateUpdate();
}

std::optional<std::vector<TargetInfo>> EliminateManager::GetPreShowInfo(int level, int times) {
  preview = levels.LoadLevelData({level, times, settings.playerType});
  return preview ? GetTargetOriginInfo(preview->data, scene.stage.pictures) : std::nullopt;
}

LoadingState EliminateManager::Show(int level, int times, LevelDifficulty difficulty) {
  if (run || isMainClosed) return LoadingState::AREADY_SHOWING;
  std::optional<LoadedLevel> loaded = TakeLevel(level, times);
  if (!loaded) return LoadingState::LEVEL_DATA_ERROR;

  const PlayerType playerType = settings.playerType;
  current.difficulty = difficulty == LevelDifficulty::NotSet ? GetLevelDifficulty(level, playerType) : difficulty;
  baseCamera.object.SetActive(true);
  sounds.InitialSound();
  host.OnOneInteractionDoneListener.clear();

  auto opened = std::make_unique<PlayedLevel>(*this, std::move(*loaded), current.difficulty,
                                              GetStepIncreaseOrDecrease(level, playerType), seeds.Bits());
  opened->Open();
  run = std::move(opened);
  return LoadingState::OK;
}

std::optional<LoadedLevel> EliminateManager::TakeLevel(int level, int times) {
  LevelKey key{level, times, settings.playerType};
  std::optional<LoadedLevel> loaded = std::exchange(preview, std::nullopt);
  if (!loaded || loaded->key != key) {
    // A strategy tunes the level itself, so it gets the variant of the first attempt.
    if (settings.dynamicStrategyType != DynamicStrategy::None) key.times = 1;
    loaded = levels.LoadLevelData(key);
  }
  current.level = key.level;
  current.playTimes = key.times;
  return loaded;
}

void EliminateManager::Close() {
  CloseAdvance();
  isMainClosed = false;
}

void EliminateManager::CloseAdvance() {
  if (!run) return;
  isMainClosed = true;
  lastResult = Result();
  run.reset();
  pool.Clear();
  looks.ClearInstance();
  preview.reset();
  current.level = 0;

  host.DropNewsAboutLevel();
  sounds.ClearBackground();
  sounds.Clear();
  baseCamera.object.SetActive(false);
  performance.ResetWindow();
}

LevelResult EliminateManager::Result() const {
  if (!run) return lastResult;
  return {run->score.Score(),       run->counter,       run->moves.Used(), run->moves.LeftInPlay(),
          run->loop.WasAlmostWon(), run->PlannedMoves()};
}

void EliminateManager::SetLoadLevelABData(LoadLevelABDataDelegate loader) {
  levels.LoadLevelABData = std::move(loader);
  preview.reset();
}

LevelDifficulty EliminateManager::GetLevelDifficulty(int level, PlayerType playerType) {
  const auto difficulty = static_cast<LevelDifficulty>(LevelTables().defaultLevelDifficultyMap.At(level, playerType));
  const bool known = difficulty >= LevelDifficulty::Normal && difficulty <= LevelDifficulty::NotSet;
  return known ? difficulty : LevelDifficulty::Normal;
}

int EliminateManager::GetStepIncreaseOrDecrease(int level, PlayerType playerType) {
  return LevelTables().interactionIncreaseOrDecreaseMap.At(level, playerType);
}

// Read at their first use, so that a level which starts before the loading has ended gets them too.
const EliminateManager::Tables& EliminateManager::LevelTables() {
  const auto read = [&](std::string_view name) {
    return LevelTable(resources.GetResource(name, engine::Format("levels/{0}.csv", name)).text.value_or(""), scene.log);
  };
  if (!tables) {
    tables = {read(EliminateConstant::LevelStepIncreaseOrDecreaseData), read(EliminateConstant::LevelDifficultyData)};
  }
  return *tables;
}

void EliminateManager::QualifyAgain() {
  if (run) strategy.Qualify(*run);
}

void EliminateManager::SetMusicAndSound(bool shouldPlaySound, bool shouldPlayMusic) {
  settings.muteSound = !shouldPlaySound;
  settings.muteMusic = !shouldPlayMusic;
  muteChanged.Raise();
  if (settings.muteSound) sounds.Clear();
  if (settings.muteMusic) sounds.MuteBackground();
  PlayBackgroundMuslc();
}

void EliminateManager::PlayBackgroundMuslc() {
  if (run && !settings.muteMusic) sounds.PlayBackground();
}

}  // namespace deriz
