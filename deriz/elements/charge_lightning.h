#pragma once

#include "deriz/elements/board_object.h"

namespace deriz {

class ChargeLightningShow;
struct LightningItem;

// A jar that first wants batteries and then three hits. With the last it strikes every blocker and goal of the page
// once, from neighbour to neighbour, and disappears.
class EliminateChargeLightning : public BoardObject {
 public:
  EliminateChargeLightning(LevelRun& run, EliminateItem& item);

  void SetUp(const EliminateItemData& record, CellSpan cells) override;
  std::optional<int> LifeCount() const override { return collectCount + chargeCount; }
  bool IsListenerCanDestroy(const EliminateItem&) const override { return EnableCharging(); }

  // Batteries go to the highest rank first: the heavier, and of equal ones the higher and then the further right.
  std::pair<int, Coord> Rank() const { return {weight, OwnCell()}; }
  // The batteries that it wants and that are not on their way yet.
  int CollectCount() const { return collectCount; }
  void Collect(const EliminateItem& batteryItem);

 private:
  bool EnableCharging() const { return collectCount <= 0 && collectingCount <= 0 && chargeCount > 0; }
  void OnPartHit(const PartHit& hit) override;
  engine::Routine Collecting(engine::Vec3 startPosition);
  engine::Routine Lightning();
  engine::Routine Strike(std::span<const LightningItem> wave, float& speed);

  ChargeLightningShow& jar;
  int weight = 0;
  int collectCount = 0;
  int collectingCount = 0;  // batteries in flight
  int chargeCount = 3;
};

}  // namespace deriz
