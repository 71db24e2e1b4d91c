#pragma once

#include <optional>
#include <vector>

#include "data/gift_data.h"
#include "frame/context.h"

namespace game {

enum class ThirdOrderActivityStageEnum { NoStage = 0, OneStage = 1, TwoStage = 2, ThreeStage = 3 };

struct ThirdOrderActivityData {
  int Start = 0;       // 1 once the ladder runs
  int VictoryNum = 0;  // new levels won in a row
  ThirdOrderActivityStageEnum Stage = ThirdOrderActivityStageEnum::NoStage;

  void Fields(auto& f) { f("Start", Start), f("VictoryNum", VictoryNum), f("Stage", Stage); }
};

// The win ladder: each new level won in a row, up to three, adds a free prop to the start of the next.
class ThirdOrderActivityServices {
 public:
  static constexpr int kStages = 3;

  explicit ThirdOrderActivityServices(Context& context) : context(context) {}
  void Init();

  // Whether the ladder is due to start; `SetOpenActivity` starts it, for good.
  bool OpenStart() const;
  void SetOpenActivity();
  bool IsStart() const { return record.Start != 0; }

  ThirdOrderActivityStageEnum GetStage() const { return record.Stage; }
  // The stage that the player has seen the bar reach.
  ThirdOrderActivityStageEnum GetAnimation() const { return lastShown; }
  void NoteAnimation() { lastShown = record.Stage; }
  GiftContent GiftOf(ThirdOrderActivityStageEnum stage) const;
  // The current stage's props, each as often as it is given.
  std::vector<GameDataEnum> GetReward() const;

  // Called on entering a level: the attempt is saved as lost until `Secure` or `Victory` takes that back.
  void Fail();
  // Call it once the attempt can't be lost any more.
  void Secure();
  // Only a new level raises the stage.
  void Victory(bool newLevel);
  // The ladder as it was before `Fail`.
  const std::optional<ThirdOrderActivityData>& GetFail() const { return atStake; }

 private:
  void Save();

  Context& context;
  ThirdOrderActivityData record;
  std::optional<ThirdOrderActivityData> atStake;
  ThirdOrderActivityStageEnum lastShown = ThirdOrderActivityStageEnum::NoStage;
};

}  // namespace game
