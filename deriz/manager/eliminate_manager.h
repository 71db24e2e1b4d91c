#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "deriz/manager/host.h"
#include "deriz/manager/level_source.h"
#include "deriz/manager/level_table.h"
#include "deriz/manager/level_view.h"
#include "deriz/manager/strategy/strategy.h"
#include "deriz/manager/synthetic_counter.h"
#include "deriz/presentation/material_effects.h"
#include "deriz/presentation/performance_probe.h"
#include "deriz/presentation/pool.h"
#include "deriz/presentation/resources.h"
#include "deriz/presentation/sound.h"
#include "deriz/words/settings.h"
#include "engine/core/event.h"
#include "engine/core/random.h"
#include "engine/core/scene.h"

namespace engine {
class Camera;
}

namespace deriz {

class LevelRun;
class PlayedLevel;
class Targets;

// What the host may still ask about a level after closing it.
struct LevelResult {
  ScoreInfo score;
  EliminateSyntheticCounter counter;
  int interactionUsedCount = 0;
  int interactionLeftCount = 0;
  bool almostWon = false;
  std::vector<MoveResult> plannedMoves;
};

// What lasts from level to level, and the level on show.
class EliminateManager {
 public:
  EliminateManager(engine::Scene& scene, uint64_t seed, ViewMaker makeDisplay);
  ~EliminateManager();

  // Call both once a step.
  void Update();
  void LateUpdate();

  std::optional<std::vector<TargetInfo>> GetPreShowInfo(int level, int times);
  LoadingState Show(int level, int times, LevelDifficulty difficulty);
  // Never call it from the level's own code, which it destroys: tell the host instead.
  void Close();
  // Frees all that the level holds. The level counts as shown until `Close`.
  void CloseAdvance();
  // Null while no level is on show.
  LevelRun* Run() const;
  // The result of the level on show, or else of the last one.
  LevelResult Result() const;

  void SetLoadLevelABData(LoadLevelABDataDelegate loader);
  const LoadLevelABDataDelegate& LoadLevelABData() const { return levels.LoadLevelABData; }
  LevelDifficulty GetLevelDifficulty(int level, PlayerType playerType);
  int GetStepIncreaseOrDecrease(int level, PlayerType playerType);

  // Call it after changing a setting on which the gates of the prop segments depend.
  void QualifyAgain();

  void SetMusicAndSound(bool shouldPlaySound, bool shouldPlayMusic);
  void PlayBackgroundMuslc();

  // For the display's settings panel.
  void SetButtonClicked() { host.TellAboutLevel(host.OnSetButtonClicked); }
  void BackButtonClicked() { host.TellAboutLevel(host.OnBackButtonClicked); }
  void NotifyMusicAndSoundChanged() {
    host.Tell(host.OnMusicAndSoundChanged, !settings.muteSound, !settings.muteMusic);
  }
  engine::Event<> muteChanged;

  // The display raises these for a tool that plays, and only while `settings.isAutoMatchingModel` is set.
  engine::Event<LevelRun&> displayOpened;           // it has slid in
  engine::Event<int, const Targets&> displayShows;  // in every step: the moves on the counter, and the goals

  void ReleaseAssetBundleAsset(std::vector<std::string> assetNames) {
    host.Tell(host.ReleaseAssetBundleAssetFunction, std::move(assetNames));
  }

  engine::Scene& scene;
  const ViewMaker makeDisplay;
  engine::Object& root;  // "eliminate"
  engine::Camera& baseCamera;
  EliminateSettings settings;
  Strategy strategy{settings, scene.log};
  Host host;
  EliminateResource resources;
  EliminatePool pool;
  EliminateSound sounds;
  SharedLooks looks;
  PerformanceProbe performance;
  LevelBasicInfor current;

 private:
  struct Tables {
    LevelTable interactionIncreaseOrDecreaseMap, defaultLevelDifficultyMap;
  };

  const Tables& LevelTables();
  std::optional<LoadedLevel> TakeLevel(int level, int times);

  engine::Random seeds;
  LevelSource levels;
  std::optional<Tables> tables;
  std::optional<LoadedLevel> preview;
  std::unique_ptr<PlayedLevel> run;
  bool isMainClosed = false;
  LevelResult lastResult;
  std::vector<engine::Hold> subscriptions;
};

}  // namespace deriz
