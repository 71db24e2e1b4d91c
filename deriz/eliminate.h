// The public interface of the match game.
//
// The host calls `InitialEliminate` once and registers its callbacks; until then most other operations throw
// `std::logic_error`. For each level it calls `Show`, then hands in props, boosters and settings, and after
// `OnGameWinned` or `OnGameLosed` it reads the results and calls `Close` or `Retry`.
//
// Callbacks that return nothing come at the end of the step, in the order in which they were raised, and may close or
// restart the level. Each registration replaces the one before, and an empty function turns the callback off.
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
  // Starts loading the rest. Returns false, and never calls back, if nothing is left to load.
  bool LoadLastHalfResource(LoadingCallback onResourceLoading);
  // For tests and tools.
  EliminateManager& GetManager() const;

  // A level. `times` is 1 until the player has won it, and one more after each win.
  // Returns the level's goals, or nothing if it can't be loaded. A `Show` with the same numbers doesn't load it again.
  std::optional<std::vector<TargetInfo>> GetPreShowInfo(int level, int times);
  LoadingState Show(int level, int times, LevelDifficulty difficulty);
  LoadingState Retry(int level, int times, LevelDifficulty difficulty);
  void Close();

  // Help for the level on show.
  // The props are placed when the board first comes to rest. `watched` adds one or two random ones.
  void SetPreProps(const std::vector<PrePropType>& preProps, bool watched, ActivityPropSendShowStyle activityStyle,
                   const std::vector<PrePropType>& activityProps);
  void PresentVideoProp(const std::vector<PrePropType>& props, engine::Vec2 startScreenPosition);
  // `count` may be negative. Returns false if it is 0, or if there is no level.
  bool AddSteps(int count, bool silent);
  void ContinueAfterFailled(int count);
  void SetUIPropUsable(bool hammer, bool horizon, bool vertical, bool shuffle);
  void ChangePropCount(PropType propType, int count, int freeSeconds);
  void SetBonusCount(int count);
  // Whether the player can act. Switch it off while a dialog lies over the level.
  void SetInteraction(bool enable);

  // Settings, which outlast levels.
  void SetFont(std::string digitFont, std::string wordFont);
  void SetLanguage(EliminateLanguage language);
  // The loader returns the text at a path such as "Level/main/12.txt", or the empty text.
  void SetLoadLevelABData(std::function<std::string(const std::string& path)> loader);
  // Checks a level text that the build has not seen. Throws unless it can be read and its boards always come to rest.
  static void CheckDownloadedLevel(const std::string& text);
  void SetPlayerType(PlayerType playerType);
  void SetPlayerSubType(PlayerType playerSubType);
  void SetTotalLevelNumber(int number);
  void SetMusicAndSound(bool shouldPlaySound, bool shouldPlayMusic);
  // Whether a tap skips the show of bonus time, and whether a prompt says so.
  void SetTapToContinue(bool enable, bool show);
  // The types that show a counter, for events that collect them: special pieces as they are made, others as they go.
  void SetPopShow(std::vector<EliminateItemType> types);
  void SetExchangeChargeCountPop(bool enable);
  void SetSuperExchangeMode(bool enable);
  // The colours whose pieces use their other template, if it exists.
  void SetBabyTargets(std::vector<EliminateItemType> types);
  // For the next level. Unless `picture` is empty, it is shown instead of `backgroundName`.
  void SetBackground(std::string backgroundName, std::string picture = "");
  void EnableLog(bool enable);
  // These three are kept, but nothing depends on them.
  void SetEnableTargetFly(bool enable);
  void DownSizeGrid(bool downSize);
  void SetSettingButtonShowLevel(int level);

  // Call it after `Show`. While a strategy is set, the next `Show` plays the level as if `times` were 1, unless it uses
  // what `GetPreShowInfo` has loaded. `strategyData`, if given, replaces the module's own data for good; its types are
  // in manager/strategy/dynamic_strategy.h. Always returns true.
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

  // Callbacks. Each comment says when the callback comes.
  void AddBackButtonClickEvent(std::function<void()> callback);
  void AddSetButtonClickedEvent(std::function<void()> callback);
  // The goals are met, so the level can't be lost any more; bonus time begins. `Score` and `Coins` aren't final yet.
  void AddBonusTimeEvent(std::function<void()> callback);
  // Bonus time is over. Coins are 0 unless the level has a coin goal.
  void AddGameWinnedEvent(std::function<void(int coins)> callback);
  // 0.8 s after the board has come to rest without moves left. `AddSteps` lets the level go on.
  void AddGameLosedEvent(std::function<void(const std::vector<TargetInfo>& missing)> callback);
  // The board can't be shuffled. Also comes in each step at rest after more than four shuffles in a row.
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
  // A swap made matches. Passes the special pieces that the first and the second match create, or None.
  void AddOnPropGenerateBySwitch(PairCallback callback);
  // A move is over and the board rests. Listeners don't replace each other, but `Show` removes them all.
  void AddOnOneInteractionDoneListener(std::function<void()> listener);
  void AddReleaseAssetBundleAssetFunction(std::function<void(const std::vector<std::string>& assetNames)> callback);

  // May be called before `InitialEliminate`.
  bool HasLevel() const;
  // About the level on show; nothing, or 0, without one.
  std::optional<std::vector<TargetInfo>> GetCurrentTargetInfo() const;
  int GetCurrentTargetCount() const;
  int GetTargetTotalCount() const;
  int GetCurrentStepCount() const;
  // The goals are met, though the board may still move: the level can't be lost any more.
  bool HasWon() const;
  // The coins that a level with a coin goal would pay now; 0 for any other level.
  int Coins() const;
  bool IsSubLevel() const;

  // About the level on show, or else the last one.
  int GetInteractionUsedCount() const;
  // The moves that were left after the last move, or after moves were last added. Bonus time doesn't use them up.
  int GetInteractionLeftCount() const;
  SyntheticInfo GetSyntheticInfo() const;
  int GetItemDestroyCount(EliminateItemType itemType) const;
  int GetPropGroupTriggerCount(EliminateItemType propType1, EliminateItemType propType2) const;
  int GetExchangeChargeCount() const;
  ScoreInfo Score() const;
  // Whether a single move or booster could have won the level. This is only checked during the last two moves.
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
