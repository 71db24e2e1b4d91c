#include "features/pass/pass_check_stages.h"

#include <algorithm>
#include <utility>

#include "features/pass/sheets.h"

namespace game::PassStages {
namespace {

constexpr int kBankBadges = kBankLimit / kCoinsPerStep * kBankStep;
constexpr int kFirstBankNumber = 100, kLastBankNumber = 600;

struct Walk {
  int reached = 0, rest = 0;
};

Walk WalkStages(List stages, int badge) {
  Walk walk{.rest = std::max(badge, 0)};
  for (const PassCheck::Sheet1& stage : stages) {
    if (walk.rest < stage.badge) break;
    walk.rest -= stage.badge;
    ++walk.reached;
  }
  return walk;
}

}  // namespace

Position GetStage(List stages, int badge) {
  const auto [reached, rest] = WalkStages(stages, badge);
  if (reached < std::ssize(stages)) return {reached, rest, stages[reached].badge};
  if (rest >= kBankBadges) return {kBank, kBankStep, kBankStep, kBankLimit};
  return {kBank, rest % kBankStep, kBankStep, rest / kBankStep * kCoinsPerStep};
}

int Reached(List stages, int badge) { return WalkStages(stages, badge).reached; }

int Beyond(List stages, int badge) {
  const auto [reached, rest] = WalkStages(stages, badge);
  return reached < std::ssize(stages) ? 0 : rest;
}

int AllBadgeNum(List stages) {
  int sum = kBankBadges;
  for (const PassCheck::Sheet1& stage : stages) sum += stage.badge;
  return sum;
}

int GetCoinObtainStage(List stages, int badge) {
  if (GetStage(stages, badge).stage != kBank) return 0;
  return std::min(kFirstBankNumber + Beyond(stages, badge) / kBankStep, kLastBankNumber);
}

std::vector<PassCheckProgressBar> GetStageProgressBar(List stages, Position from, int gain) {
  std::vector<PassCheckProgressBar> segments;
  int shown = from.sliderMin, left = shown + gain;
  const auto add = [&](int index, int length) {
    segments.push_back({index, std::exchange(shown, 0), std::min(left, length)});
    left -= length;
  };
  if (from.stage != kBank) {
    for (int index = from.stage; index < std::ssize(stages) && left >= 0; ++index) add(index, stages[index].badge);
  }
  for (int coin = from.coin; coin < kBankLimit && left >= 0; coin += kCoinsPerStep) add(kBank, kBankStep);
  return segments;
}

int FullLength(List stages, const PassCheckProgressBar& segment) {
  return segment.index == kBank ? kBankStep : stages[segment.index].badge;
}

}  // namespace game::PassStages
