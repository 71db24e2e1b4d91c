#pragma once

namespace game {

class PopUpServices;
struct Context;

// Tells the queue of every event, offer and notice that may pop up.
void RegisterPopUps(Context& context, PopUpServices& queue);

}  // namespace game
