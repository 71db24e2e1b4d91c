#pragma once

#include <array>

#include "deriz/board/pages/page_element.h"
#include "deriz/elements/looks/wind_show.h"

namespace deriz {

class EliminatePage;
class LevelRun;
struct EliminatePageData;

// Turns the cells of a page between their own fall directions and the wind's, by time alone.
class EliminateWind : public PageElement {
 public:
  EliminateWind(LevelRun& run, EliminatePage& page, const EliminatePageData& pageData);

  bool WindWave() override;

 private:
  bool WindChangeDirection();
  void ShowWind();

  LevelRun& run;
  EliminatePage& page;
  const bool isJustShow;
  const int64_t timeInterval;  // steps
  int64_t currentTime;         // until the next turn
  std::array<WindMap, 2> waves;
  size_t waveIndex = 0;

  WindShow* show;
  int64_t showTimeSinceLast;
  bool changeShow = false;  // it has turned, and no gust has shown that yet
};

// When the gust of each cell begins: a little after that of the cell which feeds it.
Grid<float> CountWindShowDelays(const EliminatePageData& pageData, const Grid<EliminateDirection>& directions);

}  // namespace deriz
