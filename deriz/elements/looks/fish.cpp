#include "deriz/elements/looks/fish.h"

#include "deriz/words/constants.h"
#include "engine/core/object.h"
#include "engine/motion/skeleton.h"

namespace deriz {

void EliminateFish::AddPath(engine::Object& bowl) {
  object.SetParent(bowl, engine::Keep::World);
  object.SetScale(1);
  destinationPosition = {};
  swimming.Stop();
  swimming = Run(Swim());
}

void EliminateFish::Free(engine::Object& fishRoot) {
  const engine::Vec3 wayLeft = destinationPosition - object.Position();
  object.SetParent(fishRoot, engine::Keep::World);
  destinationPosition = object.Position() + wayLeft;
}

engine::Routine EliminateFish::Swim() {
  auto& body = object.Need<engine::Skeleton>("body");
  const float across = destinationPosition.x - object.Position().x;
  if (std::abs(across) > GRID_SIDE_SIZE / 2) body.SetMirrored(across > 0);  // its picture looks to the left
  body.Play(0, "move", /*loop=*/true);
  while (object.Position() != destinationPosition) {
    co_await engine::NextStep{};
    object.SetPosition(engine::MoveTowards(object.Position(), destinationPosition, speed * engine::kStep));
  }
  body.Play(0, "idle", /*loop=*/true);
}

}  // namespace deriz
