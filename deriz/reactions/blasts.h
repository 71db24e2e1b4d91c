#pragma once

#include "deriz/reactions/effect_shape.h"
#include "deriz/reactions/reaction_part.h"
#include "deriz/words/screen_shake_area.h"

namespace deriz {

struct BombOptions {
  bool shouldShakeScreen = true;
  bool existGrass = false;  // brings grass even if its centre has none
  int reactionIndex = kNoReaction;
};

// The effects of lines and bombs at a position of the current page: sound, show, walls and hits. The caller removes,
// locks or shields the piece that causes one.
class Blasts : ReactionPart {
 public:
  using ReactionPart::ReactionPart;

  engine::Routine HorizonReaction(Coord centre, bool shouldPlaySound = true, bool existGrass = false) {
    return Line(LineAxis::Row, centre, shouldPlaySound, existGrass);
  }
  engine::Routine VerticalReaction(Coord centre, bool shouldPlaySound = true, bool existGrass = false) {
    return Line(LineAxis::Column, centre, shouldPlaySound, existGrass);
  }
  engine::Routine Line(LineAxis axis, Coord centre, bool shouldPlaySound, bool existGrass);
  engine::Routine BombReaction(Coord centre, engine::Vec3 position, BombOptions options = {});
  engine::Routine BombBombReaction(Coord centre, int reactionIndex);
  void WaterBalloonReaction(const EliminateItem& balloon);

 private:
  engine::Routine DelayShakeScreen(float delay, ScreenShakeArea area);
  bool HasGrass(Coord at) const;
};

}  // namespace deriz
