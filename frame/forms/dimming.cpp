#include "frame/forms/dimming.h"

#include <algorithm>

#include "engine/core/scene.h"
#include "engine/draw/camera.h"
#include "engine/draw/painter.h"
#include "engine/draw/picture_quads.h"
#include "engine/ui/rect.h"
#include "frame/forms/sys_define.h"

namespace game {
namespace {

constexpr double kFadeInSeconds = 0.15, kFadeOutSeconds = 0.12, kMoveSeconds = 0.12;
constexpr float kSoftEdge = 0.1f;  // of the hole's height
constexpr float kDarkest = SysDefine::SYS_UIMASK_TRANS_LUCENCY_COLOR_RGB_A;
// Plum, since black would make the game behind look dead.
constexpr engine::Color kShade{0.163f, 0.072f, 0.264f, 1};

// Covers all of the view but `hole`, which has a soft edge.
void AppendAround(std::vector<engine::Vertex>& quads, engine::Box view, engine::Box hole, engine::Color32 shade) {
  const float edge = kSoftEdge * hole.Height();
  const std::array x{view.min.x, hole.min.x, hole.min.x + edge, hole.max.x - edge, hole.max.x, view.max.x};
  const std::array y{view.min.y, hole.min.y, hole.min.y + edge, hole.max.y - edge, hole.max.y, view.max.y};
  const auto isInside = [](size_t line) { return line == 2 || line == 3; };
  const auto append = [&](size_t column, size_t row) {
    engine::Color32 color = shade;
    if (isInside(column) && isInside(row)) color.a = 0;
    quads.push_back({{x[column], y[row]}, color, {}});
  };
  for (size_t row = 0; row + 1 < y.size(); ++row) {
    for (size_t column = 0; column + 1 < x.size(); ++column) {
      // The cut between a corner's two triangles leaves out its bright point, which rounds it.
      if (column != row) append(column, row);
      append(column + 1, row);
      append(column + 1, row + 1);
      append(column, row + 1);
      if (column == row) append(column, row);
    }
  }
}

}  // namespace

void Dimming::Create() {
  previous = &object.Add<Sheet>();
  previous->opacity = &Dimming::PreviousOpacity;
  current = &object.Add<Sheet>();
  current->opacity = &Dimming::CurrentOpacity;
}

void Dimming::Show(int order, engine::Object* bright) {
  if (order != current->order) {
    previous->order = current->order;
    previous->bright = current->bright;
    current->order = order;
    moved = Strength() > 0 ? scene.clock.Stepped() : -1;
  }
  current->bright = bright;
  if (to < 1) FadeTo(1, kFadeInSeconds);
}

void Dimming::Hide() {
  if (to > 0) FadeTo(0, std::max(kFadeOutSeconds, ownDarkness - scene.clock.Stepped()));
}

void Dimming::GiveWay(float seconds) {
  ownDarkness = scene.clock.Stepped() + seconds;
  if (to == 0 && Strength() > 0) FadeTo(0, seconds);
}

void Dimming::FadeTo(float target, double duration) {
  from = Strength();
  to = target;
  since = scene.clock.Stepped();
  seconds = duration;
}

float Dimming::Strength() const {
  if (seconds <= 0) return to;
  return engine::Lerp(from, to, engine::Clamp01((scene.clock.Stepped() - since) / seconds));
}

float Dimming::CurrentOpacity() const {
  const float share = moved < 0 ? 1 : engine::Clamp01((scene.clock.Stepped() - moved) / kMoveSeconds);
  return kDarkest * Strength() * share;
}

// What lies behind both sheets is as dark as behind one.
float Dimming::PreviousOpacity() const { return 1 - (1 - kDarkest * Strength()) / (1 - CurrentOpacity()); }

void Dimming::Sheet::Draw(engine::Painter& painter) {
  const float alpha = (object.Need<Dimming>().*opacity)();
  const engine::Camera* camera = engine::Camera::Showing(object);
  if (alpha <= 0.001f || camera == nullptr) return;
  engine::Color shade = kShade;
  shade.a = alpha;
  const engine::Box view = engine::kWholeView.Through(camera->ViewToWorld());
  std::vector<engine::Vertex>& quads = painter.SpareQuads();
  if (bright) {
    const engine::Box hole = engine::Rect::Of(*bright).OnScreen();
    AppendAround(quads, view, {camera->ToWorld(hole.min), camera->ToWorld(hole.max)}, engine::Color32::From(shade));
  } else {
    AppendQuad(quads, view, {}, engine::Color32::From(shade));
  }
  painter.UseWorld();
  painter.Draw(nullptr, quads);
}

}  // namespace game
