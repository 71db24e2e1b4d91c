#pragma once

namespace engine {
class Object;
}

namespace game {

// Has the sign in place of a list, from the template "social/NoList", say why there is nothing: nobody is listed, or
// the list has never come.
void ShowWhyEmpty(engine::Object& sign, bool listed);

}  // namespace game
