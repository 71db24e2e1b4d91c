#include "devtools/autoplayer/refresh.h"

#include "deriz/board/pages/page.h"
#include "deriz/board/pieces/collector.h"
#include "deriz/elements/icecream.h"
#include "deriz/manager/targets.h"
#include "deriz/words/piece_definition.h"
#include "deriz/words/type_table.h"

namespace deriz::autoplayer {
namespace {

using enum EliminateItemType;

struct PieceClass {
  ItemKind kind = ItemKind::NONE;
  ClearKind clearKind = ClearKind::NONE;
};

constexpr PieceClass kSoftBlocker{ItemKind::OBSTAIC, ClearKind::OUTSIDE};
constexpr PieceClass kHardBlocker{ItemKind::OBSTAIC, ClearKind::BOOSTER};
constexpr PieceClass kIgnored;

PieceClass ClassOf(PlayerClass playerClass) {
  switch (playerClass) {
    case PlayerClass::Colour:
      return {ItemKind::NORMAL, ClearKind::DERIZ};
    case PlayerClass::Special:
      return {ItemKind::BOOSTER, ClearKind::BOOSTER};
    case PlayerClass::SoftBlocker:
      return kSoftBlocker;
    case PlayerClass::HardBlocker:
      return kHardBlocker;
    case PlayerClass::Dropping:
      return kIgnored;
  }
  return kIgnored;
}

bool IsDropItem(EliminateItemType type) { return RowOf(type).playerClass == PlayerClass::Dropping; }

// Types that the automatic player gets wrong: most can be swapped but count as fixed, two are fixed but count as loose.
constexpr TypeTable<bool> kMisjudged({
    {Scallop, true},
    {{Step1, Step5}, true},
    {{MoveBox1, MoveBox5}, true},
    {DyeBag, true},
    {DyeOnlyBag, true},
    {WaterBalloon, true},
    {Diaper1, true},
    {{MiniGameSoap, MiniGameToyGiftBox}, true},
    {MagicBottle, true},
    {{MysteryBag1, MysteryBag5}, true},
    {Coconut3, true},
    {Popsicle, true},
    {Rocket, true},
    {ChargeLightningBattery, true},
    {JamJar, true},
    {Flower, true},
});

// The player has five grids for a cell's eight other layers. Of two pieces that share one it sees the upper.
Layer<LayerItem>& GridFor(const EliminateItem& piece, Snapshot& board) {
  const EliminateLayer layer = piece.GetItemLayer();
  if (layer == EliminateLayer::Bottom) return board.bottomGrassItem;
  if (layer < EliminateLayer::Middle) return board.bottomItem;
  if (layer == EliminateLayer::Up2 || layer == EliminateLayer::Up3) return board.topItem;
  return IsBetween(piece.GetOriginItemType(), Jigsaw, JigsawListener) ? board.topJigsawItems : board.topItemTableCloth;
}

constexpr size_t kSlotsForDropItems = 3;

bool IsShown(const EliminateItem* piece) { return piece && piece->object.Active(); }

// An object of several cells is seen in the cell that it is anchored to, and its parts in the others.
const EliminateItem& Seen(const EliminateItem& piece) {
  const EliminateItem* controller = piece.GetItemController();
  return controller && controller->GetContainGrid() == piece.GetContainGrid() ? *controller : piece;
}

EliminateItemType CollectTypeOf(const EliminateItem& piece) {
  for (const auto& collector : piece.Page().collectors) {
    if (collector && &collector->Piece() == &piece) return collector->CollectType();
  }
  return None;
}

PieceClass GetItemItemAndClearKind(const EliminateItem& piece) {
  switch (piece.GetOriginItemType()) {
    case Scallop:
    case ScallopFold:
      return piece.EnableDestroy(All) ? kHardBlocker : kIgnored;
    case LinkListener2:
      return piece.LifeIndex() == 1 ? kHardBlocker : kIgnored;
    case Generator3:
      return piece.EnableDestroy(All) ? kSoftBlocker : kIgnored;
    case Acorn:
      return piece.LifeIndex() == 1 ? kHardBlocker : kSoftBlocker;
    default:
      return ClassOf(RowOf(piece.GetOriginItemType()).playerClass);
  }
}

int BaseScoreOf(EliminateItemType itemType, int life) {
  if (itemType == Deriz6 || itemType == BearGeneratorListener) return 100;
  return itemType == WaferBiscuitsListener ? 200 - 20 * life : 0;
}

class Refresh {
 public:
  Refresh(const Snapshot& before, Snapshot& now, const Weights& weights) : before(before), now(now), weights(weights) {}

  void AddCovers(const EliminateGrid& cell) {
    for (const EliminateItem* piece : cell.GetAllItems()) {
      if (piece == cell.GetDerizItem() || !IsShown(piece)) continue;
      const EliminateItem& seen = Seen(*piece);
      GridFor(*piece, now).Put(cell.At(), {seen.GetOriginItemType(), seen.LifeIndex(), CollectTypeOf(seen)});
    }
  }

  // Call it after the cell's covers have been added, and after all cells above it.
  void AddMiddleItem(const EliminateGrid& cell) {
    if (!IsShown(cell.GetDerizItem())) return;
    const EliminateItem* piece = &Seen(*cell.GetDerizItem());
    const Coord at = cell.At();
    const EliminateItemType type = piece->GetOriginItemType();
    MiddleItem& item = now.middleItem.Put(at, {type, piece->LifeIndex(), at.h, at.w, cell.Position().XY()});

    const PieceClass pieceClass = Classify(*piece, at);
    item.kind = pieceClass.kind;
    item.clearKind = pieceClass.clearKind;
    item.color = IsDerizItemType(type) ? ToInt(type) - ToInt(Deriz1) : -1;
    item.baseClearScore = BaseScoreOf(type, item.life) + GetTopHaveDropItem(type, at.w);
    item.IsMoveItemType = RowOf(type).enableSwitch != kMisjudged[type] && !now.topItem[at] &&
                          !now.topItemTableCloth[at] && !now.topJigsawItems[at];
    item.isStop = !item.IsMoveItemType || StandsAt(*piece, item.worldPos);
    item.openToScallop = type == Scallop && piece->EnableDestroy(Scallop);
    if (type == Icecream) item.icereamTypes = IcereamTypesOf(*piece);
    dropItemsSoFar[at.w] += IsDropItem(type);
  }

 private:
  PieceClass Classify(const EliminateItem& piece, Coord at) const {
    const EliminateItemType top = KnownCover(&Snapshot::topItem, at);
    const EliminateItemType cloth = KnownCover(&Snapshot::topItemTableCloth, at);
    if (cloth == EliminateItemType::Collector || cloth == CollectorPlaceHoder) return kIgnored;
    if (piece.GetOriginItemType() == PiggyBank && now.readings.CheckSomeObstaicTargetIsZero(PiggyBank)) return kIgnored;

    PieceClass pieceClass = GetItemItemAndClearKind(piece);
    if (top == CoverGrass || top == CoverGrass2) pieceClass.clearKind = ClearKind::OUTSIDE;
    return pieceClass;
  }

  // The type of a cover that was seen before and is still there.
  EliminateItemType KnownCover(Layer<LayerItem> Snapshot::*grid, Coord at) const {
    return (now.*grid)[at] && (before.*grid)[at] ? (before.*grid)[at]->itemType : None;
  }

  // Clearing a piece brings the doughnuts above it nearer to their exit.
  int GetTopHaveDropItem(EliminateItemType type, int column) const {
    if (dropItemsSoFar[column] == 0 || IsDropItem(type)) return 0;
    int openGoals = 0;
    for (size_t slot = 0; slot < kSlotsForDropItems; ++slot) {
      openGoals += now.readings.targetItemType[slot] == DoughNut && now.readings.targetCount[slot] >= 1;
    }
    return openGoals * dropItemsSoFar[column] * weights.Obstaic_base;
  }

  const Snapshot& before;
  Snapshot& now;
  const Weights& weights;
  std::array<int, gridWidth> dropItemsSoFar{};
};

}  // namespace

Readings ReadingsOf(int movesShown, const Targets& targets) {
  Readings readings{.Level_Step = movesShown};
  for (size_t slot = 0; slot < std::min(targets.Slots().size(), Readings::kSlots); ++slot) {
    readings.targetItemType[slot] = targets.Slots()[slot].targetItemType;
    readings.targetCount[slot] = targets.Slots()[slot].targetCountDown;
    readings.Now_TargetCount += readings.targetCount[slot];
  }
  return readings;
}

Snapshot Refreshed(const Snapshot& before, const EliminatePage& page, const Readings& readings,
                   const Weights& weights) {
  Snapshot now;
  now.readings = readings;
  Refresh refresh(before, now, weights);
  for (auto cell = page.AllGrids().rbegin(); cell != page.AllGrids().rend(); ++cell) {
    refresh.AddCovers(**cell);
    refresh.AddMiddleItem(**cell);
  }
  return now;
}

bool StandsAt(const EliminateItem& piece, engine::Vec2 worldPos) {
  const auto [x, y] = piece.Position().XY() - worldPos;
  return x * x + y * y < 1e-10f;
}

}  // namespace deriz::autoplayer
