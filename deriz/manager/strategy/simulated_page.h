#pragma once

#include <deque>
#include <optional>
#include <vector>

#include "deriz/board/pages/page.h"

namespace deriz {

struct RGrid;

// A piece of a rehearsal: one that is on the board, or one that a spawner has yet to make.
struct RItem {
  // Also gives the real piece the id.
  void Initialize(EliminateItem& item);
  void Initialize(const EliminateSpawn& spawner);
  void Initialize(EliminateItemType propType);

  bool WaitsForColour() const { return spawnItemTypes && itemType == EliminateItemType::None; }

  int ID = -1;
  EliminateItemType itemType = EliminateItemType::None;
  EliminateItemType syntheticType = EliminateItemType::None;       // the special piece that a cascade makes of it
  EliminateItemType interSyntheticType = EliminateItemType::None;  // the one that the next swap can make with it
  EliminateItem* fromItem = nullptr;
  std::optional<std::vector<EliminateItemType>> spawnItemTypes;  // what a coming piece may still be
  bool enableDeriz = true;
  RGrid* finalFallToGrid = nullptr;
};

// A cell of a rehearsal. Its main road leads straight on or through its portal, side roads diagonally.
struct RGrid {
  enum class FromPathType { None, SubHead, FromStraight, FromSpawnStraight };
  using Roads = FixedList<RGrid*, 9>;

  void Initialize(EliminateGrid& cell, bool freezesDeriz, bool enablesFall);
  // Finds the roads that lead away from it.
  void InitializeRoad(const Grid<RGrid*>& rGrids);

  Coord at;
  int weight = -1;  // grows along the roads; the heaviest cell fills first
  FromPathType fromPathType = FromPathType::None;
  int toSubHeadCount = 0;  // how deeply side roads have branched off up to here
  RGrid* mainRoad = nullptr;
  FixedList<RGrid*, 3> subRoads;
  RGrid* mainPreRoad = nullptr;
  Roads subPreRoads;
  std::vector<RItem*> passItems;  // all that pass or stop here, in their order
  RItem* rItem = nullptr;
  std::vector<RItem*> spawnRItems;
  std::vector<DerizInfor> derizInfors;
  EliminateSpawn* spawner = nullptr;
  bool freezeDeriz = false;
  bool enableFall = false;
  EliminateGrid* grid = nullptr;
};

// A copy of a page on which pieces fall at once, and on which those to come can still be given their colours.
class SimulatedPage {
 public:
  static constexpr int PathBaseWeight = 1;
  static constexpr int PathExtraWeight = 15;

  // `IDCounter` is the last id given to a piece.
  SimulatedPage(const EliminatePage& page, engine::Random& random, int& IDCounter);
  SimulatedPage(const SimulatedPage&) = delete;
  SimulatedPage& operator=(const SimulatedPage&) = delete;

  // Brings every empty cell the piece that will come to it, if any will.
  void Fill();
  // Gives all waiting pieces a colour with which they match nothing.
  void MutualSetGrids();
  // Does the same for the waiting pieces that pass a cell ahead of a piece whose colour is set.
  void ColourPiecesAhead();
  // Rules out this colour for the waiting pieces around a cell.
  void DeleteNeighbor(Coord centre, EliminateItemType itemType);
  // Tells the real cells and spawners what to expect.
  void WritePlan() const;

  const EliminatePage& page;
  std::vector<RGrid> cells;  // in the order of a scan
  Grid<RGrid*> rGrids;       // null where pieces neither fall nor match

 private:
  RItem& NewItem();
  void LayRoads();
  void MarkRoads();
  void SpreadWeights();
  void FillFromAbove(RGrid& empty);
  RItem* TakeSource(RGrid& cell);
  EliminateItemType MutualExclusionRandomType(Coord at);

  engine::Random& random;
  int& IDCounter;
  std::deque<RItem> items;
  std::vector<RGrid*> fillOrder;
  std::vector<RGrid::Roads> search;  // for each step up the roads, the cells still to try; the last is being tried
};

// Removes the plan from the page.
void ClearPlan(const EliminatePage& page);

}  // namespace deriz
