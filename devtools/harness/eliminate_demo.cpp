#include "devtools/harness/eliminate_demo.h"

#include <algorithm>

#include "deriz/eliminate.h"
#include "deriz/manager/strategy/dynamic_strategy.h"
#include "devtools/autoplayer/ai_matching.h"
#include "devtools/autoplayer/helper.h"
#include "devtools/harness/demo_log.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/draw/stage.h"
#include "engine/ui/drop_down.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "engine/ui/shortcuts.h"
#include "engine/ui/text.h"
#include "engine/ui/toggle.h"

namespace game {
namespace {

using deriz::LoadingState;
using deriz::PrePropType;
using deriz::PropType;
using deriz::autoplayer::AIMatching;
using engine::Format;
using engine::InputField;
using engine::ToText;

constexpr double kPressDelay = 0.5;
constexpr double kScorePeriod = 0.5;
constexpr double kBetweenChests = 300;
constexpr int kBoosters = 99;

// By state.
constexpr std::string_view kRefusals[] = {"", "此关无数据？或数据加载出错", "关卡资源还在加载，稍后再试",
                                          "当前已有一关在运行了"};

constexpr const char* kWindows[] = {"selectWindow", "preWindow", "winInfo", "loseWindow"};

std::string WithThousands(long number) {
  return number < 1000 ? ToText(number) : WithThousands(number / 1000) + "," + engine::ToPadded(number % 1000, 3);
}

}  // namespace

EliminateDemo::EliminateDemo(engine::Object& object) : BaseUIForm(object), game(context.eliminate) {}

EliminateDemo::~EliminateDemo() = default;

void EliminateDemo::Start() {
  game.InitialEliminate(std::bind_front(demo::ResouceLoading, std::cref(scene.log)));
  player = std::make_unique<AIMatching>(game);
  helper = std::make_unique<deriz::autoplayer::Helper>(*player);
  ConnectControls();
  ListenToGame();
  game.SetTotalLevelNumber(totalLevelNumber);
}

// The automatic player must be destroyed before the match game.
void EliminateDemo::OnDestroy() {
  helper.reset();
  player.reset();
}

void EliminateDemo::ConnectControls() {
  const auto onTap = [this](std::string_view name, auto... call) {
    Keep(Bind<engine::Button>(name).tapped.On([=] { std::invoke(call...); }));
  };
  onTap("levelDown", &EliminateDemo::MoveLevel, this, -1);
  onTap("levelUp", &EliminateDemo::MoveLevel, this, 1);
  onTap("levelButton", &EliminateDemo::ShowPreWindow, this);
  for (const int index : {1, 2, 3})
    onTap(Format("preProp{0}", index), &EliminateDemo::PrePropButtonClicked, this, index);
  onTap("preOKButton", &EliminateDemo::OnPreOKButtonClicked, this);
  onTap("preCancelButton", &EliminateDemo::OnPreCancelButtonClicked, this);
  onTap("loseBuyStepButton", &EliminateDemo::OnBuyStepButtonClicked, this);
  onTap("loseCancelButton", &EliminateDemo::OnLoseCancelButtonClicked, this);
  onTap("backButton", &EliminateDemo::OnBackButtonClicked, this);
  onTap("videoPropChestGO", &EliminateDemo::PresentVideoProp, this);
  onTap("videoPropChestButton", [this] { OpenVideoPropChest(engine::ToScreen(Bind("videoPropChestButton"))); });

  Keep(Bind<InputField>("autoTimce").ended.On([this](const std::string& text) { player->AutoTestTimce(text); }));
  Keep(Bind<InputField>("playSpeed").ended.On([this](const std::string&) { ChangeSpeed(); }));
  Keep(Bind<engine::DropDown>("playerTypeButton").changed.On([this](int index) { SetPlayerType(index); }));
  Keep(Bind<engine::Toggle>("toggle").changed.On([this](bool on) {
    if (on != player->isAutoMatching) player->UIToggleChange();
  }));
  Keep(Bind<engine::Toggle>("nextLevel").changed.On([this](bool) { player->SetAutoNextLevel(); }));

  Keep(engine::OnShortcuts(scene, [this](const engine::Input& keys) {
    if (keys.KeyPressed("q")) demo::LogAlmostWon(scene.log, game.ExistSomeReactionClearAllTarget());
  }));
  Keep(scene.stage.presented.On([this](float seconds) { CountFrame(seconds); }));
}

void EliminateDemo::ListenToGame() {
  const auto log = std::cref(scene.log);
  game.AddBackButtonClickEvent([this] { Close(); });
  game.AddGameWinnedEvent(std::bind_front(&EliminateDemo::OnGameWinned, this));
  game.AddGameLosedEvent(std::bind_front(&EliminateDemo::OnLosed, this));
  game.AddRefreshTooManyEvent(std::bind_front(demo::OnRefreshToManyOrNoDeriz, log));
  game.AddBuyPropEvent(std::bind_front(demo::OnPropBuyClicked, log));
  game.AddUsedPropEvent(std::bind_front(demo::OnUseOneProp, log));
  game.AddBonusTimeEvent([this] { Bind("chest").SetActive(false); });
  game.AddGetLocalizationTextEvent(demo::GetLocalizationTextByID);
  // The two are swapped here and swapped back in `Equip`, so each switch comes back as it was.
  game.AddMusicAndSoundChangedEvent([this](bool first, bool second) {
    enableMusic = first;
    enableSound = second;
  });
}

void EliminateDemo::Update() {
  helper->Update();
  videoTimeCountDown = videoTimeCountDown < 0 ? -1 : videoTimeCountDown - engine::kStepSeconds;
  scoreUpdatePeriod -= engine::kStepSeconds;
  if (scoreUpdatePeriod >= engine::kNoTime) return;
  scoreUpdatePeriod = kScorePeriod;
  Write("starCountText", Format("[{0} 星] [分数 {1}]", game.Score().star, game.Score().score));
}

void EliminateDemo::CountFrame(float seconds) {
  ++frameCount;
  timeCount += seconds;
  if (timeCount <= timeInterval) return;
  Write("FPS", "FPS:" + WithThousands(std::lround(static_cast<float>(frameCount) / timeInterval)));
  timeCount = 0;
  frameCount = 0;
}

// Choosing a level.

void EliminateDemo::MoveLevel(int offset) const {
  auto& field = Bind<InputField>("levelNumberText");
  if (const auto level = engine::Parse<int>(field.GetText())) field.SetText(ToText(int64_t{*level} + offset));
}

void EliminateDemo::ChangeSpeed() const {
  const std::string& text = Bind<InputField>("playSpeed").GetText();
  const std::optional<int> speed = text.empty() ? 1 : engine::Parse<int>(text);
  if (speed >= 0) scene.speed = static_cast<float>(std::min(*speed, AIMatching::kMaxTimeScale));
}

void EliminateDemo::SetPlayerType(int index) const { game.SetPlayerType(static_cast<deriz::PlayerType>(index)); }

std::optional<EliminateDemo::Choice> EliminateDemo::ChosenLevel() const {
  const auto level = engine::Parse<int>(Bind<InputField>("levelNumberText").GetText());
  const auto times = engine::Parse<int>(Bind<InputField>("playTimesText").GetText());
  return level && times ? std::optional(Choice{*level, *times}) : std::nullopt;
}

void EliminateDemo::ShowPreWindow() {
  usePreBomb = usePreExchange = usePreMissile = false;
  ShowPrePropMarks();
  const std::optional<Choice> choice = ChosenLevel();
  if (!choice) return;
  player->statistics.Now_Level = choice->level;
  if (const auto targets = game.GetPreShowInfo(choice->level, choice->times)) {
    HideAll();
    ShowTargets("preWindow", *targets);
  } else {
    Write("loadingInfo", "加载失败：可能无数据（检查关卡数据）；可能未加载完（稍后再试）；可能有bug（看console）");
  }
  if (player->isAutoMatching && player->autoTestTimce > 0) Press(&EliminateDemo::OnPreOKButtonClicked);
}

void EliminateDemo::PrePropButtonClicked(int index) {
  usePreBomb ^= index == 1;
  usePreExchange ^= index == 2;
  usePreMissile ^= index == 3;
  ShowPrePropMarks();
}

void EliminateDemo::OnPreCancelButtonClicked() {
  HideAll();
  ShowLevelSelectWindow();
}

// Starting it.

void EliminateDemo::Show() {
  const std::optional<Choice> choice = ChosenLevel();
  if (!choice) return Write("loadingInfo", "关卡输入不正确");
  Write("runtimeLevelShow", Bind<InputField>("levelNumberText").GetText() + "关");
  const bool loading = game.LoadLastHalfResource([this, choice](float progress, bool isComplete) {
    demo::ResouceLoading(scene.log, progress, isComplete);
    if (isComplete) StartLevel(*choice);
  });
  if (!loading) StartLevel(*choice);
}

void EliminateDemo::StartLevel(Choice choice) {
  if (const auto gear = engine::Parse<int>(Bind<InputField>("dynamicStrategyLevelText").GetText())) {
    const int type = Bind<engine::DropDown>("dynamicStrategyTypeDropdown").Value();
    game.SetDynamicStrategy(static_cast<deriz::DynamicStrategy>(type), *gear);
  }
  game.DownSizeGrid(downSizeGrid);
  game.EnableLog(enableLog);
  game.SetBabyTargets(babyTargetTypes);
  game.SetPlayerSubType(playerTag);
  game.SetDynamicStrategyPropNumber(propStrategyNumber);
  game.SetDynamicStrategyPropEnable(enablePropStrategy);
  game.SetSuperExchangeMode(isSuperExchangeMode);

  const LoadingState state = game.Show(choice.level, choice.times, difficulty);
  game.SetPopShow(popTypes);
  game.SetExchangeChargeCountPop(enableExchageChargeCountPop);
  if (state != LoadingState::OK) return Write("loadingInfo", kRefusals[static_cast<int>(state)]);
  Equip();
  HideAll();
}

void EliminateDemo::Equip() {
  game.SetMusicAndSound(enableMusic, enableSound);
  game.SetLanguage(deriz::EliminateLanguage::EN);
  game.SetUIPropUsable(/*hammer=*/true, /*horizon=*/true, /*vertical=*/true, /*shuffle=*/true);
  game.ChangePropCount(PropType::Hammer, kBoosters, uiPropHammerFreeCount);
  game.ChangePropCount(PropType::Horizon, kBoosters, uiPropHorizonFreeCount);
  game.ChangePropCount(PropType::Vertical, kBoosters, uiPropVerticalFreeCount);
  game.ChangePropCount(PropType::Shuffle, kBoosters, uiPropShuffleFreeCount);
  game.SetEnableTargetFly(enableTargetFly);
  if (const std::vector<PrePropType> props = PreProps(); !props.empty()) {
    game.SetPreProps(props, /*watched=*/false, deriz::ActivityPropSendShowStyle::None, {});
  }
}

std::vector<PrePropType> EliminateDemo::PreProps() const {
  std::vector<PrePropType> props;
  if (usePreBomb) props.push_back(PrePropType::Bomb);
  if (usePreExchange) props.push_back(PrePropType::Exchange);
  if (usePreMissile) props.resize(props.size() + 2, PrePropType::Missle);
  props.insert(props.end(), preProps.begin(), preProps.end());
  return props;
}

// While it runs.

void EliminateDemo::ShowCurrentTargetInfo() const {
  if (const auto targets = game.GetCurrentTargetInfo()) ShowTargets("preWindow", *targets);
}

void EliminateDemo::OpenVideoPropChest(engine::Vec2 startPosition) {
  if (videoTimeCountDown > 0 || Bind("videoPropChestGO").Active()) return;
  ShowChest(/*open=*/true);
  Run(FlyToChest(startPosition));
}

engine::Routine EliminateDemo::FlyToChest(engine::Vec2 startPosition) {
  engine::Object& copy = Bind("videoPropChestMoveGO");
  const engine::Vec2 start = engine::FromScreen(*copy.Parent(), startPosition);
  const engine::Vec2 end = engine::PointIn(*copy.Parent(), Bind("videoPropChestGO"));
  copy.SetActive(true);
  for (float rate = 0; rate < 1; rate += engine::kStep) {
    copy.SetPosition(engine::Lerp(start, end, rate));
    co_await engine::NextStep{};
  }
  copy.SetActive(false);
}

void EliminateDemo::PresentVideoProp() {
  videoTimeCountDown = kBetweenChests;
  ShowChest(/*open=*/false);
  game.PresentVideoProp({PrePropType::Bomb}, engine::ToScreen(Bind("videoPropChestGO")));
}

// Its end.

void EliminateDemo::OnGameWinned(int bonusCount) {
  HideAll();
  Write("winnedBonusCount", ToText(bonusCount));
  ShowSpecialCounts("");
  for (int colour = 1; colour <= deriz::kColourCount; ++colour) {
    const int count = game.GetItemDestroyCount(static_cast<deriz::EliminateItemType>(colour));
    Write(Format("derizCountGO{0}", colour), ToText(count));
  }
  Bind("winInfo").SetActive(true);
  Bind("chest").SetActive(false);
  if (player->isAutoMatching) RecordAutoPlay();
  game.GetDynamicStrategyPropExcuteState();  // which logs it
}

void EliminateDemo::RecordAutoPlay() {
  player->statistics.Record(player->Now_LevelUsedStep());
  const bool isLast = player->autoTestTimce == 0;
  if (!player->isAutoToNextLevel || isLast) player->ShowLevelLog();
  if (player->isAutoToNextLevel || !isLast) Press(&EliminateDemo::Close);
  if (!isLast) return;

  if (player->isAutoToNextLevel) {
    player->autoTestTimce = player->statistics.NowLevelALLTimce;
    player->isToggleNext = true;
    if (--player->AutoTestLevels <= 0) {
      Bind<engine::Toggle>("toggle").SetOn(false);
      scene.speed = 0;
    }
  }
  player->statistics.Clear();
}

void EliminateDemo::OnLosed(const std::vector<deriz::TargetInfo>& missing) {
  HideAll();
  ShowTargets("loseWindow", missing);
  ShowSpecialCounts("1");
  Bind("chest").SetActive(false);
  if (player->isAutoMatching) {
    Press(&EliminateDemo::OnBuyStepButtonClicked);
    player->Level_StepMax += AIMatching::kMovesAfterLoss;
  }
  game.GetDynamicStrategyPropExcuteState();
}

void EliminateDemo::OnBuyStepButtonClicked() {
  game.ContinueAfterFailled(AIMatching::kMovesAfterLoss);
  HideAll();
}

void EliminateDemo::Close() {
  game.Close();
  HideAll();
  ShowLevelSelectWindow();
}

// The windows.

void EliminateDemo::HideAll() const {
  for (const char* window : kWindows) Bind(window).SetActive(false);
  Write("loadingInfo", "");
  ShowChest(/*open=*/false);
  Bind("wallpaper").SetActive(!game.HasLevel());
  for (const char* overLevel : {"levelInfo", "chest"}) Bind(overLevel).SetActive(game.HasLevel());
}

// In a series, the start of a new level is pressed twice, and the second time is refused.
void EliminateDemo::ShowLevelSelectWindow() {
  Bind("selectWindow").SetActive(true);
  if (!player->isAutoMatching) return;
  if (player->isAutoToNextLevel && std::exchange(player->isToggleNext, false)) {
    MoveLevel(1);
    Press(&EliminateDemo::ShowPreWindow);
  }
  if (player->autoTestTimce > 0) Press(&EliminateDemo::ShowPreWindow);
  Bind<InputField>("autoTimce").SetText(ToText(player->autoTestTimce));
}

void EliminateDemo::ShowPrePropMarks() const {
  Bind("prePropBombOK").SetActive(usePreBomb);
  Bind("prePropLineOK").SetActive(usePreExchange);
  Bind("prePropExchangeOK").SetActive(usePreMissile);
}

void EliminateDemo::ShowTargets(std::string_view window, const std::vector<deriz::TargetInfo>& targets) const {
  Bind(window).SetActive(true);
  const engine::Object& slots = Bind(window).Need("targets/slots");
  for (int i = 0; i < slots.ChildCount(); ++i) {
    engine::Object& slot = slots.Child(i);
    slot.SetActive(i < std::ssize(targets));
    if (!slot.Active()) continue;
    slot.Need<engine::Image>("icon").SetPicture(targets[i].icon);
    slot.Need<engine::Text>("count").SetText(ToText(targets[i].count));
  }
}

void EliminateDemo::ShowSpecialCounts(std::string_view suffix) const {
  const deriz::SyntheticInfo made = game.GetSyntheticInfo();
  const std::pair<const char*, int> counts[] = {
      {"missle", made.missleCount},     {"horizon", made.horizonCount},
      {"vertical", made.verticalCount}, {"bomb", made.bombCount},
      {"exchange", made.exchangeCount}, {"exchangeCharge", game.GetExchangeChargeCount()}};
  for (const auto& [name, count] : counts) Write(Format("{0}CountGO{1}", name, suffix), ToText(count));
}

void EliminateDemo::ShowChest(bool open) const {
  Bind("videoPropChestGO").SetActive(open);
  Bind("videoPropChestButton").SetActive(!open);
}

void EliminateDemo::Write(std::string_view label, std::string_view text) const {
  Bind<engine::Text>(label).SetText(text);
}

void EliminateDemo::Press(void (EliminateDemo::*button)()) {
  Run(engine::After(kPressDelay, std::bind_front(button, this)));
}

}  // namespace game
