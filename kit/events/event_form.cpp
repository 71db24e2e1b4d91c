#include "kit/events/event_form.h"

#include "kit/pop_ups/event_steps.h"

namespace game {

void EventForm::Display() {
  BaseUIForm::Display();
  continuation = ThenNextPopUp(context);
}

void EventForm::CloseUIForm() {
  if (const Action next = HandOver()) next();
}

EventForm::Action EventForm::HandOver() {
  Action next = std::exchange(continuation, nullptr);
  BaseUIForm::CloseUIForm();
  return next;
}

void EventStartForm::Create() {
  countdown = Bind<Countdown>("Timer");
  OnButton("_Close", [this] { OnClose(); });
  OnButton("_play", [this] { Play(); });
}

}  // namespace game
