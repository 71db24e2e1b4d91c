// The player in a level.
#include <algorithm>

#include "app/app.h"
#include "deriz/board/pages/page.h"
#include "deriz/manager/boosters.h"
#include "deriz/manager/level_run.h"
#include "devtools/autoplayer/candidates.h"
#include "devtools/autoplayer/refresh.h"
#include "engine/core/format.h"
#include "tests/pilot/player/player.h"

namespace pilot {
namespace {

using deriz::LevelRun;

constexpr int kStepsPerGlance = 6;

// The first two count attempts at one level. From `kLentMovesFrom` on the player is lent moves, so as to get through
// however a level is tuned and whatever the store does.
constexpr int kStubbornFrom = 3, kLentMovesFrom = 7, kLentMoves = 80;

constexpr int kGivesUpOneIn = 40;             // attempts
constexpr int kReallyPlaysInAHurryOneIn = 8;  // attempts
constexpr int kFewMoves = 4, kBoosterOneIn = 6;
constexpr std::string_view kBoosterButtons[] = {"props/hammer", "props/horizon", "props/vertical", "props/shuffle"};

// The automatic player's choice. It looks twice, since it takes a cover into account only if it has seen it before.
std::optional<deriz::Move> BestMove(LevelRun& level) {
  using namespace deriz::autoplayer;
  const Readings readings = ReadingsOf(level.moves.Shown(), level.targets);
  const auto look = [&](const Snapshot& before) { return Refreshed(before, level.Page(), readings, {}); };
  const std::vector<Combination> moves = GetAllCombinations(look(look({})));
  const auto best = std::ranges::max_element(moves, {}, &Combination::clearLevel);
  if (best == moves.end()) return std::nullopt;
  return deriz::Move{best->moveItem.At(), best->targetItem.At()};
}

}  // namespace

bool Player::IsStubborn() const {
  return mood == Mood::Stubborn || (mood != Mood::Careless && attemptsSinceWin >= kStubbornFrom);
}

void Player::OnBoard(LevelRun& level) {
  const bool takesAMove = level.loop.IsAtRest() && !level.outcome.HasEnded() && level.moves.Left() > 0;
  if (takesAMove && attempt != &level.root && !BeginAttempt(level)) return;
  if (takesAMove && !UseBooster(level)) Move(level);
  pilot.Step(kStepsPerGlance);
}

// Returns false if the player doesn't play this attempt.
bool Player::BeginAttempt(LevelRun& level) {
  attempt = level.root;
  lastMovedAt.reset();
  if (std::exchange(winsSeen, Wins()) != Wins()) attemptsSinceWin = 0;
  if (++attemptsSinceWin >= kLentMovesFrom) pilot.Do(engine::Format("moves {0}", kLentMoves));
  if (level.tutorial.ShouldTutoral()) return true;

  if (mood == Mood::Hurried && !OneIn(kReallyPlaysInAHurryOneIn)) {
    pilot.Do(engine::Format("win {0}", dice.Whole(1, 4)));
    return false;
  }
  if (mood != Mood::Careless && (IsStubborn() || !OneIn(kGivesUpOneIn))) return true;
  if (mood == Mood::Careless) mood = Mood::Easy;
  return !Try(kBack);
}

// Uses a booster when the moves run low. If the player has none of that kind, the tap offers it for sale.
bool Player::UseBooster(LevelRun& level) {
  if (level.tutorial.ShouldTutoral()) return false;
  if (level.boosters.IsUIPropSelected()) {
    const auto& cells = level.Page().AllGrids();
    const deriz::Coord cell = cells[dice.Whole(0, static_cast<int>(cells.size()))]->At();
    deriz::Touch(level, {cell, cell});
    return true;
  }
  if (level.moves.Left() > kFewMoves || !OneIn(kBoosterOneIn)) return false;
  return Try(kBoosterButtons[dice.Whole(0, std::size(kBoosterButtons))]);
}

// Follows the hint in a lesson, after a move that the board refused, and in every second attempt, as it suits some
// levels better.
void Player::Move(LevelRun& level) {
  const bool wasRefused = std::exchange(lastMovedAt, deriz::ProgressOf(level)) == deriz::ProgressOf(level);
  if (!wasRefused) lastFree = Now();
  if (wasRefused && Try("fold")) return;  // Somebody has left the settings open.
  const bool followsHint = wasRefused || level.tutorial.ShouldTutoral() || attemptsSinceWin % 2 == 0;
  std::optional<deriz::Move> move = followsHint ? std::nullopt : BestMove(level);
  if (!move) move = deriz::HintedMove(level);
  if (move) deriz::Touch(level, *move);
}

}  // namespace pilot
