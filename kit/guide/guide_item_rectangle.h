#pragma once

#include "kit/guide/guide_item.h"

namespace game {

// Belongs on an arrow of a rectangle step. The arrow is put beside the target of this name, or hidden if there is none.
class ArrowParent : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("target", target), f("offset", offset); }

  std::string target;
  engine::Vec2 offset;
};

// Fades its child "Mask" in, and then opens a rectangular hole in it and shows its arrows and its child "Text".
class GuideItemRectangle : public GuideItem {
 public:
  using GuideItem::GuideItem;
  void Fields(auto& f) {
    GuideItem::Fields(f);
    f("hole", guideMask), f("placeHole", EnableGroupOne), f("automatic", rectAutomatic);
    f("width", rectWidth), f("height", rectHeight), f("border", rectFadeBorder), f("cutout", reverseCutoutPos);
  }
  void Disabled() override;

  void EnableGuideStep(Action action, const Guide::Sheet1& sheet) override;

 private:
  void Place();
  void CopyTargets();
  void PlaceArrows();
  void PlaceHole(engine::Object& framed);
  void PlaceCutouts(engine::Object& covered);
  // Makes `own` lie exactly over `target`.
  void Cover(engine::Object& own, engine::Object& target) const;

  std::string guideMask;  // the object of the guided form that the hole frames
  bool EnableGroupOne = true;
  bool rectAutomatic = false;           // The hole takes that object's size.
  float rectWidth = 0, rectHeight = 0;  // from the middle to where the soft edge begins
  float rectFadeBorder = 15;
  std::string reverseCutoutPos;  // the object that the children "MaskImage" and "MaskImage2" are laid over
  engine::Handle sequenceAnimation;
};

}  // namespace game
