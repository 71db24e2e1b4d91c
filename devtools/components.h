#pragma once

namespace engine {
class Assets;
}

namespace game {

// Makes the forms and items of this folder known to templates.
void RegisterToolComponents(engine::Assets& assets);

}  // namespace game
