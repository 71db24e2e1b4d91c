// The notation of conditions, which several tables share.
#pragma once

#include <string_view>

namespace game {

// A condition is a number after any of "<", ">" and "=", one of which must hold for `measure`: "<=10" holds for 10 and
// below. Letters, such as the measure's name in "LastPayment>30", and "/" are ignored. Throws if there is no number.
bool ConditionHolds(std::string_view condition, double measure);

}  // namespace game
