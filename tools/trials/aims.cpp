#include "tools/trials/aims.h"

#include "tools/tables/level_sheets.h"

namespace tools {
namespace {

using enum game::LevelBtnEnum;

constexpr int kFirstLessons = 3, kFirstHour = 12, kGentleLevels = 20, kFirstDays = 30;

constexpr Aim kSure{95, 100};
constexpr Aim kBreather{85, 95};
constexpr Aim kNormal{75, 95};
constexpr Aim kFirstHard{50, 80};
constexpr Aim kHard{50, 65};
constexpr Aim kSuperHard{30, 45};

constexpr Aim kMostlyPlay{45, 75};
constexpr Aim kNoGift{45, 100};

// A step that only points at something makes no lesson; one that has the player act does.
bool IsLesson(const deriz::EliminateLevelData& level) {
  for (const deriz::EliminatePageData& page : level.pages) {
    for (const deriz::TutoralWave& step : page.tutoralData.waves) {
      if (!step.interactGridsH.empty()) return true;
    }
  }
  return false;
}

}  // namespace

Aim AimOf(int number, const deriz::EliminateLevelData& level) {
  const game::LevelBtnEnum kind = KindOf(number), before = KindOf(number - 1);
  if (kind == SuperHard) return kSuperHard;
  if (kind == Hard) return number <= kGentleLevels ? kFirstHard : kHard;
  if (kind == GoldLevels || number <= kGentleLevels || IsLesson(level)) return kSure;
  const Aim aim = before == Hard || before == SuperHard ? kBreather : kNormal;
  return {aim.min, number <= kFirstDays ? 100 : aim.max};
}

Aim NeedOf(int number, const deriz::EliminateLevelData& level) {
  if (KindOf(number) != Normal || AimOf(number, level) != kSure) return {};
  return number > kFirstLessons && number <= kGentleLevels ? kMostlyPlay : kNoGift;
}

int NewcomersAimOf(int number) {
  if (number <= kFirstHour) return 80;
  const bool isHard = KindOf(number) == Hard || KindOf(number) == SuperHard;
  return number <= kFirstDays && !isHard ? 50 : 0;
}

}  // namespace tools
