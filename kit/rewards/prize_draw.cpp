#include "kit/rewards/prize_draw.h"

#include <array>
#include <functional>

#include "data/excel_mgr.h"
#include "data/weighted_draw.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "frame/context.h"

namespace game {
namespace {

uint64_t Mixed(uint64_t seed, std::string_view name) {
  for (const char letter : name) seed = engine::Random(seed + letter).Bits();
  return seed;
}

}  // namespace

PrizeDraw::PrizeDraw(const Context& context, std::string_view feature)
    : context(context), random(Mixed(context.scene.seed, feature)) {}

int PrizeDraw::Among(std::span<const int> weights) {
  const int* drawn = WeightedDraw(weights, std::identity(), random);
  return drawn ? static_cast<int>(drawn - weights.data()) + 1 : 1;
}

int PrizeDraw::AmongThree(std::string_view pattern) {
  std::array<int, 3> weights{};
  for (int number = 1; int& weight : weights)
    weight = context.tables.Tunable(engine::Format(pattern, number++)).Consume;
  return Among(weights);
}

}  // namespace game
