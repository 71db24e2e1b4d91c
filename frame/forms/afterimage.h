#pragma once

#include "engine/draw/drawable.h"

namespace game {

// The fading picture of whatever was replaced last. Nothing can touch it, and no rule knows of it.
class Afterimage : public engine::Drawable {
 public:
  using Drawable::Drawable;
  void Fields(auto& f) { Drawable::Fields(f), f("seconds", seconds); }

  // Call it when a form closes, while it is still there. A form that fills the screen doesn't shrink.
  void Take(const engine::Object& form, int sortingOrder, bool shrinks);
  // Call it when a form is about to cover the whole screen. `sortingOrder` must be above all of that form.
  void TakeScreen(int sortingOrder);

  void Draw(engine::Painter& painter) override;
  bool BelongsToCanvas() const override { return false; }

 private:
  void Leave(engine::PictureRef picture, int sortingOrder, float shrunkTo);

  engine::PictureRef left;
  double since = 0, screenTaken = -1;
  float seconds = 0.12f, smallest = 1;
};

// Call it in the step in which a part of a form is about to show something else, such as another tab's list. What it
// showed fades out, and the new content comes as the part's `FadeIn` says.
void Turn(const engine::Object& part);

}  // namespace game
