#pragma once

#include "data/level_kind.h"

namespace game {

struct Context;

// How many times a won level counts for an event.
struct LevelWorth {
  int Total() const { return doubled ? 2 * multiple : multiple; }

  int multiple = 1;      // more for hard and super hard levels; 1 for every other kind
  bool doubled = false;  // Double collecting is on.
};

bool CollectsDouble(const Context& context);
LevelWorth WorthOf(const Context& context, LevelBtnEnum kind);

}  // namespace game
