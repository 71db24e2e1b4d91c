// Steps that lead from one form of an event to the next.
#pragma once

#include <functional>

#include "data/gift_data.h"
#include "frame/forms/show_form.h"

namespace game {

// The continuation that lets the map's pop-ups go on.
std::function<void()> ThenNextPopUp(Context& context);

// Shows what a claim has paid, without a video. `then`, which may be empty, runs when it has landed, or at once if
// there are no items.
void ShowClaimed(Context& context, const GiftContent& items, std::function<void()> then);

// Tells the player that the server did not do its part.
void PromptFailure(Context& context);

}  // namespace game
