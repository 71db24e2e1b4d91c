#pragma once

#include <array>
#include <cstdint>

#include "engine/draw/drawable.h"

namespace game {

// The visible darkness behind the top pop-up. It fades in, out and from one form to the next, whereas the sheet that
// takes the touches (`UIMaskMgr`) is switched at once. It depends on the clock alone, so it needs no `Update`.
class Dimming : public engine::Component {
 public:
  using Component::Component;
  void Create() override;

  // The rectangle of `bright` isn't darkened.
  void Show(int order, engine::Object* bright = nullptr);
  void Hide();
  // Call it for a form that darkens the game by itself, which takes `seconds`. This darkness fades out no faster, so
  // that the game doesn't light up in between.
  void GiveWay(float seconds);

 private:
  // There are two: one behind the current form, and one behind the form before it.
  class Sheet : public engine::Drawable {
   public:
    using Drawable::Drawable;
    void Draw(engine::Painter& painter) override;
    bool BelongsToCanvas() const override { return false; }

    float (Dimming::*opacity)() const = nullptr;
    engine::Ref<engine::Object> bright;
  };

  void FadeTo(float target, double seconds);
  float Strength() const;
  float CurrentOpacity() const;
  float PreviousOpacity() const;

  Sheet *current = nullptr, *previous = nullptr;
  float from = 0, to = 0;
  double since = 0, seconds = 0, moved = -1, ownDarkness = 0;
};

}  // namespace game
