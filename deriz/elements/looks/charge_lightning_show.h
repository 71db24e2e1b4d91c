#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {
class Line;
}

namespace deriz {

// A lightning's jar, "empty" or "charged", with its "count", and the bolts that it throws.
class ChargeLightningShow : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) {
    f("lightningEffectLengthScale", lightningEffectLengthScale), f("lightningStreamSpeed", lightningStreamSpeed);
  }
  void Destroyed() override { HideBolts(); }

  // The batteries that have yet to come or, when there are none, the hits that it still needs.
  void Show(int batteries, int charges) const;
  engine::Vec3 CollectTarget() const;
  engine::Vec3 LightningFrom() const;

  void AddBolt(engine::Object& effectRoot, engine::Vec3 start, engine::Vec3 end);
  // Grows the bolts that have not arrived yet. At 1 they arrive.
  void GrowBolts(float rate);
  void HideBolts();

 private:
  struct Bolt {
    engine::Ref<engine::Line> line;
    engine::Vec2 start, end;
  };

  engine::Routine Stream();

  float lightningEffectLengthScale = 1;  // how often the picture repeats in a unit
  float lightningStreamSpeed = 1;
  std::vector<Bolt> bolts;
  size_t arrivedCount = 0;
};

}  // namespace deriz
