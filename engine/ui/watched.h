#pragma once

#include <utility>

#include "engine/core/event.h"

namespace engine {

// A widget's value. A change by code is reported like a player's; an equal value isn't a change. A handler may change
// it again: the event then repeats, after all have heard the first, until the value rests or a limit is reached.
template <class T>
class Watched {
 public:
  void Set(T wanted, const Event<T>& changed) {
    if (wanted == value) return;
    value = std::move(wanted);
    if (std::exchange(reporting, true)) return;
    const Hold done([this] { reporting = false; });
    for (int round = 0; round < kMaxRounds; ++round) {
      const T reported = value;
      changed.Raise(reported);
      if (value == reported) break;
    }
  }

  T value{};

 private:
  static constexpr int kMaxRounds = 16;

  bool reporting = false;
};

}  // namespace engine
