#include "tools/pictures/atlas.h"

#include <algorithm>

namespace pictures {
namespace {

constexpr int kMargin = 2;
constexpr int kWidthStep = 32;

Size WithMargin(const Picture& picture) {
  return {picture.texels.width + 2 * kMargin, picture.texels.height + 2 * kMargin};
}

Page OwnPage(const Picture& picture) {
  std::string name = picture.name;
  std::ranges::replace(name, '/', '.');
  return {name, picture.texels, 0, {{&picture, 0, 0}}};
}

// Each picture rises as far as it can on a page of at most this width. Those that find no room are left out.
Page Stack(const std::vector<const Picture*>& members, int width) {
  Page page{.name = "", .margin = kMargin};
  std::vector<int> filled(width);  // how far down each column is taken
  for (const Picture* picture : members) {
    const Size size = WithMargin(*picture);
    int left = 0, top = kMaxPageSide;
    for (int x = 0; x + size.width <= width; ++x) {
      if (filled[x] >= top || (x > 0 && filled[x] == filled[x - 1])) continue;
      const int y = *std::max_element(filled.begin() + x, filled.begin() + x + size.width);
      if (y < top) {
        left = x;
        top = y;
      }
    }
    if (top + size.height > kMaxPageSide) continue;
    std::fill_n(filled.begin() + left, size.width, top + size.height);
    page.slots.push_back({picture, left + kMargin, top + kMargin});
    page.size = {std::max(page.size.width, left + size.width), std::max(page.size.height, top + size.height)};
  }
  return page;
}

// Tries all widths: the page that takes the most pictures is the best, and of equal ones the one with the least area,
// which costs the least memory.
Page FillPage(const std::vector<const Picture*>& members) {
  const auto worth = [](const Page& page) { return std::pair(page.slots.size(), -page.size.width * page.size.height); };
  Page best;
  for (int width = kMaxPageSide; width > 0; width -= kWidthStep) {
    if (Page page = Stack(members, width); worth(page) > worth(best)) best = std::move(page);
  }
  return best;
}

void Pack(const std::string& atlas, std::vector<const Picture*> members, std::vector<Page>& pages) {
  std::ranges::stable_sort(members, std::greater(), [](const Picture* picture) { return picture->texels.height; });
  for (int number = 0; !members.empty(); ++number) {
    Page& page = pages.emplace_back(FillPage(members));
    page.name = atlas + "-" + std::to_string(number);
    for (const Slot& slot : page.slots) std::erase(members, slot.picture);
  }
}

}  // namespace

std::vector<Page> LayOutPages(const std::vector<Picture>& pictures) {
  std::vector<Page> pages;
  std::map<std::string, std::vector<const Picture*>> atlases;
  for (const Picture& picture : pictures) {
    const Size size = picture.ownPage ? picture.texels : WithMargin(picture);
    if (std::max(size.width, size.height) > kMaxPageSide) {
      throw SourceError({picture.file}, "'" + picture.name + "' is too large for a page; give it a smaller scale");
    }
    if (picture.ownPage) {
      pages.push_back(OwnPage(picture));
    } else {
      atlases[picture.atlas].push_back(&picture);
    }
  }
  for (const auto& [name, members] : atlases) Pack(name, members, pages);
  return pages;
}

}  // namespace pictures
