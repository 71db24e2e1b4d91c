#pragma once

#include <deque>

#include "deriz/display/booster_button.h"
#include "deriz/display/hole_mask.h"

namespace deriz {

class EliminateGrid;

// While a booster waits for its cell, all but the board is dimmed. Above the mask are an explanation of the booster and
// a copy of its button, with which the player can cancel it.
class BoosterOverlay : public DisplayPart {
 public:
  BoosterOverlay(LevelRun& run, engine::Object& root, const engine::Camera& maskCamera);

  // The hammer's mask, open only at the cells where a blow has an effect.
  void ShowPropHammerMask();

 private:
  void ShowPropMask(PropType propType, bool (*isOpen)(const EliminateGrid&));
  void HidePropMask();

  HoleMask uiPropMask;
  std::deque<BoosterButton> copies;  // by type
  PropType shown = PropType::None;
};

}  // namespace deriz
