// The table by which levels are tuned. assets/levels/README.md explains its columns.
#pragma once

#include <span>
#include <string>
#include <string_view>

#include "tools/trials/trial.h"

namespace tools {

inline constexpr std::string_view kFiguresHeader =
    "level\tkind\tplays\twins%\taim%\tmovesForAim\tmovesLeft\tscoreMin\tscore25\tscore50\tscore75\tstars\t"
    "coins10\tcoins50\tcoins90\tmean\tbetterHalf\tspread\tfail%\tfailMean%\tautoWins%\thelped\n";

// Under a strategy only the simple player plays.
inline constexpr std::string_view kStrategyHeader =
    "level\tkind\tplays\twins%\taim%\tmovesForAim\tmovesLeft\tscoreMin\tscore25\tscore50\tscore75\tstars\t"
    "coins10\tcoins50\tcoins90\tmissing%\n";

// The share of its plays, in percent, that the simple player should win.
int AimOf(int level);

// One line of the table. Each player has made at least one trial.
std::string FiguresRow(int level, std::span<const Trial> trials, std::span<const AutoTrial> autoTrials);

std::string StrategyRow(int level, std::span<const Trial> trials);

// What the automatic player would have logged after each of its plays.
std::string LevelLog(int level, std::span<const AutoTrial> autoTrials);

}  // namespace tools
