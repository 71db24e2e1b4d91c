#include <algorithm>

#include "app/app.h"
#include "engine/core/format.h"
#include "engine/draw/drawing.h"
#include "tests/pilot/player/player.h"

namespace pilot {
namespace {

constexpr std::string_view kMoods[] = {"easy", "stubborn", "careless", "hurried"};  // as in `Player::Mood`

void RunErrand(const Pilot& pilot, Player& player, const std::string& name) {
  const std::optional<std::string_view> missing = player.Run(ErrandNamed(name));
  pilot.Say(missing ? engine::Format("gave up at {0}", *missing) : "done");
}

void Narrate(const Pilot& pilot, std::string_view action) {
  const std::vector<game::BaseUIForm*> forms = pilot.app.ui.VisibleForms();
  const std::string time = pilot.scene.clock.Utc().ToIso(), form = forms.empty() ? "level" : forms.back()->Name();
  pilot.Say(engine::Format("{0}\t{1}\t{2}", time, form, action));
  if (pilot.options.pictures.empty()) return;
  pilot.scene.drawing.Screenshot(engine::Format("{0}{1}-{2}.png", pilot.options.pictures, time, form));
}

}  // namespace

void LearnPlayerWords(Pilot& pilot) {
  Player& player = pilot.Keep<Player>(pilot);
  pilot.Learn("home", [&](Arguments) { player.GoHome(); });
  pilot.Learn("reach LEVEL", [&](Arguments a) {
    player.PlayUntil([&, level = Whole(a[0])] { return player.NewestLevel() >= level; });
  });
  pilot.Learn("beat COUNT", [&](Arguments a) {
    player.PlayUntil([&, wins = player.Wins() + Whole(a[0])] { return player.Wins() >= wins; });
  });
  pilot.Learn("give-up", [&](Arguments) { player.GiveUp(); });
  pilot.Learn("turns COUNT", [&](Arguments a) {
    for (int turn = Whole(a[0]); turn > 0; --turn) player.Turn(/*toPlay=*/true);
  });
  pilot.Learn("rounds", [&](Arguments) { player.MakeRounds(); });
  pilot.Learn("errand NAME", [&](Arguments a) { RunErrand(pilot, player, a[0]); });
  pilot.Learn("mood easy|stubborn|careless|hurried", [&](Arguments a) {
    const auto mood = std::ranges::find(kMoods, a[0]);
    if (mood == std::end(kMoods)) throw std::runtime_error("say one of " + engine::Join(kMoods, ", "));
    player.mood = static_cast<Player::Mood>(mood - std::begin(kMoods));
  });

  pilot.Learn("thrift", [&](Arguments) { player.spends = false; });

  auto& narrating = pilot.Keep<engine::Hold>();
  pilot.Learn("narrate", [&](Arguments) { narrating = player.did.On(std::bind_front(Narrate, std::cref(pilot))); });
}

}  // namespace pilot
