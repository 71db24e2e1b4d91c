#pragma once

#include <vector>

#include "engine/motion/curve.h"

namespace deriz {

// The shapes of a level's motions, each over progress 0 to 1. Their values are in assets/settings/e_mover.json.
struct MoveCurves {
  // Eased progress.
  engine::Curve switchCurve, targetFlyCurve, missleFlyCurve, propToBonusCurve, interToPropCurve, stepAddPositionCurve;
  // Speeds, a curve for each segment of a path.
  std::vector<engine::Curve> targetNormalCurves, targetCoinCurves;
  // Degrees. Those ending in 90 are for pieces that lie on their side.
  engine::Curve shakeFlyRotate, shakeFlyRotate90, shakeFlyRotateToTarget, shakeFlyRotateToTarget90;
  engine::Curve popFlyToTargetRotateCurve;
  // Cells.
  engine::Curve popVerticalOffsetCurve, hintMove;
  // Scales, and an alpha.
  engine::Curve shakeFlyScale, stepAddScaleCurve, hintScale, stepAddShineCurve;

  void Fields(auto& f) {
    f("switchCurve", switchCurve);
    f("targetFlyCurve", targetFlyCurve);
    f("missleFlyCurve", missleFlyCurve);
    f("propToBonusCurve", propToBonusCurve);
    f("interToPropCurve", interToPropCurve);
    f("stepAddPositionCurve", stepAddPositionCurve);
    f("targetNormalCurves", targetNormalCurves);
    f("targetCoinCurves", targetCoinCurves);
    f("shakeFlyRotate", shakeFlyRotate);
    f("shakeFlyRotate90", shakeFlyRotate90);
    f("shakeFlyRotateToTarget", shakeFlyRotateToTarget);
    f("shakeFlyRotateToTarget90", shakeFlyRotateToTarget90);
    f("popFlyToTargetRotateCurve", popFlyToTargetRotateCurve);
    f("popVerticalOffsetCurve", popVerticalOffsetCurve);
    f("hintMove", hintMove);
    f("shakeFlyScale", shakeFlyScale);
    f("stepAddScaleCurve", stepAddScaleCurve);
    f("hintScale", hintScale);
    f("stepAddShineCurve", stepAddShineCurve);
  }
};

}  // namespace deriz
