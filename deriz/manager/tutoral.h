#pragma once

#include <optional>
#include <span>
#include <vector>

#include "deriz/board/level/level_data.h"
#include "deriz/words/grid.h"
#include "engine/core/event.h"
#include "engine/core/routines.h"

namespace deriz {

// The lessons of a page, wave by wave, and what the player may touch meanwhile. Once no wave is left, or on a replay,
// everything is allowed.
class EliminateTutoral {
 public:
  explicit EliminateTutoral(engine::Scene& scene) : routines(scene) {}

  // Begins the waves of a page. Their positions where `cells` is false are left out.
  void InitialTutoral(const EliminateTutoralData& tutoralData, const Grid<bool>& cells);
  void SetTutoralEnable(bool enable) { enableTutoral = enable; }

  // Shows the current wave after the delay, and returns whether there is one.
  bool ShowTutoral(float delay);
  void NextTutoral();
  void HideTutoral();
  // Call it when the player has done what the hand showed.
  void TutoralInteractionDone() { pointerHidden.Raise(); }

  bool ShouldTutoral() const { return enableTutoral && waveCount < waves.size(); }
  // Whether a wave is waiting to appear, or its text has only just come.
  bool ShouldForbidInteraction() const { return appearing.Running(); }
  // Whether the wave only shows something, so that any touch goes on to the next.
  bool IsNoInteractTutoral() const;
  // `order` is 0 for the cell on which a swap begins, or a tap or booster lands, and 1 for the cell it ends on.
  bool IsInteractGrid(Coord cell, int order, bool isTap) const;
  bool IsInteractUIProp(PropType propType) const;
  // Whether this or a later wave teaches the booster, which is free until then.
  bool ExistUIProp(PropType propType) const;

  // Null while no tutorial runs: the cells that any wave shows, and those that missiles must leave alone in this one.
  const Grid<bool>* TutoralAllShowGrids() const { return ShouldTutoral() ? &allShowGrids : nullptr; }
  const Grid<bool>* TutoralMissleGrids() const { return ShouldTutoral() ? &missleGrids : nullptr; }

  // The current wave, while `ShouldTutoral`: its cells to use, in order, and those that its mask leaves open.
  const TutoralWave& Wave() const { return waves.at(waveCount); }
  int WaveIndex() const { return static_cast<int>(waveCount); }
  const std::vector<Coord>& InteractGrids() const { return interGrids; }
  std::span<const Coord> ShowGrids() const { return ShouldTutoral() ? showGrids : std::span<const Coord>(); }

  // For the display.
  engine::Event<const TutoralWave&> waveShown;  // mask, bubble and hand or arrow appear
  engine::Event<> pointerHidden;                // hand and arrow go
  engine::Event<> hidden;                       // mask and bubble go

 private:
  void PrepareWave();
  std::vector<Coord> CellsAt(std::span<const int> rows, std::span<const int> columns) const;
  engine::Routine Appear(float delay);

  std::vector<TutoralWave> waves;
  size_t waveCount = 0;
  bool enableTutoral = true;
  Grid<bool> cells, allShowGrids, missleGrids;
  std::vector<Coord> interGrids, showGrids;
  engine::Handle appearing;
  engine::Routines routines;
};

}  // namespace deriz
