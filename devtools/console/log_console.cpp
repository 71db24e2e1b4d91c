#include "devtools/console/log_console.h"

#include "devtools/console/log_console_ui_form.h"
#include "engine/core/format.h"
#include "engine/core/markup.h"
#include "engine/core/scene.h"
#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "frame/forms/ui_mgr.h"

namespace game {
namespace {

constexpr size_t kMaxCharacters = 600;

std::string Shortened(std::string text) {
  if (text.size() <= kMaxCharacters) return text;
  const std::u32string codes = engine::DecodeUtf8(text);
  return codes.size() <= kMaxCharacters ? text : engine::EncodeUtf8(codes.substr(0, kMaxCharacters)) + "...";
}

}  // namespace

void LogConsole::Create() {
  errorBadge = Bind("Errors");
  SetErrorCount(0);
  Keep(scene.log.written.On(std::bind_front(&LogConsole::Add, this)));
  Keep(Bind<engine::Button>("LogButton").tapped.On([this] {
    if (auto* form = context.ui.ShowUIForms<LogConsoleUIForm>()) form->Init(*this);
  }));
}

void LogConsole::Add(engine::LogLevel level, std::string_view text) {
  if (lines.size() == kMaxLines) lines.pop_front();
  lines.push_back(std::make_shared<LogLine>(LogLine{level, Shortened(engine::WithoutMarkup(text))}));
  ++changes;
  if (level == engine::LogLevel::Error) SetErrorCount(errorCount + 1);
}

void LogConsole::Clear() {
  lines.clear();
  ++changes;
  SetErrorCount(0);
}

void LogConsole::SetErrorCount(int count) {
  errorCount = count;
  errorBadge->Need<engine::Text>("Count").SetText(engine::ToText(errorCount));
  errorBadge->Need("Alarm").SetActive(errorCount > 0);
}

}  // namespace game
