#pragma once

#include "engine/core/object.h"
#include "engine/draw/material.h"

namespace engine {
class Image;
}

namespace game {

// Sweeps a highlight over the image of its object.
class FlowLight : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) {
    f("color", color), f("power", power), f("speed", speed), f("largeWidth", largeWidth);
    f("littleWidth", littleWidth), f("length", length), f("skew", skewRadio);
  }
  void Create() override;
  void Start() override { SetShader(); }
  void Disabled() override;

  // Sweeps for this many seconds, from the start.
  void OnWaitAnim(float time);
  // Hands the settings to the material.
  void SetShader();

  engine::Color color{1, 0.92156863f, 0.015686275f, 1};
  float power = 0.55f, speed = 5, largeWidth = 0.003f, littleWidth = 0.0003f, length = 0.1f, skewRadio = 0.2f;
  float endMoveTime = 0;

 private:
  engine::Routine SlowLight();

  engine::Ref<engine::Image> image;
  engine::MaterialRef imageMat;
  engine::Box area{{0, 0}, {1, 1}};  // Of the picture in its texture.
  float moveTime = 0;
};

}  // namespace game
