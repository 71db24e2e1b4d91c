#pragma once

#include <memory>
#include <span>
#include <string>

#include "engine/core/hold.h"
#include "engine/draw/bitmap.h"
#include "engine/draw/picture.h"

struct FT_FaceRec_;
struct FT_LibraryRec_;

namespace engine {

class Scene;

// A font file, open only while new characters are met: a large one costs megabytes. A file that can't be read has no
// characters. One without outlines has pictures, an em high.
class Face {
 public:
  static constexpr double kMaxRest = 10;  // seconds

  struct Settings {
    void Fields(auto& f) { f("file", file), f("index", index), f("weight", weight), f("last", last); }

    std::string file;
    int index = 0;        // in a file of several
    float weight = 0;     // ems by which strokes grow on each side, which also rounds their corners
    int last = 0x10FFFF;  // characters beyond this one are left to the next face
  };
  // One channel of coverage, and its lower left corner's distance from the pen.
  struct Shape {
    Bitmap coverage;
    int left = 0, bottom = 0;
  };

  Face(Scene& scene, Settings settings) : scene(scene), settings(std::move(settings)) {}

  // 0 if it hasn't the character.
  unsigned IndexOf(char32_t code);
  // In ems.
  float Advance(unsigned index);
  float Weight() const { return settings.weight; }
  Shape Render(unsigned index, int pixelsPerEm);
  // None if the face has outlines.
  PictureRef PictureOf(unsigned index);

 private:
  bool Open();
  void CloseIfResting();
  void Paint(unsigned index, std::span<uint8_t> pixels);

  Scene& scene;
  Settings settings;
  bool unreadable = false;
  double lastUsed = 0;
  Hold watching;
  std::unique_ptr<FT_LibraryRec_, int (*)(FT_LibraryRec_*)> library{nullptr, nullptr};
  std::unique_ptr<FT_FaceRec_, int (*)(FT_FaceRec_*)> face{nullptr, nullptr};
};

}  // namespace engine
