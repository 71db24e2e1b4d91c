#include "deriz/elements/collecting_object.h"

#include "deriz/board/pages/page.h"
#include "engine/ui/text.h"

namespace deriz {

void CollectingObject::SetUp(const EliminateItemData& record, CellSpan cells) {
  BoardObject::SetUp(record, cells);
  collectType = record.collectData.collectType;
  item.ResetTotalLifeCount(record.collectData.count);
  collectCount = item.LifeIndex();
  item.Page().collectors.emplace_back(this);
  ShowCount();
}

void CollectingObject::OnRemoved() {
  Retire();
  BoardObject::OnRemoved();
}

EliminateItemType CollectingObject::CollectType() const {
  return item.IsDying() || collectCount < 0 ? EliminateItemType::None : collectType;
}

void CollectingObject::TakeOne() {
  item.StartItemDestroy(/*isTarget=*/false, /*destroyDirectly=*/false, EliminateItem::delayDestroyTime);
  ShowCount();
}

void CollectingObject::ShowCount() const {
  for (engine::Text* count : Show().All<engine::Text>()) {
    count->SetText(item.IsDying() ? "" : std::to_string(item.LifeIndex() + 1));
  }
}

}  // namespace deriz
