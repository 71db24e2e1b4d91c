#include "tools/pictures/atlas.h"

#include <algorithm>

namespace pictures {
namespace {

constexpr int kMargin = 2;

Size WithMargin(const Picture& picture) {
  return {picture.texels.width + 2 * kMargin, picture.texels.height + 2 * kMargin};
}

Page OwnPage(const Picture& picture) {
  std::string name = picture.name;
  std::ranges::replace(name, '/', '.');
  return {name, picture.texels, 0, {{&picture, 0, 0}}};
}

// Fills shelves from the top, tallest pictures first. A picture goes on the first shelf that has room for it.
void Pack(std::vector<const Picture*> members, std::vector<Page>& pages) {
  struct Shelf {
    size_t page;
    int top;
    int used;
  };
  std::ranges::stable_sort(members, std::greater(), [](const Picture* picture) { return picture->texels.height; });
  const size_t firstPage = pages.size();
  std::vector<Shelf> shelves;
  for (const Picture* picture : members) {
    const Size size = WithMargin(*picture);
    auto shelf = std::ranges::find_if(shelves, [&](const Shelf& s) { return s.used + size.width <= kLargestPage; });
    if (shelf == shelves.end()) {
      if (shelves.empty() || pages.back().size.height + size.height > kLargestPage) {
        pages.push_back({.name = picture->atlas + "-" + std::to_string(pages.size() - firstPage), .margin = kMargin});
      }
      shelf = shelves.insert(shelves.end(), {pages.size() - 1, pages.back().size.height, 0});
      pages.back().size.height += size.height;
    }
    Page& page = pages[shelf->page];
    page.slots.push_back({picture, shelf->used + kMargin, shelf->top + kMargin});
    shelf->used += size.width;
    page.size.width = std::max(page.size.width, shelf->used);
  }
}

}  // namespace

std::vector<Page> LayOutPages(const std::vector<Picture>& pictures) {
  std::vector<Page> pages;
  std::map<std::string, std::vector<const Picture*>> atlases;
  for (const Picture& picture : pictures) {
    const Size size = picture.ownPage ? picture.texels : WithMargin(picture);
    if (std::max(size.width, size.height) > kLargestPage) {
      throw SourceError({picture.file}, "'" + picture.name + "' is too large for a page; give it a smaller scale");
    }
    if (picture.ownPage) {
      pages.push_back(OwnPage(picture));
    } else {
      atlases[picture.atlas].push_back(&picture);
    }
  }
  for (const auto& [name, members] : atlases) Pack(members, pages);
  return pages;
}

}  // namespace pictures
