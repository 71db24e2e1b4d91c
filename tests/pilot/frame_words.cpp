#include <deque>
#include <set>

#include "analytics/game_track_data.h"
#include "app/app.h"
#include "data/all_level_data.h"
#include "engine/core/format.h"
#include "engine/system/input.h"
#include "engine/system/platform.h"
#include "engine/ui/inspect.h"
#include "engine/ui/text.h"
#include "frame/constants/asset_names.h"
#include "frame/dialogs/error_prompt_ui_form.h"
#include "frame/forms/form_paths.h"
#include "levelflow/eliminate_services.h"
#include "tests/pilot/pilot.h"

namespace pilot {
namespace {

std::string OnOneLine(std::string_view text) { return engine::Join(engine::Split(text, '\n'), " "); }

void SayForms(const Pilot& pilot) {
  for (const game::BaseUIForm* form : pilot.app.ui.VisibleForms()) {
    pilot.Say("form " + form->Name());
    for (const engine::Object* button : engine::VisibleButtons(form->object)) pilot.Say("button " + button->Name());
    for (const engine::Text* text : engine::VisibleTexts(form->object)) {
      pilot.Say(engine::Format("text {0} {1}", text->object.Name(), OnOneLine(text->GetText())));
    }
  }
}

void WaitForForm(Pilot& pilot, const std::string& name) {
  constexpr double kMaxWait = 60;
  const auto onTop = [&] {
    const std::string top = pilot.app.ui.CurrentShowUIFormsTopName();
    return name == "level" ? top.empty() && pilot.app.temporary.IsInLevel : top == name;
  };
  pilot.StepUntil(onTop, kMaxWait, name);
}

void Win(const Pilot& pilot, int stars, int coins) {
  if (!pilot.app.temporary.IsInLevel) throw std::runtime_error("no level has been entered");
  auto& levels = pilot.app.context.Get<game::EliminateServices>();
  pilot.app.temporary.InLevelType == game::TemporaryData::kMapLevel ? levels.GameWinned(coins, stars)
                                                                    : levels.CompetitionGameWinned(coins, stars);
}

void SayHoldings(const Pilot& pilot) {
  const game::Context& context = pilot.app.context;
  pilot.Say(engine::Format("level {0} wins {1} lives {2} coins {3}",
                           context.Get<game::AllLevelData>().CurrentMaxLevel(),
                           context.Get<game::GameTrackData>().PassLevelTimes.Get(), context.inventory.GetLifeData().num,
                           context.inventory.GetData(game::GameDataEnum::CION)));
}

// The names of the messages sent since it was last asked.
struct Eavesdropper {
  explicit Eavesdropper(game::MessageCenter& bus) : bus(bus) {
    bus.observer = [this](const std::string& name) { heard.push_back(name); };
  }
  ~Eavesdropper() { bus.observer = nullptr; }

  game::MessageCenter& bus;
  std::vector<std::string> heard;
};

// The last lines of the log since it was last asked.
class LogReader {
 public:
  explicit LogReader(engine::Log& log)
      : listening(log.written.On([this](engine::LogLevel, std::string_view line) {
          if (lines.size() == kMaxLines) lines.pop_front();
          lines.emplace_back(line);
        })) {}

  void SayThoseWith(const Pilot& pilot, std::string_view words) {
    for (const std::string& line : std::exchange(lines, {})) {
      if (line.find(words) != line.npos) pilot.Say(OnOneLine(line));
    }
  }

 private:
  static constexpr size_t kMaxLines = 500;

  std::deque<std::string> lines;
  engine::Hold listening;
};

// The forms that have been on the screen, and the notices that have floated over it.
struct Onlooker {
  explicit Onlooker(Pilot& pilot) : looking(pilot.stepped.On([this, &ui = pilot.app.ui] { Look(ui); })) {}

  void Look(const game::UIMgr& ui) {
    for (game::BaseUIForm* form : ui.VisibleForms()) {
      met.insert(form->Name());
      if (!dynamic_cast<game::ErrorPromptUIForm*>(form)) continue;
      for (const engine::Text* text : form->object.All<engine::Text>()) told.insert(OnOneLine(text->GetText()));
    }
  }

  std::set<std::string> met, told;
  engine::Hold looking;
};

}  // namespace

void LearnFrameWords(Pilot& pilot) {
  pilot.Learn("forms", [&](Arguments) { SayForms(pilot); });
  pilot.Learn("show FORM", [&](Arguments a) {
    if (pilot.app.ui.ShowUIForms(a[0]) == nullptr) throw std::runtime_error("there is no form " + a[0]);
  });
  pilot.Learn("until FORM", [&](Arguments a) { WaitForForm(pilot, a[0]); });
  pilot.Learn("win STARS [COINS]", [&](Arguments a) { Win(pilot, Whole(a[0]), a.size() > 1 ? Whole(a[1]) : 0); });
  pilot.Learn("restart", [&](Arguments) {
    pilot.app.Afresh();
    pilot.app.ui.ShowUIForms(game::ProConst::LEVEL_LOAGING_UI_FROMS);
  });
  pilot.Learn("holds", [&](Arguments) { SayHoldings(pilot); });
  pilot.Learn("saved KEY",
              [&](Arguments a) { pilot.Say(pilot.app.store.GetPreferences().GetText(a[0]).value_or("none")); });

  auto& onlooker = pilot.Keep<Onlooker>(pilot);
  pilot.Learn("met", [&](Arguments) {
    for (const std::string& form : onlooker.met) pilot.Say(form);
  });
  pilot.Learn("told", [&](Arguments) {
    for (const std::string& notice : std::exchange(onlooker.told, {})) pilot.Say(notice);
  });
  pilot.Learn("unmet", [&](Arguments) {
    for (const auto& row : game::ListForms(pilot.scene.assets)) {
      if (!onlooker.met.contains(row.id)) pilot.Say(row.id);
    }
  });

  auto& eavesdropper = pilot.Keep<Eavesdropper>(pilot.app.messages);
  pilot.Learn("messages", [&](Arguments) {
    for (const std::string& name : std::exchange(eavesdropper.heard, {})) pilot.Say(name);
  });
  auto& reader = pilot.Keep<LogReader>(pilot.scene.log);
  pilot.Learn("logged WORDS...", [&](Arguments) { reader.SayThoseWith(pilot, pilot.RestOfLine()); });

  pilot.Learn("back", [&](Arguments) { pilot.Key(engine::Input::kBackKey); });
  pilot.Learn("callback OBJECT METHOD [TEXT...]", [&](Arguments a) {
    pilot.scene.devices.platform.Answer(a[0], a[1], engine::Join(std::span(a).subspan(2), " "));
  });
  pilot.Learn("type WORDS...", [&](Arguments a) {
    pilot.scene.input.Type(engine::Join(a, " "));
    pilot.Step();
  });
}

}  // namespace pilot
