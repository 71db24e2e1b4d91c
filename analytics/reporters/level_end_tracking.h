#pragma once

namespace game {

struct Context;

// Counts and reports a lost level. A continue is reported as a loss too.
void TrackLoss(Context& context, bool utter);

}  // namespace game
