#pragma once

#include <string_view>

#include "data/game_data.h"
#include "engine/core/ref.h"

namespace engine {
class Object;
class Scene;
}  // namespace engine

namespace game {

// Where rewards fly: of the objects tagged "coin", "life" and "prop", the last that is on the screen. Each may be
// empty.
struct Counters {
  static Counters Find(const engine::Scene& scene);

  // Whatever is neither coins nor lives counts as a prop.
  engine::Object* For(GameDataEnum kind) const;

  engine::Ref<engine::Object> CoinObj, LifeObj, PropObj;
};

constexpr bool IsLife(GameDataEnum kind) { return kind == GameDataEnum::LIFE || kind == GameDataEnum::UNLIMITEDLIFE; }

// Plays the particles of a template on a counter, above all forms. They are destroyed when they have ended. Returns
// null if the template is missing.
engine::Object* SparkleOn(engine::Object& counter, std::string_view effectName);

}  // namespace game
