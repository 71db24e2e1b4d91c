#pragma once

#include <deque>
#include <span>
#include <string>
#include <string_view>

#include "engine/system/platform.h"

namespace standins {

// The crash reporter: at an exception it leaves the last lines of the log in "crash.txt", in the save folder.
class CrashReports {
 public:
  static constexpr const char* kAgent = "CrashReports";

  explicit CrashReports(engine::Platform& platform);
  CrashReports(const CrashReports&) = delete;

 private:
  engine::Platform::Value Call(std::string_view method, std::span<const engine::Platform::Value> arguments);
  void Note(std::string line);
  void Write();

  engine::Platform& platform;
  std::deque<std::string> trail;
  std::string userEnding;  // The whole id would open the account.
  bool traceFollows = false;
};

}  // namespace standins
