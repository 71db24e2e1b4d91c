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
  Errors = Bind("Errors");
  SetErrors(0);
  Keep(scene.log.written.On(std::bind_front(&LogConsole::Add, this)));
  Keep(Bind<engine::Button>("LogButton").tapped.On([this] {
    if (auto* form = context.ui.ShowUIForms<LogConsoleUIForm>()) form->Init(*this);
  }));
}

void LogConsole::Add(engine::LogLevel weight, std::string_view text) {
  if (lines.size() == kMaxLines) lines.pop_front();
  lines.push_back(std::make_shared<LogLine>(LogLine{weight, Shortened(engine::WithoutMarkup(text))}));
  ++changes;
  if (weight == engine::LogLevel::Error) SetErrors(errors + 1);
}

void LogConsole::Clear() {
  lines.clear();
  ++changes;
  SetErrors(0);
}

void LogConsole::SetErrors(int count) {
  errors = count;
  Errors->Need<engine::Text>("Count").SetText(engine::ToText(errors));
  Errors->Need("Alarm").SetActive(errors > 0);
}

}  // namespace game
