#include "devtools/gm/judge_draw.h"

#include <algorithm>

#include "devtools/gm/gm_ui_form.h"
#include "engine/core/scene.h"
#include "engine/ui/shortcuts.h"
#include "frame/forms/ui_mgr.h"

namespace game {
namespace {

using engine::Vec2;

constexpr double kBetweenSamples = 0.1;
constexpr double kRound = 1.2;  // in seconds; after each such period, one step isn't counted

}  // namespace

void JudgeDraw::Create() {
  Keep(engine::OnShortcuts(scene, [this](const engine::Input& keys) {
    if (keys.KeyPressed("g") && (keys.KeyHeld("left ctrl") || keys.KeyHeld("right ctrl"))) OpenPanel();
  }));
}

void JudgeDraw::Update() {
  if (scene.input.Touches().empty()) return;
  const engine::Touch& finger = scene.input.Touches().front();
  if (finger.phase == engine::TouchPhase::Began) beginPos = finger.position;
  if (finger.phase != engine::TouchPhase::Ended) return Sample(finger.position);

  if (IsCircle(finger.position)) OpenPanel();
  beginTimer = betweenTimer = 0;
  posVector2.clear();
}

void JudgeDraw::Sample(Vec2 position) {
  beginTimer += engine::kStepSeconds;
  if (beginTimer > kRound + engine::kNoTime) {
    beginTimer = 0;
    return;
  }
  betweenTimer += engine::kStepSeconds;
  if (!engine::Reached(betweenTimer, kBetweenSamples)) return;
  betweenTimer = 0;
  posVector2.push_back(position);
}

// The distance from the first touch to the farthest sample is taken as its diameter.
bool JudgeDraw::IsCircle(Vec2 endPos) const {
  if (posVector2.empty()) return false;
  const Vec2 farthest = std::ranges::max(posVector2, {}, [this](Vec2 sample) { return Distance(beginPos, sample); });
  const Vec2 betweenPos = (beginPos + farthest) / 2;
  const float radius = Distance(beginPos, farthest) / 2;
  const auto onRim = [&](Vec2 sample) { return std::abs(Distance(sample, betweenPos) - radius) < num; };
  return std::ranges::count_if(posVector2, onRim) > point && Distance(beginPos, endPos) <= radius;
}

// The panel may still be open, below a form that it has opened.
void JudgeDraw::OpenPanel() const {
  if (auto* panel = context.ui.GetCurrentShowUIForm<GMUIForm>()) panel->CloseUIForm();
  context.ui.ShowUIForms<GMUIForm>();
}

}  // namespace game
