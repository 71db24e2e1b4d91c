#pragma once

#include <optional>
#include <string>

#include "deriz/reactions/reaction_part.h"

namespace engine {
class Object;
}

namespace deriz {

class Collector;

// Where a flying copy starts and what it counts for.
struct FlyInfo {
  static FlyInfo Of(const EliminateItem& flyItem, EliminateItemType targetType, float delay = -1);

  EliminateItemType targetType = EliminateItemType::None;  // also chooses the copy
  EliminateFlyType flyType = EliminateFlyType::None;
  engine::Vec3 position{};
  float eulerAngle = 0;
  engine::Vec2 scale{1, 1};
  float delay = -1;
  std::string sprite{};    // a picture in place of the copy's own
  bool fromMerge = false;  // it comes out of a new special piece, which it must not hide
};

// Flights that the caller gathers and starts together.
using FlyList = std::vector<FlyInfo>;

// What a piece counts for. Read it before the hit, which changes the piece's lives, and with them these values.
struct Worth {
  bool Counts() const { return isTarget || collector; }

  EliminateItemType targetType;
  EliminateFlyType flyType;
  bool isTarget;
  Collector* collector;  // one that waits for this type
  int lifeIndex;
  int stepAdd;
};

// How many coins a special piece is worth when it fires in bonus time.
constexpr int BonusCoins(EliminateItemType special) {
  return special == EliminateItemType::Bomb || special == EliminateItemType::Exchange ? 2 : 1;
}

// Takes a destroyed piece to what it counts for: a goal's icon, a collector or the moves counter.
class TargetFlights : ReactionPart {
 public:
  using ReactionPart::ReactionPart;

  Worth Appraise(const EliminateItem& item) const;
  Collector* GetTypeCollector(EliminateItemType itemType) const;

  // Credits a piece that has been hit. It flies to its collector, or its flight joins `flyList`, or the moves it gives
  // fly off; otherwise it is counted at once, and the result is true.
  bool Credit(const EliminateItem& item, const Worth& worth, FlyList& flyList, float delay = -1);
  bool Credit(const EliminateItem& item, const Worth& worth, FlyList& flyList, FlyInfo flight);
  // The same for a flight that starts now.
  bool CreditNow(const EliminateItem& item, const Worth& worth, float delay = -1);

  // Records for which the level shows no goal are skipped. With `gradientCorner` each dips deeper than the one before.
  void TargetFlyReaction(std::span<const FlyInfo> flyItems, bool gradientCorner = false);
  // For flights that were put off: by now a collector may want them.
  void StartDelayed(std::span<const FlyInfo> flyItems);
  void CollectFlyReaction(const FlyInfo& flyItem, Collector& collector);
  void StepAddFlyReaction(engine::Vec3 startPosition, EliminateItemType itemType, int addStep);

  // Coins that a special piece throws up during the bonus time of a coin level.
  void AddBonusCountAfterPropReact(int count, engine::Vec3 position);

  // Hides the body of a copy that has arrived and gives its trail time to fade before it goes back to the pool.
  void DelayReleaseFlyGO(engine::Object& flyGO, float delay = 1);

  // A flight dips down and to the left before it rises, but doesn't leave the page for that. `depth` is in cells.
  engine::Vec3 DipCorner(engine::Vec3 start, float depth = 1) const;

  // A later flight is drawn below an earlier one.
  int GetFlySortingOrder();

 private:
  engine::Object& FlyingCopy(const FlyInfo& flight) const;
  engine::Routine OneTargetFlyReaction(FlyInfo flight, engine::Vec3 corner, engine::Vec3 end);
  engine::Routine FlyToCollector(FlyInfo flight, engine::Ref<Collector> collector);
  engine::Routine FlyToMoves(engine::Vec3 start, EliminateItemType itemType, int addStep);
  void FeedCollector(Collector& collector);

  int flySortingOrder = 2000;
};

}  // namespace deriz
