#include "engine/draw/page_keeper.h"

#include <algorithm>
#include <utility>

#include "engine/draw/renderer.h"
#include "engine/draw/texture.h"

namespace engine {
namespace {

size_t Bytes(const Texture& texture) {
  const size_t full = size_t{4} * texture.width * texture.height;
  return texture.storage->hasSmallerCopies ? full * 4 / 3 : full;
}

}  // namespace

void PageKeeper::Add(std::string name, std::shared_ptr<Texture> texture) {
  pages.push_back({std::move(name), std::move(texture)});
  pages.back().stays = IsKept(pages.back());
}

Hold PageKeeper::Keep(std::string beginning) {
  auto held = std::make_shared<const std::string>(std::move(beginning));
  std::erase_if(kept, [](const auto& each) { return each.expired(); });  // without a screen, no frame does it
  kept.push_back(held);
  for (Page& page : pages) {
    page.stays = IsKept(page);
    page.leftOver = page.texture->storage && !page.stays;
  }
  return Hold([held]() mutable { held.reset(); });
}

bool PageKeeper::IsKept(const Page& page) const {
  return std::ranges::any_of(kept, [&](const auto& each) {
    const auto beginning = each.lock();
    return beginning && page.name.starts_with(*beginning);
  });
}

void PageKeeper::AfterFrame(Renderer& renderer, const Material& globals, double now) {
  if (std::erase_if(kept, [](const auto& each) { return each.expired(); }) > 0) {
    for (Page& page : pages) page.stays = IsKept(page);
  }
  size_t bytes = 0;
  std::vector<Page*> resting;
  for (Page& page : pages) {
    Texture& texture = *page.texture;
    // This shows nothing, but it loads the page.
    if (page.stays && !texture.storage) renderer.Draw({{.texture = &texture}, globals});
    if (!texture.storage) continue;
    bytes += Bytes(texture);
    if (std::exchange(texture.used, false) || page.stays) {
      page.lastUsed = now;
    } else {
      resting.push_back(&page);
    }
  }
  std::ranges::sort(resting, {}, &Page::lastUsed);
  for (Page* page : resting) {
    const double rest = now - page->lastUsed;
    if (rest < (page->leftOver || bytes > kMaxBytes ? kMinRest : kMaxRest)) continue;
    page->leftOver = false;
    bytes -= Bytes(*page->texture);
    page->texture->storage.reset();
  }
}

}  // namespace engine
