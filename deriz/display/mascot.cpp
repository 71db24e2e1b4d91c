#include "deriz/display/mascot.h"

#include "deriz/board/pages/page.h"
#include "deriz/display/moves_panel.h"
#include "deriz/manager/level_run.h"
#include "engine/core/scene.h"
#include "engine/motion/skeleton.h"

namespace deriz {
namespace {

constexpr std::string_view kSkins[] = {"cirleB", "cirleA", "cirleC"};  // by difficulty
constexpr int kFewMoves = MovesPanel::interactionPromptThreshold;
constexpr float kMoodOpening = 0.467f;
constexpr float kFlourishTime = 10;
constexpr float kMinCalm = 30, kMaxCalm = 50;

// The track for what he does at once, over whatever mood he is in.
constexpr int kOwnTrack = 2;
constexpr float kGoodPartOfBoard = 0.25f;
constexpr float kExcitementDecay = 0.96f;  // from step to step

}  // namespace

Mascot::Mascot(LevelRun& run, engine::Object& root)
    : DisplayPart(run, root), bearSpine(root.Need<engine::Skeleton>("scale/spine")) {
  if (run.difficulty != LevelDifficulty::NotSet) bearSpine.SetSkin(kSkins[static_cast<int>(run.difficulty)]);
  Keep(run.moves.fell.On([this](int moves) { OnMovesFell(moves); }));
  Keep(run.targets.completed.On([this](int, EliminateItemType) { OnGoalMet(); }));
  Keep(run.outcome.won.On([this] { PlayMood("win1", "win2", kMoodOpening); }));
  Keep(run.outcome.lost.On([this] { bearSpine.Play(kOwnTrack, "sigh", /*loop=*/false); }));
}

void Mascot::Update() {
  CheerAtBlast();
  if (run.moves.Left() <= kFewMoves || run.outcome.IsInWinState()) return;
  bearIdleRandomTime -= engine::kStep;
  if (bearIdleRandomTime >= 0) return;
  PlayMood("idle2", "idle1", kFlourishTime);
  bearIdleRandomTime = run.scene.looks.Real(kMinCalm, kMaxCalm);
}

void Mascot::CheerAtBlast() {
  const int removed = run.counter.Removed();
  excitement = excitement * kExcitementDecay + static_cast<float>(removed - std::exchange(seenRemoved, removed));
  if (excitement < kGoodPartOfBoard * static_cast<float>(run.Page().AllGrids().size())) return;
  excitement = 0;
  // A cheer must not begin again while it plays: he would drop out of the air.
  if (run.outcome.IsInWinState() || bearSpine.Playing(kOwnTrack) == "cheer") return;
  bearSpine.Play(kOwnTrack, "cheer", /*loop=*/false);
  bearSpine.Queue(kOwnTrack, "calm", /*loop=*/true);
}

void Mascot::OnMovesFell(int moves) {
  if (run.outcome.IsInWinState()) return;
  if (moves == kFewMoves && !run.targets.ExistCoinTarget()) {
    PlayMood("nervous1", "nervous2", kMoodOpening);
  } else if (moves == 0) {
    bearSpine.ClearAll();
    bearSpine.Play(0, "fail", /*loop=*/true);
    bearIdleRandomTime = -1;
  }
}

// His worry ends as soon as the goals are met. The level is won only later, when the board rests.
void Mascot::OnGoalMet() {
  const bool worries = run.moves.Left() <= kFewMoves;
  if (worries && run.targets.IsWinned(/*isJustState=*/false)) PlayMood("idle2", "idle1", kFlourishTime);
}

// Ends the last mood's loop and a sigh, which would play on over the opening. But a cheer goes on: he would drop out of
// the air.
void Mascot::PlayMood(std::string_view opening, std::string_view loop, float loopDelay) {
  bearSpine.Clear(1);
  if (bearSpine.Playing(kOwnTrack) != "cheer") bearSpine.Clear(kOwnTrack);
  bearSpine.Play(0, opening, /*loop=*/false);
  bearSpine.Queue(1, loop, /*loop=*/true, loopDelay);
  bearIdleRandomTime = -1;
}

}  // namespace deriz
