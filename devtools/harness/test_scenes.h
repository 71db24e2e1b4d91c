#pragma once

namespace game {

struct Context;

// Shows the form of the test scene that the settings name. Throws for an unknown name.
void ShowTestScene(Context& context);

}  // namespace game
