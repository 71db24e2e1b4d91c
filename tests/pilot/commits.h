#pragma once

#include <string_view>

#include "engine/core/event.h"

namespace pilot {

// The commits of every database in this process: the game's save and the embedded server's.
struct Commits {
  // Watches the connections that are opened after this call.
  static void Watch();

  // Raised before a commit, when nothing of it is on disk yet. A listener must not use the database.
  static inline engine::Event<> coming;
  // Raised after a commit, with the name of the database's file. The data is on disk and may be read.
  static inline engine::Event<std::string_view> made;
  // Counts down with each commit of the game's own. The one that brings it to 0 fails.
  static inline int untilFailure = 0;
};

}  // namespace pilot
