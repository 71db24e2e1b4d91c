#pragma once

namespace engine {
class Assets;
}

namespace game {

void RegisterAccountComponents(engine::Assets& assets);

}  // namespace game
