#pragma once

#include <unistd.h>

#include <fstream>

namespace bench {

inline double ResidentMegabytes() {
  size_t pages = 0;
  std::ifstream("/proc/self/statm") >> pages >> pages;
  return static_cast<double>(pages * getpagesize()) / (1 << 20);
}

}  // namespace bench
