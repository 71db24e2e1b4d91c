#pragma once

#include <string_view>

#include "engine/core/math.h"

namespace engine {

// What tweens and clips may change of a component that is drawn.
class Paintable {
 public:
  virtual Color GetColor() const = 0;
  virtual void SetColor(Color color) = 0;
  // Does nothing for those that show no picture.
  virtual void SetPicture(std::string_view /*path*/) {}

  float Alpha() const { return GetColor().a; }
  void SetAlpha(float alpha) {
    Color color = GetColor();
    color.a = alpha;
    SetColor(color);
  }

 protected:
  ~Paintable() = default;
};

}  // namespace engine
