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

  // Null for a place that shows nothing.
  EliminateGridBackground* At(Coord at) const { return gridsBackground.At(at); }

  // While the level draws one picture of all that stands still, the parts are hidden.
  void HideBackgroundStaticPieces();
  void ShowBackgroundStaticPieces();
  // A picture of the parts that fills the screen and moves with the page, for the time of a shake.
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
