#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "deriz/eliminate_types.h"

namespace deriz {

// What the host has set. It outlasts levels.
struct EliminateSettings {
  bool IsBabyItemType(EliminateItemType type) const { return std::ranges::count(babyTargetTypes, type) > 0; }
  bool EnableSyntheticPop(EliminateItemType type) const { return std::ranges::count(syntheticPopPropTypes, type) > 0; }

  PlayerType playerType = PlayerType::None;
  PlayerType playerSubType = PlayerType::None;
  int totalLevelNumber = 100;

  std::string digitFont, wordFont;
  EliminateLanguage language = EliminateLanguage::EN;
  std::string backgroundName = "normal";
  std::string backgroundSprite;  // a picture; unless empty, it is shown instead of `backgroundName`

  bool muteSound = false;
  bool muteMusic = false;
  bool enableVibration = true;
  bool enableLog = true;

  bool tapToContinueEnable = true;
  bool tapToContinueShow = false;
  bool isAutoMatchingModel = false;  // a tool is playing, so bonus time is skipped

  std::vector<EliminateItemType> babyTargetTypes;
  std::vector<EliminateItemType> syntheticPopPropTypes;
  bool enableExchangeChargeCountPop = false;
  bool isSuperExchangeMode = false;

  DynamicStrategy dynamicStrategyType = DynamicStrategy::None;
  int dynamicStrategyLevel = 0;
  std::vector<int> dynamicStrategyPropNumbers = {0};
  bool dynamicStrategyPropEnable = true;

  bool enableTargetFly = true;
  bool downSizeGrid = false;
  int settingButtonShowLevel = -1;
};

}  // namespace deriz
