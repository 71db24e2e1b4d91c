#pragma once

#include "engine/draw/drawable.h"
#include "engine/ui/pointer_event.h"

namespace game {

struct Context;

// Between two places, such as the map and a level, the awning comes down over the one and goes up to show the other.
// The game goes on behind it, and nobody waits for it. Touches don't reach what isn't in sight yet.
class Awning : public engine::Drawable, public engine::PointFilter {
 public:
  using Drawable::Drawable;

  static Awning& Of(const Context& context);

  // Call it in the step in which what is on screen is replaced, while it is still there.
  void Change();
  // Call it if what is on screen will be replaced in this many seconds. It stays in sight until the awning is down.
  void ChangeIn(double seconds);
  // Shows `sign` on the awning while it is down. It stays down for at least `readable` seconds, and as long as the sign
  // is on screen.
  void ShowSign(const engine::Object& sign, double readable = 0);

  void LateUpdate() override;
  void Draw(engine::Painter& painter) override;
  bool BelongsToCanvas() const override { return false; }
  bool TakesPoint(engine::Vec2 screen) const override;

 private:
  void Begin(double start);
  // 0 while it is out of sight, 1 when it is all the way down.
  float Down() const;

  engine::PictureRef left, writing;
  engine::Ref<const engine::Object> shownSign;
  // When it begins to come down, and to go up.
  double falls = -10, rises = -10;
};

}  // namespace game
