#pragma once

#include <string_view>

#include "data/gift_data.h"
#include "engine/core/ref.h"
#include "engine/core/routine.h"
#include "engine/motion/sequence.h"

namespace game {

struct Context;

struct RisingLook {
  std::string_view pool;  // of item cells with a `Group`
  float scale = 1;
  float soundGap = 0.4f;
  engine::Easing ease = {};
};

// Shows a gift where it was claimed: its items grow out of `from` one after another, rise and fade. It ends with the
// last of them.
engine::Routine RaiseItems(Context& context, GiftContent items, engine::Ref<engine::Object> from, RisingLook look);

}  // namespace game
