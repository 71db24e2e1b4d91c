#include <algorithm>
#include <deque>
#include <limits>

#include "deriz/board/pages/page.h"
#include "deriz/rules/missile_aim.h"
#include "deriz/rules/prop_cells.h"
#include "deriz/rules/random_choices.h"
#include "deriz/rules/rehearsal.h"
#include "deriz/rules/rule_host.h"
#include "deriz/rules/shuffle_stock.h"
#include "deriz/rules/shuffles.h"
#include "engine/core/scene.h"

namespace deriz {
namespace {

constexpr float kBombChance = 0.8f;
constexpr float kLineOrMissileChance = 0.6f;
// Far below zero, so that of two shapes with equal best and worst cells the smaller has the higher sum.
constexpr int kPriorityBase = -20000;

class BoosterShuffle {
 public:
  BoosterShuffle(RuleHost& level, const Grid<int>& hitScores, std::vector<EliminateRefreshInfo>& plan)
      : level(level),
        page(level.Page()),
        stock(page, /*withSpecials=*/true),
        open(stock.cells),
        priority(hitScores),
        plan(plan) {}

  void Run() {
    for (const EliminateGrid* grid : page.AllGrids()) {
      if (grid->CanDeriz() && !open.Has(grid->At())) shown[grid->At()] = MiddleType(*grid);
    }
    for (EliminateGrid* grid : stock.grids) candidates.push_back({.grid = grid});
    AssignRandomOrder(candidates, &CanGenerateSortGrid::ID, level.Random());
    WeighCells();

    PlaceSpecials();
    for (CellSet shape : ChooseShapes()) Paint(shape);
    for (const CanGenerateSortGrid& candidate : candidates) {
      const Coord at = candidate.grid->At();
      if (open.Has(at)) Place(TakeAny(stock.Of(ColourApartFromNeighbours(at)), level.Random()), at);
    }
    for (const ShuffleStock::Pieces& left : stock.colours) plan.insert(plan.end(), left.begin(), left.end());
  }

 private:
  // A cell is worth what a missile would gain there, or nearly what a cell close by is worth.
  void WeighCells() {
    for (int& value : priority) value += kPriorityBase;
    for (Coord at : kAllCoords) {
      if (priority[at] > kPriorityBase) SpreadFrom(at);
    }
    for (CanGenerateSortGrid& candidate : candidates) candidate.weight = priority[candidate.grid->At()];
  }

  void SpreadFrom(Coord source) {
    for (std::deque<Coord> queue = {source}; !queue.empty(); queue.pop_front()) {
      const int passedOn = priority[queue.front()] - 1;
      for (Coord offset : neighborOffset) {
        const Coord next = queue.front() + offset;
        if (!open.Has(next) || priority[next] >= passedOn) continue;
        priority[next] = passedOn;
        queue.push_back(next);
      }
    }
  }

  void Place(EliminateRefreshInfo piece, Coord at) {
    piece.toG = page.GetGrids()[at];
    shown[at] = piece.item->GetItemType();
    open.Remove(at);
    plan.push_back(piece);
  }

  // One special piece gets the best cell, the others get random ones.
  void PlaceSpecials() {
    if (stock.specials.empty()) return;
    std::ranges::sort(candidates, SortCanGenerateGridFunction);
    Place(TakeAny(stock.specials, level.Random()), candidates.front().grid->At());
    candidates.erase(candidates.begin());
    for (const EliminateRefreshInfo& special : stock.specials) {
      Place(special, TakeAny(candidates, level.Random()).grid->At());
    }
  }

  std::vector<CellSet> ChooseShapes() {
    std::vector<CellSet> chosen;
    if (level.Random().Real(0, 1) < kBombChance) {
      std::vector<DerizInfor> bombs = ShapesOf({kBombFamily});
      for (int index = 0; DerizInfor & bomb : bombs) bomb.index = index++;
      if (!bombs.empty()) chosen.push_back(Best(bombs));
    }
    if (level.Random().Real(0, 1) < kLineOrMissileChance) {
      std::vector<DerizInfor> others = ShapesOf({kHorizonFamily, kVerticalFamily, kMissileFamily});
      const CellSet taken = chosen.empty() ? CellSet() : chosen.front();
      std::erase_if(others, [taken](const DerizInfor& shape) { return !(shape.cells & taken).Empty(); });
      AssignRandomOrder(others, &DerizInfor::index, level.Random());
      if (!others.empty()) chosen.push_back(Best(others));
    }
    if (!chosen.empty()) return chosen;

    std::vector<DerizInfor> swaps;
    OneTypeOneInterShapeDerizSynthetic(EliminateItemType::None, open, derizAfterSwitchShapes[kPlainFamily], swaps,
                                       page.GetGrids(), open);
    if (!swaps.empty()) return {Pick(swaps, level.Random()).cells};
    level.Page().Scene().log.Warning("<color=red>此次洗牌没有任何操作形状！</color>");
    return {};
  }

  std::vector<DerizInfor> ShapesOf(std::initializer_list<ShapeFamily> families) const {
    std::vector<DerizInfor> shapes;
    for (ShapeFamily family : families) {
      RehearsalOneTypeOneShapeDerizSynthetic(EliminateItemType::None, open, derizShapes[family], shapes);
    }
    return shapes;
  }

  CellSet Best(std::vector<DerizInfor>& shapes) const {
    for (DerizInfor& shape : shapes) {
      shape.maxWeight = std::numeric_limits<int>::min();
      for (Coord at : shape.cells) {
        shape.maxWeight = std::max(shape.maxWeight, priority[at]);
        shape.minWeight = std::min(shape.minWeight, priority[at]);
        shape.totalWeight += priority[at];
      }
    }
    return std::ranges::min_element(shapes, SortRefreshShapeFunction)->cells;
  }

  // Fills the shape with a colour that has enough pieces. If none has, new pieces make up for the missing ones.
  void Paint(CellSet shape) {
    std::vector<EliminateItemType> plentiful;
    for (EliminateItemType colour : derizTypes) {
      if (std::ssize(stock.Of(colour)) >= shape.Count()) plentiful.push_back(colour);
    }
    const EliminateItemType colour = Pick(plentiful.empty() ? stock.presentColours : plentiful, level.Random());
    ShuffleStock::Pieces& pieces = stock.Of(colour);
    for (Coord at : shape)
      Place(pieces.empty() ? ShuffleStock::Make(page, colour) : TakeAny(pieces, level.Random()), at);
  }

  // Among the colours that have pieces left: one that no neighbour shows, or else the one that the fewest do.
  EliminateItemType ColourApartFromNeighbours(Coord at) {
    std::vector<EliminateItemType> around;
    for (Coord offset : neighborOffset) {
      const EliminateItemType type = shown.At(at + offset);
      if (IsDerizItemType(type) && !stock.Of(type).empty()) around.push_back(type);
    }
    const auto timesAround = [&](EliminateItemType colour) { return std::ranges::count(around, colour); };
    std::vector<EliminateItemType> apart;
    for (EliminateItemType colour : derizTypes) {
      if (!stock.Of(colour).empty() && timesAround(colour) == 0) apart.push_back(colour);
    }
    return apart.empty() ? *std::ranges::min_element(around, {}, timesAround) : Pick(apart, level.Random());
  }

  RuleHost& level;
  EliminatePage& page;
  ShuffleStock stock;
  CellSet open;                   // cells that still need a piece
  Grid<EliminateItemType> shown;  // what the others will hold
  Grid<int> priority;
  std::vector<CanGenerateSortGrid> candidates;
  std::vector<EliminateRefreshInfo>& plan;
};

}  // namespace

bool Shuffles::UIRefreshGrids(std::vector<EliminateRefreshInfo>& refreshInfos) {
  refreshInfos.clear();
  BoosterShuffle(level, aim.CountGridsPriority(), refreshInfos).Run();
  return true;
}

}  // namespace deriz
