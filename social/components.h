#pragma once

namespace engine {
class Assets;
}

namespace game {

// The forms, pages and rows of teams, leaderboards, mail and the profile.
void RegisterSocialComponents(engine::Assets& assets);

}  // namespace game
