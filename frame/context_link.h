#pragma once

#include "engine/core/object.h"

namespace game {

struct Context;

// The child of the scene's root below which the game keeps its forms, pools and managers.
inline constexpr const char* kStartObject = "_StartGame";

// Sits on that object and tells the components of a scene which game they belong to.
class ContextLink : public engine::Component {
 public:
  ContextLink(engine::Object& object, Context& context) : Component(object), context(context) {}

  Context& context;
};

}  // namespace game
