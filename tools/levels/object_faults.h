#pragma once

#include <string>
#include <vector>

#include "deriz/board/level/level_data.h"

namespace tools {

// What keeps the objects of a page from working as a player would expect.
std::vector<std::string> ObjectFaults(const deriz::EliminatePageData& page);

}  // namespace tools
