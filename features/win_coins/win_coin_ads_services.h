#pragma once

#include <functional>

#include "frame/context.h"
#include "frame/messages/message_center.h"
#include "frame/time/clock_set_back.h"
#include "kit/rewards/prize_draw.h"

namespace game {

struct WinCoinADSData {
  int num = 0;  // paid on the day of `dateTime`
  engine::LocalTime dateTime;

  void SetBack(const ClockSetBack& clock) { clock.Day(dateTime); }

  void Fields(auto& f) {
    f("num", num);
    f("dateTime", dateTime);
  }
};

// The win form's gift for a video, a few times a day.
class WinCoinADSServices {
 public:
  explicit WinCoinADSServices(Context& context) : context(context) {}

  void Init();

  bool IsShow() const;
  // Draws a gift id.
  int RewardsID();
  // Pays and counts, and shows the reward form. `action` runs when that has ended.
  void EarnRewards(int reward, std::function<void()> action);

 private:
  void Read();
  void AddNum();
  void Save();

  Context& context;
  WinCoinADSData data;
  PrizeDraw draw{context, "win"};
  Subscription days;
};

}  // namespace game
