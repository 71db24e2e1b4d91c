#include "deriz/presentation/messager.h"

#include "deriz/presentation/particle.h"
#include "engine/motion/clip_player.h"

namespace deriz {

void EliminateMessager::ClipEvent(std::string_view name) {
  if (const auto found = callbacks.find(name); found != callbacks.end()) {
    if (const std::function<void()> callback = found->second) callback();  // a copy: it may replace itself
  } else if (name == "OnParticleAnimationDone") {
    if (auto* particle = object.Above<EliminateParticle>()) particle->ReleaseParticle();
  } else if (name == "OnBGCoverAnimationDone") {
    object.SetActive(false);
  } else if (name == "SetAnimatorToDisable") {
    if (auto* animator = object.Get<engine::ClipPlayer>()) animator->enabled = false;
  } else if (item) {
    item->ClipEvent(name);
  }
}

}  // namespace deriz
