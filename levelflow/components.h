#pragma once

namespace engine {
class Assets;
}

namespace game {

// The forms and items that lead into a level and out of it.
void RegisterLevelFlowComponents(engine::Assets& assets);

}  // namespace game
