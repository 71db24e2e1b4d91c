#include "deriz/manager/played_level.h"

#include "deriz/elements/baby/mini_game.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/elements/page_elements.h"
#include "deriz/manager/board_camera.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/reactions/magic_bottle.h"
#include "deriz/words/effect_names.h"
#include "deriz/words/item_names.h"
#include "engine/core/scene.h"
#include "engine/draw/camera.h"

namespace deriz {
namespace {

using Item = EliminateItemType;
using Sound = EliminateSoundType;

Sound CollectSoundOf(Item goal) {
  if (goal == Item::PiggyBank) return Sound::PiggyBankCollect;
  return goal == Item::Coin ? Sound::CoinCollect : Sound::HeartBeat;
}

}  // namespace

PlayedLevel::PlayedLevel(EliminateManager& manager, LoadedLevel level, LevelDifficulty difficulty, int extraMoves,
                         uint64_t seed)
    : LevelRun({manager, manager.scene, manager.settings, manager.host, manager.baseCamera, manager.pool,
                manager.sounds, manager.performance, manager.current},
               {pages, rules, mover, reactions, planner, player, interaction, boosters, props},
               manager.root.Add("level"), std::move(level), difficulty, extraMoves, seed),
      elementTurns(*this),
      pages(*this),
      rules(*this),
      mover(scene, *this, loop, *this, effects),
      families(*this, reactions),
      reactions(scene, families.All()),
      planner(*this),
      player(*this),
      interaction(*this),
      boosters(*this),
      props(*this),
      ending(*this),
      turns(*this, ending),
      routines(scene),
      display(manager.makeDisplay(*this)) {
  rules.SetLevelMissleDestroyWeights(data);
  pool.GetInstance(EliminateConstant::FUNCTION_GRAB_PASS, root.Need("effects"));
  ListenToModels();
}

// The objects go first, while all that they may call on their way out is still there.
PlayedLevel::~PlayedLevel() { root.Destroy(); }

void PlayedLevel::Open() {
  manager.strategy.BeginLevel(manager.resources);
  planner.ResetInfor(manager.strategy.GetOneDynamicStrategyPropSegment(*this, /*isStartShow=*/true), /*isStart=*/true);
  EliminateMiniGame::Attach(*this);
  pages.Open();
  reactions.generation.InitializeGenerateDeriz6Count();
  planner.RecordTargetCounts(/*isStart=*/true);
}

void PlayedLevel::Update() {
  turns.Update();
  elementTurns.Update();
  boosters.Update();
  display->Update();
}

void PlayedLevel::ListenToModels() {
  subscriptions.push_back(targets.changed.On([this](int slot) { OnTargetChanged(slot); }));
  subscriptions.push_back(targets.completed.On([this](int slot, Item type) { OnTargetCollectDone(slot, type); }));
  subscriptions.push_back(moves.countedUp.On([this](int) { PlaySound(Sound::AddStep, /*timeControl=*/false); }));
  subscriptions.push_back(tutorial.waveShown.On([this](const TutoralWave&) { PlaySound(Sound::TutoralShow); }));
}

// Goals and counts.

int PlayedLevel::TargetCount(Item itemType, bool includePreCount) const {
  if (itemType == Item::JigsawBox && IsOpen()) return elements.Current().jigsaw.GetJigsawLeftCount();
  return targets.TargetCount(itemType, includePreCount);
}

void PlayedLevel::OnTargetChanged(int slot) {
  const Targets::Slot& goal = targets.Slots()[slot];
  PlaySound(CollectSoundOf(goal.targetItemType), engine::Vec3(positions.targets[slot]));
  if (goal.targetItemType == Item::Coin) bonus.Set(goal.targetCountDown);
}

void PlayedLevel::OnTargetCollectDone(int slot, Item type) {
  pages.OnTargetCollectDone(type);
  PlaySound(Sound::TargetCollectDone, engine::Vec3(positions.targets[slot]));
  effects.ShowBaseParticle(EliminateConstant::PARTICLE_UI_TARGET_COLLECT_DONE, positions.targets[slot]);
}

void PlayedLevel::AddSyntheticCount(Item itemType) {
  counter.AddSyntheticCount(itemType, 1);
  planner.ChangePropCount(itemType, -1);
}

void PlayedLevel::SetMusicAndSound(bool shouldPlaySound, bool shouldPlayMusic) {
  manager.SetMusicAndSound(shouldPlaySound, shouldPlayMusic);
}

void PlayedLevel::SetWholeInteraction(bool enable) {
  hostBar = enable ? engine::Hold() : input.Bar();
  if (!enable && !tutorial.ShouldTutoral()) boosters.ClearFunctionButtonState();
  wholeInteractionChanged.Raise(enable);
}

// The strategy.

void PlayedLevel::ChoosePropSegment() {
  planner.ResetInfor(manager.strategy.GetOneDynamicStrategyPropSegment(*this, /*isStartShow=*/false),
                     /*isStart=*/false);
}

void PlayedLevel::AddCurrentRoundDynamicStrategyPropExecuteInfor() {
  std::optional<MoveResult> result = planner.GetRoundExecuteState();
  if (!result) return;
  result->step = moves.Used();
  manager.strategy.LogResult(*result);
  dynamicStrategyPropExecuteInforList.push_back(std::move(*result));
}

// What the board asks for. While its pages are being built, none is played yet and nothing reacts.

BoardFraming PlayedLevel::Framing() const { return FramingFor(scene.screen); }

engine::Object* PlayedLevel::GetInstance(std::string_view name, engine::Object& parent) {
  return pool.GetInstance(name, parent);
}

void PlayedLevel::ShowBaseParticle(std::string_view effectName, engine::Vec3 position) {
  effects.ShowBaseParticle(effectName, position, {.lifeIndex = 0});
}

float PlayedLevel::GetDynamicStrategySpawnSameTypeRate(const EliminateSpawn& spawner) const {
  return manager.strategy.GetDynamicStrategySpawnSameTypeRate(*this, &spawner);
}

void PlayedLevel::CheckUIPropPrompt() {
  if (IsOpen()) boosters.CheckUIPropPromptState();
}

void PlayedLevel::ItemGenerateTarget(EliminateItem& item, Item targetType) {
  if (!IsTarget(targetType)) return;
  PlaySound(item.GetItemType(), kWholePiece, item.Position());
  reactions.flights.TargetFlyReaction(std::array{FlyInfo::Of(item, targetType)});
}

void PlayedLevel::OnBubbleChangeItem(EliminateItem& item) {
  if (EliminateGrid* grid = item.GetContainGrid()) reactions.dye.CheckGridDye(*grid);
  // Marked as after a shuffle: on a board at rest, a single search could miss the new match.
  loop.OnRefreshComplete();
}

void PlayedLevel::GridDye(EliminateItem& item) {
  if (IsOpen()) reactions.dye.GridDye(item);
}

void PlayedLevel::OnOneItemDestroy(EliminateItem& destroyedItem) {
  if (!IsOpen()) return;
  if (EliminateGrid* cell = destroyedItem.GetContainGrid()) {
    EliminateMiniGame::Report(*this, destroyedItem.GetOriginItemType(), std::array{cell}, /*delay=*/0);
  }
  reactions.generation.GenerateItemsOnDestroy(destroyedItem);
  planner.ClearDestroyedItemID(destroyedItem);
  loop.OnOneItemDestroy(destroyedItem);
}

void PlayedLevel::OnItemReleased(EliminateItem& item) {
  const Item type = item.GetOriginItemType();
  if (const EliminateGrid* grid = item.GetContainGrid(); grid && !IsSpecialType(type) && !item.IsPoped()) {
    effects.ShowCountPop(type, 1, grid->Position());
  }
  counter.AddItemDestroyCount(type, 1);
}

void PlayedLevel::LoopItemDestroyOneRound(EliminateItem& destroyedItem, float delay) {
  routines.Run(engine::After(delay, [this, item = engine::Ref(destroyedItem)] {
    if (!item) return;
    item->SetAnimating(false);
    reactions.generation.GenerateItemsOnDestroy(*item);
  }));
}

void PlayedLevel::React(PieceReaction reaction, EliminateItem& item) {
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

bool PlayedLevel::IsCollected(Item itemType) const { return reactions.flights.GetTypeCollector(itemType); }

std::unique_ptr<PieceElement> PlayedLevel::MakeElement(EliminateItem& item) { return MakeLevelElement(*this, item); }

}  // namespace deriz
