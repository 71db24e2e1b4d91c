#include "deriz/manager/tutoral.h"

#include <algorithm>

#include "engine/ui/pointer.h"

namespace deriz {

void EliminateTutoral::InitialTutoral(const EliminateTutoralData& tutoralData, const Grid<bool>& pageCells) {
  appearing.Stop();
  waves = tutoralData.waves;
  waveCount = 0;
  cells = pageCells;
  enableTutoral = true;
  for (const TutoralWave& wave : waves) {
    for (const Coord cell : CellsAt(wave.showGridsH, wave.showGridsW)) allShowGrids[cell] = true;
  }
  pointerHidden.Raise();
  PrepareWave();
}

bool EliminateTutoral::ShowTutoral(float delay) {
  appearing.Stop();
  if (!ShouldTutoral()) {
    HideTutoral();
    return false;
  }
  pointerHidden.Raise();
  appearing = routines.Run(Appear(delay));
  return true;
}

engine::Routine EliminateTutoral::Appear(float delay) {
  co_await engine::Seconds(delay);
  if (!ShouldTutoral()) co_return;
  waveShown.Raise(waves[waveCount]);
  // The second half of a double tap on one text isn't meant for the next.
  if (IsNoInteractTutoral()) co_await engine::Seconds(engine::Pointer::kDoubleTapSeconds);
}

void EliminateTutoral::NextTutoral() {
  ++waveCount;
  PrepareWave();
}

void EliminateTutoral::HideTutoral() {
  pointerHidden.Raise();
  hidden.Raise();
}

bool EliminateTutoral::IsNoInteractTutoral() const {
  return ShouldTutoral() && interGrids.empty() && waves[waveCount].uiProp == PropType::None;
}

bool EliminateTutoral::IsInteractGrid(Coord cell, int order, bool isTap) const {
  if (!ShouldTutoral()) return true;
  const TutoralWave& wave = waves[waveCount];
  if (isTap && !wave.enableTap) return false;
  if (wave.isInOrder) return order < std::ssize(interGrids) && interGrids[order] == cell;
  return std::ranges::count(interGrids, cell) > 0;
}

bool EliminateTutoral::IsInteractUIProp(PropType propType) const {
  return !ShouldTutoral() || waves[waveCount].uiProp == propType;
}

bool EliminateTutoral::ExistUIProp(PropType propType) const {
  return ShouldTutoral() && std::ranges::count(std::span(waves).subspan(waveCount), propType, &TutoralWave::uiProp) > 0;
}

void EliminateTutoral::PrepareWave() {
  if (waveCount >= waves.size()) return;
  const TutoralWave& wave = waves[waveCount];
  interGrids = CellsAt(wave.interactGridsH, wave.interactGridsW);
  showGrids = CellsAt(wave.showGridsH, wave.showGridsW);
  missleGrids.Fill(!wave.missleGridH.empty());
  for (const Coord cell : CellsAt(wave.missleGridH, wave.missleGridW)) missleGrids[cell] = false;
}

std::vector<Coord> EliminateTutoral::CellsAt(std::span<const int> rows, std::span<const int> columns) const {
  std::vector<Coord> found;
  for (size_t k = 0; k < std::min(rows.size(), columns.size()); ++k) {
    if (cells.At(rows[k], columns[k])) found.push_back({rows[k], columns[k]});
  }
  return found;
}

}  // namespace deriz
