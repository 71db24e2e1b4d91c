#pragma once

#include "deriz/words/item_type.h"
#include "engine/core/component.h"
#include "engine/core/math.h"

namespace deriz {

// A collector's blanket: "blanket1" with the roll "blanket2" along its top, a seam "ant_line", and a "label" with the
// picture "item".
class EliminateCollectorFold : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("speed", speed), f("seamMargin", seamMargin), f("stitchLength", stitchLength); }

  // In cells.
  void SetSize(int width, int height);
  void SetWanted(EliminateItemType type) const;
  // Rolls it down to its foot.
  engine::Routine StartFold();

 private:
  void ShowShare(float rate) const;

  float speed = 2;  // the share of it that is rolled up in a second
  float seamMargin = 0.1f, stitchLength = 0.2f;
  engine::Vec2 size;
};

}  // namespace deriz
