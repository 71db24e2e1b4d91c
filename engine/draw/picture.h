#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "engine/draw/geometry.h"

namespace engine {

class PageKeeper;
class Scene;
struct Texture;

inline constexpr float kPixelsPerWorldUnit = 100;

// An area of a texture. All but its pixels is known headless too.
struct Picture {
  std::string name;
  std::shared_ptr<Texture> texture;
  Box uv{{0, 0}, {1, 1}};
  Vec2 size;      // in reference pixels, whatever density the build packs
  Margins slice;  // the border that keeps its size when the picture is a panel
  bool opaque = false;
};
using PictureRef = std::shared_ptr<const Picture>;

// The pictures that the build has packed, by name: "kit/panel".
class Pictures {
 public:
  Pictures(Scene& scene, PageKeeper& keeper);

  // None, silently, if there is no such picture.
  PictureRef Find(std::string_view name);
  // A stand-in and one log line if there is none.
  PictureRef Get(std::string_view name);

  // A new texture as large as the screen, for a camera to draw into. It is freed with its last holder.
  PictureRef MakeTarget() const;
  PictureRef MakeTarget(int width, int height) const;

 private:
  void ReadIndex();
  std::shared_ptr<Texture> Page(const std::string& name, int width, int height, bool tiled);

  Scene& scene;
  PageKeeper& keeper;
  bool indexRead = false;
  std::map<std::string, PictureRef, std::less<>> byName, standIns;
  std::map<std::string, std::shared_ptr<Texture>, std::less<>> pages;
};

}  // namespace engine
