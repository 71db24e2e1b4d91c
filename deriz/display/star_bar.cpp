#include "deriz/display/star_bar.h"

#include <algorithm>

#include "deriz/manager/level_run.h"
#include "engine/core/format.h"
#include "engine/ui/rect.h"

namespace deriz {
namespace {

constexpr int kStarsInPass = 3;
constexpr float rateGrowSpeed = 1;

// The fill at which each star is earned.
constexpr float kMarks[] = {
    0, StarBar::star1rate, StarBar::star2rate, 1, 1 + StarBar::star1rate, 1 + StarBar::star2rate, 2};

float RateFor(const std::array<int, 6>& scores, int score, int star) {
  const int from = star > 0 ? scores[star - 1] : 0;
  const float share = static_cast<float>(score - from) / static_cast<float>(std::max(scores[star] - from, 1));
  return engine::Lerp(kMarks[star], kMarks[star + 1], share);
}

// The fill grows to the right from a stub that is just its two round ends.
void SetFill(engine::Rect& fill, float share) {
  fill.SetAnchored({share * 88.91f - 94.46f, 0.3f});
  fill.SetSizeDelta({share * 177.81f + 13.4f, 26});
}

}  // namespace

StarBar::StarBar(LevelRun& run, engine::Object& root)
    : DisplayPart(run, root), maxStars(run.difficulty == LevelDifficulty::Normal ? kStarsInPass : 2 * kStarsInPass) {
  root.SetActive(ShouldListenScoreChangeEvent());
  if (!root.Active()) return;
  Show("progress_bar_background_normal", maxStars == kStarsInPass);
  Show("progress_bar_background_hard", maxStars > kStarsInPass);
  ShowFill();
  Keep(run.score.OnScoreChanged.On(std::bind_front(&StarBar::OnScoreChanged, this)));
}

bool StarBar::ShouldListenScoreChangeEvent() const { return !run.targets.ExistCoinTarget(); }

void StarBar::OnScoreChanged(const std::array<int, 6>& scores, int score, int star) {
  growing.Stop();
  if (litStars == maxStars) return;
  growing = routines.Run(GrowProgress(star < maxStars ? RateFor(scores, score, star) : kMarks[maxStars], star));
}

engine::Routine StarBar::GrowProgress(float rate, int star) {
  while (true) {
    currentRate = std::max(currentRate, std::min(currentRate + rateGrowSpeed * engine::kStep, rate));
    ShowFill();
    LightStars(star);
    if (currentRate >= rate) co_return;
    co_await engine::NextStep{};
  }
}

void StarBar::ShowFill() const {
  SetFill(root.Need<engine::Rect>("progress_bar_normal"), std::min(currentRate, 1.0f));
  auto& secondPass = root.Need<engine::Rect>("progress_bar_hard");
  secondPass.object.SetActive(currentRate >= 1 && maxStars > kStarsInPass);
  SetFill(secondPass, std::max(currentRate - 1, 0.0f));
}

// "star21" is the second star as the first pass leaves it.
void StarBar::LightStars(int earned) {
  for (; litStars < earned && currentRate >= kMarks[litStars + 1]; ++litStars) {
    const int star = litStars % kStarsInPass + 1, look = litStars / kStarsInPass;
    Show(engine::Format("star{0}{1}", star, look), /*shown=*/false);
    Show(engine::Format("star{0}{1}", star, look + 1), /*shown=*/true);
  }
}

}  // namespace deriz
