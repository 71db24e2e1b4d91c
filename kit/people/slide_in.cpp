#include "kit/people/slide_in.h"

#include "engine/core/scene.h"
#include "engine/motion/sequence.h"

namespace game {

constexpr float kOffScreen = 1000;

void SlideIn(engine::Object& part, int turn, const TeamInfoEntranceData& entrance) {
  part.scene.tweens.Stop(part);
  const float y = part.Position().y;
  part.SetPosition({kOffScreen, y});
  const auto path = engine::Path::Polyline({{kOffScreen, y}, {entrance.springbackDistance, y}, {0, y}});
  engine::Sequence(part).Wait(entrance.waitTime * static_cast<float>(turn)).Follow(part, path, entrance.time).Go();
}

}  // namespace game
