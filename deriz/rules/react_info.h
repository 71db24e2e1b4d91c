#pragma once

#include <array>
#include <vector>

#include "deriz/words/item_type.h"
#include "engine/core/ref.h"

namespace deriz {

class EliminateGrid;
class EliminateItem;

enum class EliminateReactType {
  none,
  synthetic,  // a match, which may leave a special piece behind
  targetFly,
  missle,
  trippleMissle,  // missile + missile
  horizon,
  vertical,
  cross,  // line + line
  horizonMissle,
  verticalMissle,
  bomb,
  bigBomb,  // bomb + bomb
  bombMissle,
  lineBomb,
  exchangeBall,  // a colour ball, alone or with a plain piece
  ruinBall,      // ball + ball
  missleBall,
  lineBall,
  bombBall,
};

// Something the rules have found and the reactions carry out: a match, or a special piece that fires.
struct EliminateReactInfo {
  EliminateReactType reactType = EliminateReactType::none;

  // A match. The first piece gives its colour.
  EliminateItemType syntheticType = EliminateItemType::None;  // the special piece it leaves behind
  EliminateGrid* syntheticGrid = nullptr;                     // and where
  std::vector<engine::Ref<EliminateItem>> derizItems;

  // A firing.
  engine::Ref<EliminateItem> propItem;
  engine::Ref<EliminateItem> mixItem;  // what it was swapped with
  std::array<EliminateItemType, 2> exchangeTypes = {EliminateItemType::None, EliminateItemType::None};
};

}  // namespace deriz
