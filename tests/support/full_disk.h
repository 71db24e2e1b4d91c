#pragma once

#include <sys/resource.h>

#include <csignal>

namespace tests {

// While it exists, no file can grow or be written to.
class FullDisk {
 public:
  FullDisk() : handler(signal(SIGXFSZ, SIG_IGN)) {
    getrlimit(RLIMIT_FSIZE, &usual);
    const rlimit full{0, usual.rlim_max};
    setrlimit(RLIMIT_FSIZE, &full);
  }
  ~FullDisk() {
    setrlimit(RLIMIT_FSIZE, &usual);
    signal(SIGXFSZ, handler);
  }
  FullDisk(const FullDisk&) = delete;

 private:
  rlimit usual{};
  sighandler_t handler;
};

}  // namespace tests
