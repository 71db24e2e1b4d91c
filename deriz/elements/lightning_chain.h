#pragma once

#include <vector>

#include "engine/core/math.h"
#include "engine/core/ref.h"

namespace deriz {

class EliminateGrid;
class EliminateItem;
class RuleHost;

// Something that a lightning strikes.
struct LightningItem {
  engine::Ref<EliminateItem> item;  // shakes while the bolt holds it
  EliminateGrid* destroyGrid;
  engine::Vec3 lightningEndPosition;
  std::vector<EliminateGrid*> belongGrids;
  engine::Vec3 lightningStartPosition{};
};

// Those that are struck at the same time.
using LightningWave = std::vector<LightningItem>;

// The targets of the current page. In each group of targets that touch, also at a corner, the one nearest to `from` is
// struck first; the others each from a neighbour, wave by wave.
std::vector<LightningWave> PlanLightning(const RuleHost& level, const EliminateItem& lightning, engine::Vec3 from);

}  // namespace deriz
