#include "deriz/presentation/self_starters.h"

#include "deriz/presentation/animator.h"
#include "deriz/presentation/spine.h"
#include "engine/core/object.h"
#include "engine/core/paintable.h"
#include "engine/core/scene.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/skeleton.h"

namespace deriz {
namespace {

const std::string& AnyOf(const std::vector<std::string>& names, engine::Random& random) {
  return names[random.Whole(0, std::ssize(names))];
}

}  // namespace

void EliminatePlaySpineOnEnable::Enabled() {
  engine::Object* figure = object.Find(spineAnimator);
  auto* skeleton = figure ? figure->Get<engine::Skeleton>() : nullptr;
  if (!skeleton || spinePlayClips.empty()) return;
  figure->SetActive(true);
  skeleton->Restart();
  PlayLayered(*skeleton, spinePlayClips);
}

void EliminateRandomAnimation::Start() {
  if (stateNames.empty()) return;
  const std::string& state = AnyOf(stateNames, scene.looks);
  EliminateAnimator::Play(object.Get<engine::ClipPlayer>(), state, scene.looks.Real(0, 1));
}

void EliminateRandonSprite::Enabled() {
  auto* sprite = object.Get<engine::Paintable>();
  if (sprite && !sprites.empty()) sprite->SetPicture(AnyOf(sprites, scene.looks));
}

}  // namespace deriz
