#include "deriz/presentation/effect_helpers.h"

#include "deriz/presentation/effect_parts.h"
#include "deriz/presentation/particle.h"
#include "engine/content/assets.h"
#include "engine/draw/line.h"
#include "engine/motion/skeleton.h"

namespace deriz {

void RegisterEffectComponents(engine::Assets& assets) {
  assets.Register<EliminateParticle>("EliminateParticle");
  assets.Register<EliminateClear>("EliminateClear");
  assets.Register<EliminateDelayShowAndHide>("EliminateDelayShowAndHide");
  assets.Register<EliminateTrailSetting>("EliminateTrailSetting");
  assets.Register<EliminateSortingOrder>("EliminateSortingOrder");
}

void EliminateClear::Enabled() {
  ClearTrail();
  shouldClear = true;
  if (auto* skeleton = object.Get<engine::Skeleton>()) skeleton->Restart();
}

void EliminateClear::LateUpdate() {
  if (std::exchange(shouldClear, false)) ClearTrail();
}

void EliminateClear::ClearTrail() const {
  if (auto* trail = object.Get<engine::Trail>()) trail->Clear();
}

void EliminateDelayShowAndHide::Enabled() {
  for (const ElimianteShowHideNode& node : nodes) {
    Set(node, /*fired=*/false);
    Run(Play(node));
  }
}

// A negative delay fires in the first step, a delay of 0 in the second.
engine::Routine EliminateDelayShowAndHide::Play(const ElimianteShowHideNode& node) {
  co_await engine::NextStep{};
  if (node.delay >= 0) {
    co_await engine::Seconds(node.delay);
    co_await engine::NextStep{};
  }
  Set(node, /*fired=*/true);
}

void EliminateDelayShowAndHide::Set(const ElimianteShowHideNode& node, bool fired) const {
  for (const std::string& part : node.show) ShowPart(object, part, fired);
  for (const std::string& part : node.hide) ShowPart(object, part, !fired);
}

void EliminateTrailSetting::Start() {
  trailRenderer = &object.Need<engine::Trail>();
  startWidth = trailRenderer->width;
  startGradient = trailRenderer->gradient;
  if (startGradient.colors.empty()) startGradient.colors.emplace_back();
  if (startGradient.alphas.keys.empty()) startGradient.alphas.keys.push_back({0, 1});
}

void EliminateTrailSetting::Update() {
  if (!trailRenderer) return;
  trailRenderer->width = startWidth * widthScale;
  trailRenderer->time = time;
  engine::Gradient& gradient = trailRenderer->gradient = startGradient;
  for (engine::Gradient::Key& key : gradient.colors) key.color = key.color * color;
  for (engine::Vec2& key : gradient.alphas.keys) key.y *= color.a;
}

void EliminateSortingOrder::SetSortingOrder(int height, int width) {
  const int wanted = (height + width) % 2 == 0 ? 1 : 0;
  const int change = wanted - std::exchange(lift, wanted);
  for (const auto& component : object.Components()) {
    if (auto* drawn = dynamic_cast<engine::Drawable*>(component.get())) drawn->order += change;
  }
}

}  // namespace deriz
