#include "frame/context.h"

#include "engine/core/scene.h"
#include "frame/context_link.h"

namespace game {

Context& ContextOf(const engine::Object& object) { return object.scene.root.Need<ContextLink>(kStartObject).context; }

}  // namespace game
