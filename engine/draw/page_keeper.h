#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/hold.h"

namespace engine {

class Material;
class Renderer;
struct Texture;

// Decides which pages of pictures stay with the graphics processor. A page that it frees is loaded from its file again
// when it is next drawn.
class PageKeeper {
 public:
  // The seconds without being drawn after which a page is freed: normally, and while all pages take more than
  // `kMaxBytes`.
  static constexpr double kMaxRest = 20, kMinRest = 1;
  static constexpr size_t kMaxBytes = size_t{48} << 20;

  void Add(std::string name, std::shared_ptr<Texture> texture);
  // Loads the pages whose names begin like this ahead of their use, and keeps them. This also marks the start of a new
  // scene: other pages that are loaded now get only `kMinRest`.
  Hold Keep(std::string beginning);
  void AfterFrame(Renderer& renderer, const Material& globals, double now);

 private:
  struct Page {
    std::string name;
    std::shared_ptr<Texture> texture;
    double lastUsed = 0;
    bool stays = false, leftOver = false;
  };
  bool IsKept(const Page& page) const;

  std::vector<Page> pages;
  std::vector<std::weak_ptr<const std::string>> kept;
};

}  // namespace engine
