#pragma once

#include <deque>
#include <span>
#include <string>
#include <vector>

#include "deriz/display/booster_button.h"
#include "deriz/display/mascot.h"
#include "deriz/display/moves_panel.h"
#include "deriz/display/settings_panel.h"
#include "deriz/display/star_bar.h"
#include "deriz/display/targets_panel.h"
#include "engine/core/math.h"

namespace engine {
class Rect;
}

namespace deriz {

// The head-up display: the panel above the board, and the row of boosters below it.
class EliminateGamingUI : public DisplayPart {
 public:
  // Tells the level where its flights end, and starts sliding in.
  EliminateGamingUI(LevelRun& run, engine::Object& root, const DisplayLook& look);

  void Update();

  void HideUI() const { targets.root.SetActive(false); }
  // In screen pixels. Returns (0, 0) for anything that isn't a booster.
  engine::Vec2 GetPropScreenPosition(PropType propType) const;

  TargetsPanel targets;
  MovesPanel moves;
  Mascot bear;
  StarBar stars;
  SettingsPanel settings;

 private:
  // A part that slides in. Its position is (0, 0) on the screen; `offset` is where the template has it, off the screen.
  struct Sliding {
    engine::Rect& rect;
    engine::Vec2 offset;
  };
  using Slidings = std::vector<Sliding>;

  void ShowBonusCount(int count) const;
  void Tint() const;
  void UpdatePositions() const;

  Slidings SlidingsAt(std::span<const std::string> paths) const;
  static void Place(const Slidings& slidings, float shareAway);
  engine::Routine SlideIn(const Slidings& slidings) const;
  engine::Routine StartShow() const;
  engine::Routine MakeWayForCannon() const;

  const DisplayLook& look;
  std::deque<BoosterButton> boosters;  // by type
  const Slidings startShowGO, uiPropVerticalHideShowGO;
};

}  // namespace deriz
