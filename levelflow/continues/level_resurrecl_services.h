#pragma once

#include <string_view>

#include "engine/core/date_time.h"
#include "frame/context.h"
#include "frame/messages/message_center.h"
#include "frame/time/clock_set_back.h"

namespace game {

struct LevelResurreclData {
  static constexpr int kNoLimit = -1;

  int dailyLimit = 0;
  int levelLimit = 0;  // for each entry
  int dayNum = 0;
  int levelNum = 0;
  int level = 0;               // unused, but saves have it
  engine::LocalTime dateTime;  // of the last video or the last daily reset

  void SetBack(const ClockSetBack& clock) { clock.Day(dateTime); }

  void Fields(auto& f) {
    f("dailyLimit", dailyLimit);
    f("levelLimit", levelLimit);
    f("dayNum", dayNum);
    f("levelNum", levelNum);
    f("level", level);
    f("dateTime", dateTime);
  }
};

// How many continues a player may get for videos.
class LevelResurreclServices {
 public:
  explicit LevelResurreclServices(Context& context) : context(context), subscriptions(context.messages) {}

  void Init();
  // Works out the limits again; the counts stay.
  void Modify();
  // Whether one more is allowed, not whether a video is ready.
  bool IsAD();
  void AddAD();
  // Call it when the level is played again from its start for free: the videos that continued it then don't count.
  void GiveBack();

  const LevelResurreclData& Data() const { return data; }

 private:
  void OnEnterGame(bool newest);
  void Read();
  void ResetDay();
  void Save();
  void Log(std::string_view text) const;

  Context& context;
  LevelResurreclData data;
  Subscriptions subscriptions;
};

}  // namespace game
