#pragma once

#include <unistd.h>

#include <fstream>

namespace bench {

struct Megabytes {
  double all, ofFiles;  // the latter: code and fonts, which the system can drop and read again
};

inline Megabytes Resident() {
  double reserved = 0, pages = 0, pagesOfFiles = 0;
  std::ifstream("/proc/self/statm") >> reserved >> pages >> pagesOfFiles;
  const double page = getpagesize() / double{1 << 20};
  return {pages * page, pagesOfFiles * page};
}

}  // namespace bench
