#pragma once

#include <array>

#include "deriz/display/display_part.h"

namespace deriz {

// How far the score has come. The bar fills once on a normal level; on a harder one it fills a second time, and each
// of the three stars changes once more. Coin levels have no bar.
class StarBar : public DisplayPart {
 public:
  static constexpr float star1rate = 0.29074344f;
  static constexpr float star2rate = 0.7101564f;

  StarBar(LevelRun& run, engine::Object& root);

  // From 0 to 1, and on to 2 in the second pass.
  float CurrentRate() const { return currentRate; }

 private:
  bool ShouldListenScoreChangeEvent() const;
  void OnScoreChanged(const std::array<int, 6>& scores, int score, int star);
  engine::Routine GrowProgress(float rate, int star);
  void ShowFill() const;
  void LightStars(int earned);

  const int maxStars;
  int litStars = 0;
  float currentRate = 0;
  engine::Handle growing;
};

}  // namespace deriz
