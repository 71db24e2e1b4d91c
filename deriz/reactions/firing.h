#pragma once

#include "deriz/reactions/fuse.h"
#include "deriz/reactions/reaction_part.h"

namespace deriz {

class Firing final : public Fuse, ReactionPart {
 public:
  using ReactionPart::ReactionPart;

  void PropReactions(std::span<const EliminateReactInfo> reacts, float stagger,
                     std::function<void()> onComplete) override;
  engine::Routine DelayPropReaction(EliminateReactInfo info, FireOptions options) override;
  engine::Routine FireOnLanding(engine::Ref<EliminateItem> piece) override;
  void SyntheticAndPropReactions(const EliminateReactInfo& propReact,
                                 const EliminateReactInfo& syntheticReact) override;
  void Detonate(EliminateItem& special) override;

 private:
  engine::Routine FireAll(std::vector<engine::Routine> firings, std::function<void()> onComplete);
  engine::Routine FireWithMatch(EliminateReactInfo info, EliminateReactInfo match);
  engine::Routine Effect(const EliminateReactInfo& info, FireOptions options, EliminateGrid* mixGrid);
  engine::Routine LineBomb(Coord centre, bool swappedAlongRow, FireOptions options);
  int Consume(EliminateItem& piece, bool withCoins);
  void Score(EliminateReactType type, const FireOptions& options);
};

}  // namespace deriz
