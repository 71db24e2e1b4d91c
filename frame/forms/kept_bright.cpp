#include "frame/forms/kept_bright.h"

#include "engine/core/scene.h"

namespace game {

engine::Object* KeptBright::Target() const {
  const std::vector<engine::Object*> tagged = scene.Tagged(tag);
  return tagged.empty() ? nullptr : tagged.front();
}

}  // namespace game
