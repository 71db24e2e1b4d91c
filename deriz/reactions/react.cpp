#include "deriz/reactions/react.h"

#include "deriz/board/pieces/piece.h"
#include "deriz/manager/level_run.h"

namespace deriz {

bool IsGone(const EliminateItem* item) { return !item || item->IsDying() || !item->object.Active(); }

EliminateReact::EliminateReact(LevelRun& run)
    : swaps(run, *this),
      synthesis(run, *this),
      flights(run, *this),
      hits(run, *this),
      removal(run, *this),
      firing(run, *this),
      areas(run, *this),
      blasts(run, *this),
      missiles(run, *this),
      boosters(run, *this),
      props(run, *this),
      bonusTime(run, *this),
      shuffle(run, *this),
      dye(run, *this),
      generation(run, *this),
      bubbles(run, *this),
      spreading(run, *this),
      routines(run.scene) {
  dye.SetDyeRates(run.data);
}

bool EliminateReact::IsReactingEnd() {
  const bool reacting = isReactionForDynamicStrategy.Read();
  return std::exchange(isReactionForDynamicStrategyLastState, reacting) && !reacting;
}

}  // namespace deriz
