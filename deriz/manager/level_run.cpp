#include "deriz/manager/level_run.h"

#include <algorithm>
#include <limits>

#include "deriz/elements/baby/mini_game.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/elements/page_elements.h"
#include "deriz/manager/board_camera.h"
#include "deriz/presentation/item_sounds.h"
#include "deriz/reactions/magic_bottle.h"
#include "deriz/words/effect_names.h"
#include "deriz/words/item_names.h"
#include "engine/core/scene.h"
#include "engine/draw/camera.h"
#include "engine/system/input.h"
#include "engine/ui/ui.h"

namespace deriz {
namespace {

using Item = EliminateItemType;
using Sound = EliminateSoundType;

constexpr float kLessonHintDelay = 1;

int MoveBudget(int moves, int extraMoves) {
  return static_cast<int>(std::clamp<int64_t>(int64_t{moves} + extraMoves, 0, std::numeric_limits<int>::max()));
}

Sound CollectSoundOf(Item goal) {
  if (goal == Item::PiggyBank) return Sound::PiggyBankCollect;
  return goal == Item::Coin ? Sound::CoinCollect : Sound::HeartBeat;
}

// The swap, or the tap, that the tutorial's wave asks for.
std::optional<EliminateHintInfo> TutoralHintInfo(const EliminateTutoral& tutorial, const Cells& cells) {
  const std::vector<Coord>& toUse = tutorial.InteractGrids();
  if (toUse.empty()) return std::nullopt;
  EliminateHintInfo hint{true, cells[toUse[0]], cells[toUse[toUse.size() > 1 ? 1 : 0]], {}};
  for (const Coord shown : tutorial.ShowGrids()) hint.otherGrids.push_back(cells[shown]);
  return hint;
}

}  // namespace

LevelRun::LevelRun(EliminateManager& manager, LoadedLevel level, LevelDifficulty difficulty, int extraMoves,
                   uint64_t seed)
    : manager(manager),
      scene(manager.scene),
      settings(manager.settings),
      host(manager.host),
      root(manager.root.Add("level")),
      data(std::move(level.data)),
      number(level.key.level),
      playTimes(level.key.times),
      subLevelIndex(level.subLevelIndex),
      difficulty(difficulty),
      random(seed),
      strategyDraws{random.Real(0, 1), random.Real(0, 1), random.Real(0, 1)},
      moves(scene, MoveBudget(data.countDown, extraMoves)),
      targets(data.targets, moves),
      bonus(difficulty),
      score(data.scores, difficulty, scene.log),
      places(ScreenScale(manager.baseCamera), static_cast<int>(data.targets.size())),
      tutorial(scene),
      loop(*this),
      effects(root.Add("effects"), manager.pool, settings, manager.performance),
      shake(manager.baseCamera.object.Need<EliminateScreenShake>()),
      elements(*this),
      pages(*this),
      rules(*this),
      mover(scene, *this, loop, *this, effects),
      reactions(*this),
      planner(*this),
      player(*this),
      interaction(player),
      boosters(*this),
      props(*this),
      outcome(*this),
      routines(scene),
      display(manager.makeDisplay(*this)) {
  rules.SetLevelMissleDestroyWeights(data);
  manager.pool.GetInstance(EliminateConstant::FUNCTION_GRAB_PASS, root.Need("effects"));
  ListenToModels();
}

// The objects go first, while all that they may call on their way out is still there.
LevelRun::~LevelRun() { root.Destroy(); }

void LevelRun::Open() {
  manager.strategy.BeginLevel(manager.resources);
  planner.ResetInfor(manager.strategy.GetOneDynamicStrategyPropSegment(*this, /*isStartShow=*/true), /*isStart=*/true);
  EliminateMiniGame::Attach(*this);
  pages.Open();
  reactions.generation.InitializeGenerateDeriz6Count();
  planner.RecordTargetCounts(/*isStart=*/true);
}

void LevelRun::Update() {
  loop.Update();
  elements.Update();
  boosters.Update();
  display->Update();
}

void LevelRun::ListenToModels() {
  subscriptions.push_back(targets.changed.On([this](int slot) { OnTargetChanged(slot); }));
  subscriptions.push_back(targets.completed.On([this](int slot, Item type) { OnTargetCollectDone(slot, type); }));
  subscriptions.push_back(moves.countedUp.On([this](int) { PlaySound(Sound::AddStep, false); }));
  subscriptions.push_back(tutorial.waveShown.On([this](const TutoralWave&) { PlaySound(Sound::TutoralShow); }));
}

std::vector<engine::Touch> LevelRun::Touches() const { return scene.ui.pointer.TouchesOn(manager.root); }

engine::Vec2 LevelRun::ScreenToWorld(engine::Vec2 pixel) const { return manager.baseCamera.ToWorld(pixel); }
engine::Vec2 LevelRun::WorldToScreen(engine::Vec2 place) const { return manager.baseCamera.ToScreen(place); }

// Goals and counts.

bool LevelRun::IsTarget(Item itemType) const {
  return targets.IsTarget(itemType) || (IsSpecialType(itemType) && targets.IsTarget(Item::Prop));
}

int LevelRun::TargetCount(Item itemType, bool includePreCount) const {
  if (itemType == Item::JigsawBox && pages.IsOpen()) return elements.Current().jigsaw.GetJigsawLeftCount();
  return targets.TargetCount(itemType, includePreCount);
}

void LevelRun::FreshTarget(Item targetType, int count, bool isPreFrush) {
  targets.FreshTarget(targetType, count, isPreFrush);
  if (!isPreFrush && pages.IsOpen()) Page().FreshTarget(targetType, count);
  if (IsSpecialType(targetType)) FreshTarget(Item::Prop, count, isPreFrush);
}

void LevelRun::OnTargetChanged(int slot) {
  const Targets::Slot& goal = targets.Slots()[slot];
  PlaySound(CollectSoundOf(goal.targetItemType), engine::Vec3(places.targets[slot]));
  if (goal.targetItemType == Item::Coin) bonus.Set(goal.targetCountDown);
}

void LevelRun::OnTargetCollectDone(int slot, Item type) {
  pages.OnTargetCollectDone(type);
  PlaySound(Sound::TargetCollectDone, engine::Vec3(places.targets[slot]));
  effects.ShowBaseParticle(EliminateConstant::PARTICLE_UI_TARGET_COLLECT_DONE, places.targets[slot]);
}

std::optional<engine::Vec3> LevelRun::GetTargetInfo(Item targetType) const {
  const std::optional<int> slot = targets.SlotOf(targetType);
  return slot ? std::optional(places.targets[*slot]) : std::nullopt;
}

std::vector<TargetInfo> LevelRun::GetTargetCurrentInfo() const {
  std::vector<TargetInfo> infos;
  for (const Targets::Slot& slot : targets.Slots()) {
    infos.push_back({slot.iconType, slot.targetCountDown, TargetPicture(slot.iconType)});
  }
  return infos;
}

bool LevelRun::AddInteractionCount(int count, bool silent) {
  if (count == 0) return false;
  if (count > 0 && moves.Left() == 0) ++manager.current.retryTimes;
  moves.Add(count, silent);
  return true;
}

void LevelRun::AddBonusCount(int count) {
  PlaySound(Sound::Bonus, false);
  bonus.Add(count);
}

void LevelRun::AddSyntheticCount(Item itemType) {
  counter.AddSyntheticCount(itemType, 1);
  planner.ChangePropCount(itemType, -1);
}

// Sounds, lessons and input.

void LevelRun::PlaySound(Sound sound, bool timeControl, int index) {
  if (!settings.muteSound) manager.sounds.PlaySound(sound, {}, timeControl, index);
}

void LevelRun::PlaySound(Sound sound, engine::Vec3 position) {
  if (!settings.muteSound) manager.sounds.PlaySound(sound, position, /*timeControl=*/true, 0);
}

void LevelRun::PlaySound(Item itemType, int lifeCount, engine::Vec3 position) {
  const SoundVariant sound = SoundOfItem(itemType, lifeCount);
  if (!settings.muteSound) manager.sounds.PlaySound(sound.type, position, /*timeControl=*/true, sound.index);
}

void LevelRun::ShowTutoral(bool advance, float delay) {
  if (advance) tutorial.NextTutoral();
  if (!tutorial.ShowTutoral(delay)) return;
  host.TellAboutLevel(host.OnTutoralFinishStep, tutorial.WaveIndex());
  mover.ShowHint(TutoralHintInfo(tutorial, Page().GetGrids()), kLessonHintDelay);
}

void LevelRun::SetWholeInteraction(bool enable) {
  hostBar = enable ? engine::Hold() : input.Bar();
  if (!enable && !tutorial.ShouldTutoral()) boosters.ClearFunctionButtonState();
  wholeInteractionChanged.Raise(enable);
}

// The strategy.

void LevelRun::ChoosePropSegment() {
  planner.ResetInfor(manager.strategy.GetOneDynamicStrategyPropSegment(*this, /*isStartShow=*/false),
                     /*isStart=*/false);
}

void LevelRun::AddCurrentRoundDynamicStrategyPropExecuteInfor() {
  std::optional<MoveResult> result = planner.GetRoundExecuteState();
  if (!result) return;
  result->step = moves.Used();
  manager.strategy.LogResult(*result);
  dynamicStrategyPropExecuteInforList.push_back(std::move(*result));
}

const FallMaps& LevelRun::CountAndGetFallInfor() {
  mover.FloodSetWeight();
  return mover.GetFallInfor();
}

// What the board asks for. While its pages are being built, none is played yet and nothing reacts.

BoardFraming LevelRun::Framing() const { return FramingFor(scene.screen); }

engine::Object* LevelRun::GetInstance(std::string_view name, engine::Object& parent) {
  return manager.pool.GetInstance(name, parent);
}

void LevelRun::ShowBaseParticle(std::string_view effectName, engine::Vec3 position) {
  effects.ShowBaseParticle(effectName, position, {.lifeIndex = 0});
}

float LevelRun::GetDynamicStrategySpawnSameTypeRate(const EliminateSpawn& spawner) const {
  return manager.strategy.GetDynamicStrategySpawnSameTypeRate(*this, &spawner);
}

void LevelRun::CheckUIPropPrompt() {
  if (pages.IsOpen()) boosters.CheckUIPropPromptState();
}

void LevelRun::ItemGenerateTarget(EliminateItem& item, Item targetType) {
  if (!IsTarget(targetType)) return;
  PlaySound(item.GetItemType(), kWholePiece, item.Position());
  reactions.flights.TargetFlyReaction(std::array{FlyInfo::Of(item, targetType)});
}

void LevelRun::OnBubbleChangeItem(EliminateItem& item) {
  if (EliminateGrid* grid = item.GetContainGrid()) reactions.dye.CheckGridDye(*grid);
  // As after a shuffle: on a board at rest, a single look would leave a new match standing.
  loop.OnRefreshComplete();
}

void LevelRun::GridDye(EliminateItem& item) {
  if (pages.IsOpen()) reactions.dye.GridDye(item);
}

void LevelRun::OnOneItemDestroy(EliminateItem& destroyedItem) {
  if (!pages.IsOpen()) return;
  if (EliminateGrid* cell = destroyedItem.GetContainGrid()) {
    EliminateMiniGame::Report(*this, destroyedItem.GetOriginItemType(), std::array{cell}, /*delay=*/0);
  }
  reactions.generation.GenerateItemsOnDestroy(destroyedItem);
  loop.OnOneItemDestroy(destroyedItem);
}

void LevelRun::OnItemReleased(EliminateItem& item) {
  const Item type = item.GetOriginItemType();
  if (const EliminateGrid* grid = item.GetContainGrid(); grid && !IsSpecialType(type) && !item.IsPoped()) {
    effects.ShowCountPop(type, 1, grid->Position());
  }
  counter.AddItemDestroyCount(type, 1);
}

void LevelRun::LoopItemDestroyOneRound(EliminateItem& destroyedItem, float delay) {
  routines.Run(engine::After(delay, [this, item = engine::Ref(destroyedItem)] {
    if (!item) return;
    item->SetAnimating(false);
    reactions.generation.GenerateItemsOnDestroy(*item);
  }));
}

void LevelRun::React(PieceReaction reaction, EliminateItem& item) {
  using enum PieceReaction;
  EliminateGrid& cell = *item.GetContainGrid();
  switch (reaction) {
    case None:
      return;
    case OnGrassChanged:
    case OnVirusChanged:
    case OnPlasticineChanged:
    case RefreshJamShow:
      return elements.OnAreaChanged();
    case WaterBalloonReaction:
      return reactions.blasts.WaterBalloonReaction(item);
    case RocketFlyReaction:
      return reactions.missiles.RocketFlyReaction(cell);
    case MagicBottleGenerateDrops:
      return deriz::MagicBottleGenerateDrops(*this, cell);
    case GenerateJam:
      return reactions.spreading.GenerateJam(cell);
    case GenerateCoverGrass:
      return reactions.spreading.GenerateCloud(cell);
    case CookieBoxGenerateCookies:
      return reactions.generation.CookieBoxGenerateCookies(cell);
    case GenerateBubbleTargetFly:
      return reactions.bubbles.GenerateBubbleTargetFly(item.Position());
    case CollectOneJigsawPiece:
      return elements.Of(item.Page()).jigsaw.CollectOneJigsawPiece(item);
    case BatteryChargeLightning:
      return elements.Of(item.Page()).BatteryChargeLightning(item);
  }
}

std::unique_ptr<PieceElement> LevelRun::MakeElement(EliminateItem& item) { return MakeLevelElement(*this, item); }

}  // namespace deriz
