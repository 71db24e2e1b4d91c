#pragma once

#include <functional>
#include <string>

#include "data/sheets/competitions.h"
#include "engine/core/ordered_map.h"
#include "frame/context.h"

namespace game {

enum class HotAirBalloonEnum { None = 0, NotJoined = 1, Open = 2, Query = 3, Receive = 4 };
enum class HotAirBalloonResultEnum { None = 0, Victory = 1, Fail = 2 };

struct PersonHotAirBalloonData {
  int HotAirBalloonLevel = 0;
};

struct HotAirBalloonData {
  HotAirBalloonEnum hotAirBalloonEnum = HotAirBalloonEnum::None;
  HotAirBalloonResultEnum hotAirBalloonResultEnum = HotAirBalloonResultEnum::None;
  int Stage = 0;                                                                           // from 0
  engine::OrderedMap<std::string, game::PersonHotAirBalloonData> PersonHotAirBalloonData;  // by the MD5 of the user id
};

// What the race's form offers to those who open it without knowing its class.
class HotAirBalloonForm {
 public:
  // `action` runs when it closes.
  virtual void Init(std::function<void()> action) = 0;
  // Lets the balloons rise to where they are now.
  virtual void Animation() = 0;

 protected:
  ~HotAirBalloonForm() = default;
};

// The balloon race. Not open yet.
class HotAirBalloonScervices {
 public:
  explicit HotAirBalloonScervices(Context& context) : context(context) {}
  virtual ~HotAirBalloonScervices() = default;

  virtual void Init() {}

  virtual bool IsOpen() { return false; }
  virtual void Open() {}
  virtual bool IsEndPopUp() { return false; }
  virtual void EndPopUp() {}
  virtual void End() {}
  // The race's own copy of a row, such as "stage1".
  virtual HotAirBalloonActivity::common HotAirBalloonActivityCommon(const std::string& /*key*/) { return {}; }

  game::HotAirBalloonData HotAirBalloonData;

 protected:
  Context& context;
};

}  // namespace game
