#pragma once

#include <string>
#include <vector>

#include "engine/core/math.h"
#include "engine/motion/curve.h"

namespace deriz {

// assets/settings/eui.json, which says what each value is for. Objects are named by their path in the template.
struct DisplayLook {
  void Fields(auto& f) {
    f("fixScaleTransforms", fixScaleTransforms), f("topOffsetRectTransforms", topOffsetRectTransforms);
    f("colorDifficutyNormal", colorDifficutyNormal), f("colorDifficutyHard", colorDifficutyHard);
    f("colorDifficutySuperHard", colorDifficutySuperHard), f("colorOutlines", colorOutlines);
    f("startShowGO", startShowGO), f("startShowCurve", startShowCurve), f("startShowSpeed", startShowSpeed);
    f("uiPropVerticalHideShowGO", uiPropVerticalHideShowGO);
    f("settingMusicShowRateCurve", settingMusicShowRateCurve);
    f("settingMusicHideRateCurve", settingMusicHideRateCurve);
    f("settingSoundShowRateCurve", settingSoundShowRateCurve);
    f("settingSoundHideRateCurve", settingSoundHideRateCurve);
    f("settingExitShowRateCurve", settingExitShowRateCurve);
    f("settingExitHideRateCurve", settingExitHideRateCurve);
    f("keptPages", keptPages);
    f("hideExitButtonLevel", hideExitButtonLevel);
    f("levelCompleteLanguageID", levelCompleteLanguageID), f("tapToContinueLanguageID", tapToContinueLanguageID);
  }

  std::vector<std::string> fixScaleTransforms, topOffsetRectTransforms;

  engine::Color colorDifficutyNormal, colorDifficutyHard, colorDifficutySuperHard;
  std::vector<std::string> colorOutlines;

  std::vector<std::string> startShowGO, uiPropVerticalHideShowGO;
  engine::Curve startShowCurve;
  float startShowSpeed = 1;

  engine::Curve settingMusicShowRateCurve, settingMusicHideRateCurve;
  engine::Curve settingSoundShowRateCurve, settingSoundHideRateCurve;
  engine::Curve settingExitShowRateCurve, settingExitHideRateCurve;
  int hideExitButtonLevel = 2;
  std::vector<std::string> keptPages;

  int levelCompleteLanguageID = 0;
  int tapToContinueLanguageID = 541;
};

}  // namespace deriz
