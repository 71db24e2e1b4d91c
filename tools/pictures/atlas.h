#pragma once

#include <string>
#include <vector>

#include "tools/pictures/composer.h"

namespace pictures {

inline constexpr int kMaxPageSide = 2048;

struct Slot {
  const Picture* picture;
  int x;
  int y;
};

struct Page {
  std::string name;
  Size size = {};
  int margin = 0;  // free texels round each slot
  std::vector<Slot> slots = {};
};

// Gives every picture a position on a page. Atlases never share a page, so that a screen loads little that it doesn't
// show.
std::vector<Page> LayOutPages(const std::vector<Picture>& pictures);

}  // namespace pictures
