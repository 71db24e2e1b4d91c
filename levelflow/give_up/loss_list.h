#pragma once

#include <string>
#include <vector>

namespace game {

struct Context;

enum class LossKind { Magma, Balloon, Stage, Collect };

// Progress in an event that a lost level takes away.
struct Loss {
  LossKind kind;
  int Language;        // the text that names it
  std::string figure;  // "3/7"; the ladder has none
  int variant = 0;     // the ladder's stage, or the item that is collected
};

// The two most important losses, the most important first. A balloon race counts from `leastBalloonLevel` wins on.
std::vector<Loss> LossesAtStake(Context& context, int leastBalloonLevel);

// Whether a loss would also end the multiplier of the crown competition.
bool MultiplierAtStake(const Context& context);

}  // namespace game
