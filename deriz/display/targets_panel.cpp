#include "deriz/display/targets_panel.h"

#include <algorithm>

#include "deriz/manager/level_run.h"
#include "deriz/presentation/piece_look.h"
#include "engine/core/format.h"
#include "engine/motion/clip_player.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace deriz {
namespace {

constexpr int kTargetsLabel = 171;
constexpr std::string_view kSlotSets[] = {"oneTargets", "twoTargets", "threeTargets", "fourTargets"};
constexpr float kTickGap = 0.07f;

// Returns the number to show next. Far from the real count it falls in leaps, and at the end one by one.
constexpr int NextShown(int shown, int real) { return shown > real ? shown - (shown - real) / 8 - 1 : real; }

}  // namespace

TargetsPanel::TargetsPanel(LevelRun& run, engine::Object& root) : DisplayPart(run, root) {
  WriteLanguageText("name", kTargetsLabel);
  ShowByDifficulty("targetPanelNornmal", "targetPanelHard", "targetPanelHard");
  for (const std::string side : {"left", "right"}) {
    Show("targetPanelHard/panel_" + side, run.difficulty != LevelDifficulty::SuperHard);
    Show("targetPanelHard/panel_super_hard_" + side, run.difficulty == LevelDifficulty::SuperHard);
  }

  const std::vector<Targets::Slot>& goals = run.targets.Slots();
  const int shownCount = static_cast<int>(std::min(goals.size(), std::size(kSlotSets)));
  for (int slot = 0; slot < shownCount; ++slot) {
    engine::Object& object = root.Need(kSlotSets[shownCount - 1]).Child(slot);
    object.Parent()->SetActive(true);
    object.Need<engine::Image>("hook/show").SetPicture(TargetPicture(goals[slot].iconType));
    targets.push_back({object, object.Need<engine::Text>("number"), goals[slot].targetCountDown});
    targets.back().number.SetText(engine::ToText(goals[slot].targetCountDown));
  }

  Keep(run.targets.changed.On([this](int slot) { OnCountChanged(slot); }));
  Keep(run.outcome.lost.On([this] { ShowMissing(); }));
  Keep(run.targets.completed.On([this](int slot, EliminateItemType) { OnCountChanged(slot); }));
}

void TargetsPanel::Update() {
  for (size_t slot = 0; slot < targets.size(); ++slot) {
    auto& [object, number, shown, timeRemained] = targets[slot];
    if (timeRemained > 0) {
      timeRemained -= engine::kStep;
      continue;
    }
    timeRemained = kTickGap;
    const int next = NextShown(shown, run.targets.Slots()[slot].targetCountDown);
    if (std::exchange(shown, next) != next) number.SetText(engine::ToText(next));
  }
}

const engine::Object& TargetsPanel::IconOf(int slot) const {
  return targets.at(std::min<size_t>(slot, targets.size() - 1)).object;
}

void TargetsPanel::ShowMissing() const {
  for (size_t slot = 0; slot < targets.size(); ++slot) {
    if (!run.targets.Slots()[slot].done) targets[slot].object.Need<engine::ClipPlayer>().Play("missing");
  }
}

void TargetsPanel::OnCountChanged(int slot) {
  if (slot >= std::ssize(targets)) return;
  ShownSlot& shown = targets[slot];
  const Targets::Slot& goal = run.targets.Slots()[slot];
  // A count that has risen is shown at once, or a ticked goal would come back with a 0.
  if (goal.targetCountDown > shown.targetTextCountDown) {
    shown.targetTextCountDown = goal.targetCountDown;
    shown.number.SetText(engine::ToText(goal.targetCountDown));
  }
  shown.number.object.SetActive(!goal.done);
  shown.object.Need("ok").SetActive(goal.done);
  if (!goal.done) Pulse(shown.object);
}

}  // namespace deriz
