#include "kit/rewards/counters.h"

#include <algorithm>
#include <ranges>

#include "engine/core/scene.h"
#include "engine/draw/particles.h"
#include "engine/ui/rect.h"
#include "frame/context.h"
#include "frame/layout/coordinate_transformation.h"
#include "frame/resources/resources_mgr.h"

namespace game {
namespace {

using engine::Object;

constexpr int kEffectOrder = 999'999;

// Destroys its object when the last of its particles has gone.
class DestroyWhenSpent : public engine::Component {
 public:
  using Component::Component;
  void Update() override {
    if (std::ranges::none_of(object.All<engine::Particles>(), &engine::Particles::Playing)) object.Destroy();
  }
};

Object* FindCounter(const engine::Scene& scene, std::string_view tag) {
  const std::vector<Object*> tagged = scene.Tagged(tag);
  for (Object* counter : tagged | std::views::reverse) {
    if (counter->ActiveInTree() && CoordinateTransformation::IsVisibleFrom(engine::Rect::Of(*counter))) return counter;
  }
  return nullptr;
}

}  // namespace

Counters Counters::Find(const engine::Scene& scene) {
  return {FindCounter(scene, "coin"), FindCounter(scene, "life"), FindCounter(scene, "prop")};
}

Object* Counters::For(GameDataEnum kind) const {
  if (kind == GameDataEnum::CION) return CoinObj.Get();
  return IsLife(kind) ? LifeObj.Get() : PropObj.Get();
}

Object* SparkleOn(Object& counter, std::string_view effectName) {
  Object* effect = ContextOf(counter).resources.LoadAsset(effectName, /*isCatch=*/true, counter);
  if (effect == nullptr) return nullptr;
  effect->Add<DestroyWhenSpent>();
  for (engine::Sorted* part : effect->All<engine::Sorted>()) part->order = kEffectOrder;
  return effect;
}

}  // namespace game
