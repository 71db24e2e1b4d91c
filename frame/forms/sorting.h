#pragma once

#include "engine/draw/drawable.h"

namespace game {

// False for a part that is simply drawn in the order of its canvas's tree.
inline bool HasOwnOrder(const engine::Sorted& part) {
  const auto* drawable = dynamic_cast<const engine::Drawable*>(&part);
  return drawable == nullptr || !drawable->BelongsToCanvas();
}

}  // namespace game
