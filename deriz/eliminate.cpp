#include "deriz/eliminate.h"

#include <stdexcept>

#include "deriz/board/level/endless_motion.h"
#include "deriz/board/level/level_text.h"
#include "deriz/display/level_display.h"
#include "deriz/manager/boosters.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/manager/ending.h"
#include "deriz/manager/host_props.h"
#include "deriz/manager/level_run.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"

namespace deriz {

Eliminate::Eliminate(engine::Scene& scene, uint64_t seed) : scene(scene), seed(seed) {}

Eliminate::~Eliminate() = default;

void Eliminate::CheckDownloadedLevel(const std::string& text) {
  const std::optional<EliminateLevelCoverData> cover = ToCoverData(text);
  if (!cover) throw LevelError("the text is too short");
  for (const EliminateLevelData& variant : cover->subLevels) {
    for (const EliminatePageData& page : variant.pages) {
      if (const auto faults = EndlessMotionFaults(page); !faults.empty()) throw LevelError(faults.front());
    }
  }
}

void Eliminate::InitialEliminate(LoadingCallback onResourceLoading) {
  if (manager) return;
  manager = std::make_unique<EliminateManager>(scene, seed,
                                               [](LevelRun& run) { return std::make_unique<LevelDisplay>(run); });
  manager->resources.InitialManager(std::move(onResourceLoading));
}

bool Eliminate::LoadLastHalfResource(LoadingCallback onResourceLoading) {
  return manager && manager->resources.LoadLastHalfResource(std::move(onResourceLoading));
}

EliminateManager& Eliminate::GetManager() const {
  if (!manager) throw std::logic_error("The match game is used before InitialEliminate");
  return *manager;
}

LevelRun* Eliminate::Run() const { return GetManager().Run(); }
bool Eliminate::HasLevel() const { return manager && manager->Run(); }
EliminateSettings& Eliminate::Settings() const { return GetManager().settings; }
Host& Eliminate::Slots() const { return GetManager().host; }

// A level.

std::optional<std::vector<TargetInfo>> Eliminate::GetPreShowInfo(int level, int times) {
  return GetManager().GetPreShowInfo(level, times);
}

LoadingState Eliminate::Show(int level, int times, LevelDifficulty difficulty) {
  return GetManager().Show(level, times, difficulty);
}

LoadingState Eliminate::Retry(int level, int times, LevelDifficulty difficulty) {
  Close();
  return Show(level, times, difficulty);
}

void Eliminate::Close() { GetManager().Close(); }

// Help for the level on show.

void Eliminate::SetPreProps(const std::vector<PrePropType>& preProps, bool watched,
                            ActivityPropSendShowStyle activityStyle, const std::vector<PrePropType>& activityProps) {
  if (LevelRun* run = Run()) run->props.SetPreProps(preProps, watched, activityStyle, activityProps);
}

void Eliminate::PresentVideoProp(const std::vector<PrePropType>& props, engine::Vec2 startScreenPosition) {
  if (LevelRun* run = Run()) run->props.VideoPropToGrid(props, startScreenPosition);
}

bool Eliminate::AddSteps(int count, bool silent) {
  if (!Run() || !Run()->AddInteractionCount(count, silent)) return false;
  manager->PlayBackgroundMuslc();
  return true;
}

void Eliminate::ContinueAfterFailled(int count) { AddSteps(count, /*silent=*/false); }

void Eliminate::SetUIPropUsable(bool hammer, bool horizon, bool vertical, bool shuffle) {
  if (LevelRun* run = Run()) run->boosters.SetUIPropUsable(hammer, horizon, vertical, shuffle);
}

void Eliminate::ChangePropCount(PropType propType, int count, int freeSeconds) {
  if (LevelRun* run = Run()) run->boosters.ChangePropCount(propType, count, freeSeconds);
}

void Eliminate::SetBonusCount(int count) {
  if (LevelRun* run = Run()) run->bonus.Set(count);
}

void Eliminate::SetInteraction(bool enable) {
  if (Settings().enableLog) {
    scene.log.Info(engine::Format("<color=red>外部设置三消模块是否可交互：{0}</color> [{1}]", enable,
                                  scene.clock.Local().ToIso()));
  }
  if (LevelRun* run = Run()) run->SetWholeInteraction(enable);
}

// Settings.

void Eliminate::SetFont(std::string digitFont, std::string wordFont) {
  Settings().digitFont = std::move(digitFont);
  Settings().wordFont = std::move(wordFont);
}

void Eliminate::SetLanguage(EliminateLanguage language) { Settings().language = language; }

void Eliminate::SetLoadLevelABData(std::function<std::string(const std::string&)> loader) {
  GetManager().SetLoadLevelABData(std::move(loader));
}

void Eliminate::SetPlayerType(PlayerType playerType) {
  Settings().playerType = playerType;
  manager->QualifyAgain();
}

void Eliminate::SetPlayerSubType(PlayerType playerSubType) {
  Settings().playerSubType = playerSubType;
  manager->QualifyAgain();
}

void Eliminate::SetTotalLevelNumber(int number) {
  Settings().totalLevelNumber = number;
  manager->QualifyAgain();
}

void Eliminate::SetMusicAndSound(bool shouldPlaySound, bool shouldPlayMusic) {
  GetManager().SetMusicAndSound(shouldPlaySound, shouldPlayMusic);
}

void Eliminate::SetTapToContinue(bool enable, bool show) {
  Settings().tapToContinueEnable = enable;
  Settings().tapToContinueShow = show;
}

void Eliminate::SetBackground(std::string backgroundName, std::string picture) {
  Settings().backgroundName = std::move(backgroundName);
  Settings().backgroundSprite = std::move(picture);
}

void Eliminate::SetPopShow(std::vector<EliminateItemType> types) {
  Settings().syntheticPopPropTypes = std::move(types);
}
void Eliminate::SetExchangeChargeCountPop(bool enable) { Settings().enableExchangeChargeCountPop = enable; }
void Eliminate::SetSuperExchangeMode(bool enable) { Settings().isSuperExchangeMode = enable; }
void Eliminate::SetBabyTargets(std::vector<EliminateItemType> types) { Settings().babyTargetTypes = std::move(types); }
void Eliminate::EnableLog(bool enable) { Settings().enableLog = enable; }
void Eliminate::SetEnableTargetFly(bool enable) { Settings().enableTargetFly = enable; }
void Eliminate::DownSizeGrid(bool downSize) { Settings().downSizeGrid = downSize; }
void Eliminate::SetSettingButtonShowLevel(int level) { Settings().settingButtonShowLevel = level; }

bool Eliminate::SetDynamicStrategy(DynamicStrategy type, int gear, const EliminateDynamicStrategy* strategyData) {
  return GetManager().strategy.SetDynamicStrategy(type, gear, strategyData, Run());
}

void Eliminate::SetDynamicStrategyPropNumber(std::vector<int> numbers) {
  Settings().dynamicStrategyPropNumbers = std::move(numbers);
  manager->QualifyAgain();
}

void Eliminate::SetDynamicStrategyPropNumber(int number) { SetDynamicStrategyPropNumber(std::vector{number}); }
void Eliminate::ResetDynamicStrategyPropNumber() { SetDynamicStrategyPropNumber(0); }
void Eliminate::SetDynamicStrategyPropEnable(bool enable) { Settings().dynamicStrategyPropEnable = enable; }

DynamicStrategyInfo Eliminate::GetDynamicStratrgyInfo() const {
  return {Settings().dynamicStrategyType, Settings().dynamicStrategyLevel};
}

std::vector<MoveResult> Eliminate::GetDynamicStrategyPropExcuteState() const {
  std::vector<MoveResult> results = GetManager().Result().plannedMoves;
  manager->strategy.LogResults(results);
  return results;
}

void Eliminate::AddOneStepDynamicStrategyPropInforListener(std::function<void(const MoveResult&)> callback) {
  GetManager().strategy.OneStepDynamicStrategyPropInfor = std::move(callback);
}

// Callbacks.

void Eliminate::AddBackButtonClickEvent(std::function<void()> callback) { Slots().OnBackButtonClicked = callback; }
void Eliminate::AddSetButtonClickedEvent(std::function<void()> callback) { Slots().OnSetButtonClicked = callback; }
void Eliminate::AddBonusTimeEvent(std::function<void()> callback) { Slots().OnBonusTime = callback; }
void Eliminate::AddGameWinnedEvent(std::function<void(int)> callback) { Slots().OnGameWinned = callback; }
void Eliminate::AddRefreshTooManyEvent(std::function<void(int)> callback) { Slots().RefreshToMany = callback; }
void Eliminate::AddUsedPropEvent(std::function<void(PropType)> callback) { Slots().OnPropUsed = callback; }
void Eliminate::AddBuyPropEvent(std::function<void(PropType)> callback) { Slots().OnBuyProp = callback; }
void Eliminate::AddOnTutoralFinishEvent(std::function<void(int)> callback) { Slots().OnTutoralFinishStep = callback; }
void Eliminate::AddPropGroupTriggerListener(PairCallback callback) { Slots().OnPropGroupTriggered = callback; }
void Eliminate::AddOnPropGenerateBySwitch(PairCallback callback) { Slots().OnPropGenerateBySwitch = callback; }

void Eliminate::AddGameLosedEvent(std::function<void(const std::vector<TargetInfo>&)> callback) {
  Slots().OnGameLosed = callback;
}

void Eliminate::AddMusicAndSoundChangedEvent(std::function<void(bool, bool)> callback) {
  Slots().OnMusicAndSoundChanged = callback;
}

void Eliminate::AddOpenVideoPropChestEvent(std::function<void(engine::Vec2)> callback) {
  Slots().OpenVideoPropChest = callback;
}

void Eliminate::AddGetLocalizationTextEvent(std::function<std::string(int)> callback) {
  Slots().GetLocalizationTextEvent = callback;
}

void Eliminate::AddOnOneInteractionDoneListener(std::function<void()> listener) {
  Slots().OnOneInteractionDoneListener.push_back(std::move(listener));
}

void Eliminate::AddReleaseAssetBundleAssetFunction(std::function<void(const std::vector<std::string>&)> callback) {
  Slots().ReleaseAssetBundleAssetFunction = callback;
}

// Questions.

std::optional<std::vector<TargetInfo>> Eliminate::GetCurrentTargetInfo() const {
  return Run() ? std::optional(Run()->GetTargetCurrentInfo()) : std::nullopt;
}

int Eliminate::GetCurrentTargetCount() const { return Run() ? Run()->targets.TargetCurrentCount() : 0; }
int Eliminate::GetTargetTotalCount() const { return Run() ? Run()->targets.TargetTotalCount() : 0; }
int Eliminate::GetCurrentStepCount() const { return Run() ? Run()->moves.Left() : 0; }
bool Eliminate::HasWon() const { return HasLevel() && Run()->outcome.IsWin(); }
int Eliminate::Coins() const { return Run() ? CoinsOf(*Run()) : 0; }
bool Eliminate::IsSubLevel() const { return Run() && Run()->subLevelIndex > 0; }

int Eliminate::GetInteractionUsedCount() const { return GetManager().Result().interactionUsedCount; }
int Eliminate::GetInteractionLeftCount() const { return GetManager().Result().interactionLeftCount; }
SyntheticInfo Eliminate::GetSyntheticInfo() const { return GetManager().Result().counter.GetCounts(); }
int Eliminate::GetExchangeChargeCount() const { return GetManager().Result().counter.GetExchangeChargeCount(); }
ScoreInfo Eliminate::Score() const { return GetManager().Result().score; }
bool Eliminate::ExistSomeReactionClearAllTarget() const { return GetManager().Result().almostWon; }
LevelBasicInfor Eliminate::GetLevelBasicInfor() const { return GetManager().current; }

int Eliminate::GetItemDestroyCount(EliminateItemType itemType) const {
  return GetManager().Result().counter.GetCount(itemType);
}

int Eliminate::GetPropGroupTriggerCount(EliminateItemType propType1, EliminateItemType propType2) const {
  return GetManager().Result().counter.GetCount(propType1, propType2);
}

PlayerType Eliminate::GetPlayerType() const { return Settings().playerType; }
PlayerType Eliminate::GetPlayerSubType() const { return Settings().playerSubType; }

LevelDifficulty Eliminate::GetLevelDifficulty(int level, PlayerType playerType) const {
  return GetManager().GetLevelDifficulty(level, playerType);
}

}  // namespace deriz
