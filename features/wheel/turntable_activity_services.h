#pragma once

#include <functional>
#include <optional>
#include <string>

#include "features/wheel/sheets.h"
#include "frame/context.h"
#include "frame/messages/message_center.h"
#include "frame/time/clock_set_back.h"
#include "frame/time/end_timer.h"
#include "kit/rewards/prize_draw.h"

namespace game {

class RewardUIForm2;
namespace Turntable {
struct Sheet1;
}

struct TurntableActivityData {
  engine::LocalTime updateDateTime;  // the start of the day that the counts belong to
  int ADNum = 0;
  engine::LocalTime ADTime;  // when the next video may be watched
  int FreeNum = 0;
  int BoxNum = 0;     // spins since the last chest
  int BoxReward = 0;  // chests of that day
  int popUp = 0;      // 1 once it has popped up by itself
  bool first = true;  // It has never been spun.

  void SetBack(const ClockSetBack& clock) {
    clock.Day(updateDateTime);
    clock.End(ADTime);
  }

  void Fields(auto& f) {
    f("updateDateTime", updateDateTime);
    f("ADNum", ADNum);
    f("ADTime", ADTime);
    f("FreeNum", FreeNum);
    f("BoxNum", BoxNum);
    f("BoxReward", BoxReward);
    f("popUp", popUp);
    f("first", first);
  }
};

// The prize wheel: each day a free spin and five for videos, and a chest with the fifth spin.
class TurntableActivityServices {
 public:
  static constexpr int kSegments = 8, kVideosADay = 5, kSpinsForChest = 5;

  explicit TurntableActivityServices(Context& context) : context(context) {}

  void Init();

  bool IsUnlocked() const;
  bool IsPopUp() const { return data.popUp == 0; }
  void PopUp();

  int GetADNum() const { return data.ADNum; }
  int GetFreeNum() const { return data.FreeNum; }
  int GetBoxNum() const { return data.BoxNum; }
  int GetBoxReward() const { return data.BoxReward; }
  engine::LocalTime GetADTime() const { return data.ADTime; }
  // In seconds.
  double GetNextFreeSpin() const;
  double CooldownLeft() const { return SecondsUntil(context.time, data.ADTime); }

  // Gift ids, of a segment from 1 and of the day's next chest. A missing row is logged.
  std::optional<int> GiftOf(int segment) const;
  std::optional<int> NextChest() const;
  bool HasAllSegments() const;

  // Uses up the free spin or one for a video, draws a segment and pays its gift, all at once. If no such spin is left,
  // or the table lacks a segment, returns none and changes nothing.
  std::optional<int> Spin(bool ad);
  // The next video may be watched two minutes from now.
  void StartCooldown();
  // Shows the gift that `Spin` has paid, and then the chest if one is due. `action` may be empty.
  RewardUIForm2* ReceiveAnimation(int rewardId, std::function<void()> action);

  void ResetActivity(engine::LocalTime dataTime);

 private:
  void UpdateDateTime();
  const Turntable::Sheet1* Row(const char* pattern, int number) const;
  int GetRandomID();
  void SetADTime(engine::LocalTime dateTime);
  void AnnounceCounts() const;
  void StartBox(std::function<void()> action);
  void Save();

  Context& context;
  TurntableActivityData data;
  PrizeDraw draw{context, "wheel"};
  Subscription days;
  EndTimer cooldown{context.time};
};

}  // namespace game
