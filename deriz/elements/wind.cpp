#include "deriz/elements/wind.h"

#include <algorithm>

#include "deriz/board/pages/page.h"
#include "deriz/elements/page_overlays.h"
#include "deriz/manager/level_run.h"
#include "deriz/words/effect_names.h"

namespace deriz {
namespace {

constexpr float gridWaveDelayStep = 0.1f;
constexpr int64_t showWindInterval = engine::StepsFor(10);

struct GridsConnectNode {
  bool operator==(const GridsConnectNode&) const = default;

  bool isVisited = false;
  int delayLevel = 0;
  std::vector<Coord> fathers, childs;
};

// Returns None where the level's map is too short.
EliminateDirection WindAt(const EliminateWindData& wind, Coord at) {
  const bool isListed = at.h < std::ssize(wind.H0) && at.w < std::ssize(wind.H0[at.h].W);
  return isListed && !wind.isJustShow ? wind.H0[at.h].W[at.w] : EliminateDirection::None;
}

void NumberFrom(Coord start, Grid<GridsConnectNode>& nodes) {
  std::vector<Coord> queue;
  const auto visit = [&](Coord at, int level) {
    if (std::exchange(nodes[at].isVisited, true)) return;
    nodes[at].delayLevel = level;
    queue.push_back(at);
  };
  visit(start, 0);
  for (size_t next = 0; next < queue.size(); ++next) {
    const GridsConnectNode& node = nodes[queue[next]];
    for (const Coord father : node.fathers) visit(father, node.delayLevel - 1);
    for (const Coord child : node.childs) visit(child, node.delayLevel + 1);
  }
}

}  // namespace

Grid<float> CountWindShowDelays(const EliminatePageData& pageData, const Grid<EliminateDirection>& directions) {
  Grid<bool> exists;
  for (const EliminateGridData& cell : pageData.grids) exists(cell.hIndex, cell.wIndex) = true;
  Grid<GridsConnectNode> nodes;
  for (const EliminateGridData& cell : pageData.grids) {
    const Coord at{cell.hIndex, cell.wIndex};
    if (directions[at] == EliminateDirection::None) continue;
    const auto& rows = cell.nextGridsH[ToInt(directions[at])].nexts;
    const auto& columns = cell.nextGridsW[ToInt(directions[at])].nexts;
    for (size_t k = 0; k < rows.size(); ++k) {
      if (!exists.At(rows[k], columns[k])) continue;
      nodes[at].childs.push_back({rows[k], columns[k]});
      nodes(rows[k], columns[k]).fathers.push_back(at);
    }
  }

  for (const Coord at : kAllCoords) NumberFrom(at, nodes);
  const int least = std::ranges::min_element(nodes, {}, &GridsConnectNode::delayLevel)->delayLevel;
  Grid<float> delays;
  for (const Coord at : kAllCoords) {
    if (exists[at]) delays[at] = gridWaveDelayStep * static_cast<float>(nodes[at].delayLevel - least);
  }
  return delays;
}

EliminateWind::EliminateWind(LevelRun& run, EliminatePage& page, const EliminatePageData& pageData)
    : run(run),
      page(page),
      isJustShow(pageData.wind.isJustShow),
      timeInterval(engine::StepsFor(pageData.wind.timeInterval)),
      currentTime(timeInterval),
      show(AddToLayer(page, EliminateConstant::GRID_WIND, EliminateLayer::Top).Get<WindShow>()),
      showTimeSinceLast(showWindInterval) {
  for (const EliminateGrid* cell : page.AllGrids()) {
    const EliminateDirection own = cell->GetCurrentDirection(), blown = WindAt(pageData.wind, cell->At());
    waves[0].directions[cell->At()] = own;
    waves[1].directions[cell->At()] = blown == EliminateDirection::None ? own : blown;
  }
  for (WindMap& wave : waves) wave.delays = CountWindShowDelays(pageData, wave.directions);
}

bool EliminateWind::WindWave() {
  const bool turned = WindChangeDirection();
  ShowWind();
  return turned;
}

bool EliminateWind::WindChangeDirection() {
  if (isJustShow || --currentTime > 0) return false;
  currentTime = timeInterval;
  waveIndex = 1 - waveIndex;
  for (EliminateGrid* cell : page.AllGrids()) {
    cell->ChangeDirection(waves[waveIndex].directions[cell->At()]);
    cell->OnItemChanged();  // whether a spawner feeds it depends on the direction
  }
  changeShow = true;
  return true;
}

// A gust that shows a new direction waits for the one before it. A gust that is merely due is skipped then.
void EliminateWind::ShowWind() {
  if (!show || (!changeShow && ++showTimeSinceLast < showWindInterval)) return;
  showTimeSinceLast = 0;
  if (show->IsBlowing()) return;
  changeShow = false;
  show->Blow(waves[waveIndex]);
  run.PlaySound(EliminateSoundType::Wind);
}

}  // namespace deriz
