// Random choices. Each draws one number for each thing that it chooses.
#pragma once

#include <iterator>
#include <numeric>
#include <utility>
#include <vector>

#include "engine/core/random.h"

namespace deriz {

// The list must not be empty.
template <class List>
auto Pick(const List& list, engine::Random& random) {
  return list[random.Whole(0, static_cast<int>(list.size()))];
}

// Removes a random entry and returns it. The others keep their order.
template <class T>
T TakeAny(std::vector<T>& list, engine::Random& random) {
  const auto chosen = list.begin() + random.Whole(0, static_cast<int>(list.size()));
  T taken = std::move(*chosen);
  list.erase(chosen);
  return taken;
}

// Gives each entry a different number, from 0 up, in its member `order`.
template <class T>
void AssignRandomOrder(std::vector<T>& entries, int T::*order, engine::Random& random) {
  std::vector<int> numbers(entries.size());
  std::iota(numbers.begin(), numbers.end(), 0);
  for (T& entry : entries) entry.*order = TakeAny(numbers, random);
}

}  // namespace deriz
