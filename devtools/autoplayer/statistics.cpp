#include "devtools/autoplayer/statistics.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <span>

#include "engine/core/format.h"

namespace deriz::autoplayer {
namespace {

// The failure rate with `kMaxToSpare` moves to spare, with one fewer, and so on.
constexpr int kMaxToSpare = 6;
constexpr float kFailureRates[] = {0.10f, 0.25f, 0.30f, 0.35f, 0.40f, 0.45f, 0.48f, 0.50f, 0.55f, 0.60f, 0.70f,
                                   0.75f, 0.80f, 0.85f, 0.88f, 0.89f, 0.90f, 0.91f, 0.92f, 0.93f, 0.94f, 0.95f};

int Mean(std::span<const int> values) {
  return values.empty() ? 0 : std::accumulate(values.begin(), values.end(), 0) / static_cast<int>(values.size());
}

// The mean of the sorted values from one share of their number to another, both ends included.
int MeanBetween(std::vector<int> values, double from, double to) {
  if (values.empty()) return 0;
  std::ranges::sort(values);
  const auto indexAt = [&](double share) {
    return std::min(static_cast<size_t>(static_cast<double>(values.size()) * share), values.size() - 1);
  };
  return Mean(std::span(values).subspan(indexAt(from), indexAt(to) - indexAt(from) + 1));
}

}  // namespace

void Statistics::Record(int usedStep) {
  stepsList.push_back(usedStep);
  NowLevelALLSteps += usedStep;
  ++NowLevelALLTimce;
  if (usedStep > Level_StepMaxNoChange) ++NowLevelALLDefault;
}

void Statistics::Clear() { *this = {.Now_Level = Now_Level, .Level_StepMaxNoChange = Level_StepMaxNoChange}; }

int Statistics::GetAvageStep() const { return Mean(stepsList); }
int Statistics::GetTowOfOneStep() const { return MeanBetween(stepsList, 0, 0.5); }
int Statistics::GetThreeOfOneStep() const { return MeanBetween(stepsList, 0.333, 0.666); }
int Statistics::GetLastOfStep() const { return MeanBetween(stepsList, 0.5, 1); }

std::string Statistics::GetTrueFaild() const {
  if (stepsList.empty()) return "0%";
  const auto failed = std::ranges::count_if(stepsList, [this](int steps) { return steps >= Level_StepMaxNoChange; });
  const float share = static_cast<float>(failed) / static_cast<float>(stepsList.size());
  return engine::Format("{0}%", static_cast<int>(share * 100));
}

std::vector<int> Statistics::DellectBigAndSmall(std::vector<int> ints) {
  const int extremes = ints.size() >= 24 ? 2 : ints.size() >= 10 ? 1 : 0;
  if (extremes > 0) std::ranges::sort(ints);
  return {ints.begin() + extremes, ints.end() - extremes};
}

float Statistics::GetDistance() const {
  const std::vector<int> trimmed = DellectBigAndSmall(stepsList);
  if (trimmed.empty()) return 0;
  const int mean = Mean(trimmed);
  float squares = 0;
  for (const int steps : trimmed) squares += static_cast<float>((steps - mean) * (steps - mean));
  return std::sqrt(squares / static_cast<float>(trimmed.size()));
}

float Statistics::GetFaildRate(int step) const {
  const int toSpare = Level_StepMaxNoChange - step;
  return kFailureRates[std::clamp<int>(kMaxToSpare - toSpare, 0, std::ssize(kFailureRates) - 1)];
}

std::string Statistics::SpreadText() const { return engine::ToFixed(GetDistance(), 2); }

std::string Statistics::RateText(float rate) { return engine::ToText(rate * 100); }

std::string Statistics::LevelLog(int usedStep) const {
  return engine::Format(
      "{0}关 第{1}次 步数={2}<color=#00A7FF> 平均={3}</color><color=#FF0000> 前50%={4}</color>"
      "<color=#00A7FF> 标准差={5}</color><color=#FF0000> 预测={6}%</color><color=#00A7FF> 平均={7}%</color>",
      Now_Level, NowLevelALLTimce, usedStep, Now_LevelAverageStep(), GetTowOfOneStep(), SpreadText(),
      RateText(GetFaildRate()), RateText(GetFaildRate(GetAvageStep())));
}

}  // namespace deriz::autoplayer
