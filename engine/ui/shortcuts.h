#pragma once

#include <functional>

#include "engine/core/hold.h"
#include "engine/system/input.h"

namespace engine {

class Scene;

// Calls `handler` whenever keys have gone down or up, even while the scene's speed is 0, but not while someone is
// typing into a field.
Hold OnShortcuts(Scene& scene, std::function<void(const Input&)> handler);

}  // namespace engine
