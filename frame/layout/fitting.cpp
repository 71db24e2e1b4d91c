#include "frame/layout/fitting.h"

#include <algorithm>

namespace game {

using engine::Vec2;

float FitScale(float size, float room, float margin, Fitting fitting) {
  const bool needed = fitting == Fitting::Always ? size != room - margin : size > room - margin;
  return needed && size + margin > 0 ? room / (size + margin) : 1;
}

float CoverScale(Vec2 size, Vec2 room) {
  return size.x > 0 && size.y > 0 ? std::max(room.x / size.x, room.y / size.y) : 1;
}

float HorizontalShift(float low, float high, float half) {
  if (low < -half) return -half - low;
  return high > half ? half - high : 0;
}

float VerticalShift(float low, float high, float half, Vec2 margins) {
  if (margins.x + high > half) return half - high;
  return margins.y + low < -half ? -half - low : 0;
}

float LimitedMove(float wanted, float limit) { return limit != 0 && wanted > limit ? limit : wanted; }

float ParticleScale(Vec2 screenSize) {
  constexpr float kDesignRatio = 9.0f / 16;
  return std::min(screenSize.x / screenSize.y / kDesignRatio, 1.0f);
}

Adaptation Adapt(Vec2 size, Vec2 room, float topInset, const AdapterRules& rules) {
  Adaptation result{.size = size};
  if (size.x <= 0 || size.y <= 0 || room.x <= 0 || room.y <= 0) return result;

  const float widthRatio = room.x / size.x, heightRatio = room.y / size.y;
  result.scale = std::min(widthRatio, heightRatio);
  if (widthRatio >= heightRatio) {
    if (rules.width == WidthAdaptationMode::SizeDelta) result.size.x = room.x / heightRatio;
  } else if (rules.height == WidthAdaptationMode::SizeDelta) {
    result.size.y = room.y / widthRatio;
    topInset /= widthRatio;
  }

  if (topInset > 0) {
    const float lost = LimitedMove(topInset, rules.move);
    result.size.y -= lost / widthRatio;
    result.drop = lost / 2;
  }
  return result;
}

}  // namespace game
