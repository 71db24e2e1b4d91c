#include "deriz/presentation/item_fly.h"

#include "engine/core/object.h"
#include "engine/draw/visual.h"
#include "engine/motion/skeleton.h"

namespace deriz {

void EliminateItemFly::SetSortingOrder(int sortingOrder) {
  const std::vector<engine::Sorted*> parts = object.All<engine::Sorted>();
  const int shift = parts.empty() ? 0 : sortingOrder - parts.front()->order;
  for (engine::Sorted* part : parts) part->order += shift;

  if (!baseShowSpinePlay) return;
  for (engine::Skeleton* skeleton : object.All<engine::Skeleton>()) skeleton->Restart();
}

}  // namespace deriz
