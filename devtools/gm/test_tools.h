#pragma once

namespace game {

struct Context;

// In test mode, shows the log console's button above all forms; in the game also the frame rate and the panel's
// gesture. They stay until the game ends. Outside test mode they don't exist, and so cost nothing. A second call does
// nothing.
void ShowTestTools(Context& context);

}  // namespace game
