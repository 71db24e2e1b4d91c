// The table by which levels are tuned. assets/levels/README.md explains its columns.
#pragma once

#include <span>
#include <string>
#include <string_view>

#include "tools/trials/trial.h"

namespace tools {

inline constexpr std::string_view kFiguresHeader =
    "level\tkind\tplays\twins%\taim%\tmovesForAim\tmovesLeft\tscoreMin\tscore25\tscore50\tscore75\tstars\t"
    "coins10\tcoins50\tcoins90\n";

// The share of its plays, in percent, that the simple player should win.
int AimOf(int level);

// One line of the table. There is at least one trial.
std::string FiguresRow(int level, std::span<const Trial> trials);

}  // namespace tools
