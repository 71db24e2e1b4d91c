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

  // A prize's number, from 1.
  int Among(std::span<const int> weights);
  // Of the three rows of Common::Sheet1 whose ids fill `pattern`.
  int AmongThree(std::string_view pattern);

 private:
  const Context& context;
  engine::Random random;
};

}  // namespace game
