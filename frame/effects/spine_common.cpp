#include "frame/effects/spine_common.h"

#include "engine/core/object.h"
#include "engine/motion/skeleton.h"

namespace game::SpineCommon {
namespace {

// Sits beside the skeleton, so that the listeners are destroyed with it.
struct Listeners : engine::Component {
  using Component::Component;
  std::vector<engine::Hold> held;
};

std::vector<engine::Hold>& ListenersOf(engine::Skeleton& anim) {
  auto* listeners = anim.object.Get<Listeners>();
  return (listeners ? *listeners : anim.object.Add<Listeners>()).held;
}

}  // namespace

void PlaySpine(engine::Skeleton& anim, std::vector<std::string> play, bool loop, size_t inxdex,
               std::function<void()> end) {
  UnRegister(anim);
  anim.Play(0, play.at(inxdex), /*loop=*/false);
  PlaySpineAddEvent(anim, [&anim, play = std::move(play), loop, next = inxdex + 1, end = std::move(end)] {
    if (!loop) UnRegister(anim);
    if (end && (!loop || next == play.size())) end();
    if (loop) PlaySpine(anim, play, loop, next % play.size());
  });
}

void PlaySpineAddEvent(engine::Skeleton& anim, std::function<void()> action) {
  ListenersOf(anim).push_back(anim.completed.On([action = std::move(action)](int, std::string_view) { action(); }));
}

void UnRegister(engine::Skeleton& anim) { ListenersOf(anim).clear(); }

}  // namespace game::SpineCommon
