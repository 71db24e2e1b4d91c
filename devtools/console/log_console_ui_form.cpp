#include "devtools/console/log_console_ui_form.h"

#include <algorithm>

#include "devtools/console/log_console.h"
#include "engine/content/template.h"
#include "engine/core/scene.h"
#include "engine/draw/stage.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"
#include "engine/ui/toggle.h"

namespace game {
namespace {

constexpr const char* kSwitches[] = {"Info", "Warning", "Error"};
constexpr const char* kRow = "devtools/LogLine";
// Rows follow the list a frame late, so some stand ready beyond its edges.
constexpr float kReserve = 200;

}  // namespace

void LogConsoleUIForm::Create() {
  ToolForm::Create();
  Lines = Bind<engine::ScrollView>("Lines");
  Measure = engine::Instantiate(kRow, Lines->Content().object, engine::Switched::Off).Need<engine::Text>();
  for (size_t level = 0; level < switches.size(); ++level) {
    switches[level] = Bind<engine::Toggle>(kSwitches[level]);
    Keep(switches[level]->changed.On([this](bool) { List(); }));
  }
  Keep(Bind<engine::Button>("Clear").tapped.On([this] {
    if (console) console->Clear();
  }));
  // Runs once a frame rather than once a step, since a frame may have a hundred steps, or none.
  Keep(scene.stage.presented.On([this](float) { OnFrame(); }));
}

void LogConsoleUIForm::Init(LogConsole& shown) {
  console = shown;
  List();
  Lines->SetVertical(0);
  ShowVisibleLines();
}

void LogConsoleUIForm::OnFrame() {
  if (!console || !object.Active()) return;
  if (listedChanges != console->changes) List();
  ShowVisibleLines();
}

void LogConsoleUIForm::List() {
  if (!console) return;
  const std::shared_ptr<LogLine> newestBefore = entries.empty() ? nullptr : entries.front().line;
  listedChanges = console->changes;
  entries.clear();
  float height = 0, added = 0;
  // A copy, since measuring a text may log.
  for (const auto& line : std::vector(console->lines.rbegin(), console->lines.rend())) {
    if (line == newestBefore) added = height;
    if (!switches[static_cast<size_t>(line->level)]->IsOn()) continue;
    entries.push_back({line, height});
    height += HeightOf(*line) + spacing;
  }

  engine::Rect& content = Lines->Content();
  content.SetHeight(height);
  // A reader who has scrolled back keeps seeing the same lines.
  const float lowest = std::min(Lines->Viewport().Height() - height, 0.0f), now = content.Anchored().y;
  if (now < -1) content.SetAnchored({0, std::max(now - added, lowest)});
}

float LogConsoleUIForm::HeightOf(LogLine& line) {
  if (line.height == 0) {
    Measure->SetText(line.text);
    line.height = Measure->PreferredHeight();
  }
  return line.height;
}

void LogConsoleUIForm::ShowVisibleLines() {
  const float from = -Lines->Content().Anchored().y - kReserve, to = from + Lines->Viewport().Height() + 2 * kReserve;
  size_t used = 0;
  for (auto entry = entries.rbegin(); entry != entries.rend(); ++entry) {
    const auto& [line, foot] = *entry;
    if (foot > to || foot + line->height < from) continue;
    engine::Text& row = Row(used++);
    row.object.SetActive(true);
    row.SetText(line->text);
    row.SetColor(colors[static_cast<size_t>(line->level)]);
    engine::Rect::Of(row.object).SetAnchored({0, foot});
  }
  for (; used < rows.size(); ++used) rows[used]->object.SetActive(false);
}

engine::Text& LogConsoleUIForm::Row(size_t index) {
  if (index == rows.size()) rows.emplace_back(engine::Instantiate(kRow, Lines->Content().object).Need<engine::Text>());
  return *rows[index];
}

}  // namespace game
