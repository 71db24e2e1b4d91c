#include "features/pass/pass_check_seasons.h"

#include <algorithm>
#include <cmath>

#include "data/data_mgr.h"
#include "features/pass/names.h"
#include "frame/time/has_passed.h"

namespace game {
namespace {

constexpr size_t kRemembered = 12;
constexpr double kSameEnd = 86'400;  // The server tells an end anew at each launch, in the local time of then.

}  // namespace

std::vector<PassCheckServicesData> PassCheckSeasons::Left() const {
  return context.store.GetObjectData<std::vector<PassCheckServicesData>>(ProConst::DATA_PASS_SEASONS);
}

void PassCheckSeasons::Leave(PassCheckServicesData season) {
  std::vector<PassCheckServicesData> left = Left();
  season.PassCheckList.reset();
  left.push_back(std::move(season));
  if (left.size() > kRemembered) left.erase(left.begin());
  context.store.SaveObjectData(ProConst::DATA_PASS_SEASONS, left);
}

std::optional<engine::LocalTime> PassCheckSeasons::Interrupted() const {
  std::optional<engine::LocalTime> earliest;
  for (const PassCheckServicesData& season : Left()) {
    if (HasPassed(context.time, season.endDateTime) || !HasBegun(context.time, season.startDateTime)) continue;
    if (!earliest || season.endDateTime < *earliest) earliest = season.endDateTime;
  }
  return earliest;
}

PassCheckServicesData PassCheckSeasons::Take(engine::LocalTime end) {
  std::vector<PassCheckServicesData> left = Left();
  const auto known = std::ranges::find_if(left, [&](const PassCheckServicesData& season) {
    return std::abs(engine::SecondsBetween(season.endDateTime, end)) < kSameEnd;
  });
  if (known == left.end()) return {};
  PassCheckServicesData season = std::move(*known);
  left.erase(known);
  context.store.SaveObjectData(ProConst::DATA_PASS_SEASONS, left);
  return season;
}

}  // namespace game
