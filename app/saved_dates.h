#pragma once

namespace game {

struct ClockSetBack;
struct Context;

void SetBackSavedDates(Context& context, const ClockSetBack& clock);

}  // namespace game
