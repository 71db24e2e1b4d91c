#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>

#include "engine/core/ref.h"
#include "engine/ui/text_style.h"

namespace engine {

class Assets;
class InputField;
class Pointer;
class Scene;

// What the canvases of a scene share: `scene.ui`.
class Ui {
 public:
  Ui(Scene& scene, Pointer& pointer) : pointer(pointer), scene(scene) {}

  // From settings/text_styles.json. An empty name is "default"; so is a missing one, with a log line.
  const TextStyle& Style(std::string_view name);

  // Counts the changes that may alter a size. Rows and columns line up again when they are next read.
  void LayoutChanged() { ++layoutVersion; }
  uint64_t LayoutVersion() const { return layoutVersion; }

  Pointer& pointer;
  Ref<InputField> focus;

 private:
  Scene& scene;
  std::map<std::string, TextStyle, std::less<>> styles;
  uint64_t layoutVersion = 1;
};

// Makes the components of engine/draw and engine/ui known to templates.
void RegisterVisuals(Assets& assets);

}  // namespace engine
