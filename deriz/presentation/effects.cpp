#include "deriz/presentation/effects.h"

#include "deriz/manager/level_run.h"
#include "deriz/presentation/particle.h"
#include "deriz/words/effect_names.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"

namespace deriz {
namespace {

// What an effect without an `EliminateParticle` gets, since it can't tell when it is over.
constexpr float kPlainEffectTime = 2;

}  // namespace

engine::Object* Effects::Take(std::string_view name) {
  if (name.empty()) return nullptr;
  engine::Object* effect = run.manager.pool.GetInstance(name, root, engine::Switched::Off);
  if (!effect) {
    run.scene.log.WarningOnce(engine::Format("The effect {0} is missing", name));
  } else if (auto* particle = effect->Get<EliminateParticle>()) {
    particle->ResetRandomSeed();
  }
  return effect;
}

engine::Object& Effects::GetEffect(std::string_view name, bool shouldActive) {
  engine::Object* effect = Take(name);
  if (!effect) effect = &root.Add(std::string(name));
  effect->SetActive(shouldActive);
  return *effect;
}

void Effects::ReleaseEffect(engine::Object& effect, float delay) {
  if (delay <= 0) return run.manager.pool.ReleaseInstance(effect);
  run.routines.Run(engine::After(delay, [this, waiting = engine::Ref(effect)] {
    if (waiting) ReleaseEffect(*waiting);
  }));
}

EliminateParticle* Effects::ShowBaseParticle(std::string_view name, engine::Vec3 position,
                                             const EffectOptions& options) {
  engine::Object* effect = Take(name);
  if (!effect) return nullptr;
  Announce(name);
  effect->SetWorld(position);
  auto* particle = effect->Get<EliminateParticle>();
  if (!particle) {
    effect->SetActive(true);
    ReleaseEffect(*effect, kPlainEffectTime);
    return nullptr;
  }

  particle->SetRightNowOrDelay(options.rightNowPlay);
  particle->ShowAdditional(options.showAdditional);
  if (options.lifeIndex >= 0) particle->SetLife(options.lifeIndex);
  effect->SetActive(true);
  particle->SetManager(*this);
  particle->SetHook(options.hook);
  particle->SetDistance(options.distance, options.oppositeDistance);
  if (options.syntheticCount > 0 && options.syntheticType != EliminateItemType::None) {
    particle->SetPop(options.syntheticCount, options.syntheticType);
  }
  particle->PlayAnimation();
  return particle;
}

void Effects::DelayShowBaseParticle(std::string_view name, engine::Vec3 position, float delay) {
  if (delay <= 0) {
    ShowBaseParticle(name, position);
    return;
  }
  run.routines.Run(
      engine::After(delay, [this, name = std::string(name), position] { ShowBaseParticle(name, position); }));
}

void Effects::ShowCountPop(EliminateItemType type, int count, engine::Vec3 position) {
  if (count < 1 || !run.settings.EnableSyntheticPop(type)) return;
  ShowBaseParticle(EliminateConstant::PARTICLE_DERIZ_PROP_POP, position,
                   {.syntheticCount = count, .syntheticType = type});
}

void Effects::Announce(std::string_view name) const {
  if (run.settings.isAutoMatchingModel) announced.Raise(name);
}

bool Effects::IsLow() const {
  return run.manager.performance.GetDevicePerformanceLevel() == DevicePerformanceLevel::Low;
}

}  // namespace deriz
