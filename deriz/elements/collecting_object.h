#pragma once

#include "deriz/board/pieces/collector.h"
#include "deriz/elements/board_object.h"

namespace deriz {

// An object that takes no hits. It has a life for each piece that it wants, and shows their number in its "count".
class CollectingObject : public BoardObject, public Collector {
 public:
  using BoardObject::BoardObject;

  void SetUp(const EliminateItemData& record, CellSpan cells) override;
  void OnRemoved() override;

  EliminateItem& Piece() const override { return item; }
  EliminateItemType CollectType() const override;
  int GetCollectCount() const override { return collectCount; }
  void PreMinusCollectCount() override { --collectCount; }

 protected:
  void TakeOne();

  EliminateItemType collectType = EliminateItemType::None;

 private:
  void OnPartHit(const PartHit&) override {}
  void ShowCount() const;

  int collectCount = -1;
};

}  // namespace deriz
