#pragma once

#include <string_view>

#include "deriz/words/item_type.h"
#include "engine/core/event.h"
#include "engine/core/math.h"
#include "engine/core/routines.h"

namespace engine {
class Object;
}

namespace deriz {

class EliminateParticle;
class EliminatePool;
class PerformanceProbe;
struct EliminateSettings;

// How an effect is to be shown. Effects that have no use for a setting ignore it.
struct EffectOptions {
  engine::Object* hook = nullptr;  // the effect follows it
  float distance = -1;             // how far the two beams of a line fly; negative: no limit
  float oppositeDistance = -1;
  int syntheticCount = -1;  // the number on a count label, which is for `syntheticType`
  EliminateItemType syntheticType = EliminateItemType::None;
  bool rightNowPlay = false;
  bool showAdditional = false;
  int lifeIndex = -1;
};

// The effects and flying copies of one level, taken from the pool by the name of their template. No rule depends on a
// template being there.
class Effects {
 public:
  // Effects become children of `root`.
  Effects(engine::Object& root, EliminatePool& pool, const EliminateSettings& settings,
          const PerformanceProbe& performance);

  // Returns an effect for the caller to move and release. For a name without a template it is an empty object.
  engine::Object& GetEffect(std::string_view name, bool shouldActive);
  void ReleaseEffect(engine::Object& effect, float delay = 0);

  // Plays an effect that releases itself when it is over. Returns null for a name that is empty or has no template, and
  // for an effect without an `EliminateParticle`.
  EliminateParticle* ShowBaseParticle(std::string_view name, engine::Vec3 position, const EffectOptions& options = {});
  void DelayShowBaseParticle(std::string_view name, engine::Vec3 position, float delay);

  // Shows a label with the type's picture and the count, if the host has asked for that type's labels.
  void ShowCountPop(EliminateItemType type, int count, engine::Vec3 position);

  void Announce(std::string_view name) const;

  // Whether the device has proved slow, so that effects should be the lighter ones.
  bool IsLow() const;

  engine::Object& root;
  engine::Event<std::string_view> announced;  // tells a tool that plays the level what it has to wait for

 private:
  engine::Object* Take(std::string_view name);

  EliminatePool& pool;
  const EliminateSettings& settings;
  const PerformanceProbe& performance;
  engine::Routines routines;
};

}  // namespace deriz
