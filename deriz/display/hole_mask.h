#pragma once

#include "deriz/presentation/grid_background.h"
#include "deriz/words/fixed_list.h"
#include "deriz/words/grid.h"
#include "engine/draw/picture.h"

namespace engine {
class Camera;
class Image;
}  // namespace engine

namespace deriz {

class LevelRun;

// How the open cells of a mask are filled: whole, or by quarters that are rounded where they touch no other.
enum class HoleFill { Whole, Quarters };

// The parts that make up the hole at one cell: its filling, if it is open, and the rim around the open area.
FixedList<GridPart, 8> HoleParts(const Grid<bool>& open, Coord at, HoleFill fill);

// An image that dims the whole screen except for some cells. Anything else that is on the layer of holes during `Cut`
// is left out too.
class HoleMask {
 public:
  HoleMask(LevelRun& run, const engine::Camera& maskCamera, engine::Image& image, HoleFill fill)
      : run(run), maskCamera(maskCamera), image(image), fill(fill) {}

  void Cut(const Grid<bool>& open);

 private:
  LevelRun& run;
  const engine::Camera& maskCamera;
  engine::Image& image;
  const HoleFill fill;
  engine::PictureRef texture;  // made by the first cut, and drawn over by later ones
};

}  // namespace deriz
