#pragma once

#include <optional>

#include "engine/core/math.h"

namespace engine {

// An entry of settings/text_styles.json. Widths and distances are shares of the size.
struct TextStyle {
  void Fields(auto& f) {
    f("size", size), f("shrink", shrink), f("lineHeight", lineHeight), f("color", color), f("foot", foot);
    f("outline", outline), f("outlineWidth", outlineWidth), f("thickness", thickness);
    f("shadow", shadow), f("shadowOffset", shadowOffset);
  }

  float size = 32;
  float shrink = 0.75f;  // the smallest share of the size at which a long text is set; 1: it never shrinks
  float lineHeight = 1.2f;
  Color color;
  std::optional<Color> foot;  // the letters turn to this colour towards their baseline
  std::optional<Color> outline;
  float outlineWidth = 0.11f;
  float thickness = 0.07f;  // a copy of the outline lies this much lower
  std::optional<Color> shadow;
  Vec2 shadowOffset{0, -0.08f};
};

}  // namespace engine
