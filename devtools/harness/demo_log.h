// Events of the match game that the scene "match" only logs.
#pragma once

#include <string>

#include "deriz/eliminate_types.h"
#include "engine/core/log.h"

namespace deriz {
struct EliminateStrategyGeneratePropInforItem;
}

namespace game::demo {

void ResouceLoading(const engine::Log& log, float progress, bool isComplete);
void OnRefreshToManyOrNoDeriz(const engine::Log& log, int refreshTimes);
void OnPropBuyClicked(const engine::Log& log, deriz::PropType propType);
void OnUseOneProp(const engine::Log& log, deriz::PropType propType);
void LogAlmostWon(const engine::Log& log, bool oneMoveCouldWin);
// Has the signature of the game's listener for planned moves.
void OneStepDynamicStrategyPropInfor(const engine::Log& log,
                                     const deriz::EliminateStrategyGeneratePropInforItem& record);

// Knows only the display's three words. For any other id it returns the digits.
std::string GetLocalizationTextByID(int id);

}  // namespace game::demo
