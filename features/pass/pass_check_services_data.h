#pragma once

#include <optional>
#include <vector>

#include "engine/core/date_time.h"
#include "features/pass/sheets.h"
#include "frame/time/clock_set_back.h"

namespace game {

enum class PassCheckServicesEnum { None = 0, Tutorial = 1, ActivityStart = 2, ActivityEnd = 3 };
// A stage's free side and its paid side.
enum class PassCheckEnum { L = 0, R = 1 };

struct PassCheckServicesData {
  PassCheckServicesEnum passCheckServicesEnum = PassCheckServicesEnum::None;
  engine::LocalTime endDateTime;
  int badge = 0;        // shown by the main form so far; claims go by this
  int obtainBadge = 0;  // earned
  int stage = 0;        // reported to the analytics last
  std::vector<bool> claim, claimVIP;
  bool first = true;  // The player has not been through the guide yet.
  bool vip = false;   // bought for this season; it outlasts the VIP period until the settlement
  std::optional<std::vector<PassCheck::Sheet1>> PassCheckList;

  void Fields(auto& f) {
    f("passCheckServicesEnum", passCheckServicesEnum), f("endDateTime", endDateTime);
    f("badge", badge), f("obtainBadge", obtainBadge), f("stage", stage), f("claim", claim), f("claimVIP", claimVIP);
    f("first", first), f("vip", vip), f("PassCheckList", PassCheckList);
  }
  void SetBack(const ClockSetBack& clock) { clock.Keep(endDateTime); }
};

}  // namespace game
