#include "tests/pilot/player/player.h"

#include <algorithm>
#include <ranges>

#include "analytics/game_track_data.h"
#include "app/app.h"
#include "data/all_level_data.h"
#include "data/sheets/levels.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/manager/level_run.h"
#include "engine/core/format.h"
#include "engine/system/input.h"
#include "engine/ui/inspect.h"
#include "frame/constants/asset_names.h"
#include "levelflow/entry/level_restart_ui_form.h"
#include "tests/pilot/object_names.h"

namespace pilot {
namespace {

// In seconds.
constexpr double kGlance = 0.25, kAfterATap = 0.5, kToReadAForm = 1;
constexpr double kSecondsForAnOptionalAction = 0.5, kSecondsForAnAction = 15;
// A silent store costs a minute, and may do so several times before the map is free.
constexpr double kMaxDetour = 300, kMaxTimeWithoutWin = 2 * 3600;

// A pop-up may take some steps to appear.
constexpr int kCalmLooks = 3;

constexpr int kFewCoins = 3000;

constexpr std::string_view kToast = "ErrorPromptUIForm";
constexpr std::string_view kSignOfTheMap = "HeadUp/Top/Lives";

bool IsHomeScreen(const game::BaseUIForm* form) { return form && form->Name() == game::ProConst::MAIN_UI_FROMS; }

}  // namespace

// The date is in the seed, or every day would be the same.
Player::Player(Pilot& pilot)
    : pilot(pilot), app(pilot.app), dice(pilot.options.run.seed ^ pilot.scene.clock.Utc().ticks) {}

int Player::NewestLevel() const { return app.context.Get<game::AllLevelData>().CurrentMaxLevel(); }

int Player::Wins() const { return app.context.Get<game::GameTrackData>().PassLevelTimes.Get(); }

void Player::Turn(bool toPlay) {
  wantsToPlay = toPlay;
  if (SecondsSinceFree() > kMaxDetour) Fail("is stuck (habits.cpp says how to leave a form)");
  if (pilot.phone.ads.IsPlaying()) return pilot.Wait(kGlance);
  std::erase_if(visits, [&](const auto& visit) {
    const game::BaseUIForm* form = app.ui.GetLoadedUIForm(visit.first);
    return !form || !form->object.Active();
  });

  const game::BaseUIForm* form = Facing();
  if (IsHomeScreen(form)) return OnHomeScreen();
  calmLooks = 0;
  if (form) return Answer(*form);
  deriz::LevelRun* level = app.eliminate.GetManager().Run();
  level ? OnBoard(*level) : pilot.Wait(kGlance);
}

void Player::GoHome() {
  lastFree = Now();
  for (calmLooks = 0; calmLooks < kCalmLooks;) Turn(/*toPlay=*/false);
}

void Player::PlayUntil(const std::function<bool()>& done) {
  double lastWin = lastFree = Now();
  const game::BaseUIForm* faced = nullptr;
  for (int wins = Wins();; Turn(/*toPlay=*/true)) {
    if (Now() - lastWin > kMaxTimeWithoutWin) Fail("wins no more");
    // Only a new form can say that something has been decided.
    if (std::exchange(faced, Facing()) == Facing() || !faced) continue;
    if (done()) break;
    if (std::exchange(wins, Wins()) != Wins()) lastWin = Now();
  }
  GoHome();
}

// The player may think better of it and win, and then it is the next level's turn.
void Player::GiveUp() {
  const Mood usual = mood;
  PlayUntil([this] {
    mood = Mood::Careless;
    return dynamic_cast<game::LevelRestartUIForm*>(Facing()) != nullptr;
  });
  mood = usual;
}

std::optional<std::string_view> Player::Run(const Errand& errand) {
  if (calmLooks < kCalmLooks) GoHome();
  const auto fails = [&](std::string_view action) {
    if (!action.starts_with('?')) return !Await(action, kSecondsForAnAction);
    Await(action.substr(1), kSecondsForAnOptionalAction);
    return false;
  };
  const auto failed = std::ranges::find_if(errand.actions, fails);
  GoHome();
  return failed == errand.actions.end() ? std::nullopt : std::optional(*failed);
}

void Player::MakeRounds() {
  GoHome();
  for (const Errand& errand : DailyRounds()) {
    const std::string_view entrance = errand.actions.front();
    if (!ShownNamed(pilot.scene.root, entrance).empty() && Run(errand)) {
      Fail(engine::Format("can't reach {0}", entrance));
    }
  }
}

void Player::Fail(std::string_view why) const {
  std::vector<std::string> forms;
  for (const game::BaseUIForm* form : app.ui.VisibleForms()) forms.push_back(form->Name());
  throw Stuck(engine::Format("the player {0} at level {1}, {2}; forms: {3}", why, NewestLevel(),
                             pilot.scene.clock.Utc().ToIso(), engine::Join(forms, " ")));
}

// What the player sees and taps.

game::BaseUIForm* Player::Facing() const {
  const std::vector<game::BaseUIForm*> forms = app.ui.VisibleForms();
  for (game::BaseUIForm* form : forms | std::views::reverse) {
    if (form->Name() != kToast) return form;
  }
  return nullptr;
}

std::optional<engine::Vec2> Player::Reach(std::string_view name) const {
  // Below a guide some objects can be tapped, and a level isn't a form. So these are looked for in the whole scene.
  game::BaseUIForm* form = Facing();
  const bool looksBeyond = !form || form->Name().starts_with("Guide");
  const std::vector<engine::Object*> objects = ShownNamed(looksBeyond ? pilot.scene.root : form->object, name);
  if (objects.size() == 1) ScrollTo(*objects.front());
  for (engine::Object* object : objects) {
    if (const engine::Aim aim = engine::AimAt(*object); aim.reached) return aim.screen;
  }
  return std::nullopt;
}

bool Player::Try(std::string_view action) {
  const size_t sign = action.find('=');
  const bool isATap = action != kBack && action != kRest;
  const std::optional<engine::Vec2> position = isATap ? Reach(action.substr(0, sign)) : std::nullopt;
  if (isATap && !position) return false;

  did.Raise(action);
  if (action == kBack) pilot.Key(engine::Input::kBackKey);
  if (action == kRest) pilot.Do("away 1800");
  if (position) pilot.Tap(*position);
  if (sign != action.npos) {
    pilot.scene.input.Type(action.substr(sign + 1));
    pilot.Step();
    pilot.Key("return");
  }
  calmLooks = 0;
  pilot.Wait(kAfterATap);
  return true;
}

// A form that is in the way is answered, and that time doesn't count.
bool Player::Await(std::string_view action, double seconds) {
  while (!Try(action)) {
    game::BaseUIForm* form = Facing();
    if (!IsHomeScreen(form) && (!form || ShownNamed(form->object, action.substr(0, action.find('='))).empty())) {
      Turn(/*toPlay=*/false);
    } else if ((seconds -= kGlance) >= 0) {
      pilot.Wait(kGlance);
    } else {
      return false;
    }
  }
  lastFree = Now();
  return true;
}

// Forms.

void Player::Answer(const game::BaseUIForm& form) {
  const std::string name = form.Name();
  const auto [visit, isNew] = visits.try_emplace(name);
  if (isNew) {
    for (const Choice& choice : HabitOn(name)) visit->second[&choice] = OneIn(choice.oneIn) ? choice.times : 0;
    return pilot.Wait(HabitOn(name).empty() ? kGlance : kToReadAForm);
  }
  for (const Choice& choice : HabitOn(name)) {
    int& left = visit->second[&choice];
    if (left == 0 || !IsInTheMoodFor(choice, name) || !Try(choice.action)) continue;
    --left;
    everDone.emplace(name, choice.action);
    return;
  }
  pilot.Wait(kGlance);
}

bool Player::IsInTheMoodFor(const Choice& choice, const std::string& form) const {
  switch (choice.when) {
    case When::Curious:
      return !everDone.contains({form, choice.action});
    case When::Playing:
      return wantsToPlay;
    case When::Spending:
      return spends;
    case When::Short:
      return spends && app.inventory.GetData(game::GameDataEnum::CION) < kFewCoins;
    case When::Stubborn:
      return IsStubborn();
    case When::Anytime:
      break;
  }
  return true;
}

void Player::OnHomeScreen() {
  if (!Reach(kSignOfTheMap)) {
    calmLooks = 0;
    if (!Try("MapTab")) pilot.Wait(kGlance);
    return;
  }
  lastFree = Now();
  if (++calmLooks >= kCalmLooks && wantsToPlay) return OpenNextLevel();
  pilot.Wait(kGlance);
}

// At the map's end, plays the trophy competition or, without one, the last level again.
void Player::OpenNextLevel() {
  const int trophy = app.tables.GetCount<game::Level::Sheet1>();
  const bool atTheEnd = NewestLevel() >= trophy;
  if (atTheEnd && Try("CompetitionPlay")) return;
  const std::string button = atTheEnd ? engine::Format("Level{0}", trophy - 1) : "Content/Avatar";
  if (!Try(button) && !Try("AvatarMainUp") && !Try("AvatarMainDown")) pilot.Wait(kGlance);
}

}  // namespace pilot
