#pragma once

namespace engine {
class Assets;
}

namespace game {

void RegisterCommerceComponents(engine::Assets& assets);

}  // namespace game
