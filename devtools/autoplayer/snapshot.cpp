#include "devtools/autoplayer/snapshot.h"

#include <algorithm>

#include "deriz/words/type_table.h"
#include "engine/core/format.h"
#include "engine/core/log.h"

namespace deriz::autoplayer {
namespace {

using enum EliminateItemType;

constexpr TypeTable<BoosterType> kBoosterTypes({
    {Missle, BoosterType::MISSILE},
    {Vertical, BoosterType::VERTICAL},
    {Horizon, BoosterType::HORIZONTAL},
    {Bomb, BoosterType::BOMB},
    {Exchange, BoosterType::COLOR},
});

constexpr TypeTable<EliminateItemType> kRocketColours({
    {{CollectRocketRedUp, CollectRocketRedRight}, Deriz1},
    {{CollectRocketGreenUp, CollectRocketGreenRight}, Deriz2},
    {{CollectRocketBlueUp, CollectRocketBlueRight}, Deriz3},
    {{CollectRocketYellowUp, CollectRocketYellowRight}, Deriz4},
    {{CollectRocketPuppleUp, CollectRocketPuppleRight}, Deriz5},
});

bool IsHitByMatchOf(const MiddleItem& blocker, EliminateItemType colour) {
  if (blocker.clearKind == ClearKind::OUTSIDE) return true;
  return blocker.itemType == Icecream && blocker.clearKind == ClearKind::BOOSTER &&
         std::ranges::count(blocker.icereamTypes, colour) > 0;
}

}  // namespace

BoosterType BoosterTypeOf(EliminateItemType itemType) { return kBoosterTypes[itemType]; }

int Readings::GetItemCount(EliminateItemType eliminateItemType) const {
  const auto slot = std::ranges::find(targetItemType, eliminateItemType);
  return slot == targetItemType.end() ? 0 : targetCount[slot - targetItemType.begin()];
}

bool Readings::CheckSomeObstaicTargetIsZero(EliminateItemType itemType) const {
  for (size_t slot = 0; slot < kSlots; ++slot) {
    if (targetItemType[slot] == itemType && targetCount[slot] < 1) return true;
  }
  return false;
}

int Snapshot::AroundMiddleObstaicCount(const MiddleItem& item) const {
  return static_cast<int>(std::ranges::count_if(
      kNeighbours, [&](Coord offset) { return GetTowardItemKind(item, offset) == ItemKind::OBSTAIC; }));
}

int Snapshot::AroundMiddleObstaicCount(const MiddleItem& item, bool isOutSideClear) const {
  if (!isOutSideClear) return 0;
  int count = BottomObstaicCount(item) + TopObstaicCount(item);
  for (const Coord offset : kNeighbours) {
    const MiddleItem* beside = GetTowardItem(item, offset);
    count += beside && !GetTowardTopItemTableClothItem(item, offset) && IsHitByMatchOf(*beside, item.itemType);
  }
  return count;
}

int Snapshot::CheckItemCount(EliminateItemType type, int layout) const {
  const auto isOfType = [type](const auto& record) { return record.itemType == type; };
  if (layout == kMiddleLayout) return middleItem.Count(isOfType);
  return layout == kBottomLayout ? bottomItem.Count(isOfType) : 0;
}

bool Snapshot::HaveRocketOrBlanker(EliminateItemType type) const {
  if (type == None) return false;
  return middleItem.Count([type](const MiddleItem& item) { return kRocketColours[item.itemType] == type; }) > 0 ||
         topItemTableCloth.Count([type](const LayerItem& cloth) { return cloth.CollectType == type; }) > 0;
}

bool Snapshot::HaveAnyObstaic(Coord at, int layout) const {
  if (layout != 0) return false;
  const ClearKind clearKind = middleItem[at] ? middleItem[at]->clearKind : ClearKind::NONE;
  return clearKind == ClearKind::OUTSIDE || clearKind == ClearKind::BOOSTER || topItem[at] || topItemTableCloth[at] ||
         bottomItem[at];
}

void Snapshot::TestRocket(const engine::Log& log) const {
  middleItem.ForEach([&](const MiddleItem& item) {
    const std::string_view name = ItemTypeName(item.itemType);
    if (item.itemType == CollectRocket || kRocketColours[item.itemType] == Deriz4) {
      log.Info(engine::Format("测试存在{0}火箭", name));
    }
    if (item.itemType != None) log.Info(name);
  });
}

}  // namespace deriz::autoplayer
