#pragma once

namespace engine {
class Assets;
}

namespace game {

// Every form, item and view that a template may name.
void RegisterAllComponents(engine::Assets& assets);

}  // namespace game
