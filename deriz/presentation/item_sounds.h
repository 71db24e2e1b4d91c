#pragma once

#include "deriz/words/item_type.h"
#include "deriz/words/sound_type.h"

namespace deriz {

struct SoundVariant {
  EliminateSoundType type = EliminateSoundType::None;
  int index = 0;

  bool operator==(const SoundVariant&) const = default;
};

// What is heard when a piece with this life count (which may be -1) is hit. The type is None for silence.
SoundVariant SoundOfItem(EliminateItemType itemType, int lifeCount);

}  // namespace deriz
