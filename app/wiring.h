#pragma once

namespace engine {
class Assets;
}  // namespace engine

// What ties the rooms of the game together before it starts.
namespace game {

class App;

// Makes the components of the frame and of every feature known to templates.
void RegisterAllComponents(engine::Assets& assets);

void SetHooks(App& app);

}  // namespace game
