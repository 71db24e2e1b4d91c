#include "engine/ui/shortcuts.h"

#include "engine/core/scene.h"
#include "engine/ui/input_field.h"
#include "engine/ui/ui.h"

namespace engine {

Hold OnShortcuts(Scene& scene, std::function<void(const Input&)> handler) {
  return scene.input.keysChanged.On([&scene, handler = std::move(handler)] {
    if (!scene.ui.focus) handler(scene.input);
  });
}

}  // namespace engine
