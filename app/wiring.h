#pragma once

// What ties the rooms of the game together before it starts.
namespace game {

class App;

void SetHooks(App& app);

}  // namespace game
