#include <algorithm>
#include <numbers>

#include "engine/core/format.h"
#include "engine/core/object.h"
#include "engine/system/input.h"
#include "engine/ui/drop_down.h"
#include "engine/ui/input_field.h"
#include "engine/ui/inspect.h"
#include "tests/pilot/object_names.h"
#include "tests/pilot/pilot.h"

namespace pilot {
namespace {

constexpr float kDefaultDragSeconds = 0.3f;

// Returns the objects of that name that are shown. Throws if there are none.
std::vector<engine::Object*> AllShown(const Pilot& pilot, const std::string& name) {
  const std::vector<engine::Object*> found = ShownNamed(pilot.scene.root, name);
  if (found.empty()) throw std::runtime_error(name + " is not shown");
  return found;
}

// Returns the widget on the object of that name, or below it.
template <class Widget>
Widget& WidgetNamed(const Pilot& pilot, const std::string& name) {
  const std::vector<Widget*> widgets = AllShown(pilot, name).front()->All<Widget>();
  if (widgets.empty()) throw std::runtime_error(name + " is of another kind");
  return *widgets.front();
}

// Returns the position of the object of that name; of several, that of the first that a finger can reach. If none can
// be reached, the finger lands on what covers it, but it waits for the awning to go up.
engine::Vec2 PositionOf(Pilot& pilot, const std::string& name) {
  const std::vector<engine::Object*> objects = AllShown(pilot, name);
  if (objects.size() == 1) ScrollTo(*objects.front());
  std::vector<engine::Aim> aims;
  for (engine::Object* object : objects) aims.push_back(engine::AimAt(*object));
  for (const engine::Aim& aim : aims) {
    if (aim.reached) return aim.screen;
  }
  const engine::Object* cover = aims.back().cover;
  if (cover && Matches(*cover, "Awning/Sheet")) {
    pilot.Step();
    return PositionOf(pilot, name);
  }
  if (cover) pilot.Say("covered by " + cover->Path());
  return aims.back().screen;
}

engine::Object* FindAnywhere(engine::Object& object, std::string_view name) {
  if (Matches(object, name)) return &object;
  for (int i = 0; i < object.ChildCount(); ++i) {
    if (engine::Object* found = FindAnywhere(object.Child(i), name)) return found;
  }
  return nullptr;
}

void Reveal(const Pilot& pilot, const std::string& name) {
  engine::Object* object = FindAnywhere(pilot.scene.root, name);
  if (!object) throw std::runtime_error("there is no " + name);
  for (; object; object = object->Parent()) object->SetActive(true);
}

// When a later date is set, the time until then passes as if the phone had slept, so that the game's own clocks and
// timers follow.
void MoveClock(Pilot& pilot, engine::UtcTime date) {
  engine::Clock& clock = pilot.scene.clock;
  const double gap = engine::SecondsBetween(clock.Utc(), date) - engine::kStepSeconds;
  if (pilot.HasStarted() && gap > 0) {
    clock.Skip(gap);
    pilot.Step();
  }
  clock.Set(date);
}

// "return", "keypad_2" or "ctrl+g".
void PressKey(Pilot& pilot, std::string name) {
  std::ranges::replace(name, '_', ' ');
  const size_t plus = name.find('+', 1);
  if (plus == std::string::npos || plus + 1 == name.size()) return pilot.Key(name);
  const std::string held = name.starts_with("ctrl+") ? "left ctrl" : name.substr(0, plus);
  pilot.scene.input.PressKey(held);
  pilot.Key(name.substr(plus + 1));
  pilot.scene.input.ReleaseKey(held);
  pilot.Step();
}

void Circle(Pilot& pilot, engine::Vec2 middle, float radius, float seconds) {
  const int64_t steps = std::max<int64_t>(engine::StepsFor(seconds), 1);
  const engine::Vec2 start = middle + engine::Vec2(radius, 0);
  pilot.scene.input.Press(start);
  pilot.Step();
  for (int64_t step = 1; step <= steps; ++step) {
    const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(step) / static_cast<float>(steps);
    pilot.scene.input.Move(middle + engine::Vec2(std::cos(angle), std::sin(angle)) * radius);
    pilot.Step();
  }
  pilot.scene.input.Release(start);
  pilot.Step();
}

void Fill(Pilot& pilot, const std::string& name, std::string_view text) {
  auto& field = WidgetNamed<engine::InputField>(pilot, name);
  field.Focus();
  field.SetText(text);
  field.Unfocus();
  pilot.Step();
}

void Choose(Pilot& pilot, const std::string& name, int index) {
  auto& choice = WidgetNamed<engine::DropDown>(pilot, name);
  if (index < 0 || index >= std::ssize(choice.Options())) throw std::runtime_error(name + " has no such option");
  choice.SetValue(index);
  pilot.Step();
}

engine::Vec2 Pair(Arguments words, size_t first) { return {Real(words[first]), Real(words[first + 1])}; }

}  // namespace

void LearnDeviceWords(Pilot& pilot) {
  pilot.Learn("wait SECONDS", [&](Arguments a) { pilot.Wait(Real(a[0])); });
  pilot.Learn("steps COUNT", [&](Arguments a) { pilot.Step(Whole(a[0])); });

  pilot.Learn("tap NAME", [&](Arguments a) { pilot.Tap(PositionOf(pilot, a[0])); });
  pilot.Learn("tap X Y", [&](Arguments a) { pilot.Tap(Pair(a, 0)); });
  pilot.Learn("drag X Y TO_X TO_Y [SECONDS]", [&](Arguments a) {
    pilot.Drag(Pair(a, 0), Pair(a, 2), a.size() > 4 ? Real(a[4]) : kDefaultDragSeconds);
  });
  pilot.Learn("drag NAME BY_X BY_Y", [&](Arguments a) {
    const engine::Vec2 from = PositionOf(pilot, a[0]);
    pilot.Drag(from, from + Pair(a, 1), kDefaultDragSeconds);
  });
  pilot.Learn("shown NAME", [&](Arguments a) { pilot.Say(ShownNamed(pilot.scene.root, a[0]).empty() ? "no" : "yes"); });
  pilot.Learn("circle X Y RADIUS SECONDS", [&](Arguments a) { Circle(pilot, Pair(a, 0), Real(a[2]), Real(a[3])); });
  pilot.Learn("fill NAME [WORDS...]",
              [&](Arguments a) { Fill(pilot, a[0], engine::Join(std::span(a).subspan(1), " ")); });
  pilot.Learn("choose NAME INDEX", [&](Arguments a) { Choose(pilot, a[0], Whole(a[1])); });
  pilot.Learn("key NAME", [&](Arguments a) { PressKey(pilot, a[0]); });

  pilot.Learn("reveal NAME", [&](Arguments a) {
    Reveal(pilot, a[0]);
    pilot.Step();
  });

  pilot.Learn("clock", [&](Arguments) { pilot.Say(pilot.scene.clock.Utc().ToIso()); });
  pilot.Learn("clock DATE", [&](Arguments a) { MoveClock(pilot, Date(a[0])); });
}

}  // namespace pilot
