#pragma once

#include <optional>
#include <vector>

#include "data/game_data.h"
#include "frame/context.h"

namespace game {

enum class ThirdOrderActivityStageEnum { NoStage = 0, OneStage = 1, TwoStage = 2, ThreeStage = 3 };

struct ThirdOrderActivityData {
  ThirdOrderActivityStageEnum Stage = ThirdOrderActivityStageEnum::NoStage;
};

// The win ladder with its three stages. Not open yet.
class ThirdOrderActivityServices {
 public:
  explicit ThirdOrderActivityServices(Context& context) : context(context) {}
  virtual ~ThirdOrderActivityServices() = default;

  virtual void Init() {}

  // Whether the ladder is due to start; `SetOpenActivity` starts it.
  virtual bool OpenStart() { return false; }
  virtual void SetOpenActivity() {}
  virtual bool IsStart() { return false; }
  virtual ThirdOrderActivityStageEnum GetStage() { return ThirdOrderActivityStageEnum::NoStage; }
  // The stage's props, each as often as it is given.
  virtual std::vector<GameDataEnum> GetReward() { return {}; }

  // Called on entering a level: the attempt counts as lost until `Victory` takes that back.
  virtual void Fail() {}
  virtual void Victory(bool /*countsAsWin*/) {}

  std::optional<ThirdOrderActivityData> RecordThirdOrderActivityData;  // the ladder before `Fail`

 protected:
  Context& context;
};

}  // namespace game
