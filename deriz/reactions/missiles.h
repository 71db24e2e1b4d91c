#pragma once

#include "deriz/reactions/reaction_part.h"
#include "deriz/words/sound_type.h"
#include "engine/core/object.h"

namespace deriz {

// Missiles hit the cells around their own and then fly to the cell that the rules think best, alone or carrying
// another special piece. Rockets are the same flying hit, three at a time.
class Missiles : ReactionPart {
 public:
  using ReactionPart::ReactionPart;

  // `reactType` is `missle` or one of the three that carry something.
  engine::Routine MissleReaction(EliminateGrid& reactGrid, EliminateReactType reactType, bool isExchangeReact);
  engine::Routine TrippleMissleReaction(EliminateGrid& reactGrid, bool grass, int reactionIndex);
  void RocketFlyReaction(EliminateGrid& grid);

  // The hit of a plain missile.
  void OnOneMissleFlyComplete(EliminateGrid& toG, engine::Vec3 targetPosition, bool shouldSpreadGrass);
  // The same hit by a potion's drop.
  void OnOneDropFlyComplete(EliminateGrid& toG, bool shouldSpreadGrass);

 private:
  class Aim;

  engine::Routine MisslesFlyReaction(EliminateGrid& fromG, EliminateReactType missleType, bool isExchangeReact,
                                     bool grass);
  engine::Routine OneMissleFlyReaction(EliminateGrid& fromG, EliminateItemType combineType, bool grass);
  engine::Routine MarkTarget(engine::Vec3 position, EliminateItem* piece = nullptr);
  engine::Routine FlyAndRetarget(engine::Object& missile, EliminateGrid& fromG, Aim& aim, engine::Handle& mark);
  engine::Routine OneMissleChangeLaneFlyReaction(engine::Object& missile, engine::Vec3 lastPosition, float startSpeed,
                                                 engine::Vec3 end);
  engine::Routine DropLoad(EliminateItemType combineType, EliminateGrid& toG, bool grass);
  engine::Routine OneRocketFlyReaction(EliminateGrid& grid, engine::Vec3 corner, float delay);
  void OnOneRocketFlyComplete(EliminateGrid& toG, engine::Vec3 targetPosition, bool shouldSpreadGrass);
  void Strike(EliminateGrid& toG, engine::Vec3 targetPosition, bool shouldSpreadGrass, EliminateSoundType sound,
              std::string_view effect);
};

}  // namespace deriz
