#pragma once

#include "deriz/display/booster_overlay.h"
#include "deriz/display/lesson_overlay.h"
#include "deriz/display/prop_basket.h"

namespace deriz {

struct DisplayLook;

// What lies over the board and the head-up display for a while: masks, the basket, and the banner of a win.
class EliminateCoverUI : public DisplayPart {
 public:
  EliminateCoverUI(LevelRun& run, engine::Object& root, const engine::Camera& maskCamera, const DisplayLook& look);

  LessonOverlay lessons;
  BoosterOverlay boosters;
  PropBasket basket;

 private:
  void PlayLevelCompleteAnimation() const;
  void OnLevelCompleteAnimaDone() const { Show("levelComplete", false); }
  void PlayTapToContinue() const;
  void HideTapToContinue() const { Show("tapToContinue", false); }

  const DisplayLook& look;
};

}  // namespace deriz
