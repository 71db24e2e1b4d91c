#include "deriz/display/booster_overlay.h"

#include "deriz/board/pages/page.h"
#include "deriz/manager/boosters.h"
#include "deriz/manager/level_run.h"
#include "engine/motion/clip_player.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"

namespace deriz {
namespace {

struct Explanation {
  std::string_view path;
  int head, contain;  // language ids
};

// By booster.
constexpr Explanation kExplanations[] = {
    {"top/hammerHint", 512, 532},
    {"top/horizonHint", 514, 534},
    {"top/verticalHint", 516, 536},
    {"top/shuffleHint", 518, 538},
};

bool AnyCell(const EliminateGrid&) { return true; }

bool CanBeBroken(const EliminateGrid& grid) {
  using enum EliminateItemType;
  const EliminateItemType type = grid.GetDerizItem() ? grid.GetDerizItem()->GetItemType() : None;
  return type == DyeBag || type == DyeOnlyBag || !grid.TryNormalDestroy(All).empty();
}

}  // namespace

BoosterOverlay::BoosterOverlay(LevelRun& run, engine::Object& root, const engine::Camera& maskCamera)
    : DisplayPart(run, root),
      uiPropMask(run, maskCamera, root.Need<engine::Image>("propMaskCanvas/propMask"), HoleFill::Whole) {
  for (const PropType propType : kBoosterTypes) {
    const auto& [path, head, contain] = kExplanations[static_cast<int>(propType)];
    WriteLanguageText(std::string(path) + "/head", head);
    WriteLanguageText(std::string(path) + "/contain", contain);
    copies.emplace_back(run, root.Need("bottom/props").Child(static_cast<int>(propType)), propType);
  }

  Keep(run.boosters.changed.On([this] {
    const PropType masked = this->run.boosters.Masked();
    if (std::exchange(shown, masked) == masked) return;
    if (masked == PropType::None) return HidePropMask();
    ShowPropMask(masked, AnyCell);
  }));
}

void BoosterOverlay::ShowPropHammerMask() { ShowPropMask(PropType::Hammer, CanBeBroken); }

void BoosterOverlay::ShowPropMask(PropType propType, bool (*isOpen)(const EliminateGrid&)) {
  for (const PropType other : kBoosterTypes) {
    copies[static_cast<int>(other)].root.SetActive(other == propType);
    Show(kExplanations[static_cast<int>(other)].path, other == propType);
  }
  const bool isDark = root.Active();
  root.SetActive(true);
  root.Need<engine::Group>().touchable = true;
  root.Need<engine::ClipPlayer>().Play(isDark ? "stay" : "show");

  Grid<bool> uiPropMaskShowGrids;
  for (const EliminateGrid* grid : run.Page().AllGrids()) uiPropMaskShowGrids[grid->At()] = isOpen(*grid);
  uiPropMask.Cut(uiPropMaskShowGrids);
}

// While it fades, it lets touches pass.
void BoosterOverlay::HidePropMask() {
  root.Need<engine::Group>().touchable = false;
  if (root.Active()) root.Need<engine::ClipPlayer>().Play("hide");
}

}  // namespace deriz
