#include "payment/store/payer_tiers.h"

#include <algorithm>

#include "data/table_rules.h"
#include "engine/core/format.h"
#include "engine/core/log.h"

namespace game {
namespace {

// Converts by way of the text, because a plain conversion of 3.99f is above 3.99.
double AsWritten(float amount) { return engine::Parse<double>(engine::ToText(amount)).value_or(0); }

bool Holds(std::string_view condition, const Payer& payer) {
  const std::pair<std::string_view, double> measures[] = {{"LastPayment", payer.daysSincePayment},
                                                          {"CumulativePaymentTimes", payer.payments},
                                                          {"CumulativePaymentPayAmount", AsWritten(payer.total)}};
  return std::ranges::all_of(measures, [&](const auto& measure) {
    return condition.find(measure.first) == condition.npos || ConditionHolds(condition, measure.second);
  });
}

}  // namespace

const InternalPurchaseLayering::Sheet1* TierOf(std::span<const InternalPurchaseLayering::Sheet1> rules,
                                               const Payer& payer, const engine::Log& log) {
  for (const InternalPurchaseLayering::Sheet1& rule : rules) {
    bool holds = false;
    log.Guard("the payer tiers", [&] {
      holds = std::ranges::all_of(rule.Consume, [&](const std::string& condition) { return Holds(condition, payer); });
    });
    if (holds) return &rule;
  }
  return nullptr;
}

int ChooseGear(std::span<const int> gears, float largestPayment,
               const std::function<std::optional<float>(int)>& priceOf) {
  int chosen = 0;
  for (const int gear : gears) {
    if (gear == 0) break;
    const std::optional<float> price = priceOf(gear);
    if (!price) continue;
    chosen = gear;
    if (*price > largestPayment) break;
  }
  return chosen;
}

}  // namespace game
