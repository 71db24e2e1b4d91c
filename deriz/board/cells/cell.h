#pragma once

#include <array>
#include <functional>
#include <limits>
#include <memory>
#include <optional>
#include <span>

#include "deriz/board/cells/cell_plan.h"
#include "deriz/board/cells/edges.h"
#include "deriz/board/pieces/piece.h"
#include "deriz/words/fixed_list.h"

namespace deriz {

class BoardHost;
class EliminateGrid;
class EliminateGridBackground;
class EliminatePage;
class EliminateSpawn;
struct EliminateClapBoardData;
struct EliminateGridData;
struct EliminatePortalData;
struct OneGridItems;

using Cells = Grid<EliminateGrid*>;  // null where a page has no cell
using ItemList = FixedList<EliminateItem*, MAX_LAYER_NUMBER>;

// A cell that a piece may move on to; diagonally unless `straight`.
struct NextGrid {
  EliminateGrid* grid = nullptr;
  bool straight = false;
};
using NextGrids = FixedList<NextGrid, 3>;

// What else happens as a piece is put into a cell's slot.
struct Placing {
  bool shouldReset = false;       // the piece is set up again
  bool shouldResetTrans = false;  // it is moved to the cell's position
  bool shouldFrush = true;        // the cell renews its fall state
};

// One square of a page: a slot for each layer, and what stands on its edges. It lives as long as its parentPage.
class EliminateGrid {
 public:
  EliminateGrid(EliminatePage& page, const EliminateGridData& gridData);
  ~EliminateGrid();
  EliminateGrid(const EliminateGrid&) = delete;
  EliminateGrid& operator=(const EliminateGrid&) = delete;

  // The page calls each of these on all its cells before the next.
  void InitialGrid(const EliminateGridData& gridData);
  void InitialPortal(const EliminatePortalData& portalData);
  void InitialClapBoards(std::span<const EliminateClapBoardData> clapBoardDatas);

  const int hIndex;
  const int wIndex;
  const int weight;                  // missiles prefer the heavier of two equal cells
  const EliminateItemType varyType;  // the colour that a dye cell collects

  Coord At() const { return {hIndex, wIndex}; }
  engine::Vec3 Position() const;  // in the world
  EliminatePage& GetParentPage() const { return parentPage; }
  EliminateGrid* Neighbour(Coord offset) const;

  // Its pieces.
  EliminateItem* GetDerizItem() const { return GetItemInLayer(EliminateLayer::Middle); }
  EliminateItem* GetItemInLayer(EliminateLayer layer) const { return items[ToInt(layer)]; }
  const std::array<EliminateItem*, MAX_LAYER_NUMBER>& GetAllItems() const { return items; }  // null where empty
  EliminateItem* GetTopCoverItem() const;
  // The piece that was in the slot isn't told.
  void ReplaceItem(EliminateItem* item, Placing placing);
  bool RemoveItem(EliminateItem* item, bool shouldFrush);
  // Sets a new piece up here. A piece that the level has put into the same layer before is discarded.
  void PlaceNew(EliminateItem& item);
  void Born(EliminateItem& bornItem, bool isPropBorn, bool shouldLock);

  // What it allows.
  bool CanDeriz() const {
    const EliminateItem* item = GetDerizItem();
    return item && item->EnableDeriz() && !item->IsItemBusy() && !generateLock &&
           !AnyCover(&EliminateItem::FreezeDeriz);
  }
  bool CanSwitch() const;
  bool CanDoubleTap() const;
  bool CanBorn() const { return !GetTopCoverItem(); }
  bool EnableGenerateItem() const;
  bool EnableDye() const { return varyType != EliminateItemType::None; }
  // The piece that this dye cell would collect now.
  EliminateItem* DyeItem() const;
  // Whether any of its pieces is busy. `IsGridBusy` uses the last result.
  bool IsGridBusyWithNoMissleInfo();
  bool IsGridBusy() const { return isGridBusyWithNoMissleInfo || missleLock || IsFallLocked(); }

  // Falling. The first four return what OnItemChanged last found.
  bool IsFallFreezed() const { return isFallFreezed; }
  bool CanFallFrom() const { return canFallFrom; }
  bool CanFallToWithNoFallLock(EliminateLayer layer) const { return canFallTo[ToInt(layer)]; }
  bool CanFallTo(EliminateLayer layer) const { return !IsFallLocked() && CanFallToWithNoFallLock(layer); }
  void OnItemChanged();
  void FallTo(EliminateItem& fallItem);
  void LeaveFrom(EliminateItem& fallItem, float leavingSpeed);
  float Speed() const { return speed; }  // of the last piece that left
  EliminateDirection GetCurrentDirection() const { return direction; }
  void ChangeDirection(EliminateDirection newDirection) { direction = newDirection; }
  // The next cells in its current direction that no wall cuts off, in the level's order.
  const NextGrids& GetNextGrids() const {
    return enabledDirGrids[ToInt(enableInDisableOut ? EliminateDirection::None : direction)];
  }

  // Locks. `FallLockCountDown` with a positive time locks the cell. It never shortens a running lock, unless that is
  // endless (above FLOAT_MAXVALUE_HALF). With any other time it ages the lock by a step, and returns whether it ran
  // out.
  static constexpr float kAgeLock = -1;
  static constexpr float kEndlessLock = std::numeric_limits<float>::max();
  bool FallLockCountDown(float newCountDown) {
    if (newCountDown <= 0) return IsFallLocked() && AgeFallLock();
    if (newCountDown > fallLockCountDown || fallLockCountDown > FLOAT_MAXVALUE_HALF) fallLockCountDown = newCountDown;
    return false;
  }
  bool IsFallLocked() const { return fallLockCountDown > 0; }
  float GetFallLockCountDown() const { return static_cast<float>(fallLockCountDown); }
  void ForceSetFallLockCountDown(float newCountDown) { fallLockCountDown = newCountDown; }
  void MissleLock(bool shouldLock, bool record = false);
  bool IsMissleLock() const { return missleLock; }
  int MissleLockCount() const { return missleLockCount; }
  void GenerateLock(bool shouldLock) { generateLock = shouldLock; }
  bool IsGenerateLock() const { return generateLock; }

  // What board elements do to it.
  void SetEnableSwitch(bool enable) { enableSwitch = enable; }
  bool EnableSwitch() const { return enableSwitch; }
  void SetEnableDoubleTap(bool enable) { enableDoubleTap = enable; }
  // Pieces come in but don't leave, and hits don't reach them.
  void SetEnableInDisableOut(bool enable) { enableInDisableOut = enable; }
  bool EnableInDisableOut() const { return enableInDisableOut; }
  void SetConveryBelt(bool exists) { existConveyBelt = exists; }
  bool ExistConveyBelt() const { return existConveyBelt; }

  // The pieces that a hit of this type reaches, from the top down. The caller does the hitting.
  ItemList TryNormalDestroy(EliminateItemType destroyItemType) const;
  ItemList TryPropDestroy(EliminateItemType destroyItemType) const;
  ItemList TryEliminateInfluenceDestroy(EliminateItemType itemType) const;
  ItemList TryPropInfluenceDestroy(EliminateItemType itemType) const;
  EliminateItem* TryExchangeShine(EliminateItemType itemType) const;
  bool ExistLineStopper() const { return AnyItem(&EliminateItem::StopLineInfluence); }

  // What it shows.
  void Wave(engine::Vec3 influenceCenter, float influenceFactor, float delay);
  void Clicked();
  void SwitchFail(engine::Vec3 endPosition, const EliminateGrid* neighborGrid);
  void SetGridBackground(EliminateGridBackground& piece) { background = &piece; }
  void ShowGridEffect();

  // What spreads.
  bool ExistGrass() const;
  bool FreezeGrassSpread() const { return AnyItem(&EliminateItem::FreezeGrassSpread); }
  bool CanSpreadGrass() const;
  bool SpreadGrass();
  bool ExistVirus() const { return Find(EliminateItemType::Virus); }
  bool ExistNotDestroyedVirus() const { return HoldsLiving(EliminateItemType::Virus); }
  bool CanVirusSpread() const;
  bool ExistPlasticine() const { return Find(EliminateItemType::Plasticine); }
  bool ExistNotDestroyedPlasticine() const { return HoldsLiving(EliminateItemType::Plasticine); }
  bool CanPlasticineSpread() const;

  // Spawners, by the direction that they serve. If none is given, it is the cell's current direction.
  EliminateSpawn* GetSpawner(EliminateDirection served) const { return spawners[ToInt(served)].get(); }
  EliminateSpawn* GetSpawner() const { return GetSpawner(direction); }
  bool ExistSpawner(EliminateDirection served) const { return GetSpawner(served); }
  bool ExistSpawner() const { return GetSpawner(); }
  OneGridItems Spawn(EliminateGrid& spawnedToGrid);
  bool CanSpawn(EliminateItemType itemType) const;
  void TellSpawnersOfMove();

  // The position just outside the exit in the current direction. Empty if there is none, or if it doesn't let out this
  // piece or type.
  std::optional<engine::Vec3> Exit(const EliminateItem& exitItem) const;
  std::optional<engine::Vec3> Exit(EliminateItemType itemType) const;
  const EliminatePortal* ExistPortal() const { return portal ? &*portal : nullptr; }

  // Walls. `destroyed` gets the position of each one that is removed.
  using Edges = FixedList<EliminateDirection, 4>;
  using WallCallback = std::function<void(engine::Vec3 position, float angle)>;
  bool ExistClapBoard(EliminateDirection edge) const { return clapBoards[ToInt(edge)] != nullptr; }
  // The edges whose walls have a covered position on both sides. `covered` is also called for positions off the board.
  Edges CoveredClapBoard(const std::function<bool(Coord)>& covered) const;
  void RemoveClapBoard(const Edges& edges, const WallCallback& destroyed);
  void RemoveClapBoard(const WallCallback& destroyed);

  // The difficulty planner's expectations.
  CellPlan plan;
  void ResetSpawnerDynamicStrategyItems();
  // Removes the first planned shape from this cell, or from all cells of that shape. Returns false if the first shape
  // of one of them isn't for this special piece.
  bool RemoveDynamicStrategySyntheticProp(EliminateItemType propType, bool shouldRemoveWholeShape);

 private:
  // One for each direction, and one for None that stays empty.
  template <class T>
  using ByDirection = std::array<T, 5>;
  using Question = bool (EliminateItem::*)() const;

  bool AnyCover(Question question) const {
    for (int layer = ToInt(EliminateLayer::Up1); layer < MAX_LAYER_NUMBER; ++layer) {
      if (items[layer] && (items[layer]->*question)()) return true;
    }
    return false;
  }
  bool AnyItem(Question question) const;
  EliminateItem* Find(EliminateItemType itemType) const;
  bool HoldsLiving(EliminateItemType itemType) const;
  bool AgeFallLock();
  void GrowGrass();

  void InitialNextGrids(const EliminateGridData& gridData);
  void InitialItems(const EliminateGridData& gridData);
  void InitialSpawners(const EliminateGridData& gridData);
  void InitialExits(const EliminateGridData& gridData);
  engine::Object* PlaceMarker(std::string_view name, engine::Vec3 offset, float angle) const;

  void AddClapBoard(std::shared_ptr<EliminateClapBoard> wall, EliminateDirection edge);
  void ClearClapBoard(EliminateDirection edge);
  void FrushNeighborClapboardInfluence();
  bool ClapBoardStopped(Coord offset) const;
  void FrushEnabledNextGrids();

  std::array<EliminateItem*, MAX_LAYER_NUMBER> items{};
  double fallLockCountDown = -1;
  EliminateDirection direction;
  bool enableSwitch = true;
  bool enableDoubleTap = true;
  bool enableInDisableOut = false;
  bool existConveyBelt = false;
  bool isFallFreezed = false;
  bool canFallFrom = false;
  std::array<bool, MAX_LAYER_NUMBER> canFallTo{};
  bool isGridBusyWithNoMissleInfo = false;
  bool missleLock = false;
  bool generateLock = false;
  bool grassSpreaded = false;
  int missleLockCount = 0;
  float speed = 0;

  EliminatePage& parentPage;
  BoardHost& host;
  ByDirection<std::unique_ptr<EliminateSpawn>> spawners;
  ByDirection<NextGrids> enabledDirGrids;
  ByDirection<FixedList<EliminateGrid*, 3>> directionGrids;
  ByDirection<std::shared_ptr<EliminateClapBoard>> clapBoards;
  ByDirection<bool> exits{};
  std::optional<EliminatePortal> portal;
  EliminateGridBackground* background = nullptr;
};

}  // namespace deriz
