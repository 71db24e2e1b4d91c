#include "frame/layout/screen_safe_area_services.h"

#include "engine/core/scene.h"
#include "engine/ui/rect.h"

namespace game {

float ScreenSafeAreaServices::GetTopSafeArea(const engine::Rect& rectTransform, float Scale) const {
  const float top = static_cast<float>(scene.screen.height) - GetTopSafeAreaYMax() + GetTopSafeAreaXMin() / 2;
  return engine::FromScreen(rectTransform.object, {0, top / Scale}).y;
}

float ScreenSafeAreaServices::GetBottomSafeArea(const engine::Rect& rectTransform) const {
  return engine::FromScreen(rectTransform.object, {0, GetTopSafeAreaXMin() / 2}).y + rectTransform.Local().max.y;
}

float ScreenSafeAreaServices::GetTopSafeAreaYMax() const { return static_cast<float>(scene.screen.unsafe.top); }

float ScreenSafeAreaServices::GetTopSafeAreaXMin() const { return static_cast<float>(scene.screen.unsafe.bottom); }

}  // namespace game
