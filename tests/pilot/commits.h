#pragma once

#include <string_view>

#include "engine/core/event.h"

namespace pilot {

// The commits of every database in this process: the game's save and the embedded server's.
struct Commits {
  // Only a connection that is opened later is heard.
  static void Watch();

  // Nothing of it is on disk yet. A listener must not use the database.
  static inline engine::Event<> coming;
  // It is on disk in this file, and may be read.
  static inline engine::Event<std::string_view> made;
  // Counts down the game's own commits; the one that ends it fails.
  static inline int untilFailure = 0;
};

}  // namespace pilot
