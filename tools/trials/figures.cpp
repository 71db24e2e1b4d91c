#include "tools/trials/figures.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numeric>
#include <tuple>

#include "devtools/autoplayer/statistics.h"
#include "engine/core/format.h"
#include "tools/tables/level_sheets.h"

namespace tools {
namespace {

using deriz::autoplayer::Statistics;
using engine::ToText;
using game::LevelBtnEnum;

constexpr int kNever = std::numeric_limits<int>::max();
constexpr std::string_view kNoFigure = "-";

constexpr std::string_view kBetterColumns =
    "level\tkind\tmoves\tplays\tplayer\twins%\taim%\tmovesForAim\tneed%\tnear%\tscoreMin\tscore50\tscoreLast\t"
    "scoreThird\tcoins10\tcoins50\tcoins90";
constexpr std::string_view kOwnColumns =
    "simpleWins%\tmean\tbetterHalf\tspread\tfail%\tfailMean%\tautoWins%\thelped\tnewcomerWins%";

std::string Percent(size_t part, size_t whole) { return ToText(whole == 0 ? 0 : (100 * part + whole / 2) / whole); }

// The smallest value that this many percent of them don't exceed.
std::string Percentile(std::vector<int> values, int percent) {
  if (values.empty()) return std::string(kNoFigure);
  std::ranges::sort(values);
  const int value = values[std::max<size_t>((values.size() * percent + 99) / 100, 1) - 1];
  return value == kNever ? std::string(kNoFigure) : ToText(value);
}

std::string Mean(const std::vector<int>& values) {
  if (values.empty()) return std::string(kNoFigure);
  return engine::ToFixed(std::accumulate(values.begin(), values.end(), 0.0) / static_cast<double>(values.size()), 1);
}

// The moves that were needed, in percent of the budget. A loss needed them all.
std::string NeedPercent(std::span<const Trial> trials) {
  size_t needed = 0, granted = 0;
  for (const Trial& trial : trials) {
    needed += trial.won ? trial.movesNeeded.value_or(trial.budget) : trial.budget;
    granted += trial.budget;
  }
  return Percent(needed, granted);
}

// The losses that lacked no more than a fifth of the goals.
std::string NearPercent(std::span<const Trial> trials) {
  const size_t losses = std::ranges::count(trials, false, &Trial::won);
  const auto isNear = [](const Trial& trial) { return !trial.won && trial.missingPercent <= 20; };
  return losses == 0 ? std::string(kNoFigure) : Percent(std::ranges::count_if(trials, isNear), losses);
}

// What a win usually scores with this share of the moves left: a line through all wins.
std::string ScoreWithLeft(std::span<const Trial> trials, double share) {
  double count = 0, left = 0, score = 0, leftSquared = 0, product = 0;
  for (const Trial& trial : trials) {
    if (!trial.won) continue;
    const double x = trial.movesLeft, y = trial.score;
    count += 1;
    left += x;
    score += y;
    leftSquared += x * x;
    product += x * y;
  }
  const double spread = count * leftSquared - left * left;
  if (spread <= 0) return std::string(kNoFigure);
  const double slope = (count * product - left * score) / spread;
  return ToText(std::lround(score / count + slope * (share * trials.front().budget - left / count)));
}

std::vector<int> OfWins(std::span<const Trial> trials, int Trial::*figure) {
  std::vector<int> values;
  for (const Trial& trial : trials) {
    if (trial.won) values.push_back(trial.*figure);
  }
  return values;
}

std::string WinsPercent(std::span<const Trial> trials) {
  if (trials.empty()) return std::string(kNoFigure);
  return Percent(std::ranges::count(trials, true, &Trial::won), trials.size());
}

// How well a player has done: by wins, then by coins, then by moves left. All are means, as one may have played more
// often.
std::tuple<double, double, double> Merit(std::span<const Trial> trials, LevelBtnEnum kind) {
  const auto plays = static_cast<double>(trials.size());
  int wins = 0, coins = 0, movesLeft = 0;
  for (const Trial& trial : trials) {
    wins += trial.won;
    coins += kind == LevelBtnEnum::GoldLevels ? trial.coins : 0;
    movesLeft += trial.movesLeft;
  }
  return {wins / plays, coins / plays, movesLeft / plays};
}

const std::vector<Trial>& BetterTrials(int level, const Plays& plays) {
  if (plays.simple.empty()) return plays.automatic;
  if (plays.automatic.empty()) return plays.simple;
  return Merit(plays.simple, KindOf(level)) > Merit(plays.automatic, KindOf(level)) ? plays.simple : plays.automatic;
}

std::string BetterFigures(int level, Aim aim, const Plays& plays) {
  const std::vector<Trial>& trials = BetterTrials(level, plays);
  const LevelBtnEnum kind = KindOf(level);
  const std::vector<int> scores = OfWins(trials, &Trial::score);
  const std::vector<int> coins = kind == LevelBtnEnum::GoldLevels ? OfWins(trials, &Trial::coins) : std::vector<int>();
  std::vector<int> needed;
  for (const Trial& trial : trials) needed.push_back(trial.movesNeeded.value_or(kNever));

  const std::string cells[] = {ToText(level),
                               ToText(EnumNames(kind)[static_cast<size_t>(kind)]),
                               ToText(trials.front().budget),
                               ToText(trials.size()),
                               ToText(&trials == &plays.simple ? kSimple : kAutomatic),
                               WinsPercent(trials),
                               engine::Format("{0}-{1}", aim.min, aim.max),
                               Percentile(needed, aim.min),
                               NeedPercent(trials),
                               NearPercent(trials),
                               Percentile(scores, 0),
                               Percentile(scores, 50),
                               ScoreWithLeft(trials, 0),
                               ScoreWithLeft(trials, 1 / 3.0),
                               Percentile(coins, 10),
                               Percentile(coins, 50),
                               Percentile(coins, 90)};
  return engine::Join(cells, "\t");
}

std::string AutoFigures(std::span<const Trial> trials) {
  Statistics plays{.Level_StepMaxNoChange = trials.front().budget};
  size_t helped = 0;
  for (const Trial& trial : trials) {
    if (!trial.movesUsed) continue;
    plays.Record(*trial.movesUsed);
    helped += trial.helped;
  }
  std::string cells[] = {ToText(plays.GetAvageStep()), ToText(plays.GetTowOfOneStep()), plays.SpreadText(),
                         Statistics::RateText(plays.GetFaildRate()),
                         Statistics::RateText(plays.GetFaildRate(plays.GetAvageStep()))};
  if (plays.stepsList.empty()) std::ranges::fill(cells, kNoFigure);
  return engine::Format("{0}\t{1}\t{2}", engine::Join(cells, "\t"), WinsPercent(trials),
                        Percent(helped, std::max(plays.NowLevelALLSteps, 0)));
}

}  // namespace

std::string FiguresHeader() { return engine::Format("{0}\t{1}\n", kBetterColumns, kOwnColumns); }

std::string StrategyHeader() { return engine::Format("{0}\tmissing%\n", kBetterColumns); }

std::string FiguresRow(int level, Aim aim, const Plays& plays) {
  return engine::Format("{0}\t{1}\t{2}\t{3}\n", BetterFigures(level, aim, plays), WinsPercent(plays.simple),
                        AutoFigures(plays.automatic), WinsPercent(plays.newcomer));
}

std::string StrategyRow(int level, Aim aim, const Plays& plays) {
  std::vector<int> missing;
  for (const Trial& trial : BetterTrials(level, plays)) {
    if (!trial.won) missing.push_back(trial.missingPercent);
  }
  return engine::Format("{0}\t{1}\n", BetterFigures(level, aim, plays), Mean(missing));
}

std::string LevelLog(int level, std::span<const Trial> automatic) {
  Statistics plays{.Now_Level = level};
  std::string lines;
  for (const Trial& trial : automatic) {
    if (!trial.movesUsed) continue;
    plays.Level_StepMaxNoChange = trial.budget;
    plays.Record(*trial.movesUsed);
    lines += plays.LevelLog(*trial.movesUsed) + "\n";
  }
  return lines;
}

Figures ReadFigures(std::string_view table) {
  Figures figures;
  std::vector<std::string_view> columns;
  for (const std::string_view line : engine::Split(table, '\n')) {
    const std::vector<std::string_view> cells = engine::Split(line, '\t');
    if (columns.empty()) columns = cells;
    const std::optional<int> level = engine::Parse<int>(line.substr(0, line.find('\t')));
    if (!level || cells.size() != columns.size()) continue;
    for (size_t i = 0; i < cells.size(); ++i) figures[*level].emplace(columns[i], cells[i]);
  }
  return figures;
}

}  // namespace tools
