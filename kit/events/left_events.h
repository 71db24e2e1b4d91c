#pragma once

#include <algorithm>
#include <cmath>
#include <optional>
#include <utility>
#include <vector>

#include "data/data_mgr.h"
#include "frame/context.h"
#include "frame/time/has_passed.h"

namespace game {

template <auto kEnd>
class LeftEvents;

// The events of one kind that the player has left, as they stood: the last `remembered`. One that a wrong date has
// ended resumes, and none begins twice.
template <class Event, class Date, Date Event::*kEnd>
class LeftEvents<kEnd> {
 public:
  // The server sends the end again at each launch, in the local time of that moment. Ends that are closer than
  // `sameEnd` seconds are the same.
  LeftEvents(Context& context, const char* key, double sameEnd, size_t remembered)
      : context(context), key(key), sameEnd(sameEnd), remembered(remembered) {}

  void Leave(Event event) const {
    std::vector<Event> left = Left();
    left.push_back(std::move(event));
    if (left.size() > remembered) left.erase(left.begin());
    context.store.SaveObjectData(key, left);
  }

  // The end of the earliest that runs.
  std::optional<Date> Interrupted(Date Event::*start) const {
    std::optional<Date> earliest;
    for (const Event& event : Left()) {
      if (HasPassed(context.time, event.*kEnd) || !HasBegun(context.time, event.*start)) continue;
      if (!earliest || event.*kEnd < *earliest) earliest = event.*kEnd;
    }
    return earliest;
  }

  std::optional<Event> Take(Date end) const {
    std::vector<Event> left = Left();
    const auto known = std::ranges::find_if(
        left, [&](const Event& event) { return std::abs(engine::SecondsBetween(event.*kEnd, end)) < sameEnd; });
    if (known == left.end()) return std::nullopt;
    Event event = std::move(*known);
    left.erase(known);
    context.store.SaveObjectData(key, left);
    return event;
  }

 private:
  std::vector<Event> Left() const { return context.store.GetObjectData<std::vector<Event>>(key); }

  Context& context;
  const char* key;
  double sameEnd;
  size_t remembered;
};

}  // namespace game
