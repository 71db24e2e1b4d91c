#include "frame/forms/dimming.h"

#include <algorithm>

#include "engine/core/scene.h"
#include "engine/draw/camera.h"
#include "engine/draw/painter.h"
#include "engine/draw/picture_quads.h"
#include "frame/forms/sys_define.h"

namespace game {
namespace {

constexpr double kSecondsToCome = 0.15, kSecondsToGo = 0.12, kSecondsToMove = 0.12;
constexpr float kDarkest = SysDefine::SYS_UIMASK_TRANS_LUCENCY_COLOR_RGB_A;
// Plum, since black would make the game behind look dead.
constexpr engine::Color kShade{0.163f, 0.072f, 0.264f, 1};

}  // namespace

void Dimming::Create() {
  before = &object.Add<Sheet>();
  before->opacity = &Dimming::Before;
  here = &object.Add<Sheet>();
  here->opacity = &Dimming::Here;
}

void Dimming::Show(int order) {
  if (order != here->order) {
    before->order = here->order;
    here->order = order;
    moved = Strength() > 0 ? scene.clock.Stepped() : -1;
  }
  if (to < 1) FadeTo(1, kSecondsToCome);
}

void Dimming::Hide() {
  if (to > 0) FadeTo(0, std::max(kSecondsToGo, ownDarkness - scene.clock.Stepped()));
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

float Dimming::Here() const {
  const float share = moved < 0 ? 1 : engine::Clamp01((scene.clock.Stepped() - moved) / kSecondsToMove);
  return kDarkest * Strength() * share;
}

// What lies behind both sheets is as dark as behind one.
float Dimming::Before() const { return 1 - (1 - kDarkest * Strength()) / (1 - Here()); }

void Dimming::Sheet::Draw(engine::Painter& painter) {
  const float alpha = (object.Need<Dimming>().*opacity)();
  const engine::Camera* camera = engine::Camera::Showing(object);
  if (alpha <= 0.001f || camera == nullptr) return;
  engine::Color shade = kShade;
  shade.a = alpha;
  std::vector<engine::Vertex>& quad = painter.SpareQuads();
  AppendQuad(quad, engine::kWholeView.Through(camera->ViewToWorld()), {}, engine::Color32::From(shade));
  painter.UseWorld();
  painter.Draw(nullptr, quad);
}

}  // namespace game
