#pragma once

#include <span>
#include <string_view>

#include "engine/core/random.h"

namespace game {

struct Context;

// Draws the prizes of one feature, from a stream of its own.
class PrizeDraw {
 public:
  PrizeDraw(const Context& context, std::string_view feature);

  // Returns the number of the prize that is drawn, from 1.
  int Among(std::span<const int> weights);
  // The same with the weights of three rows of Common::Sheet1, whose ids are `pattern` filled with 1, 2 and 3.
  int AmongThree(std::string_view pattern);

 private:
  const Context& context;
  engine::Random random;
};

}  // namespace game
