#pragma once

namespace engine {
class Assets;
}

namespace game {

// The forms, pages and items of the home screen.
void RegisterHomeComponents(engine::Assets& assets);

}  // namespace game
