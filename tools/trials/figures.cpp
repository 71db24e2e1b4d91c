#include "tools/trials/figures.h"

#include <algorithm>
#include <limits>
#include <numeric>

#include "devtools/autoplayer/statistics.h"
#include "engine/core/format.h"
#include "tools/tables/level_sheets.h"

namespace tools {
namespace {

using deriz::autoplayer::Statistics;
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

std::string Percent(size_t part, size_t whole) {
  return engine::ToText(whole == 0 ? 0 : (100 * part + whole / 2) / whole);
}

std::string AutoFigures(std::span<const AutoTrial> trials) {
  Statistics plays{.Level_StepMaxNoChange = trials.front().budget};
  size_t wins = 0, helped = 0;
  for (const AutoTrial& trial : trials) {
    if (!trial.movesUsed) continue;
    plays.Record(*trial.movesUsed);
    wins += *trial.movesUsed <= trial.budget;
    helped += trial.helped;
  }
  std::string cells[] = {engine::ToText(plays.GetAvageStep()), engine::ToText(plays.GetTowOfOneStep()),
                         plays.SpreadText(), Statistics::RateText(plays.GetFaildRate()),
                         Statistics::RateText(plays.GetFaildRate(plays.GetAvageStep()))};
  if (plays.stepsList.empty()) std::ranges::fill(cells, kNoFigure);
  return engine::Format("{0}\t{1}\t{2}", engine::Join(cells, "\t"), Percent(wins, trials.size()),
                        Percent(helped, std::max(plays.NowLevelALLSteps, 0)));
}

}  // namespace

int AimOf(int level) {
  const LevelBtnEnum kind = KindOf(level);
  if (level <= kTeachingLevels || kind == LevelBtnEnum::GoldLevels) return 100;
  return kind == LevelBtnEnum::SuperHard ? 30 : kind == LevelBtnEnum::Hard ? 50 : 85;
}

static std::string SimpleFigures(int level, std::span<const Trial> trials) {
  using engine::ToText;
  const std::vector<int> scores = OfWins(trials, &Trial::score);
  const std::vector<int> coins = KindOf(level) == LevelBtnEnum::GoldLevels ? OfWins(trials, &Trial::coins)  //
                                                                           : std::vector<int>();
  std::vector<int> needed;
  for (const Trial& trial : trials) needed.push_back(trial.movesNeeded.value_or(kNever));

  const std::string cells[] = {ToText(level),
                               ToText(EnumNames(KindOf(level))[static_cast<size_t>(KindOf(level))]),
                               ToText(trials.size()),
                               Percent(scores.size(), trials.size()),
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
  return engine::Join(cells, "\t");
}

std::string FiguresRow(int level, std::span<const Trial> trials, std::span<const AutoTrial> autoTrials) {
  return SimpleFigures(level, trials) + "\t" + AutoFigures(autoTrials) + "\n";
}

std::string StrategyRow(int level, std::span<const Trial> trials) {
  std::vector<int> missing;
  for (const Trial& trial : trials) {
    if (!trial.won) missing.push_back(trial.missingPercent);
  }
  return SimpleFigures(level, trials) + "\t" + Mean(missing) + "\n";
}

std::string LevelLog(int level, std::span<const AutoTrial> autoTrials) {
  Statistics plays{.Now_Level = level, .Level_StepMaxNoChange = autoTrials.front().budget};
  std::string lines;
  for (const AutoTrial& trial : autoTrials) {
    if (!trial.movesUsed) continue;
    plays.Record(*trial.movesUsed);
    lines += plays.LevelLog(*trial.movesUsed) + "\n";
  }
  return lines;
}

}  // namespace tools
