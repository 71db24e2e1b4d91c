#include "deriz/manager/board_camera.h"

#include <algorithm>

#include "engine/draw/camera.h"

namespace deriz {
namespace {

// Aspects are width over height.
constexpr float kTallPhone = 0.4758f;
constexpr float kPhone = 0.53f;
constexpr float kTablet = 0.6725f;

constexpr float kBoardShare = 0.67f;  // of the screen's height

// Half the height of the view.
float SizeFor(float aspect) {
  if (aspect > kTablet) return std::clamp(6.9f + (aspect - kTablet) * 0.30534324f, 6.9f, 7.0f);
  if (aspect > kPhone) return std::clamp(6.66f + (aspect - kPhone) * 1.6842117f, 6.66f, 6.9f);
  return 6.66f + 3.56f * (1 / aspect - 1.8867924f);
}

BoardFraming ScreenTopOffset(const engine::Screen& screen, float aspect) {
  const float notch = static_cast<float>(std::max(screen.unsafe.top, 0)) / static_cast<float>(screen.height);

  // A tall phone has room to spare, so its board keeps its size.
  const float shrunk = std::clamp((kBoardShare - notch) / kBoardShare, 0.1f, 1.0f);
  const float scale = engine::Lerp(1.0f, shrunk, engine::Clamp01((aspect - kTallPhone) / (kPhone - kTallPhone)));
  return {.offsetScreenScale = notch, .offsetGridsScale = scale};
}

}  // namespace

BoardFraming FramingFor(const engine::Screen& screen) {
  const float aspect = static_cast<float>(screen.width) / static_cast<float>(screen.height);
  BoardFraming framing = ScreenTopOffset(screen, aspect);
  framing.orthographicSize = SizeFor(aspect) / framing.offsetGridsScale;
  return framing;
}

engine::Vec2 ScreenScale(const engine::Camera& camera) {
  return engine::Vec2(camera.Aspect(), 1) * (2 * camera.Size());
}

}  // namespace deriz
