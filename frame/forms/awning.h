#pragma once

#include "engine/draw/drawable.h"

namespace game {

struct Context;

// Between two places, such as the map and a level, the awning comes down over the one and goes up before the other. The
// game goes on behind it: nobody waits for it, a touch goes through it, and no rule knows of it.
class Awning : public engine::Drawable {
 public:
  using Drawable::Drawable;

  static Awning& Of(const Context& context);

  // What is on screen is replaced in this step. Called while it is still there.
  void Change();
  // It will be replaced in this many seconds, and stays in sight until the awning is down.
  void ChangeIn(double seconds);
  // What can be read on the awning while it is down, for at least this many seconds. It stays down as long as this is
  // on screen.
  void ShowSign(const engine::Object& sign, double readable = 0);

  void Draw(engine::Painter& painter) override;
  bool BelongsToCanvas() const override { return false; }

 private:
  void Begin(double start);
  // From 0, out of sight, to 1.
  float Down() const;

  engine::PictureRef left, writing;
  engine::Ref<const engine::Object> shownSign;
  // When it begins to come down, and to go up.
  double falls = -10, rises = -10;
};

}  // namespace game
