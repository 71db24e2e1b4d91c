#pragma once

#include <deque>
#include <memory>
#include <vector>

#include "deriz/board/cells/cell.h"
#include "deriz/board/level/level_data.h"
#include "deriz/board/pages/page_element.h"
#include "engine/core/event.h"

namespace deriz {

class Collector;
class PageBackground;
class PieceStock;

// One board of a level: up to 12 x 9 cells with their pieces. It does nothing by itself; the level drives it.
class EliminatePage {
 public:
  // Builds the whole page as "page_<index>" below `pageRoot`, drawing the random pieces from the host's stream.
  // `pageRoot` must stay where it is, and nothing from there down to the pieces may be turned or scaled.
  EliminatePage(engine::Object& pageRoot, const EliminatePageData& pageData, BoardHost& host, int pageIndex);
  ~EliminatePage();
  EliminatePage(const EliminatePage&) = delete;
  EliminatePage& operator=(const EliminatePage&) = delete;

  // Move it or switch it off to move or hide the page.
  engine::Object& Root() const { return *root; }
  engine::Scene& Scene() const { return root->scene; }
  BoardHost& Host() const { return host; }
  int PageIndex() const { return pageIndex; }
  // The direction in which this page slides out when it is done.
  EliminateDirection PageMoveDirection() const { return pageMoveDirection; }
  int GetForbidTapStep() const { return forbidTapStep; }

  // Cells and positions.
  const Cells& GetGrids() const { return grids; }
  // Only those that exist, in the order of a scan.
  const std::vector<EliminateGrid*>& AllGrids() const { return scanOrder; }
  // A position in the world. It may have no cell, or be off the board.
  engine::Vec3 GetGridPosition(int h, int w) const {
    return Origin() + engine::Vec3(w * GRID_SIDE_SIZE, h * GRID_SIDE_SIZE);
  }
  engine::Vec3 Origin() const { return root->Position() + originOffset; }
  // The parent of a layer's pieces. It stands at the origin.
  engine::Object& GetLayerRoot(EliminateLayer layer) const { return *gridLayerRoots[ToInt(layer)]; }
  // The parent of walls, exits and the like, also at the origin.
  engine::Object& MarkerRoot() const { return *markerRoot; }
  PageBackground& Background() const { return *background; }

  // Pieces. A new one is counted and in no cell yet; null for a type that can't be made.
  EliminateItem* GetItemInstance(EliminateItemType itemType);
  // For a piece that is removed without dying. Take it out of its cell first.
  void ReleaseItemInstance(EliminateItem& item);
  int GetItemCount(EliminateItemType itemType) const;
  // Takes over a piece that another page has made.
  void Adopt(EliminateItem& item);
  // Logs that the level has an item here which can't be made.
  void ReportSkipped(EliminateItemType itemType, Coord at) const;
  // If this page continues the one before, its spawners take over that one's loose pieces.
  void AddPrePageItems(const Cells& prePageGrids);
  const std::unique_ptr<PieceStock> stock;

  // Collectors enter themselves here as they are built.
  std::vector<engine::Ref<Collector>> collectors;

  // Its own goals.
  void FreshTarget(EliminateItemType itemType, int count);
  bool IsTarget(EliminateItemType itemType) const;
  // Once true it stays so.
  bool IsPageTargetFinished();

  // The course of a turn, told to every piece. The third also tells the spawners.
  void SpreadOneInteractionDoneBeforeReactionEvent();
  void SpreadOneInteractionDoneAfterReactionEvent();
  void SpreadOneInteractionDoneEvent();
  void SpreadOneInteractionReactionDoneEvent();
  // Tells every piece that a goal of the level is met.
  void OnTargetCollectDone(EliminateItemType collectItemType);

  // Makes the cells stop waiting for this planned piece.
  void RemoveDynamicStrategyItemID(int itemID) const;

  // Call it when a hit has reached the cell in row h, column w. Listeners are told while their hold lives.
  void OnGridDestroy(int h, int w) const;
  engine::Event<int, int> OnGridDestroyedListener;

  void AddElement(std::unique_ptr<PageElement> element);
  bool IsSomethingFlying();
  bool WindWave();

  engine::Handle Run(engine::Routine routine) { return routines.Run(std::move(routine)); }
  // Stops the routines of the page, its cells and their pieces.
  void StopCoroutines();

 private:
  void PlaceRoots(const EliminatePageData& pageData);
  void InitialGrids(const EliminatePageData& pageData);
  void NotifyPageBuilt();
  void FillRandomItems(const EliminatePageData& pageData);
  template <class F>
  void ForEachItem(F visit);

  BoardHost& host;
  const int pageIndex;
  const EliminateDirection pageMoveDirection;
  const bool connectToPrePage;
  const int forbidTapStep;

  engine::Ref<engine::Object> root;
  engine::Vec3 originOffset;  // from the root's local position to the world position of cell (0, 0)
  std::array<engine::Object*, MAX_LAYER_NUMBER> gridLayerRoots{};
  engine::Object* markerRoot = nullptr;

  std::deque<EliminateGrid> cells;  // in the order of their records
  Cells grids;
  std::vector<EliminateGrid*> scanOrder;
  std::unique_ptr<PageBackground> background;
  std::vector<std::unique_ptr<PageElement>> elements;

  std::vector<EliminateTargetData> pageTargets;
  bool isPageTargetFinished = false;
  engine::Routines routines;
};

}  // namespace deriz
