#include "deriz/display/moves_panel.h"

#include "deriz/manager/level_run.h"
#include "engine/core/format.h"
#include "engine/motion/clip_player.h"
#include "engine/ui/text.h"

namespace deriz {
namespace {

constexpr int kMovesLabel = 172;
constexpr std::string_view interactionPromptAnimaName = "breath";
constexpr std::string_view interactionAddEndName = "addEnd";
constexpr std::string_view interactionIdleAnimaName = "idle";
constexpr std::string_view heartBeatAnimaName = "beat";

engine::Object& VariantFor(const LevelRun& run, const engine::Object& root) {
  return root.Need(run.targets.ExistCoinTarget() ? "coin" : "normal");
}

}  // namespace

MovesPanel::MovesPanel(LevelRun& run, engine::Object& root)
    : DisplayPart(run, root),
      counter(VariantFor(run, root).Need("counter")),
      heartBeats(VariantFor(run, root).Need("heartBeat")),
      interactionCountDownShow(counter.Need<engine::Text>("interactionCount/normal")),
      interactionCountDownAnimator(counter.Need<engine::ClipPlayer>()),
      interactionHeartBeatAnimators(heartBeats.All<engine::ClipPlayer>()) {
  VariantFor(run, root).SetActive(true);
  WriteLanguageText("name", kMovesLabel);
  ShowNumber();

  Keep(run.moves.changed.On([this](int moves) { OnChanged(moves); }));
  Keep(run.moves.countUpBegan.On([this] { heartBeats.SetActive(true); }));
  Keep(run.moves.countedUp.On([this](int shown) {
    BeatHeart(shown);
    ShowNumber();
  }));
  Keep(run.moves.countUpEnded.On([this] { OnCountUpEnded(); }));
  Keep(run.outcome.won.On([this] { OnWon(); }));
  Keep(run.outcome.lost.On([this] { interactionCountDownAnimator.Play("lost"); }));
}

void MovesPanel::OnChanged(int moves) {
  ShowNumber();
  if (run.outcome.IsInWinState()) {
    BeatHeart(moves);
  } else if (moves <= 0 && !run.targets.ExistCoinTarget()) {
    interactionCountDownAnimator.Play(interactionIdleAnimaName);
  } else if (moves <= interactionPromptThreshold && !run.moves.IsCountingUp()) {
    interactionCountDownAnimator.Play(interactionPromptAnimaName);
  }
}

void MovesPanel::OnCountUpEnded() {
  interactionCountDownAnimator.Play(interactionAddEndName);
  heartBeats.SetActive(run.outcome.IsInWinState());
}

void MovesPanel::OnWon() {
  heartBeats.SetActive(true);
  interactionCountDownAnimator.Play(interactionIdleAnimaName);
}

void MovesPanel::ShowNumber() const { interactionCountDownShow.SetText(engine::ToText(run.moves.Shown())); }

// The hearts take turns, since one beat lasts longer than the gap to the next.
void MovesPanel::BeatHeart(int number) {
  engine::ClipPlayer& heart = *interactionHeartBeatAnimators.at(interactionHeartBeatIndex);
  if (!heart.object.ActiveInTree()) return;
  heart.object.Need<engine::Text>().SetText(engine::ToText(number));
  heart.Play(heartBeatAnimaName);
  interactionHeartBeatIndex = (interactionHeartBeatIndex + 1) % interactionHeartBeatAnimators.size();
}

}  // namespace deriz
