#include "deriz/display/lesson_overlay.h"

#include <algorithm>

#include "deriz/board/pages/page.h"
#include "deriz/manager/level_run.h"
#include "engine/core/format.h"
#include "engine/motion/clip_player.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace deriz {
namespace {

constexpr int kAboutMoves = 0, kAboutTargets = 1;
constexpr int kTapToContinue = 541;

// By direction; without one the hand taps.
constexpr std::string_view kHandStates[] = {"up", "down", "left", "right", "click"};

// By booster. The last is for waves about the board: the baker isn't dimmed then, as he seems to speak the hint.
constexpr std::string_view kSpots[] = {"bottom/hammer", "bottom/horizon", "bottom/vertical", "bottom/dice", "top/bear"};

// The path of the object that has the wave's "hole" and, unless the wave is about the board, an "arrow" where the arrow
// points.
std::string_view SpotOf(const TutoralWave& wave) {
  if (wave.target == kAboutTargets) return "top/target";
  if (wave.target == kAboutMoves) return "top/move";
  return kSpots[static_cast<int>(wave.uiProp)];
}

EliminateDirection SwapDirection(Coord from, Coord to) {
  if (from.h == to.h) return from.w < to.w ? EliminateDirection::Right : EliminateDirection::Left;
  return to.h < from.h ? EliminateDirection::Down : EliminateDirection::Up;
}

}  // namespace

LessonOverlay::LessonOverlay(LevelRun& run, engine::Object& root, const engine::Camera& maskCamera)
    : DisplayPart(run, root),
      tutoralMask(run, maskCamera, root.Need<engine::Image>("mask/shade"), HoleFill::Quarters),
      originHintPanelSize(root.Need<engine::Rect>("hint/panel").Size()) {
  WriteLanguageText("hint/panel/tap/Text", kTapToContinue);
  Keep(run.tutorial.waveShown.On([this](const TutoralWave& wave) { ShowTutoral(wave); }));
  Keep(run.tutorial.pointerHidden.On([this] { HideHandAndArrow(); }));
  Keep(run.tutorial.hidden.On([this] { HideTutoral(); }));
  Keep(run.wholeInteractionChanged.On(
      [this](bool enabled) { this->root.Need<engine::ClipPlayer>().Play(enabled ? "return" : "leave"); }));
}

void LessonOverlay::ShowTutoral(const std::string& contain, engine::Vec2 screenPosition) const {
  ShowHint(contain, run.ScreenToWorld(screenPosition));
  Show("mask", /*shown=*/false);
  Show("hint/panel/tap", /*shown=*/false);
}

void LessonOverlay::ShowTutoral(const TutoralWave& wave) {
  CutMask(wave);
  engine::Object& mask = root.Need("mask");
  const bool isDark = mask.Active();
  mask.SetActive(true);
  mask.Need<engine::ClipPlayer>().Play(isDark ? "stay" : "show");
  Show("hint/panel/tap", run.tutorial.IsNoInteractTutoral());
  Show("hint/panel/tap/Shield", /*shown=*/true);
  ShowHint(wave.info, run.Page().GetGridPosition(wave.infoH, wave.infoW).XY());
  if (wave.uiProp == PropType::None && wave.target < 0) {
    PointAt(run.tutorial.InteractGrids());
  } else {
    ShowTutoralArrow(wave);
  }
}

void LessonOverlay::CutMask(const TutoralWave& wave) {
  Grid<bool> maskGrids;
  for (const Coord cell : run.tutorial.ShowGrids()) maskGrids[cell] = true;
  engine::Object& hole = root.Need(SpotOf(wave)).Need("hole");
  hole.SetActive(true);
  tutoralMask.Cut(maskGrids);
  hole.SetActive(false);
}

void LessonOverlay::ShowHint(const std::string& contain, engine::Vec2 position) const {
  const std::optional<int> languageId = engine::Parse<int>(contain);
  const std::string hint = languageId ? run.host.GetLocalizationTextByID(*languageId) : contain;
  engine::Object& bubble = root.Need("hint");
  bubble.SetActive(!hint.empty());
  if (hint.empty()) return;

  auto& text = bubble.Need<engine::Text>("contain");
  text.SetText(hint);
  bubble.Need<engine::Rect>("panel").SetSize(originHintPanelSize + engine::Vec2(0, text.GetRect().Height()));

  // Keeps the bubble on the screen, also at a cell near the side.
  bubble.SetWorld({position, bubble.World().z});
  const float leeway = std::max(engine::Rect::Of(root).Width() - engine::Rect::Of(bubble).Width(), 0.0f) / 2;
  bubble.SetPosition({std::clamp(bubble.Position().x, -leeway, leeway), bubble.Position().y});
  bubble.Need<engine::ClipPlayer>().Play("show");
}

void LessonOverlay::PointAt(std::span<const Coord> cells) const {
  if (cells.size() == 1) ShowHand(cells[0], EliminateDirection::None);
  if (cells.size() == 2 && cells[0] != cells[1]) ShowHand(cells[0], SwapDirection(cells[0], cells[1]));
}

void LessonOverlay::ShowHand(Coord cell, EliminateDirection moveDir) const {
  engine::Object& handHook = root.Need("handHook");
  handHook.SetWorld({run.Page().GetGridPosition(cell.h, cell.w).XY(), handHook.World().z});
  handHook.SetActive(true);
  handHook.Need<engine::ClipPlayer>().Play(kHandStates[static_cast<int>(moveDir)]);
}

void LessonOverlay::ShowTutoralArrow(const TutoralWave& wave) const {
  const engine::Object* own = root.Need(SpotOf(wave)).Find("arrow");
  const engine::Object& anchor = own ? *own : root.Need("top/target/arrow");
  engine::Object& tutoralArrow = root.Need("arrow");
  tutoralArrow.SetWorld(anchor.World());
  tutoralArrow.SetAngle(anchor.Angle());
  tutoralArrow.SetActive(true);
}

void LessonOverlay::HideTutoral() const {
  Show("hint/panel/tap/Shield", /*shown=*/false);
  for (const char* path : {"mask", "hint"}) {
    engine::Object& part = root.Need(path);
    if (part.Active()) part.Need<engine::ClipPlayer>().Play("hide");
  }
}

void LessonOverlay::HideHandAndArrow() const {
  Show("handHook", /*shown=*/false);
  Show("arrow", /*shown=*/false);
}

}  // namespace deriz
