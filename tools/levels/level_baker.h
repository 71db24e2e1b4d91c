#pragma once

#include <string>
#include <vector>

namespace tools {

// Compiles ASSETS/levels/**.level into CONTENT/eliminate/level/<variant>/<number>.txt. The variant is "main", or the
// name of the drawing's folder. Returns a line for each drawing that is wrong. If none is, removes the levels that have
// no drawing any more.
std::vector<std::string> BakeLevels(const std::string& assets, const std::string& content);

// A line for each drawing of the game's own that isn't named after its level, since the map counts the names.
std::vector<std::string> MisnamedLevels(const std::string& assets, const std::string& content);

}  // namespace tools
