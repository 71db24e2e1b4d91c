#pragma once

#include "engine/draw/drawable.h"

namespace game {

// False for what is simply drawn in its place on its canvas.
inline bool HasOwnOrder(const engine::Sorted& part) {
  const auto* drawable = dynamic_cast<const engine::Drawable*>(&part);
  return drawable == nullptr || !drawable->BelongsToCanvas();
}

}  // namespace game
