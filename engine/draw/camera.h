#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/draw/picture.h"

namespace engine {

// Screen pixels to one canvas unit: a canvas is never smaller than 720 x 1280.
float PixelsPerCanvasUnit(const Scene& scene);

// Looks straight at the plane from its object's position and draws the objects of its render layers (`Object::layer`),
// over what cameras of lower order have drawn. `enabled = false` switches it off; it still converts and renders into
// textures.
class Camera : public Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("size", size), f("order", order), f("layers", layers); }
  void Create() override;

  // The first camera that shows the object's layer, one that is on before one that is off; null if none does.
  static Camera* Showing(const Object& object);

  // Half the height of its view in world units. Unless it is set, a world unit is 100 canvas units.
  float Size() const;
  void SetSize(float halfHeight);
  float Aspect() const;  // width over height

  Vec2 ToScreen(Vec2 world) const;
  Vec2 ToWorld(Vec2 screen) const;
  Affine ViewToWorld() const;  // the view reaches from -1 to 1 both ways
  Affine WorldToView() const { return ViewToWorld().Inverse(); }

  bool IsOn() const;
  bool Shows(std::string_view layer) const;

  int order = 0;
  std::vector<std::string> layers{"Default"};
  Event<> resized;

 private:
  float size = 0;
};

}  // namespace engine
