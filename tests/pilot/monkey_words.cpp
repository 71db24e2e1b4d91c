#include "app/app.h"
#include "data/all_level_data.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/manager/level_run.h"
#include "deriz/tools/simple_player.h"
#include "engine/core/format.h"
#include "engine/core/random.h"
#include "engine/system/input.h"
#include "engine/ui/inspect.h"
#include "frame/constants/asset_names.h"
#include "tests/pilot/pilot.h"

namespace pilot {
namespace {

using engine::Vec2;

// Random taps leave any form much sooner than this.
constexpr double kMaxSecondsAway = 600;
constexpr double kDay = 24 * 3600;

// Buttons that lead into a level, and are pressed more often than others.
constexpr std::array<const char*, 2> kWaysOn = {"_Play", "CompetitionPlay"};

// A player without a plan. Mostly it presses what can be pressed, since taps at random places seldom get anywhere.
class Monkey {
 public:
  explicit Monkey(Pilot& pilot) : pilot(pilot), app(pilot.app), dice(pilot.options.run.seed) {}

  void Play(double seconds) {
    const engine::Clock& clock = pilot.scene.clock;
    for (const double end = clock.Stepped() + seconds; clock.Stepped() < end;) {
      const double before = clock.Stepped();
      Act();
      pilot.Step(dice.Whole(0, OneIn(2) ? 8 : 90));
      detour = HasFreeHands() ? 0 : detour + clock.Stepped() - before;
      Check();
    }
  }

  // Two sittings a day, at changing hours; the phone sleeps between them.
  void PlayDays(int days, double secondsADay) {
    for (int sitting = 0; sitting < 2 * days; ++sitting) {
      const double rest = std::max(0.0, (kDay - secondsADay) / 2);
      const double before = rest * dice.Real(0.f, 1.f);
      pilot.scene.clock.Skip(before);
      Play(secondsADay / 2);
      pilot.scene.clock.Skip(rest - before);
    }
    pilot.Step();
  }

  std::vector<std::string> mischief;  // lines of the pilot's

 private:
  bool OneIn(int chances) { return dice.Whole(0, chances) == 0; }
  template <class List>
  auto& AnyOf(List& list) {
    return list[dice.Whole(0, static_cast<int>(list.size()))];
  }
  Vec2 Anywhere() {
    const engine::Screen screen = pilot.scene.screen;
    return {dice.Real(0.f, screen.width), dice.Real(0.f, screen.height)};
  }
  deriz::LevelRun* Level() const { return app.eliminate.GetManager().Run(); }
  game::BaseUIForm* Top() const { return app.ui.CurrentShowUIFormsTop(); }

  void Act() {
    if (!mischief.empty() && OneIn(50)) return pilot.Do(AnyOf(mischief));
    if (OneIn(12)) return pilot.Key(engine::Input::kBackKey);
    if (OneIn(8)) return pilot.Tap(Anywhere());
    if (OneIn(12)) return pilot.Drag(Anywhere(), Anywhere(), dice.Real(0.05f, 0.4f));
    if (!Top() && Level() && !OneIn(6)) return PlayBoard(*Level());
    const int newest = app.context.Get<game::AllLevelData>().CurrentMaxLevel();
    PressButton(OneIn(3) ? AnyOf(kWaysOn) : OneIn(3) ? engine::Format("Level{0}", newest) : "");
  }

  // Presses the button of that name if a finger can reach it, else any.
  void PressButton(std::string_view wanted) {
    std::vector<engine::Object*> buttons = engine::VisibleButtons(Top() ? Top()->object : pilot.scene.root);
    std::erase_if(buttons, [](engine::Object* button) { return !engine::AimAt(*button).reached; });
    if (buttons.empty()) return pilot.Tap(Anywhere());
    const auto named = std::ranges::find(buttons, wanted, &engine::Object::Name);
    const Vec2 position = engine::AimAt(named != buttons.end() ? **named : *AnyOf(buttons)).screen;
    pilot.Tap(position);
    if (OneIn(8)) pilot.Tap(position);
  }

  // Levels are cut short, so that the time goes into what surrounds them.
  void PlayBoard(deriz::LevelRun& level) {
    if (!deriz::IsSettled(level) || level.outcome.HasEnded()) return;
    if (app.temporary.IsInLevel && OneIn(4)) return pilot.Do(engine::Format("win {0}", dice.Whole(1, 4)));
    if (OneIn(8)) pilot.Do("moves 1");
    if (const auto move = deriz::HintedMove(level)) deriz::Touch(level, *move);
    pilot.Step(deriz::kStepsPerTouch);
  }

  // Whether the map or the board can be used, with nothing in the way.
  bool HasFreeHands() const {
    if (!Top()) return Level() && Level()->IsWholeInteractionEnabled() && !Level()->outcome.HasEnded();
    return Top()->Name() == game::ProConst::MAIN_UI_FROMS &&
           std::ranges::any_of(engine::VisibleButtons(Top()->object),
                               [](engine::Object* button) { return engine::AimAt(*button).reached; });
  }

  void Check() {
    std::vector<std::string> forms;
    for (const game::BaseUIForm* form : app.ui.VisibleForms()) forms.push_back(form->Name());
    const auto fail = [&](std::string_view what) {
      throw std::runtime_error(
          engine::Format("{0} at {1}; forms: {2}", what, pilot.scene.clock.Utc().ToIso(), engine::Join(forms, " ")));
    };
    if (detour > kMaxSecondsAway) fail("the player is stuck");
    using enum game::GameDataEnum;
    for (const game::GameDataEnum kind : {CION, BOMB, CUBE, PLANES, HAMMER, HORIZ, VERT, DICE}) {
      if (app.inventory.GetData(kind) < 0) fail(engine::EnumName(kind) + " is below 0");
    }
    if (app.inventory.GetLifeData().num < 0) fail("the lives are below 0");
  }

  Pilot& pilot;
  game::App& app;
  engine::Random dice;
  double detour = 0;
};

}  // namespace

void LearnMonkeyWords(Pilot& pilot) {
  Monkey& monkey = pilot.Keep<Monkey>(pilot);
  pilot.Learn("monkey MINUTES", [&](Arguments a) { monkey.Play(60 * Real(a[0])); });
  pilot.Learn("monkey MINUTES DAYS", [&](Arguments a) { monkey.PlayDays(Whole(a[1]), 60 * Real(a[0])); });
  pilot.Learn("mischief WORDS...", [&](Arguments a) { monkey.mischief.push_back(engine::Join(a, " ")); });
}

}  // namespace pilot
