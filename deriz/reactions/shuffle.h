#pragma once

#include "deriz/reactions/reaction_part.h"

namespace deriz {

struct EliminateRefreshInfo;

// Plays a shuffle that the rules have worked out. The cells have their new pieces before those begin to move.
class Shuffle : ReactionPart {
 public:
  using ReactionPart::ReactionPart;

  void RefreshGrids(std::vector<EliminateRefreshInfo> refreshList);

 private:
  engine::Routine Refreshing(std::vector<EliminateRefreshInfo> refreshList);
  void Rearrange(std::span<const EliminateRefreshInfo> refreshList);
};

}  // namespace deriz
