#include "data/table_rules.h"

#include <numeric>
#include <stdexcept>
#include <string>

#include "engine/core/format.h"
#include "engine/core/random.h"

namespace game {
namespace {

constexpr double kOpenEnd = 999'999'999;

bool IsLetter(char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); }

bool Has(std::string_view text, char c) { return text.find(c) != std::string_view::npos; }

std::optional<double> ParseEnd(std::string_view text, double open) {
  return engine::Trim(text) == "#" ? open : engine::Parse<double>(text);
}

}  // namespace

bool ConditionHolds(std::string_view condition, double measure) {
  std::string digits(condition);
  std::erase_if(digits, [](char c) { return IsLetter(c) || Has("<>=/", c); });
  const std::optional<double> number = engine::Parse<double>(digits);
  if (!number) throw std::invalid_argument(engine::Format("the condition \"{0}\" has no number", condition));
  return Has(condition, measure < *number ? '<' : measure > *number ? '>' : '=');
}

std::optional<Interval> Interval::Parse(std::string_view text) {
  if (text.size() < 2 || !Has("[(", text.front()) || !Has("])", text.back())) return std::nullopt;
  const auto ends = engine::Split(text.substr(1, text.size() - 2), ',');
  if (ends.size() != 2) return std::nullopt;
  const std::optional<double> lower = ParseEnd(ends[0], -kOpenEnd);
  const std::optional<double> upper = ParseEnd(ends[1], kOpenEnd);
  if (!lower || !upper) return std::nullopt;
  return Interval{*lower, *upper};
}

size_t EntryAtWeight(std::span<const int> weights, int drawn) {
  int sum = 0;
  for (size_t entry = 0; entry < weights.size(); ++entry) {
    sum += weights[entry];
    if (sum >= drawn) return entry;
  }
  return 0;
}

size_t DrawByWeight(std::span<const int> weights, engine::Random& random) {
  return EntryAtWeight(weights, random.Whole(0, std::reduce(weights.begin(), weights.end())));
}

}  // namespace game
