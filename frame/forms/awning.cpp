#include "frame/forms/awning.h"

#include <algorithm>

#include "engine/core/scene.h"
#include "engine/draw/camera.h"
#include "engine/draw/drawing.h"
#include "engine/draw/painter.h"
#include "engine/draw/picture_quads.h"
#include "engine/motion/curve.h"
#include "frame/context.h"
#include "frame/forms/ui_mgr.h"

namespace game {
namespace {

using engine::Box;

constexpr double kSecondsToFall = 0.2, kSecondsToRise = 0.35;

}  // namespace

Awning& Awning::Of(const Context& context) { return context.ui.GetTraCanvasTransfrom().Need<Awning>("Awning"); }

void Awning::Change() {
  const double now = scene.clock.Stepped();
  if (now < falls + kSecondsToFall) return;  // It is coming down already.
  Begin(now);
  if (scene.drawing.IsWatched()) left = scene.drawing.TakePicture();
}

void Awning::ChangeIn(double seconds) { Begin(scene.clock.Stepped() + seconds - kSecondsToFall); }

void Awning::Begin(double start) {
  falls = start;
  rises = start + kSecondsToFall;
  left = writing = nullptr;
  shownSign = nullptr;
}

void Awning::ShowSign(const engine::Object& sign, double readable) {
  if (scene.clock.Stepped() >= rises) return;  // It isn't coming down.
  if (scene.drawing.IsWatched()) writing = scene.drawing.TakePicture(sign);
  shownSign = sign;
  rises = std::max(rises, scene.clock.Stepped() + readable);
}

float Awning::Down() const {
  const double now = scene.clock.Stepped();
  if (now < rises) return Eased(engine::Ease::InQuad, engine::Clamp01((now - falls) / kSecondsToFall));
  return 1 - Eased(engine::Ease::OutQuad, engine::Clamp01((now - rises) / kSecondsToRise));
}

// While it comes down, it takes all touches: what is still seen below it is gone or about to go.
bool Awning::TakesPoint(engine::Vec2 screen) const {
  const double now = scene.clock.Stepped();
  const bool hidesAll = now >= falls && now < rises;
  return hidesAll || screen.y > (1 - Down()) * static_cast<float>(scene.screen.height);
}

void Awning::LateUpdate() {
  if (shownSign && !shownSign->ActiveInTree()) shownSign = nullptr;
  if (shownSign) rises = std::max(rises, scene.clock.Stepped());
}

void Awning::Draw(engine::Painter& painter) {
  const double now = scene.clock.Stepped();
  if (now >= falls + kSecondsToFall) left = nullptr;
  if (now >= rises + kSecondsToRise) writing = nullptr;
  const float down = Down();
  if (down <= 0 && !left) return;
  const engine::Camera* camera = engine::Camera::Showing(object);
  if (camera == nullptr) return;

  painter.UseWorld();
  const Box view = engine::kWholeView.Through(camera->ViewToWorld());
  const auto show = [&](const engine::PictureRef& picture, float from) {
    const Box share{{0, from}, {1, 1}};
    std::vector<engine::Vertex>& quad = painter.SpareQuads();
    AppendQuad(quad, {view.At(share.min), view.max}, {picture->uv.At(share.min), picture->uv.max}, {});
    painter.Draw(picture.get(), quad);
  };
  if (left) show(left, 0);

  const engine::Picture& cloth = *Shown();
  const float pixel = view.Width() / cloth.size.x;
  const float hem = cloth.slice.bottom * pixel;
  const engine::Vec2 drop{0, (view.Height() + hem) * (1 - down)};
  std::vector<engine::Vertex>& quads = painter.SpareQuads();
  AppendPicture(quads, cloth, {view.min - engine::Vec2(0, hem) + drop, view.max + drop}, pixel, {}, {});
  painter.Draw(&cloth, quads);
  const float read = drop.y / view.Height();
  if (writing && read < 1) show(writing, read);
}

}  // namespace game
