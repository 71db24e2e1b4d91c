#include "deriz/reactions/removal.h"

#include "deriz/board/pages/page.h"
#include "deriz/reactions/firing.h"
#include "deriz/reactions/hits.h"
#include "deriz/reactions/react.h"
#include "deriz/words/move_config.h"
#include "deriz/words/type_table.h"

namespace deriz {
namespace {

using enum EliminateItemType;

// What happens to an item that stands in the way.
enum class Eviction {
  Ordinary,   // it is hit until it dies
  Fires,      // a special piece
  Stays,      // untouched
  OneHit,     // takes one hit, and counts as gone if that took
  HitIfOpen,  // stays, after one hit if it takes any
  Nudged,     // stays, after one hit
  Drained,    // stays, after giving all that it has
};

constexpr TypeRow<Eviction> kEvictionRows[] = {
    {{Missle, Exchange}, Eviction::Fires},
    {Grass, Eviction::Stays},
    {Shooter, Eviction::Stays},
    {DevilAngel, Eviction::Stays},
    {Hat, Eviction::Stays},
    {DoughNut, Eviction::Stays},
    {DoughNut1, Eviction::Stays},
    {PlaceHolder, Eviction::Stays},
    {TrainTarget, Eviction::Stays},
    {Train, Eviction::OneHit},
    {TrainPathListener, Eviction::OneHit},
    {LinkListener2, Eviction::HitIfOpen},
    {SlotsListener, Eviction::HitIfOpen},
    {PiggyBank, Eviction::HitIfOpen},
    {{Phonograph, PhonographLeft}, Eviction::Nudged},
    {{PhonographUp, PhonographDown}, Eviction::Nudged},
    {Generator3, Eviction::Drained},
};
constexpr TypeTable<Eviction> kEvictions(kEvictionRows);

// The item whose lives a hit on this one takes in the end.
EliminateItem& OwnerOf(EliminateItem& item) {
  EliminateItem* controller = item.GetItemController();
  return controller && !controller->EnableLifeLoop() ? *controller : item;
}

}  // namespace

bool Removal::DestroyOneItemDefinitely(EliminateItem* destroyItem, FlyList& flyList, bool shouldReact,
                                       int reactionIndex) {
  if (IsGone(destroyItem)) return true;
  EliminateItem& item = *destroyItem;
  EliminateItem& owner = OwnerOf(item);
  const EliminateItemType type = item.GetItemType();
  const Eviction eviction = kEvictions[type];
  if (!shouldReact) return eviction == Eviction::Fires || (eviction == Eviction::Ordinary && owner.CanDestroy(Bomb));

  const auto hit = [&](EliminateItemType hitType) {
    return react.hits.PropDestroyItem(item, hitType, flyList, reactionIndex);
  };
  switch (eviction) {
    case Eviction::Ordinary:
      if (!owner.EnableLifeLoop()) return HitUntilDead(item, owner, flyList);
      hit(Bomb);
      break;
    case Eviction::Fires:
      react.firing.Detonate(item);
      return true;
    case Eviction::OneHit:
      return hit(type);
    case Eviction::HitIfOpen:
      if (item.CanDestroy(All)) hit(type);
      break;
    case Eviction::Drained:
      DrainGenerator(item, reactionIndex);
      [[fallthrough]];
    case Eviction::Nudged:
      hit(type);
      break;
    case Eviction::Stays:
      break;
  }
  return false;
}

// Some things take hits without ever dying, so the lives at the start are the limit.
bool Removal::HitUntilDead(EliminateItem& item, EliminateItem& owner, FlyList& flyList) {
  for (int lives = owner.BroadLifeCount(); lives > 0 && !owner.IsDying(); --lives) {
    if (!react.hits.PropDestroyItem(item, Bomb, flyList, react.ReactionCount())) break;
  }
  return owner.IsDying();
}

void Removal::DrainGenerator(EliminateItem& generator, int reactionIndex) {
  while (const int before = generator.LifeIndex()) {
    generator.NormalDestroy(/*isTarget=*/false, reactionIndex, /*destroyDirectly=*/true, None, Hits::kDestroyDelay);
    if (generator.LifeIndex() >= before) break;
  }
}

bool Removal::ForceDestroyOneItem(EliminateItem* destroyItem) {
  if (IsGone(destroyItem)) return false;
  const Worth worth = react.flights.Appraise(*destroyItem);
  destroyItem->ForceDestroy(kNoReaction, kNoDelay);
  react.flights.CreditNow(*destroyItem, worth, EliminateMoveConfig::exchangeBallTargetFlyDelay);
  return true;
}

void Removal::Evict(EliminateItem& item, FlyList& flyList, int reactionIndex) {
  DestroyOneItemDefinitely(&item, flyList, /*shouldReact=*/true, reactionIndex);
  ForceDestroyOneItem(&item);
}

void Removal::Vacate(EliminateGrid& grid, int reactionIndex) {
  EliminateItem* piece = grid.GetDerizItem();
  if (!piece) return;
  FlyList flyList;
  Evict(*piece, flyList, reactionIndex);
  react.flights.TargetFlyReaction(flyList);
}

}  // namespace deriz
