#pragma once

#include "kit/guide/guide_item.h"

namespace game {

// Darkens the screen with its child "Mask", except for a round hole. Its child "Text", if any, goes below the hole.
class GuideItemCircle : public GuideItem {
 public:
  using GuideItem::GuideItem;
  void Fields(auto& f) {
    GuideItem::Fields(f);
    f("hole", guideMask), f("diameter", circleDiameter), f("border", circleFadeBorder);
  }

  void EnableGuideStep(Action action, const Guide::Sheet1& sheet) override;

 private:
  std::string guideMask;  // the object of the guided form on which the hole is centred
  float circleDiameter = 0;
  float circleFadeBorder = 33.3f;
};

}  // namespace game
