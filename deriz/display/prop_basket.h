#pragma once

#include <array>

#include "deriz/display/display_part.h"

namespace deriz {

class EliminateGrid;

// A basket that brings up to three special pieces and throws them onto their cells.
class PropBasket : public DisplayPart {
 public:
  PropBasket(LevelRun& run, engine::Object& root);

  // A null cell gets nothing. The board takes no touches until the pieces have landed.
  void ShowBasket(bool shoudDelay, EliminateGrid* missleGrid, EliminateGrid* bombGrid, EliminateGrid* exchangeGrid);

 private:
  struct Prop {
    engine::Object& object;
    const engine::Vec3 inBasket = object.Position();
    EliminateGrid* grid = nullptr;
  };

  engine::Routine OnBasketShowDone();

  std::array<Prop, 3> props;  // missile, bomb, colour ball
  engine::Hold boardBar;
};

}  // namespace deriz
