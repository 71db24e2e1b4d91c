#pragma once

#include <string>

#include "engine/motion/curve.h"
#include "frame/forms/base_item.h"

namespace game {

// The wheel itself: its eight fields, its lights, its pointer, and the spin.
class TurntableDial : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Fields(auto& f) {
    f("time", randomTime), f("curve", animationCurves);
    f("lightOn", lightOn), f("lightOff", lightOff), f("lightTime", lightTime);
  }
  void Create() override;
  void Enabled() override { Run(Blink()); }

  // Puts the table's gifts into the fields.
  void ShowReward();
  // Turns clockwise until the segment, counted from 1, is under the pointer.
  engine::Routine SpinTo(int segment);

 private:
  engine::Routine Blink();
  void Light(bool phase);
  void Flash(int segment);

  int randomTime = 4;  // seconds, and also whole turns
  engine::Curve animationCurves;
  std::string lightOn, lightOff;
  float lightTime = 0.5f;

  engine::Ref<engine::Object> RollPanel, RewardLiset, lights, pointer;
  bool CycleLight = true;
};

}  // namespace game
