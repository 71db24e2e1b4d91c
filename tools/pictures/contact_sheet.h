#pragma once

#include <string>
#include <vector>

#include "tools/pictures/cache.h"

namespace pictures {

struct SheetOrder {
  std::vector<std::string> prefixes;  // of the names of the pictures to show
  int size = 128;                     // of the large view
};

// A PNG that shows each picture under its name: large, and at 68 pixels in colour and in grey.
void DrawContactSheet(const Path& artFolder, const SheetOrder& order, const Path& png, const Cache& cache);

}  // namespace pictures
