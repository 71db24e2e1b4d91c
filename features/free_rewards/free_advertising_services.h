#pragma once

#include <optional>

#include "data/gift_data.h"
#include "frame/context.h"
#include "frame/messages/message_center.h"
#include "frame/time/clock_set_back.h"

namespace game {

enum class FreeAdvertisingEnum { Normal = 0, Start = 1 };

struct FreeAdvertisingData {
  FreeAdvertisingEnum freeAdvertisingEnum = FreeAdvertisingEnum::Normal;
  int RewardNum = 0;  // taken on the day of `StratDateTime`
  engine::LocalTime StratDateTime;

  void SetBack(const ClockSetBack& clock) { clock.Day(StratDateTime); }

  void Fields(auto& f) {
    f("freeAdvertisingEnum", freeAdvertisingEnum);
    f("RewardNum", RewardNum);
    f("StratDateTime", StratDateTime);
  }
};

// Five gifts a day, each for a video, and a box with the last.
class FreeAdvertisingServices {
 public:
  static constexpr int kRewardsADay = 5;

  struct Reward {
    int number = 0;  // from 1
    GiftContent items;
  };

  explicit FreeAdvertisingServices(Context& context) : context(context) {}

  void Init();

  // Whether the feature's only pop-up is due. It opens the feature for good and begins the first day.
  bool IsTurnOn();
  void Open();
  void TurnOn();

  FreeAdvertisingEnum GetFreeAdvertisingEnum() const { return data.freeAdvertisingEnum; }
  int GetRewardNum() const { return data.RewardNum; }
  engine::LocalTime GetStratDateTime() const { return data.StratDateTime; }
  engine::LocalTime EndOfDay() const;

  // Gift ids.
  int GiftOf(int number) const;
  int FinalBox() const;

  // Pays the next gift, and with the last one also the box. Returns none if all are taken. `seen` is the record as the
  // player saw it: after a midnight since then, that day's next gift is paid and the new day's count stays.
  std::optional<Reward> EarnReward(const FreeAdvertisingData& seen, bool announce);
  const FreeAdvertisingData& Record() const { return data; }

 private:
  void Read();
  void AddRewardNum();
  void Save();

  Context& context;
  FreeAdvertisingData data;
  Subscription days;
};

}  // namespace game
