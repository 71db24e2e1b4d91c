#include "kit/events/event_form.h"

namespace game {

void EventForm::Leave() {
  if (const Action next = HandOver()) next();
}

EventForm::Action EventForm::HandOver() {
  Action next = std::exchange(continuation, nullptr);
  CloseUIForm();
  return next;
}

void EventStartForm::Create() {
  countdown = Bind<Countdown>("Timer");
  OnButton("_Close", [this] { OnClose(); });
  OnButton("_play", [this] { Play(); });
}

}  // namespace game
