#include "deriz/display/gaming_ui.h"

#include "deriz/board/pages/page.h"
#include "deriz/display/display_look.h"
#include "deriz/manager/boosters.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/manager/level_run.h"
#include "deriz/presentation/mesh_effects.h"
#include "engine/core/format.h"
#include "engine/ui/rect.h"
#include "engine/ui/text.h"

namespace deriz {
namespace {

constexpr double kStayAwayForCannon = 1;

engine::Color WithAlpha(engine::Color color, float alpha) { return {color.r, color.g, color.b, alpha}; }

}  // namespace

EliminateGamingUI::EliminateGamingUI(LevelRun& run, engine::Object& root, const DisplayLook& look)
    : DisplayPart(run, root),
      targets(run, root.Need("top/slide/targets")),
      moves(run, root.Need("top/slide/moves")),
      bear(run, root.Need("top/slide/bear")),
      stars(run, root.Need("top/slide/stars")),
      settings(run, root.Need("settings"), root.Need("bottom/slide/unfold"), look),
      look(look),
      startShowGO(SlidingsAt(look.startShowGO)),
      uiPropVerticalHideShowGO(SlidingsAt(look.uiPropVerticalHideShowGO)) {
  for (const PropType propType : kBoosterTypes) {
    boosters.emplace_back(run, root.Need("bottom/slide/props").Child(static_cast<int>(propType)), propType);
  }

  ShowByDifficulty("top/slide/normal", "top/slide/hard", "top/slide/superHard");
  ShowByDifficulty("bottom/slide/propPanelNornmal", "bottom/slide/propPanelHard", "bottom/slide/propPanelSuperHard");
  Tint();
  Show("top/slide/bonus", run.targets.ExistCoinTarget());  // only such a level pays coins
  ShowBonusCount(run.bonus.BonusCount());

  Place(startShowGO, 0);
  UpdatePositions();
  routines.Run(StartShow());

  Keep(run.bonus.changed.On([this](int count) { ShowBonusCount(count); }));
  Keep(run.boosters.used.On([this](PropType propType, EliminateGrid&) {
    if (propType != PropType::Vertical) return;
    routines.StopAll();
    Place(startShowGO, 0);
    routines.Run(MakeWayForCannon());
  }));
}

void EliminateGamingUI::Update() {
  bear.Update();
  targets.Update();
  if (run.settings.isAutoMatchingModel) run.manager.displayShows.Raise(run.moves.Shown(), run.targets);
}

engine::Vec2 EliminateGamingUI::GetPropScreenPosition(PropType propType) const {
  const auto index = static_cast<size_t>(propType);
  return index < boosters.size() ? engine::ToScreen(boosters[index].root) : engine::Vec2();
}

void EliminateGamingUI::ShowBonusCount(int count) const {
  Write("top/slide/bonus/number", engine::ToText(count));
  Pulse(root.Need("top/slide/bonus"));
}

void EliminateGamingUI::Tint() const {
  if (run.difficulty == LevelDifficulty::NotSet) return;
  const engine::Color tints[] = {look.colorDifficutyNormal, look.colorDifficutyHard, look.colorDifficutySuperHard};
  const engine::Color tint = tints[static_cast<int>(run.difficulty)];
  for (const std::string& path : look.colorOutlines) {
    for (engine::Text* text : root.Need(path).All<engine::Text>()) {
      if (const auto outline = text->Style().outline) text->SetOutline(WithAlpha(tint, outline->a));
      if (const auto shadow = text->Style().shadow) text->SetShadow(WithAlpha(tint, shadow->a));
    }
    for (OutlineExtension* outline : root.Need(path).All<OutlineExtension>()) {
      outline->OutlineColor = WithAlpha(tint, outline->OutlineColor.a);
    }
  }
}

// The board's own camera draws the display, so both use the same world coordinates.
void EliminateGamingUI::UpdatePositions() const {
  DisplayPositions& positions = run.positions;
  for (int slot = 0; slot < std::ssize(positions.targets); ++slot)
    positions.targets[slot] = targets.IconOf(slot).World().XY();
  positions.moves = moves.Counter().World().XY();
  positions.bonus = root.Need("top/slide/bonus").World().XY();
}

// Sliding.

EliminateGamingUI::Slidings EliminateGamingUI::SlidingsAt(std::span<const std::string> paths) const {
  Slidings slidings;
  for (const std::string& path : paths) {
    auto& rect = root.Need<engine::Rect>(path);
    slidings.push_back({rect, rect.Anchored()});
  }
  return slidings;
}

void EliminateGamingUI::Place(const Slidings& slidings, float shareAway) {
  for (const auto& [rect, offset] : slidings) rect.SetAnchored(offset * shareAway);
}

engine::Routine EliminateGamingUI::SlideIn(const Slidings& slidings) const {
  for (float rate = 1; rate > 0; rate -= engine::kStep * look.startShowSpeed) {
    Place(slidings, look.startShowCurve(rate));
    co_await engine::NextStep{};
  }
  Place(slidings, 0);
}

engine::Routine EliminateGamingUI::StartShow() const {
  co_await SlideIn(startShowGO);
  co_await engine::NextStep{};
  if (run.settings.isAutoMatchingModel) run.manager.displayOpened.Raise(run);
}

// The column booster's cannon stands below the board, where the boosters are.
engine::Routine EliminateGamingUI::MakeWayForCannon() const {
  for (float rate = 0; rate < 1; rate += engine::kStep * look.startShowSpeed) {
    Place(uiPropVerticalHideShowGO, look.startShowCurve(rate));
    co_await engine::NextStep{};
  }
  Place(uiPropVerticalHideShowGO, 1);
  co_await engine::Seconds(kStayAwayForCannon);
  co_await SlideIn(uiPropVerticalHideShowGO);
}

}  // namespace deriz
