#pragma once

#include <optional>
#include <string_view>

#include "deriz/words/grid.h"
#include "engine/core/ref.h"

namespace engine {
class Object;
}

namespace deriz {

class AreaShow;
class EliminateGrid;
class EliminateLiquidAnimation;
class EliminatePage;

// Draws grass, jam, water, viruses and plasticine of a page as joined areas. Each is made when it first has a cell.
class PageOverlays {
 public:
  explicit PageOverlays(EliminatePage& page) : page(page) {}

  void Refresh();
  // The area flows into the cell that it has just taken, and is drawn again when it has arrived. Does nothing for null.
  void PlayVirusSpreadAnimation(const EliminateGrid* virusGrid);
  void PlayPlasticineSpreadAnimation(const EliminateGrid* plasticineGrid);

 private:
  struct Area {
    AreaShow* show = nullptr;
    EliminateLiquidAnimation* spreadAnimation = nullptr;
    std::optional<Coord> flowingInto;
  };

  void RefreshGrassShow();
  void RefreshJamShow();
  void RefreshUnderWaterShow();
  void RefreshVirusShow();
  void RefreshPlasticineShow();
  void Show(Area& area, std::string_view name, EliminateLayer layer, Grid<bool> cells);
  void PlaySpread(Area& area, std::string_view name, const EliminateGrid& cell, const Grid<bool>& cells);

  EliminatePage& page;
  Area grass, jam, water, virus, plasticine;
};

// Makes an instance of one of the module's templates, among the pieces of a layer and at the position of cell (0, 0).
engine::Object& AddToLayer(EliminatePage& page, std::string_view name, EliminateLayer layer);

}  // namespace deriz
