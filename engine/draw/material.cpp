#include "engine/draw/material.h"

#include "engine/content/assets.h"
#include "engine/core/scene.h"

namespace engine {
namespace {

struct MaterialEntry {
  void Fields(auto& f) {
    f("shader", shader), f("additive", additive), f("textureOffset", textureOffset);
    f("numbers", numbers), f("colors", colors), f("textures", textures);
  }

  std::string shader = "plain";
  bool additive = false;
  Vec2 textureOffset;
  OrderedMap<std::string, std::vector<float>> numbers;
  OrderedMap<std::string, Color> colors;
  OrderedMap<std::string, std::string> textures;
};

struct MaterialSettings {
  void Fields(auto& f) { f("materials", materials); }

  OrderedMap<std::string, MaterialEntry> materials;
};

MaterialRef Make(const MaterialEntry& entry, Pictures& pictures) {
  const std::optional<Shader> shader = ShaderNamed(entry.shader);
  if (!shader) return nullptr;
  auto material = std::make_shared<Material>(*shader);
  material->additive = entry.additive;
  material->textureOffset = entry.textureOffset;
  for (auto [name, numbers] : entry.numbers) {
    numbers.resize(4);
    material->Set(name, Vec4{numbers[0], numbers[1], numbers[2], numbers[3]});
  }
  for (const auto& [name, color] : entry.colors) material->Set(name, color);
  for (const auto& [name, picture] : entry.textures) material->SetTexture(name, pictures.Get(picture));
  return material;
}

}  // namespace

Material::Material(Shader shader) : shader(shader) {
  if (shader != Shader::Tinted) return;
  for (const char* factor : {"_MultiRed", "_MultiGreen", "_MultiBlue"}) Set(factor, 1.0f);
}

std::shared_ptr<Material> Material::Copy() const { return std::make_shared<Material>(*this); }

void Material::Set(std::string_view name, Vec4 vector) {
  if (const auto known = values.find(name); known != values.end()) {
    known->second = vector;
  } else {
    values.emplace(name, vector);
  }
}

void Material::SetTexture(std::string_view name, PictureRef picture) {
  textures[std::string(name)] = std::move(picture);
}

Vec4 Material::Vector(std::string_view name) const {
  const auto found = values.find(name);
  return found == values.end() ? Vec4{} : found->second;
}

const Picture* Material::GetTexture(std::string_view name) const {
  const auto found = textures.find(name);
  return found == textures.end() ? nullptr : found->second.get();
}

Materials::Materials(Scene& scene, Pictures& pictures) : scene(scene), pictures(pictures) {}

MaterialRef Materials::Get(std::string_view path) {
  if (const auto known = byPath.find(path); known != byPath.end()) return known->second;
  MaterialEntry entry{.shader = std::string(path)};
  for (const auto& [name, listed] : scene.assets.Settings<MaterialSettings>("materials").materials) {
    if (name == path) entry = listed;
  }
  const MaterialRef material = Make(entry, pictures);
  if (!material) scene.log.Warning(Format("The material {0} or its shader is missing", path));
  return byPath[std::string(path)] = material;
}

}  // namespace engine
