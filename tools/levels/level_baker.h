#pragma once

#include <string>
#include <vector>

namespace tools {

// Compiles ASSETS/levels/**.level into CONTENT/eliminate/level/<variant>/<number>.txt. The variant is "main", or the
// name of the drawing's folder. Returns a line for each drawing that is wrong. If none is, removes the levels that have
// no drawing any more. The map counts the names, so each drawing must be named after its level, unless it may have
// `anyName`, as in a pack.
std::vector<std::string> BakeLevels(const std::string& assets, const std::string& content, bool anyName = false);

}  // namespace tools
