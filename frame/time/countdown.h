#pragma once

#include <functional>
#include <optional>
#include <string>

#include "frame/forms/ui_behaviour.h"
#include "frame/time/end_timer.h"

namespace engine {
class Text;
}

namespace game {

// The time that is left, which gives way to the label "Finished". Its timer runs only while it is on screen, so a form
// that closes has nothing to clear. The templates are "events/Timer" for forms and that of the entrance.
class Countdown : public UIBehaviour {
 public:
  using UIBehaviour::UIBehaviour;
  void Fields(auto& f) { f("time", timeName); }
  void Create() override;
  void Enabled() override { Arm(); }
  void Disabled() override { timer.End(); }

  // `action` runs when the time runs out, or as soon as it is seen again after that; not if none is left now.
  template <std::derived_from<engine::DateTime> Date>
  void Until(Date end, std::function<void()> action = {}) {
    For(SecondsUntil(context.time, end), std::move(action));
  }
  void For(double seconds, std::function<void()> action = {});

  // These stop it and show the label: "Finished", or the text of an id.
  void Finish();
  void ShowLabel(int textId);

 private:
  void Arm();
  void RunOut();

  std::string timeName = "_Time";
  engine::Ref<engine::Text> time;
  engine::Ref<engine::Object> finished;
  std::optional<engine::UtcTime> deadline;
  std::function<void()> atEnd;
  engine::Hold timer;
};

}  // namespace game
