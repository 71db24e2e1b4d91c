#include "deriz/presentation/effects.h"

#include "deriz/presentation/particle.h"
#include "deriz/presentation/performance_probe.h"
#include "deriz/presentation/pool.h"
#include "deriz/words/effect_names.h"
#include "deriz/words/settings.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"

namespace deriz {
namespace {

// How long an effect without an `EliminateParticle` is shown, since it can't tell when it is over.
constexpr float kPlainEffectTime = 2;

}  // namespace

Effects::Effects(engine::Object& root, EliminatePool& pool, const EliminateSettings& settings,
                 const PerformanceProbe& performance)
    : root(root), pool(pool), settings(settings), performance(performance), routines(root.scene) {}

engine::Object* Effects::Take(std::string_view name) {
  if (name.empty()) return nullptr;
  engine::Object* effect = pool.GetInstance(name, root, engine::Switched::Off);
  if (!effect) {
    root.scene.log.WarningOnce(engine::Format("The effect {0} is missing", name));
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
  if (delay <= 0) return pool.ReleaseInstance(effect);
  routines.Run(engine::After(delay, [this, waiting = engine::Ref(effect)] {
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
  routines.Run(engine::After(delay, [this, name = std::string(name), position] { ShowBaseParticle(name, position); }));
}

void Effects::ShowCountPop(EliminateItemType type, int count, engine::Vec3 position) {
  if (count < 1 || !settings.EnableSyntheticPop(type)) return;
  ShowBaseParticle(EliminateConstant::PARTICLE_DERIZ_PROP_POP, position,
                   {.syntheticCount = count, .syntheticType = type});
}

void Effects::Announce(std::string_view name) const {
  if (settings.isAutoMatchingModel) announced.Raise(name);
}

bool Effects::IsLow() const { return performance.GetDevicePerformanceLevel() == DevicePerformanceLevel::Low; }

}  // namespace deriz
