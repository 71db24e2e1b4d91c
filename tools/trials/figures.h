// The table by which levels are tuned. assets/levels/README.md explains its columns.
#pragma once

#include <map>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "tools/trials/aims.h"
#include "tools/trials/trial.h"

namespace tools {

inline constexpr std::string_view kSimple = "simple", kAutomatic = "automatic";

// The plays of one level, by seed. A player who has sat out has none.
struct Plays {
  std::vector<Trial> simple, automatic, newcomer;
};

// Under a strategy only the better player's columns are given, and the share of the goals that its losses lacked.
std::string FiguresHeader();
std::string StrategyHeader();
std::string FiguresRow(int level, Aim aim, const Plays& plays);
std::string StrategyRow(int level, Aim aim, const Plays& plays);

// What the automatic player would have logged after each of its plays.
std::string LevelLog(int level, std::span<const Trial> automatic);

// The cells of such a table, by level and by the name of their column.
using Figures = std::map<int, std::map<std::string, std::string>>;
Figures ReadFigures(std::string_view table);

}  // namespace tools
