#pragma once

#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "engine/core/handle.h"
#include "engine/core/math.h"
#include "engine/motion/curve.h"
#include "engine/motion/path.h"

namespace engine {

class Image;
class Log;
class Object;
class Rect;
class ScrollView;
class Timeline;

// A named easing, or a curve over 0 to 1.
class Easing {
 public:
  Easing(Ease ease = Ease::OutQuad) : ease(ease) {}
  Easing(Curve curve) : curve(std::move(curve)) {}
  float operator()(float t) const { return curve.keys.empty() ? Eased(ease, t) : curve(t); }

 private:
  Ease ease = Ease::Linear;
  Curve curve;
};

// Tweens, pauses and calls, one after another:
//
//   Sequence(form).Scale(panel, {1, 1}, 0.2f).With().Fade(shade, 0.7f, 0.2f).Then([this] { ... }).Go();
//
// It moves for the first time in the next tween phase, also on objects that are off. A tween reads its start value when
// it begins and takes its exact end value in the step in which its time is up. When it is stopped, its owner is
// destroyed, or a tween is due whose target is gone, the sequence ends without the calls that are left.
class [[nodiscard]] Sequence {
 public:
  explicit Sequence(Object& owner);
  ~Sequence();

  Sequence& Move(Object& target, Vec2 to, float seconds, Easing ease = {});  // local; the depth stays
  Sequence& Follow(Object& target, Path local, float seconds, Easing ease = {});
  Sequence& Scale(Object& target, Vec2 to, float seconds, Easing ease = {});
  Sequence& Turn(Object& target, float toDegrees, float seconds, Easing ease = {});
  // These change the target's first `Paintable`.
  Sequence& Fade(Object& target, float toAlpha, float seconds, Easing ease = {});
  Sequence& Tint(Object& target, Color to, float seconds, Easing ease = {});
  // These are for rectangles and widgets. engine/ui/tweens.cpp defines them.
  Sequence& MoveAnchored(Rect& target, Vec2 to, float seconds, Easing ease = {});
  Sequence& Resize(Rect& target, Vec2 toSizeDelta, float seconds, Easing ease = {});
  Sequence& Fill(Image& target, float toShare, float seconds, Easing ease = {});
  Sequence& Scroll(ScrollView& target, Vec2 toPosition, float seconds, Easing ease = {});  // along its own axes

  Sequence& Number(float from, float to, float seconds, std::function<void(float)> set, Easing ease = {});

  // Any value that can be blended and that lives as long as `target`.
  template <class T, class Get, class Set>
  Sequence& Value(Object& target, Get get, Set set, T to, float seconds, Easing ease = {}) {
    return Add(target, seconds, [=, from = T()](float t, bool first) mutable {
      if (first) from = get();
      set(t >= 1 ? to : Lerp(from, to, ease(t)));
    });
  }

  // What comes next begins together with what came last.
  Sequence& With();
  Sequence& Wait(float seconds);
  Sequence& Then(std::function<void()> call);
  // Plays the whole sequence `times` times, for ever if negative. Every pass starts from the values that the first one
  // read.
  Sequence& Loop(int times = -1);
  Handle Go();

 private:
  Sequence& Add(Object& target, float seconds, std::function<void(float t, bool first)> apply);

  Object& owner;
  std::unique_ptr<Timeline> timeline;
  double lastBegin = 0;
  bool together = false;
};

// The running sequences of a scene, advanced in the order of their start.
class Tweens {
 public:
  explicit Tweens(Log& log);
  ~Tweens();

  // Stops those that `object` owns or is a target of.
  void Stop(const Object& object);
  void StopAll();
  void Advance();

 private:
  friend class Sequence;
  Log& log;
  std::vector<std::unique_ptr<Timeline>> running;
};

}  // namespace engine
