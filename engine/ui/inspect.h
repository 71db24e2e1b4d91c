#pragma once

#include <vector>

#include "engine/core/math.h"

// What a player sees and can touch, for tests and tools.
namespace engine {

class Object;
class Text;

// The texts of a branch that are on the screen, not empty, not clear and not clipped away, in the order of drawing.
std::vector<Text*> VisibleTexts(const Object& branch);
// Likewise its objects that handle presses and have a touchable graphic.
std::vector<Object*> VisibleButtons(const Object& branch);

// Where to put a finger to press an object.
struct Aim {
  Vec2 screen;
  bool reached = false;     // a press there goes to the object, or to the button that it is part of
  Object* cover = nullptr;  // else what takes the press, if anything does
};
// Its middle if that is free, else another of its points that is.
Aim AimAt(Object& target);

}  // namespace engine
