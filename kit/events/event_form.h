#pragma once

#include <functional>
#include <string_view>

#include "frame/forms/base_ui_form.h"
#include "frame/time/countdown.h"

namespace game {

// An event's form. `continuation`, which leads on from it, runs at most once.
class EventForm : public BaseUIForm {
 public:
  using Action = std::function<void()>;
  using BaseUIForm::BaseUIForm;

 protected:
  // Closes the form and then runs `continuation`.
  void Leave();
  // Closes the form and returns `continuation`, for the form that follows.
  Action HandOver();

  Action continuation;  // may be empty
};

// An event's invitation: a scene, the rules, the countdown and one green button. The template is "events/StartWindow".
// The close button, the back key and the backdrop leave it.
class EventStartForm : public EventForm {
 public:
  using EventForm::EventForm;
  void Create() override;
  void OnClose() override { Leave(); }

 protected:
  // Called when `_play` is tapped.
  virtual void Play() = 0;

  engine::Ref<Countdown> countdown;
};

}  // namespace game
