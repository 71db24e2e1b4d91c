// The saved state of the difficulty rules.
#pragma once

#include <optional>
#include <vector>

#include "data/eliminate_data.h"
#include "deriz/eliminate_types.h"
#include "engine/core/date_time.h"
#include "engine/core/ordered_map.h"
#include "frame/time/clock_set_back.h"

namespace game {

enum class LevelStrategyTpye { None = 0, A = 1, B, C, D, E, F, G, H, I, J, K, L, M };

// How the player fares on the newest level.
struct LevelStrategyCondition {
  using ByLevel = engine::OrderedMap<int, int>;

  engine::LocalTime dateTime;  // when the game was last quit, or a returning player last welcomed
  int continuityWin = 0;       // without a loss or a continue between them
  int continuityFail = 0;      // since the last win
  ByLevel first20OffContinuityFail;
  int pay = 0;                             // purchases that have not brought easier levels yet
  std::optional<ByLevel> coinConsumption;  // on the last five levels
  int entriesNum = 0;                      // since the last win
  int ResurrectionAndAdvertisement = 0;    // losses and continues in a row while short of coins

  // The pay window: the levels for which the coins of a purchase should last.
  int payCion = 0;
  float payMoney = 0;
  int payTotallevel = 0;  // its length; 0 before the first purchase
  int paylevel = 0;       // its start
  int payConsumption = 0;

  void Fields(auto& f) {
    f("dateTime", dateTime);
    f("continuityWin", continuityWin);
    f("continuityFail", continuityFail);
    f("first20OffContinuityFail", first20OffContinuityFail);
    f("pay", pay);
    f("coinConsumption", coinConsumption);
    f("entriesNum", entriesNum);
    f("ResurrectionAndAdvertisement", ResurrectionAndAdvertisement);
    f("payCion", payCion);
    f("payMoney", payMoney);
    f("payTotallevel", payTotallevel);
    f("paylevel", paylevel);
    f("payConsumption", payConsumption);
  }
  void SetBack(const ClockSetBack& clock) { clock.Start(dateTime); }
};

// The rule that was turned on last.
struct LevelStrategyEnd {
  // A `difficulty` that isn't a gear: it switches the dynamic strategy off, and plans props instead.
  static constexpr int kStrongestEasing = -1;

  bool Active() const { return num > 0; }

  std::vector<LevelStrategyEndEnum> levelStrategyEndEnum;  // Each of these moments costs a use.
  int num = 0;                                             // uses left
  int Priority = 0;
  int difficulty = 0;  // the gear of the dynamic strategy
  deriz::DynamicStrategy dynamicStrategy = deriz::DynamicStrategy::None;
  LevelStrategyTpye levelStrategyTpye = LevelStrategyTpye::None;

  void Fields(auto& f) {
    f("levelStrategyEndEnum", levelStrategyEndEnum);
    f("num", num);
    f("Priority", Priority);
    f("difficulty", difficulty);
    f("dynamicStrategy", dynamicStrategy);
    f("levelStrategyTpye", levelStrategyTpye);
  }
};

}  // namespace game
