#pragma once

#include <array>
#include <memory>
#include <vector>

#include "devtools/console/tool_form.h"

namespace engine {
class ScrollView;
class Text;
class Toggle;
}  // namespace engine

namespace game {

class LogConsole;
struct LogLine;

// The log on the screen, newest at the bottom. Only the lines in sight have a text.
class LogConsoleUIForm : public ToolForm {
 public:
  using ToolForm::ToolForm;
  void Fields(auto& f) {
    ToolForm::Fields(f);
    f("info", colors[0]), f("warning", colors[1]), f("error", colors[2]), f("spacing", spacing);
  }
  void Create() override;

  void Init(LogConsole& shown);

 private:
  struct Entry {
    std::shared_ptr<LogLine> line;
    float foot;  // its height above the bottom of the list
  };

  void OnFrame();
  void List();
  void ShowVisibleLines();
  engine::Text& Row(size_t index);
  float HeightOf(LogLine& line);

  std::array<engine::Color, 3> colors;  // one for each log level, like `switches`
  std::array<engine::Ref<engine::Toggle>, 3> switches;
  float spacing = 0;
  engine::Ref<engine::ScrollView> Lines;
  engine::Ref<engine::Text> Measure;
  std::vector<engine::Ref<engine::Text>> rows;

  engine::Ref<LogConsole> console;
  int64_t listedChanges = 0;
  std::vector<Entry> entries;  // newest first
};

}  // namespace game
