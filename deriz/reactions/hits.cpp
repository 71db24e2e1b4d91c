#include "deriz/reactions/hits.h"

#include "deriz/board/pages/page.h"
#include "deriz/manager/level_run.h"
#include "deriz/reactions/dyeing.h"
#include "deriz/reactions/firing.h"
#include "deriz/reactions/grass.h"
#include "deriz/reactions/react.h"
#include "deriz/rules/rule.h"
#include "deriz/words/item_names.h"
#include "deriz/words/move_config.h"

namespace deriz {

bool Hits::PropDestroyItem(EliminateItem& item, EliminateItemType destroyType, FlyList& flyList, int reactionIndex) {
  const Worth worth = react.flights.Appraise(item);
  if (!item.PropDestroy(worth.Counts(), reactionIndex, destroyType)) return false;
  Report(item, worth, flyList);
  ForwardHit(item, /*isDerizDestroy=*/false, reactionIndex);
  return true;
}

bool Hits::NormalDestroyItem(EliminateItem& item, EliminateItemType destroyType, FlyList& flyList, int reactionIndex,
                             float delay) {
  const Worth worth = react.flights.Appraise(item);
  if (!item.NormalDestroy(worth.Counts(), reactionIndex, /*destroyDirectly=*/true, destroyType, delay)) return false;
  Report(item, worth, flyList);
  ForwardHit(item, /*isDerizDestroy=*/true, reactionIndex);
  return true;
}

void Hits::Report(EliminateItem& item, const Worth& worth, FlyList& flyList) {
  if (react.flights.Credit(item, worth, flyList) || item.PlayParticleWhenTargetFly()) ShowDestroyParticle(item);
  run.PlaySound(item.GetOriginItemType(), worth.lifeIndex, item.Position());
  item.GetContainGrid()->ShowGridEffect();
}

void Hits::OnItemControllerDestroy(EliminateItem& item, const Worth& worth) {
  FlyList flyList;
  FlyInfo flight = FlyInfo::Of(item, worth.targetType);
  flight.flyType = worth.flyType;
  const bool onTheSpot = react.flights.Credit(item, worth, flyList, std::move(flight));
  react.flights.TargetFlyReaction(flyList);
  if (onTheSpot || item.PlayParticleWhenTargetFly()) ShowDestroyParticle(item);
  run.PlaySound(item.GetOriginItemType(), worth.lifeIndex, item.Position());
}

bool Hits::DestroyPropItem(EliminateItem& propItem, int reactionIndex, float destroyDelay) {
  const Worth worth = react.flights.Appraise(propItem);
  if (!propItem.NormalDestroy(worth.Counts(), reactionIndex, /*destroyDirectly=*/true, EliminateItemType::None,
                              destroyDelay))
    return false;

  CreditFired(propItem, worth);
  run.PlaySound(propItem.GetOriginItemType(), worth.lifeIndex, propItem.Position());
  propItem.GetContainGrid()->ShowGridEffect();
  ForwardHit(propItem, /*isDerizDestroy=*/false, reactionIndex);
  return true;
}

void Hits::CreditFired(const EliminateItem& propItem, Worth worth) {
  worth.flyType = EliminateFlyType::None;  // it has gone up in its own effect, so there is nothing to fly to a goal
  if (worth.Counts() || worth.stepAdd > 0) react.flights.CreditNow(propItem, worth);
}

bool Hits::DestroyMixPropItem(EliminateItem& mixItem) {
  mixItem.ExchangeShineOver();
  mixItem.UnLockItem();
  const Worth worth = react.flights.Appraise(mixItem);
  const int reactionIndex = react.ReactionCount();
  if (!mixItem.NormalDestroy(worth.Counts(), reactionIndex, /*destroyDirectly=*/true, EliminateItemType::None,
                             kNoDelay))
    return false;

  react.flights.CreditNow(mixItem, worth);
  mixItem.GetContainGrid()->FallLockCountDown(EliminateMoveConfig::propReactLockGridFall);
  ForwardHit(mixItem, /*isDerizDestroy=*/false, reactionIndex);
  return true;
}

void Hits::DestroyOneGridOneLife(EliminateGrid& grid, EliminateItemType destroyType, int reactionIndex,
                                 bool shouldSpreadGrass) {
  const ItemList reached = grid.TryNormalDestroy(destroyType);
  if (shouldSpreadGrass) SpreadGrassIfOpen(grid);

  if (!reached.empty()) {
    FlyList flyList;
    for (EliminateItem* item : reached) {
      if (IsSpecialType(item->GetItemType())) {
        react.firing.Detonate(*item);
      } else {
        PropDestroyItem(*item, destroyType, flyList, reactionIndex);
      }
    }
    grid.FallLockCountDown(EliminateMoveConfig::itemDestroyLockGridFall);
    react.flights.TargetFlyReaction(flyList);
  } else if (EliminateItem* bag = Dyeing::PlainBag(grid)) {
    react.dye.ReactionDyeItem(*bag, react.ReactionCount());
  }
  run.Page().OnGridDestroy(grid.hIndex, grid.wIndex);
}

void Hits::ForwardHit(EliminateItem& item, bool isDerizDestroy, int reactionIndex) {
  if (item.EnableSecondDestroy() && item.IsDying()) SecondDestroy(item, isDerizDestroy, reactionIndex);
}

void Hits::SecondDestroy(EliminateItem& destroyedItem, bool isDerizDestroy, int reactionIndex, EliminateGrid* grid) {
  EliminateGrid& cell = grid ? *grid : *destroyedItem.GetContainGrid();
  const EliminateItemType hitType = destroyedItem.GetItemType();
  const engine::Ref<EliminateItem> lifted = cell.GetItemInLayer(destroyedItem.GetItemLayer());
  if (lifted) cell.RemoveItem(lifted.Get(), /*shouldFrush=*/false);

  std::vector<EliminateReactInfo> firings;
  for (EliminateItem* item : cell.TryNormalDestroy(hitType)) {
    if (item->GetItemType() == EliminateItemType::Exchange) continue;
    if (isDerizDestroy && !item->DerizInfluence(EliminateItemType::All)) continue;
    if (EliminateReactInfo alone = run.rules.Combine(item, nullptr); alone.reactType != EliminateReactType::none) {
      firings.push_back(std::move(alone));
      continue;
    }
    const Worth worth = react.flights.Appraise(*item);
    if (!item->NormalDestroy(worth.Counts(), reactionIndex, /*destroyDirectly=*/true, hitType, kDestroyDelay)) continue;
    FlyList flyList;
    Report(*item, worth, flyList);
    react.flights.TargetFlyReaction(flyList);
  }

  cell.ReplaceItem(lifted.Get(), {.shouldFrush = false});
  react.firing.PropReactions(firings);
}

void Hits::ShowDestroyParticle(const EliminateItem& item) {
  run.effects.ShowBaseParticle(
      EliminateConstant::GetParticleName(item.GetOriginItemType(), item.IsDying(), item.LifeIndex()), item.Position(),
      {.hook = item.EnableParticleFollow() ? &item.object : nullptr, .rightNowPlay = true, .showAdditional = true});
}

}  // namespace deriz
