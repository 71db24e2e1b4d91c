#include "deriz/reactions/synthesis.h"

#include <algorithm>

#include "deriz/board/pages/page.h"
#include "deriz/manager/level_run.h"
#include "deriz/presentation/particle.h"
#include "deriz/reactions/hits.h"
#include "deriz/reactions/match_clearing.h"
#include "deriz/reactions/react.h"
#include "deriz/reactions/removal.h"
#include "deriz/reactions/special_kinds.h"
#include "deriz/reactions/target_flights.h"
#include "deriz/words/effect_names.h"
#include "deriz/words/move_config.h"

namespace deriz {
namespace {

using enum EliminateItemType;
using Config = EliminateMoveConfig;

constexpr std::string_view kWantedColours[] = {EliminateConstant::PARTICLE_WANTS1, EliminateConstant::PARTICLE_WANTS2,
                                               EliminateConstant::PARTICLE_WANTS3, EliminateConstant::PARTICLE_WANTS4,
                                               EliminateConstant::PARTICLE_WANTS5, EliminateConstant::PARTICLE_WANTS6};

// Too short to be seen, but long enough to keep the cell free until its new piece stands.
constexpr float kBirthLock = 0.0001f;

void DelaySyntheticGridsFall(std::span<EliminateGrid* const> matched, const EliminateGrid* syntheticGrid, float delay) {
  for (EliminateGrid* cell : matched) cell->FallLockCountDown(delay);
  if (!syntheticGrid) return;
  for (const NextGrid& next : syntheticGrid->GetNextGrids()) next.grid->FallLockCountDown(delay);
}

// The special piece by which the neighbours of a reaction are hit.
EliminateItemType PropHitType(EliminateReactType reactType) {
  using enum EliminateReactType;
  switch (reactType) {
    case missle:
    case trippleMissle:
      return Missle;
    case horizon:
      return Horizon;
    case vertical:
      return Vertical;
    case bomb:
    case bigBomb:
      return Bomb;
    default:
      return None;
  }
}

// What a blocker that a match beside it doesn't break waits for: a colour, or Missle for any special piece.
EliminateItemType WantedInsteadOf(EliminateItemType colour, const EliminateItem& blocker) {
  if (blocker.EnableDeriz() || blocker.EnableDoubleTap() || blocker.DerizInfluence(colour)) return None;
  for (const EliminateItemType other : {Deriz1, Deriz2, Deriz3, Deriz4, Deriz5, Deriz6}) {
    if (blocker.DerizInfluence(other)) return other;
  }
  return blocker.EnableDestroy(Missle) ? Missle : None;
}

// Parts of objects that a match hits once, however many of their cells it touches.
bool SharesOneHit(EliminateItemType type) {
  return type == IcecreamListener || type == GrassPackListener || type == DiaperListener || type == TrainPathListener;
}

Grid<bool> Surroundings(std::span<EliminateGrid* const> cells) {
  Grid<bool> around;
  for (const EliminateGrid* cell : cells) {
    for (const EliminateDirection direction : kDirections) {
      if (const Coord at = cell->At() + Offset(direction); at.OnBoard()) around[at] = true;
    }
  }
  for (const EliminateGrid* cell : cells) around[cell->At()] = false;
  return around;
}

}  // namespace

void Synthesis::SyntheticReactions(std::span<const EliminateReactInfo> reacts, bool isAutoFall) {
  for (const EliminateReactInfo& match : reacts) DelaySyntheticReaction(match);
  if (!isAutoFall) react.isReactionForDynamicStrategy.Pulse();
}

void Synthesis::DelaySyntheticReaction(const EliminateReactInfo& match) {
  // A match that has waited for a colour ball may have lost pieces meanwhile.
  std::vector<EliminateGrid*> matched;
  EliminateItemType colour = None;
  for (const auto& piece : match.derizItems) {
    if (!piece) continue;
    if (matched.empty()) colour = piece->GetItemType();
    matched.push_back(piece->GetContainGrid());
  }
  if (matched.empty()) return;

  const bool makesSpecial = IsSpecialType(match.syntheticType) && match.syntheticGrid;
  if (makesSpecial && !match.syntheticGrid->IsFallLocked()) match.syntheticGrid->FallLockCountDown(kBirthLock);
  if (!matched.front()->RemoveDynamicStrategySyntheticProp(match.syntheticType, /*shouldRemoveWholeShape=*/true))
    run.OnDynamicStrategyGoWrong();

  const std::vector<EliminateGrid*> cleared = DestroyDerizItems(run, match);
  if (makesSpecial) CreateSpecial(match.syntheticType, *match.syntheticGrid);
  DelaySyntheticGridsFall(matched, match.syntheticGrid,
                          makesSpecial ? Config::itemSyntheticLockGridFall : Config::itemDestroyLockGridFall);
  DestroyInfluenceItems(cleared, match.reactType, Config::itemSyntheticLockGridFall, colour);

  if (makesSpecial) {
    CountAndShowSyntheticPop(match.syntheticType, match.syntheticGrid->Position());
    run.OnSpecialMade(*match.syntheticGrid);
  } else {
    run.FallDerizReaction();
    run.shake.ShakeScreen(ScreenShakeArea::Deriz);
  }
}

void Synthesis::CreateSpecial(EliminateItemType type, EliminateGrid& cell) {
  const SpecialKind kind = KindOfSpecial(type);
  EliminateItem& special = *cell.GetParentPage().GetItemInstance(type);
  EliminateParticle* effect =
      run.effects.ShowBaseParticle(kind.synthesisEffect, cell.Position(), {.hook = &special.object});
  run.shake.ShakeScreen(kind.synthesisShake);

  EliminateItem* old = cell.GetDerizItem();
  const int plannedAs = old ? std::exchange(old->dynamicStrategyID, -1) : -1;
  react.removal.Vacate(cell, kNoReaction);
  run.PlaySound(EliminateSoundType::Synthetic, cell.Position());
  cell.Born(special, /*isPropBorn=*/true, /*shouldLock=*/true);
  special.dynamicStrategyID = plannedAs;
  if (effect) effect->SetPropBornShow(special.object, type, run.settings.isSuperExchangeMode);
}

void Synthesis::DestroyInfluenceItems(std::span<EliminateGrid* const> destroyGrids, EliminateReactType reactType,
                                      float lockDelay, EliminateItemType reactItemType) {
  const bool byColour = reactType == EliminateReactType::synthetic || reactType == EliminateReactType::exchangeBall;
  const EliminateItemType hitType = byColour ? reactItemType : PropHitType(reactType);
  const Grid<bool> around = Surroundings(destroyGrids);
  if (reactType == EliminateReactType::synthetic) ShowWants(around, hitType);

  std::vector<EliminateItem*> victims;
  std::vector<const EliminateItem*> objectsHit;
  for (const EliminateGrid* cell : run.Page().AllGrids()) {
    if (!around[cell->At()]) continue;
    for (auto* item : byColour ? cell->TryEliminateInfluenceDestroy(hitType) : cell->TryPropInfluenceDestroy(hitType)) {
      if (SharesOneHit(item->GetItemType())) {
        const EliminateItem* controller = item->GetItemController();
        if (!controller || std::ranges::count(objectsHit, controller) > 0) continue;
        objectsHit.push_back(controller);
      }
      victims.push_back(item);
    }
  }

  const int reactionIndex = react.ReactionCount();
  FlyList flyList;
  for (EliminateItem* item : victims) {
    if (!react.hits.NormalDestroyItem(*item, hitType, flyList, reactionIndex, Hits::kDestroyDelay)) continue;
    if (lockDelay > 0) {
      item->GetContainGrid()->FallLockCountDown(lockDelay);
    } else {
      item->GetContainGrid()->ForceSetFallLockCountDown(lockDelay);
    }
  }
  react.flights.TargetFlyReaction(flyList);
}

// A blocker that the match beside it doesn't hit shows what it waits for; one of several cells shows it once.
void Synthesis::ShowWants(const Grid<bool>& around, EliminateItemType colour) const {
  if (run.outcome.IsInWinState()) return;
  std::vector<const EliminateItem*> objectsHeard;
  for (const EliminateGrid* cell : run.Page().AllGrids()) {
    EliminateItem* blocker = around[cell->At()] ? cell->GetDerizItem() : nullptr;
    if (!blocker || blocker->IsItemBusy() || cell->GetTopCoverItem()) continue;
    const EliminateItemType wanted = WantedInsteadOf(colour, *blocker);
    if (wanted == None || (wanted == Missle && cell->TryNormalDestroy(Missle).empty())) continue;
    if (const EliminateItem* object = blocker->GetItemController()) {
      if (std::ranges::count(objectsHeard, object) > 0) continue;
      objectsHeard.push_back(object);
    }
    blocker->Look().SwitchFail(EliminateDirection::Left);  // as after a refused swap
    run.effects.ShowBaseParticle(
        wanted == Missle ? EliminateConstant::PARTICLE_WANTS_SPECIAL : kWantedColours[ToInt(wanted) - ToInt(Deriz1)],
        cell->Position());
  }
}

void Synthesis::CountAndShowSyntheticPop(EliminateItemType propType, engine::Vec3 position) {
  run.effects.ShowCountPop(propType, 1, position);
  run.AddSyntheticCount(propType);
}

}  // namespace deriz
