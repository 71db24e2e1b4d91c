#pragma once

#include <functional>

#include "frame/context.h"
#include "frame/messages/message_center.h"
#include "frame/time/clock_set_back.h"
#include "kit/rewards/prize_draw.h"

namespace game {

struct EliminateData;

struct MysteryBoxServicesData {
  engine::LocalTime dateTime;
  int num = 0;  // boxes opened on that day

  void SetBack(const ClockSetBack& clock) { clock.Day(dateTime); }

  void Fields(auto& f) {
    f("dateTime", dateTime);
    f("num", num);
  }
};

// A box that a video opens. It pops up after the first win of a hard level, at most once in a run, and once more on
// each new day.
class MysteryBoxServices {
 public:
  static constexpr const char* kRewardRow = "MysteryBoxReward{0}";

  explicit MysteryBoxServices(Context& context) : context(context) {}

  void Init();

  // Whether its pop-up is due.
  bool IsOpen();
  // `false` uses up this run's pop-up.
  void SetPopup(bool pd);
  // The box that flies over the map is switched off.
  bool IsStart() const { return false; }

  // Counts a box, pays one of its prizes and shows the reward form. `action` runs when that has ended.
  void ReceiveReward(std::function<void()> action);
  void OpneLevel(int level) { OpenLevel = level; }

 private:
  void InitData();
  void OnVictory(const EliminateData& win);
  bool IsUnlocked() const;
  int Random() { return draw.AmongThree(kRewardRow); }
  void AddNum();
  void Save();

  Context& context;
  MysteryBoxServicesData data;
  // These last for the run, restarts included.
  bool Popup = false;  // A win has earned it.
  int OpenLevel = 0;   // the newest level when the last box was opened
  int OneLogin = 0;    // 1 once it has popped up that day

  PrizeDraw draw{context, "box"};
  Subscription victories, days;
};

}  // namespace game
