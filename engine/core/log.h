#pragma once

#include <exception>
#include <set>
#include <string>
#include <string_view>

#include "engine/core/event.h"

namespace engine {

enum class LogLevel { Info, Warning, Error };

// Lines for developers; saved values, tokens and players' names stay out. It writes nowhere by itself: whoever runs the
// scene listens. Main thread only.
class Log {
 public:
  void Info(std::string_view text) const;
  void Warning(std::string_view text) const;
  void Error(std::string_view text) const;
  // For what would otherwise be said in every step.
  void WarningOnce(std::string text);
  void Failure(std::string_view where, const std::exception_ptr& failure) const;

  // Runs `action`, logs an exception that leaves it, and returns whether it went well.
  template <class F>
  bool Guard(std::string_view where, F&& action) const {
    try {
      action();
      return true;
    } catch (...) {
      Failure(where, std::current_exception());
      return false;
    }
  }

  Event<LogLevel, std::string_view> written;
  // For listeners: if the line that they hear comes from `Failure`, where that happened.
  const std::string_view* FailedIn() const { return failedIn; }

 private:
  mutable const std::string_view* failedIn = nullptr;
  std::set<std::string> said;
};

// A listener for `Log::written`.
void WriteToStandardError(LogLevel level, std::string_view text);

}  // namespace engine
