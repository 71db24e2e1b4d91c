#pragma once

namespace engine {
class Object;
}

namespace game {

// Writes on `sign`, a copy of the template "social/NoList", why a list is empty: it has no entries, or it was never
// received.
void ShowWhyEmpty(engine::Object& sign, bool listed);

}  // namespace game
