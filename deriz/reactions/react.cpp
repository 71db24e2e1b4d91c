#include "deriz/reactions/react.h"

#include "deriz/board/pieces/piece.h"

namespace deriz {

bool IsGone(const EliminateItem* item) { return !item || item->IsDying() || !item->object.Active(); }

bool EliminateReact::IsReactingEnd() {
  const bool reacting = isReactionForDynamicStrategy.Read();
  return std::exchange(isReactionForDynamicStrategyLastState, reacting) && !reacting;
}

}  // namespace deriz
