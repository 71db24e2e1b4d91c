#pragma once

namespace engine {
class Object;
}

namespace game {

enum class ListState { Missing, OnItsWay, Received };

// Writes on `sign`, a copy of the template "social/NoList", why a list shows nothing. One that was received has no
// entries.
void ShowWhyEmpty(engine::Object& sign, ListState state);

}  // namespace game
