#pragma once

#include <array>
#include <cstdint>

#include "engine/draw/drawable.h"

namespace game {

// The darkness behind the top pop-up as it is seen. It comes, goes and moves from form to form softly, while the sheet
// that takes the touches is either there or not. A function of the clock alone, so it costs a step nothing.
class Dimming : public engine::Component {
 public:
  using Component::Component;
  void Create() override;

  // The rectangle of `bright` stays as it is.
  void Show(int order, engine::Object* bright = nullptr);
  void Hide();
  // A form that darkens the game by itself takes this long. What is dark stays so meanwhile.
  void GiveWay(float seconds);

 private:
  // One lies where the darkness is, the other where it was.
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
  float Here() const;
  float Before() const;

  Sheet *here = nullptr, *before = nullptr;
  float from = 0, to = 0;
  double since = 0, seconds = 0, moved = -1, ownDarkness = 0;
};

}  // namespace game
