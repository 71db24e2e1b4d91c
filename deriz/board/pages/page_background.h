#pragma once

#include "deriz/words/grid.h"
#include "engine/draw/picture.h"

namespace engine {
class Object;
}

namespace deriz {

class EliminateGridBackground;
class EliminatePage;

// All that a page shows below its pieces: the cells, their frame and the dye marks, on the render layer LAYER_GRID.
class PageBackground {
 public:
  explicit PageBackground(EliminatePage& page);

  // Null for a position that shows nothing.
  EliminateGridBackground* At(Coord at) const { return gridsBackground.At(at); }

  // The parts are hidden while the level draws one picture in place of all that stands still.
  void HideBackgroundStaticPieces();
  void ShowBackgroundStaticPieces();
  // A picture of the parts that fills the screen and moves with the page. It is shown while the board shakes.
  void SetGridBackground(engine::PictureRef pageGridTexture, float xScale, float yScale);
  void ShowPageGridBackground(bool show);

 private:
  void InitialBackground(EliminatePage& page, engine::Object& backgroundRoot);
  void InitialGridDyeItem(EliminatePage& page);

  Grid<EliminateGridBackground*> gridsBackground;
  engine::Object* gridDyeRoot = nullptr;
  engine::Object* pageGridBackgroundGO = nullptr;
};

}  // namespace deriz
