#include <exception>
#include <iostream>

#include "tools/levels/level_baker.h"

int main(int argumentCount, char** arguments) try {
  if (argumentCount != 3) {
    std::cerr << "usage: bake_levels ASSETS CONTENT\n";
    return 2;
  }
  const std::vector<std::string> faults = tools::BakeLevels(arguments[1], arguments[2]);
  for (const std::string& fault : faults) std::cerr << fault << '\n';
  return faults.empty() ? 0 : 1;
} catch (const std::exception& error) {
  std::cerr << "bake_levels: " << error.what() << '\n';
  return 1;
}
