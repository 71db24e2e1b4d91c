// The little languages and conventions that several tables share.
#pragma once

#include <optional>
#include <span>
#include <string_view>

namespace engine {
class Random;
}

namespace game {

// A condition is a number behind any of "<", ">" and "=", one of which must be true of `measure`: "<=10" holds for 10
// and below. Letters, such as the measure's name in "LastPayment>30", and "/" are passed over. Throws without a number.
bool ConditionHolds(std::string_view condition, double measure);

// "[10,20)". Whatever the brackets say, the lower end belongs to it and the upper one does not. "#" is an open end.
struct Interval {
  static std::optional<Interval> Parse(std::string_view text);
  bool Contains(double value) const { return lower <= value && value < upper; }

  double lower = 0;
  double upper = 0;
};

// The index of the first weight at which their running sum reaches `drawn`. So the first entry has one chance more than
// its weight, and the last one fewer.
size_t EntryAtWeight(std::span<const int> weights, int drawn);
size_t DrawByWeight(std::span<const int> weights, engine::Random& random);

}  // namespace game
