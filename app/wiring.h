#pragma once

// Connects the game's modules before it starts.
namespace game {

class App;

void SetHooks(App& app);

}  // namespace game
