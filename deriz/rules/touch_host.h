#pragma once

#include <vector>

#include "engine/core/math.h"

namespace engine {
struct Touch;
}

namespace deriz {

class EliminateGrid;
class EliminatePage;

// What touches on the board ask of the level and tell it.
class TouchHost {
 public:
  virtual EliminatePage& Page() const = 0;
  // This step's, but for those on what covers the level.
  virtual std::vector<engine::Touch> Touches() const = 0;
  virtual engine::Vec2 ScreenToWorld(engine::Vec2 pixel) const = 0;
  virtual bool IsUIPropSelected() const = 0;
  // A page may refuse taps during the level's first moves.
  virtual bool IsForbidTap() const = 0;

  virtual void InteractionBegin() = 0;
  virtual void InteractionFailed() = 0;
  // A touch that selects nothing: with a booster chosen, or off the board (null).
  virtual void OnlyClickOneGrid(EliminateGrid* grid) = 0;
  // A move counts when the pieces have changed places, and only if something comes of it.
  virtual void TrySwitch(EliminateGrid& fromG, EliminateGrid& toG, bool isTutoralSwitch) = 0;
  // Fires the cell's special piece.
  virtual void TryDoubleTap(EliminateGrid& tapG) = 0;

 protected:
  ~TouchHost() = default;
};

}  // namespace deriz
