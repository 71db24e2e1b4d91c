#include "devtools/autoplayer/candidates.h"

#include <algorithm>

#include "devtools/autoplayer/patterns.h"
#include "devtools/autoplayer/scoring.h"

namespace deriz::autoplayer {
namespace {

using enum CombinationType;
using Cells = decltype(Combination::items);

// The moves round one piece.
class Search {
 public:
  Search(const Evaluation& worth, const MiddleItem& item, std::vector<Combination>& found)
      : worth(worth), board(worth.board), item(item), at(item.At()), found(found) {}

  void Try(const Pattern& pattern) {
    if (!AreSame(pattern.same) || !board.GetTowardItemIsMoveItem(item, pattern.loose)) return;
    Cells items{at, at + pattern.same[0], at + pattern.same[1]};
    Combination match = Move(DERIZ, pattern.drag, items);
    if (pattern.drop && Has(pattern.drop->from) && Has(pattern.drop->to)) {
      match.topItem = at + pattern.drop->from;
      match.bottomItem = at + pattern.drop->to;
    }
    Add(match, FutureScore(pattern));

    // Each extension is scored with the pieces of those before it too.
    for (const Extension& extension : pattern.extensions) {
      if (!AreSame(extension.same)) continue;
      for (const Coord offset : extension.same) items.push_back(at + offset);
      Combination larger = Move(extension.kind, extension.drag, items);
      if (Has(extension.centre)) larger.combaBoosterCenter = at + extension.centre;
      Add(larger, PartnerScore(extension));
    }
  }

  void TrySpecialPiece() {
    for (const Coord offset : kNeighbours) {
      if (board.GetTowardItemKind(item, offset) == ItemKind::BOOSTER) TrySwap(BOOSTERANDBOOSTER, offset);
    }
    Combination tap = Move(CLICKBOOSTER, {}, {at});
    tap.triggerType = TriggerType::CLICK;
    Add(tap, 0);
    if (item.boosterType() == BoosterType::COLOR) return;
    for (const Coord offset : kNeighbours) {
      if (board.GetTowardItemKind(item, offset) != ItemKind::OBSTAIC) TrySwap(BOOSTERANDNORMAL, offset);
    }
  }

 private:
  bool Has(Coord offset) const { return board.GetTowardItem(item, offset); }
  bool AreSame(std::span<const Coord> offsets) const {
    return std::ranges::all_of(offsets, [this](Coord offset) { return board.GetTowardItemIsSame(item, offset); });
  }

  void TrySwap(CombinationType kind, Coord offset) {
    if (board.GetTowardItemIsMoveItem(item, offset)) Add(Move(kind, {{}, offset}, {at, at + offset}), 0);
  }

  Combination Move(CombinationType kind, Drag drag, const Cells& items) const {
    return {.items = items,
            .combinationType = kind,
            .moveItem = *board.GetTowardItem(item, drag.from),
            .targetItem = *board.GetTowardItem(item, drag.to)};
  }

  void Add(const Combination& move, int ScoreAdd) {
    found.emplace_back(move).clearLevel = Scoring(worth, move).ClearLevel(ScoreAdd);
  }

  int FutureScore(const Pattern& pattern) const {
    const auto& falling = pattern.falling;
    const auto piece = [&](size_t i) {
      return i < falling.size() ? board.GetTowardItem(item, falling[i].at) : nullptr;
    };
    return worth.AroundScore(worth.GetFurtureCombaBooster(piece(0), falling[0].side, piece(1), falling[1].side));
  }

  int PartnerScore(const Extension& extension) const {
    decltype(extension.partners) cells;
    for (const Coord offset : extension.partners) cells.push_back(at + offset);
    return worth.GetOtherScore(cells);
  }

  const Evaluation& worth;
  const Snapshot& board;
  const MiddleItem& item;
  const Coord at;
  std::vector<Combination>& found;
};

}  // namespace

std::vector<Combination> GetAllCombinations(const Snapshot& board, const Weights& weights) {
  const Evaluation worth(board, weights);
  std::vector<Combination> found;
  board.middleItem.ForEach([&](const MiddleItem& item) {
    if (!item.IsMoveItemType) return;
    Search search(worth, item, found);
    for (const Pattern& pattern : Patterns()) search.Try(pattern);
    if (item.kind == ItemKind::BOOSTER) search.TrySpecialPiece();
  });
  return found;
}

}  // namespace deriz::autoplayer
