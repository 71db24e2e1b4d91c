#pragma once

#include <span>
#include <string>

#include "deriz/display/display_part.h"
#include "deriz/display/hole_mask.h"
#include "deriz/words/enums.h"

namespace deriz {

struct TutoralWave;

// The look of the tutorial's waves: a mask that leaves open what matters, a bubble with the hint, and a hand on the
// board or an arrow at the display.
class LessonOverlay : public DisplayPart {
 public:
  LessonOverlay(LevelRun& run, engine::Object& root, const engine::Camera& maskCamera);

  // A hint without a mask, outside any wave.
  void ShowTutoral(const std::string& contain, engine::Vec2 screenPosition) const;

 private:
  void ShowTutoral(const TutoralWave& wave);
  void CutMask(const TutoralWave& wave);
  void ShowHint(const std::string& contain, engine::Vec2 position) const;
  void PointAt(std::span<const Coord> cells) const;
  void ShowHand(Coord cell, EliminateDirection moveDir) const;
  void ShowTutoralArrow(const TutoralWave& wave) const;
  void HideTutoral() const;
  void HideHandAndArrow() const;

  HoleMask tutoralMask;
  const engine::Vec2 originHintPanelSize;  // without any text
};

}  // namespace deriz
