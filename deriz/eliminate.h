// The public interface of the match game.
//
// The host calls `InitialEliminate` once and registers its callbacks; until then every other operation throws
// `std::logic_error`. For each level it calls `Show`, then hands in props, boosters and settings, and after
// `OnGameWinned` or `OnGameLosed` it reads the results and calls `Close` or `Retry`.
//
// Callbacks that return nothing come at the end of the step, in the order in which they were raised, and may close or
// restart the level. Each registration replaces the one before, and an empty slot raises nothing.
#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "deriz/eliminate_types.h"
#include "engine/core/math.h"

namespace engine {
class Scene;
}

namespace deriz {

class EliminateManager;
class Host;
class LevelRun;
struct EliminateDynamicStrategy;
struct EliminateSettings;
struct EliminateStrategyGeneratePropInforItem;

class Eliminate {
 public:
  using LoadingCallback = std::function<void(float progress, bool done)>;
  using PairCallback = std::function<void(EliminateItemType, EliminateItemType)>;

  // The seed decides every random draw of the rules, level after level.
  Eliminate(engine::Scene& scene, uint64_t seed);
  ~Eliminate();

  // Starts loading two thirds of the module's resources. Only the first call does anything.
  void InitialEliminate(LoadingCallback onResourceLoading);
  // Loads the rest; false if there is none, and then the callback is never called.
  bool LoadLastHalfResource(LoadingCallback onResourceLoading);
  // For tests and tools.
  EliminateManager& GetManager() const;

  // A level. `times` counts the player's attempts at it, from 1.
  // Its goals, or nothing if it can't be loaded. A `Show` with the same numbers doesn't load it again.
  std::optional<std::vector<TargetInfo>> GetPreShowInfo(int level, int times);
  LoadingState Show(int level, int times, LevelDifficulty difficulty);
  LoadingState Retry(int level, int times, LevelDifficulty difficulty);
  void Close();

  // Help for the level on show.
  // Placed when the board first rests. `watched` adds one or two random props.
  void SetPreProps(const std::vector<PrePropType>& preProps, bool watched, ActivityPropSendShowStyle activityStyle,
                   const std::vector<PrePropType>& activityProps);
  void PresentVideoProp(const std::vector<PrePropType>& props, engine::Vec2 startScreenPosition);
  // May be negative. False for 0 and without a level.
  bool AddSteps(int count, bool silent);
  void ContinueAfterFailled(int count);
  void SetUIPropUsable(bool hammer, bool horizon, bool vertical, bool shuffle);
  void ChangePropCount(PropType propType, int count, int freeSeconds);
  void SetBonusCount(int count);
  // Off while a dialog lies over the level.
  void SetInteraction(bool enable);

  // Settings, which outlast levels.
  void SetFont(std::string digitFont, std::string wordFont);
  void SetLanguage(EliminateLanguage language);
  // The loader returns the text at a path such as "Level/main/12.txt", or the empty text.
  void SetLoadLevelABData(std::function<std::string(const std::string& path)> loader);
  // For a text that the build has not seen: throws unless it can be read and its board always comes to rest.
  static void CheckDownloadedLevel(const std::string& text);
  void SetPlayerType(PlayerType playerType);
  void SetPlayerSubType(PlayerType playerSubType);
  void SetTotalLevelNumber(int number);
  void SetMusicAndSound(bool shouldPlaySound, bool shouldPlayMusic);
  // Whether a tap skips the show of bonus time, and whether a prompt says so.
  void SetTapToContinue(bool enable, bool show);
  // The types whose removal shows a counter, for events that collect them.
  void SetPopShow(std::vector<EliminateItemType> types);
  void SetExchangeChargeCountPop(bool enable);
  void SetSuperExchangeMode(bool enable);
  // The goals that are drawn with their other icon.
  void SetBabyTargets(std::vector<EliminateItemType> types);
  // For the next level. A picture, unless empty, comes before the name.
  void SetBackground(std::string backgroundName, std::string picture = "");
  void EnableLog(bool enable);
  // These three are kept, but nothing depends on them.
  void SetEnableTargetFly(bool enable);
  void DownSizeGrid(bool downSize);
  void SetSettingButtonShowLevel(int level);

  // Call after `Show`. While a strategy is set, the next `Show` plays the level as at the first attempt. Data that is
  // given replaces the module's own for good; its types are in manager/strategy/dynamic_strategy.h. Always true.
  bool SetDynamicStrategy(DynamicStrategy type, int gear, const EliminateDynamicStrategy* strategyData = nullptr);
  void SetDynamicStrategyPropNumber(int number);
  void SetDynamicStrategyPropNumber(std::vector<int> numbers);
  void ResetDynamicStrategyPropNumber();
  void SetDynamicStrategyPropEnable(bool enable);
  DynamicStrategyInfo GetDynamicStratrgyInfo() const;
  // What came of the planned moves of the level on show, or else of the last one.
  std::vector<EliminateStrategyGeneratePropInforItem> GetDynamicStrategyPropExcuteState() const;
  // It is kept, but never called.
  void AddOneStepDynamicStrategyPropInforListener(
      std::function<void(const EliminateStrategyGeneratePropInforItem&)> callback);

  // Callbacks.
  void AddBackButtonClickEvent(std::function<void()> callback);
  void AddSetButtonClickedEvent(std::function<void()> callback);
  // The goals are met, so the level can't be lost any more; bonus time begins. `Score` and `Coins` are those so far.
  void AddBonusTimeEvent(std::function<void()> callback);
  // Bonus time is over. Coins are 0 unless the level has a coin goal.
  void AddGameWinnedEvent(std::function<void(int coins)> callback);
  // 0.8 s after the board has come to rest without moves left. `AddSteps` lets the level go on.
  void AddGameLosedEvent(std::function<void(const std::vector<TargetInfo>& missing)> callback);
  // The board can't be shuffled; or, in every step at rest, it has been shuffled more than four times in a row.
  void AddRefreshTooManyEvent(std::function<void(int shuffles)> callback);
  void AddUsedPropEvent(std::function<void(PropType)> callback);
  void AddBuyPropEvent(std::function<void(PropType)> callback);
  void AddMusicAndSoundChangedEvent(std::function<void(bool soundOn, bool musicOn)> callback);
  // A special piece was made with fewer than ten moves left.
  void AddOpenVideoPropChestEvent(std::function<void(engine::Vec2 screenPosition)> callback);
  // The tutorial shows this step, counted from 0.
  void AddOnTutoralFinishEvent(std::function<void(int step)> callback);
  void AddGetLocalizationTextEvent(std::function<std::string(int id)> callback);
  // Two special pieces were swapped with each other.
  void AddPropGroupTriggerListener(PairCallback callback);
  // A swap made matches: the special pieces that the first and the second leave behind, or None.
  void AddOnPropGenerateBySwitch(PairCallback callback);
  // A move is over and the board rests. Listeners add up, and `Show` drops them all.
  void AddOnOneInteractionDoneListener(std::function<void()> listener);
  void AddReleaseAssetBundleAssetFunction(std::function<void(const std::vector<std::string>& assetNames)> callback);

  // May be asked before `InitialEliminate`.
  bool HasLevel() const;
  // About the level on show; nothing, or 0, without one.
  std::optional<std::vector<TargetInfo>> GetCurrentTargetInfo() const;
  int GetCurrentTargetCount() const;
  int GetTargetTotalCount() const;
  int GetCurrentStepCount() const;
  // The goals are met, though the board may still move: the level can't be lost any more.
  bool HasWon() const;
  // What a level with a coin goal pays as it stands, else 0.
  int Coins() const;
  bool IsSubLevel() const;

  // About the level on show, or else the last one.
  int GetInteractionUsedCount() const;
  // As they stood after the last move or the last added moves: bonus time doesn't use them up.
  int GetInteractionLeftCount() const;
  SyntheticInfo GetSyntheticInfo() const;
  int GetItemDestroyCount(EliminateItemType itemType) const;
  int GetPropGroupTriggerCount(EliminateItemType propType1, EliminateItemType propType2) const;
  int GetExchangeChargeCount() const;
  ScoreInfo Score() const;
  // True once a single move or booster could have won, which is looked at during the last two moves.
  bool ExistSomeReactionClearAllTarget() const;
  LevelBasicInfor GetLevelBasicInfor() const;

  PlayerType GetPlayerType() const;
  PlayerType GetPlayerSubType() const;
  LevelDifficulty GetLevelDifficulty(int level, PlayerType playerType) const;
  bool GetBabyTargetInfor() const { return false; }

 private:
  LevelRun* Run() const;
  EliminateSettings& Settings() const;
  Host& Slots() const;

  engine::Scene& scene;
  uint64_t seed;
  std::unique_ptr<EliminateManager> manager;
};

}  // namespace deriz
