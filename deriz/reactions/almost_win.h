#pragma once

#include <optional>

#include "deriz/eliminate_types.h"

namespace deriz {

class LevelRun;

// Whether one action could still clear every goal, judged on counters without touching the board. The answer is the
// booster that would do it, `None` for a swap of special pieces, and nothing if there is no such action or the board
// holds something that the judgement doesn't model. The hammer is only tried for `isUIPropJudge`.
std::optional<UIPropType> ExistSomeReactionClearAllTarget(LevelRun& run, bool isUIPropJudge);

}  // namespace deriz
