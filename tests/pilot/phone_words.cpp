#include <algorithm>
#include <utility>

#include "engine/core/format.h"
#include "standins/phone/phone.h"
#include "tests/pilot/pilot.h"

namespace pilot {
namespace {

using Value = engine::Platform::Value;

constexpr std::string_view kAnswerers[] = {"server", "store", "video", "interstitial", "signin"};
constexpr std::string_view kEndings[] = {"ok", "cancel", "fail", "silent"};  // as in `standins::Ending`
constexpr std::string_view kSwitch[] = {"off", "on"};

size_t IndexIn(std::span<const std::string_view> choices, const std::string& word) {
  const auto found = std::ranges::find(choices, word);
  if (found == choices.end()) throw std::runtime_error("say one of " + engine::Join(choices, ", "));
  return found - choices.begin();
}

struct NativeCalls {
  explicit NativeCalls(engine::Platform& platform)
      : listening(platform.called.On([this](auto agent, auto method, auto values) { Note(agent, method, values); })) {}

  void Note(std::string_view agent, std::string_view method, std::span<const Value> arguments) {
    if (agent == standins::CrashReports::kAgent && method == "log") return;
    std::string& line = lines.emplace_back(engine::Format("{0}\t{1}", agent, method));
    for (const Value& argument : arguments) {
      const bool* truth = std::get_if<bool>(&argument);
      line += '\t' + (truth ? engine::ToText(*truth) : engine::Platform::TextOf(argument));
    }
  }

  std::vector<std::string> lines;
  engine::Hold listening;
};

}  // namespace

void LearnPhoneWords(Pilot& pilot) {
  engine::Platform& platform = pilot.scene.devices.platform;
  pilot.Learn("network on|off", [&](Arguments a) {
    platform.reachability = IndexIn(kSwitch, a[0]) ? engine::Reachability::Local : engine::Reachability::None;
  });
  pilot.Learn("answer WHO HOW", [&](Arguments a) {
    IndexIn(kAnswerers, a[0]);
    pilot.phone.sheet.SetAnswer(a[0], static_cast<standins::Ending>(IndexIn(kEndings, a[1])));
  });

  auto& calls = pilot.Keep<NativeCalls>(platform);
  pilot.Learn("leaving", [&](Arguments) {
    const engine::Platform& platform = pilot.scene.devices.platform;
    pilot.Say(platform.relaunchWanted ? "relaunch" : platform.quitWanted ? "quit" : "no");
  });
  pilot.Learn("native", [&](Arguments) {
    for (const std::string& line : std::exchange(calls.lines, {})) pilot.Say(line);
  });
}

}  // namespace pilot
