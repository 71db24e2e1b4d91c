#pragma once

namespace game {

class App;

// Both go through their steps in a fixed order. A step that fails is named in the log and ends the sequence.
void StartUp(App& app);
void Restart(App& app);

}  // namespace game
