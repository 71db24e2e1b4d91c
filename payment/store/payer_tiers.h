// The rules that sort players by what they have paid, and choose the price of an offer for them.
#pragma once

#include <functional>
#include <optional>
#include <span>

#include "data/sheets/offers.h"

namespace engine {
class Log;
}

namespace game {

struct Payer {
  int daysSincePayment = 0;
  int payments = 0;
  float total = 0;
  float largest = 0;
};

// The first rule whose conditions all hold; null if there is none. A condition without a number is logged and fails.
const InternalPurchaseLayering::Sheet1* TierOf(std::span<const InternalPurchaseLayering::Sheet1> rules,
                                               const Payer& payer, const engine::Log& log);

// Of the gears before the first 0, the first that costs more than `largestPayment`, or else the last; 0 if there is
// none. A gear without a price is skipped.
int ChooseGear(std::span<const int> gears, float largestPayment,
               const std::function<std::optional<float>(int)>& priceOf);

}  // namespace game
