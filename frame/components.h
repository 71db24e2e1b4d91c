#pragma once

#include <string>

#include "engine/content/assets.h"
#include "engine/core/type_name.h"

namespace game {

// Makes components known to templates under their class names.
template <class... Components>
void RegisterComponents(engine::Assets& assets) {
  (assets.Register<Components>(std::string(engine::TypeName<Components>())), ...);
}

void RegisterFrameComponents(engine::Assets& assets);

}  // namespace game
