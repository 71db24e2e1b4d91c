#pragma once

namespace engine {
class Assets;
}

namespace game {

// The forms and cells that hand out rewards, and those of the events that wins fill.
void RegisterRewardComponents(engine::Assets& assets);

}  // namespace game
