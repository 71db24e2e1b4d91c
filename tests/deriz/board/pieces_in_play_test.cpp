#include "deriz/board/pages/page.h"
#include "tests/deriz/level_from.h"

namespace deriz {
namespace {

// Every piece stands on its own cell, and the page counts exactly those.
void ExpectInOrder(const EliminatePage& page) {
  std::map<EliminateItemType, int> seen;
  int hidden = 0;  // in bubbles
  for (const EliminateGrid* cell : page.AllGrids()) {
    for (const EliminateItem* item : cell->GetAllItems()) {
      if (!item) continue;
      ++seen[item->GetOriginItemType()];
      hidden += item->ExistBubbleItem();
      EXPECT_EQ(item->GetContainGrid(), cell);
      EXPECT_FALSE(item->IsItemBusy());
      EXPECT_NEAR(Distance(item->Position(), cell->Position()), 0, 1e-4);
    }
  }
  for (const auto& [type, count] : seen) {
    if (hidden == 0 || !IsDerizItemType(type)) {
      EXPECT_EQ(page.GetItemCount(type), count) << ItemTypeName(type);
    }
  }
}

TEST(PiecesInPlay, EveryTypeLetsALevelGoOn) {
  for (int number = 0; number < kItemTypeCount; ++number) {
    const PieceDefinition* piece = FindDefinition(static_cast<EliminateItemType>(number));
    if (!piece || piece->body == PieceBody::Bare) continue;
    const std::string name(ItemTypeName(piece->itemType));
    const std::string word = (piece->layer == EliminateLayer::Middle ? "" : "?+") + name;
    SCOPED_TRACE(name);

    LevelFrom level({"moves 30  colours 1 2 3 4", "page", "? ? ? ? ? ?", "? ? ? " + word + " ? ?",
                     "? " + word + " ? ? ? ?", "? ? ? ? " + word + " ?", "? Bomb " + word + " ? ? ?", "? ? ? ? ? ?"},
                    number);
    for (int turn = 0; turn < 8; ++turn) {
      const std::optional<Move> move = HintedMove(level.Run());
      ASSERT_TRUE(move);
      level.Play(*move);
      level.Settle();
      ExpectInOrder(level.Run().Page());
    }
  }
}

}  // namespace
}  // namespace deriz
