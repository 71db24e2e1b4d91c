#pragma once

namespace engine {
class Assets;
}

namespace game {

void RegisterEventComponents(engine::Assets& assets);

}  // namespace game
