#pragma once

#include <vector>

#include "frame/forms/ui_behaviour.h"

namespace game {

// Opens the panel when a finger has drawn a circle, or at Ctrl+G. A finger that is held still draws a very small one.
class JudgeDraw : public UIBehaviour {
 public:
  using UIBehaviour::UIBehaviour;
  void Create() override;
  void Update() override;

 private:
  static constexpr int point = 6;    // more samples than these must lie on the rim
  static constexpr float num = 100;  // give or take this many pixels

  void Sample(engine::Vec2 position);
  bool IsCircle(engine::Vec2 endPos) const;
  void OpenPanel() const;

  double beginTimer = 0, betweenTimer = 0;
  engine::Vec2 beginPos;
  std::vector<engine::Vec2> posVector2;
};

}  // namespace game
