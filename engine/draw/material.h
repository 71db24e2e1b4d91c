#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "engine/draw/picture.h"
#include "engine/draw/shaders.h"

namespace engine {

// Set on a material, it takes the place of the drawn object's own picture.
inline constexpr std::string_view kMainTexture = "_MainTex";

// A shader and the values that it reads. They can be read back, also headless; one that was never set is 0 or none.
class Material {
 public:
  explicit Material(Shader shader = Shader::Plain);

  std::shared_ptr<Material> Copy() const;

  void Set(std::string_view name, float number) { Set(name, Vec4{number}); }
  void Set(std::string_view name, Color color) { Set(name, Vec4{color.r, color.g, color.b, color.a}); }
  void Set(std::string_view name, Vec4 vector);
  void SetTexture(std::string_view name, PictureRef picture);

  bool Has(std::string_view name) const { return values.contains(name); }
  float Number(std::string_view name) const { return Vector(name).x; }
  Vec4 Vector(std::string_view name) const;
  const Picture* GetTexture(std::string_view name) const;

  Shader shader;
  Vec2 textureOffset;  // moves the main texture, in its own widths and heights
  bool additive = false;

 private:
  std::map<std::string, Vec4, std::less<>> values;
  std::map<std::string, PictureRef, std::less<>> textures;
};
using MaterialRef = std::shared_ptr<Material>;

// The materials of settings/materials.json, and for each shader one that has its name and nothing set.
class Materials {
 public:
  Materials(Scene& scene, Pictures& pictures);

  // Shared by all who ask for this path. None and one log line if it is missing.
  MaterialRef Get(std::string_view path);

  // Values for every material that doesn't have them itself.
  Material globals;

 private:
  Scene& scene;
  Pictures& pictures;
  std::map<std::string, MaterialRef, std::less<>> byPath;
};

}  // namespace engine
