#include "tools/trials/figures.h"

#include <algorithm>
#include <limits>
#include <numeric>

#include "engine/core/format.h"
#include "tools/tables/level_sheets.h"

namespace tools {
namespace {

using game::LevelBtnEnum;

constexpr int kTeachingLevels = 5;
constexpr int kNever = std::numeric_limits<int>::max();
constexpr std::string_view kNoFigure = "-";

// The least of the values that so many percent of them don't exceed.
std::string Percentile(std::vector<int> values, int percent) {
  if (values.empty()) return std::string(kNoFigure);
  std::ranges::sort(values);
  const int value = values[std::max<size_t>((values.size() * percent + 99) / 100, 1) - 1];
  return value == kNever ? std::string(kNoFigure) : engine::ToText(value);
}

std::string Mean(const std::vector<int>& values) {
  if (values.empty()) return std::string(kNoFigure);
  return engine::ToFixed(std::accumulate(values.begin(), values.end(), 0.0) / static_cast<double>(values.size()), 1);
}

std::vector<int> OfWins(std::span<const Trial> trials, int Trial::*figure) {
  std::vector<int> values;
  for (const Trial& trial : trials) {
    if (trial.won) values.push_back(trial.*figure);
  }
  return values;
}

}  // namespace

int AimOf(int level) {
  const LevelBtnEnum kind = KindOf(level);
  if (level <= kTeachingLevels || kind == LevelBtnEnum::GoldLevels) return 100;
  return kind == LevelBtnEnum::SuperHard ? 30 : kind == LevelBtnEnum::Hard ? 50 : 85;
}

std::string FiguresRow(int level, std::span<const Trial> trials) {
  using engine::ToText;
  const std::vector<int> scores = OfWins(trials, &Trial::score);
  const std::vector<int> coins = KindOf(level) == LevelBtnEnum::GoldLevels ? OfWins(trials, &Trial::coins)  //
                                                                           : std::vector<int>();
  std::vector<int> needed;
  for (const Trial& trial : trials) needed.push_back(trial.movesNeeded.value_or(kNever));

  const std::string cells[] = {ToText(level),
                               ToText(EnumNames(KindOf(level))[static_cast<size_t>(KindOf(level))]),
                               ToText(trials.size()),
                               ToText((100 * scores.size() + trials.size() / 2) / trials.size()),
                               ToText(AimOf(level)),
                               Percentile(needed, AimOf(level)),
                               Mean(OfWins(trials, &Trial::movesLeft)),
                               Percentile(scores, 0),
                               Percentile(scores, 25),
                               Percentile(scores, 50),
                               Percentile(scores, 75),
                               Mean(OfWins(trials, &Trial::stars)),
                               Percentile(coins, 10),
                               Percentile(coins, 50),
                               Percentile(coins, 90)};
  return engine::Join(cells, "\t") + "\n";
}

}  // namespace tools
