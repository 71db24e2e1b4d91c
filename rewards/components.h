#pragma once

namespace engine {
class Assets;
}

namespace game {

// The forms and cells that hand out rewards.
void RegisterRewardComponents(engine::Assets& assets);

}  // namespace game
