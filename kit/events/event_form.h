#pragma once

#include <functional>
#include <string_view>

#include "frame/forms/base_ui_form.h"
#include "frame/time/countdown.h"

namespace game {

// A form that may come as one of the map's pop-ups. When it closes, the next one comes, unless `Init` has set another
// `continuation`, or none. It must do so in a form that opens over such a pop-up, or the next one would come too early.
class EventForm : public BaseUIForm {
 public:
  using Action = std::function<void()>;
  using BaseUIForm::BaseUIForm;
  void Init() {}  // for a form that shows the same each time
  void Display() override;
  // Closes the form and then runs `continuation`, at most once.
  void CloseUIForm() override;

 protected:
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
  void OnClose() override { CloseUIForm(); }

 protected:
  // Called when `_play` is tapped.
  virtual void Play() = 0;

  engine::Ref<Countdown> countdown;
};

}  // namespace game
