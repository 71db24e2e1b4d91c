#include "standins/phone/crash_reports.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/system/files.h"

namespace standins {
namespace {

using Value = engine::Platform::Value;

constexpr size_t kLinesKept = 200, kShownCharacters = 4;

}  // namespace

CrashReports::CrashReports(engine::Platform& platform) : platform(platform) {
  platform.SetAgent(kAgent, [this](std::string_view method, auto arguments) { return Call(method, arguments); });
}

Value CrashReports::Call(std::string_view method, std::span<const Value> arguments) {
  if (method == "checkDependencies") return true;
  std::string text = arguments.empty() ? "" : engine::Platform::TextOf(arguments[0]);
  if (method == "setUserId") userEnding = text.substr(text.size() - std::min(text.size(), kShownCharacters));
  if (method == "log") Note(std::move(text));
  return {};
}

// An exception comes as two lines: its message, then its trace.
void CrashReports::Note(std::string line) {
  const bool isTrace = std::exchange(traceFollows, line.starts_with("Exception: "));
  trail.push_back(std::move(line));
  if (trail.size() > kLinesKept) trail.pop_front();
  if (isTrace) Write();
}

void CrashReports::Write() {
  engine::WriteFile(platform.DataFolder() + "/crash.txt",
                    engine::Format("user ...{0}\n{1}\n", userEnding, engine::Join(trail, "\n")));
}

}  // namespace standins
