#include "engine/draw/font.h"

#include "engine/content/assets.h"
#include "engine/core/scene.h"
#include "engine/draw/face.h"
#include "engine/draw/glyph_atlas.h"
#include "engine/draw/text_layout.h"

namespace engine {
namespace {

constexpr float kUnknownAdvance = 0.67f;

struct FontSettings {
  void Fields(auto& f) { f("faces", faces), f("fonts", fonts); }

  OrderedMap<std::string, Face::Settings> faces;
  OrderedMap<std::string, std::vector<std::string>> fonts;
};

}  // namespace

Glyph& Font::GlyphOf(char32_t code) {
  const auto [entry, fresh] = glyphs.try_emplace(code);
  Glyph& glyph = entry->second;
  if (!fresh) return glyph;
  for (Face* face : chain) {
    if (const unsigned index = face->IndexOf(code))
      return glyph = {face, index, face->Advance(index), face->PictureOf(index)};
  }
  const std::string character = EncodeUtf8({&code, 1});
  scene.log.WarningOnce(Format("No font has \"{0}\", the character number {1}", character, static_cast<int>(code)));
  return glyph = {.advance = kUnknownAdvance};
}

Fonts::Fonts(Scene& scene) : scene(scene), atlas(std::make_unique<GlyphAtlas>()) {}

Fonts::~Fonts() = default;

Font& Fonts::Get(std::string_view path) {
  if (!inUse) ReadSettings();
  if (path.empty()) return *inUse;
  if (const auto found = byPath.find(path); found != byPath.end()) return found->second;
  scene.log.WarningOnce(Format("The font {0} is missing", path));
  return *inUse;
}

void Fonts::ReadSettings() {
  const auto settings = scene.assets.Settings<FontSettings>("fonts");
  for (const auto& [name, face] : settings.faces) faces[name] = std::make_unique<Face>(scene, face);
  for (const auto& [path, names] : settings.fonts) {
    std::vector<Face*> chain;
    for (const std::string& name : names) {
      if (faces.contains(name)) {
        chain.push_back(faces[name].get());
      } else {
        scene.log.Warning(Format("settings/fonts.json has no face {0}", name));
      }
    }
    Font& font = byPath.try_emplace(path, scene, std::move(chain)).first->second;
    if (!inUse) inUse = &font;
  }
  if (!inUse) inUse = &byPath.try_emplace("", scene, std::vector<Face*>()).first->second;
}

}  // namespace engine
