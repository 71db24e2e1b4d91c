#include "deriz/reactions/bonus_plan.h"

#include <algorithm>
#include <cstdlib>
#include <optional>

#include "engine/core/random.h"

namespace deriz {
namespace {

using enum EliminateItemType;

constexpr std::array kKinds = {Missle, Horizon, Vertical, Bomb};
constexpr int kMaxForced = 9;

// For each cell, how many of the chosen pieces reach it.
using Weights = Grid<int>;
constexpr int kTaken = -1;

std::optional<Coord> GetGridFromUnCoverMap(const Weights& weights, engine::Random& random) {
  std::vector<Coord> free;
  std::ranges::copy_if(kAllCoords, std::back_inserter(free), [&](Coord at) { return weights[at] == 0; });
  if (free.empty()) return std::nullopt;
  return free[random.Whole(0, static_cast<int>(free.size()))];
}

void SetUnCoverMap(Weights& weights, BonusChoice choice) {
  for (const Coord at : kAllCoords) {
    if (weights[at] != kTaken && Reaches(choice.type, choice.at, at)) ++weights[at];
  }
  weights[choice.at] = kTaken;
}

std::vector<Coord> ForceGetGridFromUnCoverMap(const Weights& weights, int count) {
  std::vector<Coord> least;
  for (const Coord at : kAllCoords) {
    if (weights[at] == kTaken) continue;
    if (std::ssize(least) < count) {
      least.push_back(at);
      continue;
    }
    Coord& worst = *std::ranges::max_element(least, {}, [&](Coord kept) { return weights[kept]; });
    if (weights[at] < weights[worst]) worst = at;
  }
  return least;
}

}  // namespace

bool Reaches(EliminateItemType special, Coord from, Coord target) {
  const int rows = std::abs(target.h - from.h), columns = std::abs(target.w - from.w);
  switch (special) {
    case Missle:
      return rows + columns <= 1;
    case Horizon:
      return rows == 0;
    case Vertical:
      return columns == 0;
    case Bomb:
      return rows <= 2 && columns <= 2;
    default:
      return false;
  }
}

std::vector<BonusChoice> PlanBonusProps(const Grid<bool>& allowed, int movesLeft, engine::Random& random) {
  Weights weights;
  for (const Coord at : kAllCoords) weights[at] = allowed[at] ? 0 : kTaken;

  std::vector<BonusChoice> chosen;
  std::vector kinds(kKinds.begin(), kKinds.end());
  while (!kinds.empty() && std::ssize(chosen) < movesLeft) {
    const auto kind = kinds.begin() + random.Whole(0, static_cast<int>(kinds.size()));
    if (const std::optional<Coord> at = GetGridFromUnCoverMap(weights, random)) {
      chosen.push_back({*at, *kind});
      SetUnCoverMap(weights, chosen.back());
    } else {
      kinds.erase(kind);
    }
  }

  const int missing = movesLeft - static_cast<int>(chosen.size());
  if (missing < 1 || missing > kMaxForced) return chosen;
  for (const Coord at : ForceGetGridFromUnCoverMap(weights, missing)) {
    chosen.push_back({at, kKinds[random.Whole(0, kKinds.size())]});
  }
  return chosen;
}

}  // namespace deriz
