#pragma once

#include <array>
#include <optional>

#include "engine/core/date_time.h"
#include "frame/context.h"
#include "frame/messages/message_center.h"
#include "frame/time/clock_set_back.h"

namespace game {

inline constexpr int kDailyBonusDays = 7;

struct DailyBonusData {
  engine::LocalTime SignInTime;                 // of the last claim
  int Wheel = 0;                                // the week's set of gifts, from 1
  std::array<bool, kDailyBonusDays> receive{};  // claimed, by slot

  void Fields(auto& f) { f("SignInTime", SignInTime), f("Wheel", Wheel), f("receive", receive); }
  void SetBack(const ClockSetBack& clock) { clock.Day(SignInTime); }
};

// The sign-in calendar: the week's next gift on each day on which it is shown. Slots count from 0.
class DailyBonusServices {
 public:
  explicit DailyBonusServices(Context& context) : context(context), subscriptions(context.messages) {}
  void Init();

  // Whether it should pop up: a gift is due, and there has been a win or there is a video to double it.
  bool IsOpen() const;
  // The same for the idle map, where a video may have loaded only after the start. Returns true at most once for each
  // loaded video. A video that loads before the server has told the time counts as soon as it has.
  bool IsOpenWithNewVideo();
  // Whether this week has a slot left.
  bool ClaimedSameSay() const;

  // The record as it stands in the week of `now`. A new week is saved only with its first claim.
  DailyBonusData WeekOf(engine::LocalTime now) const;
  int GiftOf(const DailyBonusData& week, int slot) const;

  // Grants the next slot's gift for the day of `now` and returns the slot; none if that day has had its gift.
  std::optional<int> ReceiveRaward(engine::LocalTime now);

  // On iOS the first gift comes without the offer of a video.
  bool IsFirstOnIos() const;
  void MarkFirstShown();

 private:
  Context& context;
  Subscriptions subscriptions;
  bool DailyBonusNum = false;  // A level has been won since the app started.
  bool videoCame = false;
};

}  // namespace game
