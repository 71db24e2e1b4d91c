#pragma once

#include <deque>
#include <memory>
#include <string>

#include "engine/core/log.h"
#include "frame/forms/ui_behaviour.h"

namespace engine {
class Text;
}

namespace game {

struct LogLine {
  engine::LogLevel level;
  std::string text;  // without colour tags, and cut short
  float height = 0;  // on the screen; 0 until it has been shown
};

// Keeps the latest lines of the log, and counts its errors on the button that opens the console. It isn't a form, so it
// outlasts a restart in place.
class LogConsole : public UIBehaviour {
 public:
  static constexpr size_t kMaxLines = 500;

  using UIBehaviour::UIBehaviour;
  void Create() override;

  void Clear();

  std::deque<std::shared_ptr<LogLine>> lines;  // oldest first
  int64_t changes = 0;

 private:
  void Add(engine::LogLevel level, std::string_view text);
  void SetErrorCount(int count);

  engine::Ref<engine::Object> errorBadge;
  int errorCount = 0;
};

}  // namespace game
