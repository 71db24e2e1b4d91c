#include "engine/core/log.h"

#include <cstdio>

#include "engine/core/format.h"
#include "engine/core/markup.h"

namespace engine {

void Log::Info(std::string_view text) const { written.Raise(LogLevel::Info, text); }
void Log::Warning(std::string_view text) const { written.Raise(LogLevel::Warning, text); }
void Log::Error(std::string_view text) const { written.Raise(LogLevel::Error, text); }

void Log::WarningOnce(std::string text) {
  if (const auto [line, isNew] = said.insert(std::move(text)); isNew) Warning(*line);
}

void Log::Failure(std::string_view where, const std::exception_ptr& failure) const {
  const Hold reporting([this, outer = std::exchange(failedIn, &where)] { failedIn = outer; });
  try {
    std::rethrow_exception(failure);
  } catch (const std::exception& error) {
    Error(Format("{0}: {1}", where, error.what()));
  } catch (...) {
    Error(Format("{0}: unknown failure", where));
  }
}

void WriteToStandardError(LogLevel level, std::string_view text) {
  constexpr const char* kLevels[] = {"info", "warning", "error"};
  std::fprintf(stderr, "%s: %s\n", kLevels[static_cast<int>(level)], WithoutMarkup(text).c_str());
}

}  // namespace engine
