#pragma once

#include <vector>

#include "engine/motion/curve.h"
#include "engine/ui/pointer_event.h"
#include "frame/forms/base_item.h"

namespace game {

class ScrollRectBase;

// How the bar's buttons move. Widths are shares of the canvas's.
struct NavigationMotion {
  float NormalStateWide = 0.1875f, SelectedStateWide = 0.25f;
  float BottomPlateChangeTime = 0, IconLateralMovementTime = 0;
  // The icon that is chosen swells, settles and rises.
  float IconClickZoomScale = 1, IconClickZoomTime = 0, IconClickReduceScale = 1, IconClickReduceTime = 0;
  float ClickIconMoveTime = 0, ClickIconMovePos = 0;
  engine::Ease ClickIconMoveCurve = engine::Ease::OutQuad;
  // The others shrink and sink.
  float OriginalIconReductionTime = 0, OriginalIconMovementTime = 0, OriginalIconMovementPos = 0;
  engine::Ease OriginalIconMovementCurve = engine::Ease::OutQuad;

  void Fields(auto& f) {
    f("normalWide", NormalStateWide), f("selectedWide", SelectedStateWide);
    f("widthTime", BottomPlateChangeTime), f("lateralTime", IconLateralMovementTime);
    f("zoomScale", IconClickZoomScale), f("zoomTime", IconClickZoomTime);
    f("reduceScale", IconClickReduceScale), f("reduceTime", IconClickReduceTime);
    f("riseTime", ClickIconMoveTime), f("risePos", ClickIconMovePos), f("riseCurve", ClickIconMoveCurve);
    f("reductionTime", OriginalIconReductionTime), f("returnTime", OriginalIconMovementTime);
    f("returnPos", OriginalIconMovementPos), f("returnCurve", OriginalIconMovementCurve);
  }
};

// One button of the bar. Its icon is a child of the bar, so that it can move by itself.
class NavigationBtn : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Fields(auto& f) { f("icon", iconName); }
  void Create() override;

  // `centre` is where the icon goes, from the middle of the bar.
  void Selected(float centre, const NavigationMotion& motion);
  void Unselected(float centre, const NavigationMotion& motion);

 private:
  void SlideTo(float centre, float wide, const NavigationMotion& motion);
  void MoveIcon(float engine::Vec3::*axis, float to, float seconds, engine::Ease ease);

  std::string iconName;
  engine::Ref<engine::Object> icon, label;
};

// The bar at the foot of the home form, with a plate behind the button of the page that is shown.
class Navigation : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Fields(auto& f) {
    motion.Fields(f);
    f("slidingTime", MainPageSlidingTime), f("slidingCurve", MainPageSlidingCurve);
  }
  void Create() override;
  void Start() override;

  // Pages count from 1.
  void DirectMovement(int page) { Select(page, MainPageSlidingTime, MainPageSlidingCurve); }
  // The same, but the plate moves faster, or jumps if `animation` is false.
  void EndDragItem(int page, bool animation);
  // The plate leans towards the page that the finger pulls in.
  void Drag(const engine::PointerEvent& event);

 private:
  void Select(int page, float plateSeconds, engine::Ease plateEase);
  void VisitPage(int page);

  NavigationMotion motion;
  float MainPageSlidingTime = 0;
  engine::Ease MainPageSlidingCurve = engine::Ease::OutQuad;

  engine::Ref<ScrollRectBase> scrollRectBase;
  engine::Ref<engine::Object> dragBar;
  std::vector<NavigationBtn*> btnIconList;
  float moverdelta = 0;
};

}  // namespace game
