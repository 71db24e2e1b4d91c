#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/draw/geometry.h"
#include "engine/draw/picture.h"

namespace engine {

class Face;
class GlyphAtlas;
class Scene;

// One character of one face. Measures are in ems and the same headless.
struct Glyph {
  Face* face = nullptr;  // none: the box that stands for an unknown character
  unsigned index = 0;
  float advance = 0;
  PictureRef picture;  // one in colours of its own, which the atlas can't hold

  // Filled in by the atlas when it is first drawn.
  int edition = 0, frame = 0;
  bool blank = false;
  Box box, uv;
};

// A chain of faces: a character comes from the first that has it.
class Font {
 public:
  Font(Scene& scene, std::vector<Face*> chain) : scene(scene), chain(std::move(chain)) {}

  // A character that no face has is a box, and is logged once.
  Glyph& GlyphOf(char32_t code);

 private:
  Scene& scene;
  std::vector<Face*> chain;
  std::unordered_map<char32_t, Glyph> glyphs;
};

// The fonts of settings/fonts.json, by path: "Font/font_ui".
class Fonts {
 public:
  explicit Fonts(Scene& scene);
  ~Fonts();

  // An empty path is the font in use; so is one that is missing, with a log line.
  Font& Get(std::string_view path = "");
  // Sets the font of every text that has none of its own, also of those that are shown already.
  void Use(std::string_view path) { inUse = &Get(path); }

  GlyphAtlas& Atlas() { return *atlas; }

 private:
  void ReadSettings();

  Scene& scene;
  std::map<std::string, std::unique_ptr<Face>> faces;
  std::unique_ptr<GlyphAtlas> atlas;
  std::map<std::string, Font, std::less<>> byPath;
  Font* inUse = nullptr;
};

}  // namespace engine
