#include "frame/layout/coordinate_transformation.h"

#include "engine/core/scene.h"
#include "engine/ui/rect.h"
#include "frame/context.h"
#include "frame/layout/fitting.h"
#include "frame/layout/ugui_screen.h"

namespace game::CoordinateTransformation {
namespace {

using engine::Box;
using engine::Rect;
using engine::Vec2;

Box BoxAt(const Rect& from, const Rect& at) {
  const Vec2 pivot = CalPositionAt(from, at);
  const Box around = Box::Around(from.SizeDelta(), from.Pivot());
  return {pivot + around.min, pivot + around.max};
}

Vec2 HalfCanvas(const Rect& onIt) { return ContextOf(onIt.object).screen.UGUIScreenSize / 2; }

}  // namespace

Vec2 CalPositionAt(const Rect& from, const Rect& at) { return engine::PointIn(at.object, from.object); }

bool IsVisibleFrom(const Rect& from) {
  const engine::Screen& screen = from.scene.screen;
  const Box whole{{}, {static_cast<float>(screen.width), static_cast<float>(screen.height)}};
  return whole.Contains(engine::ToScreen(from.object));
}

float DeviationOutViewHorizontal(const Rect& from, const Rect& at) {
  const Box box = BoxAt(from, at);
  return HorizontalShift(box.min.x, box.max.x, HalfCanvas(from).x);
}

float DeviationOutViewVertical(const Rect& from, const Rect& at, Vec2 v2) {
  const Box box = BoxAt(from, at);
  return VerticalShift(box.min.y, box.max.y, HalfCanvas(from).y, v2);
}

Vec2 Distance(const Rect& from) { return {std::abs(from.SizeDelta().x), std::abs(from.SizeDelta().y)}; }

float DistanceBottom(const Rect& from, const Rect& at) { return BoxAt(from, at).min.y + at.Local().max.y; }

}  // namespace game::CoordinateTransformation
