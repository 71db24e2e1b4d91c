#include "deriz/board/pages/page.h"

#include <algorithm>

#include "deriz/words/goal_types.h"
#include "deriz/words/item_names.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"

namespace deriz {

void EliminatePage::RemoveDynamicStrategyItemID(int itemID) const {
  if (itemID == EliminateItem::kUnplanned) return;
  for (EliminateGrid* grid : scanOrder) grid->plan.RemoveDynamicStrategyItemID(itemID);
}

void EliminatePage::ReportSkipped(EliminateItemType itemType, Coord at) const {
  const std::string name = IsItemType(ToInt(itemType)) ? std::string(ItemTypeName(itemType)) : engine::ToText(itemType);
  root->scene.log.Error(engine::Format("grid[{0},{1}] type=<color=orange>{2}</color> assetName={3}", at.h, at.w, name,
                                       EliminateConstant::GetItemAssetName(itemType)));
}

// Slots are read as their turn comes, since a visit may empty or fill them.
template <class F>
void EliminatePage::ForEachItem(F visit) {
  for (const EliminateGrid* cell : scanOrder) {
    for (EliminateItem* item : cell->GetAllItems()) {
      if (item) visit(*item);
    }
  }
}

void EliminatePage::NotifyPageBuilt() {
  ForEachItem([](EliminateItem& item) {
    if (item.Element()) item.Element()->OnPageBuilt();
  });
}

void EliminatePage::OnGridDestroy(int h, int w) const { OnGridDestroyedListener.Raise(h, w); }

void EliminatePage::AddElement(std::unique_ptr<PageElement> element) { elements.push_back(std::move(element)); }

void EliminatePage::FreshTarget(EliminateItemType itemType, int count) {
  for (EliminateTargetData& target : pageTargets) {
    if (target.targetType == MergeNoNecessaryType(itemType)) target.Count += count;
  }
}

bool EliminatePage::IsTarget(EliminateItemType itemType) const {
  return std::ranges::any_of(pageTargets, [itemType](const EliminateTargetData& target) {
    return target.Count > 0 && target.targetType == MergeNoNecessaryType(itemType);
  });
}

bool EliminatePage::IsPageTargetFinished() {
  const auto met = [](const EliminateTargetData& target) { return target.Count <= 0; };
  isPageTargetFinished = isPageTargetFinished || std::ranges::all_of(pageTargets, met);
  return isPageTargetFinished;
}

void EliminatePage::SpreadOneInteractionDoneBeforeReactionEvent() {
  ForEachItem([](EliminateItem& item) { item.OnOneInteractionDoneBeforeReaction(); });
}

void EliminatePage::SpreadOneInteractionDoneAfterReactionEvent() {
  ForEachItem([](EliminateItem& item) { item.OnOneInteractionDoneAfterReaction(); });
}

void EliminatePage::SpreadOneInteractionDoneEvent() {
  ForEachItem([](EliminateItem& item) { item.OnOneInteractionDone(); });
  for (EliminateGrid* cell : scanOrder) cell->TellSpawnersOfMove();
}

void EliminatePage::SpreadOneInteractionReactionDoneEvent() {
  ForEachItem([](EliminateItem& item) { item.OnOneInteractionReactionDone(); });
}

void EliminatePage::OnTargetCollectDone(EliminateItemType collectItemType) {
  ForEachItem([collectItemType](EliminateItem& item) { item.OnTargetCollectDone(collectItemType); });
}

bool EliminatePage::IsSomethingFlying() {
  return std::ranges::any_of(elements, [](const auto& element) { return element->IsSomethingFlying(); });
}

bool EliminatePage::WindWave() {
  return std::ranges::count_if(elements, [](const auto& element) { return element->WindWave(); }) > 0;
}

void EliminatePage::StopCoroutines() {
  routines.StopAll();
  ForEachItem([](EliminateItem& item) { item.StopRoutines(); });
}

}  // namespace deriz
