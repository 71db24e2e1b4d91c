#pragma once

#include "engine/draw/visual.h"

namespace game {

// Lets a form or a part of one come into view. This only affects drawing: it changes no alpha or position that a rule,
// a tween or a clip sets.
class FadeIn : public engine::Visual {
 public:
  using Visual::Visual;
  void Fields(auto& f) { f("seconds", seconds), f("from", from), f("darkens", darkens); }

  void Begin();
  void Affect(engine::Branch& branch) const override;

  // 0: it appears at once, as a cover of the whole map must, and what it covers fades away over it.
  float seconds = 0.1f;
  // How far from its position it begins.
  engine::Vec2 from;
  // The seconds in which a form without a backdrop darkens the game by itself. 0: it doesn't.
  float darkens = 0;

 private:
  double since = 0;
};

}  // namespace game
