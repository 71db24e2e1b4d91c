#include "data/table_rules.h"

#include <optional>
#include <stdexcept>
#include <string>

#include "engine/core/format.h"

namespace game {
namespace {

bool IsLetter(char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); }

bool Has(std::string_view text, char c) { return text.find(c) != std::string_view::npos; }

}  // namespace

bool ConditionHolds(std::string_view condition, double measure) {
  std::string digits(condition);
  std::erase_if(digits, [](char c) { return IsLetter(c) || Has("<>=/", c); });
  const std::optional<double> number = engine::Parse<double>(digits);
  if (!number) throw std::invalid_argument(engine::Format("the condition \"{0}\" has no number", condition));
  return Has(condition, measure < *number ? '<' : measure > *number ? '>' : '=');
}

}  // namespace game
