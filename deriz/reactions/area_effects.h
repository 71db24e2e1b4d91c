#pragma once

#include <memory>
#include <optional>

#include "deriz/board/cells/cell.h"
#include "deriz/reactions/effect_shape.h"
#include "deriz/reactions/target_flights.h"

namespace deriz {

// Carries out the shape of an effect on the current page. What each cell's hit will reach is settled at the start;
// the hits come at their own delays, and special pieces among them fire in turn.
class AreaEffects : ReactionPart {
 public:
  using ReactionPart::ReactionPart;

  // `propType` is what the effect counts as. With `popsAt`, the kinds it has destroyed get one label each there when
  // it is over, instead of one for each piece.
  engine::Routine SpreadPropEffect(EffectShape shape, Coord centre, EliminateItemType propType, int reactionIndex,
                                   std::optional<engine::Vec3> popsAt = {});

  // A wall falls when the shape covers both of its sides.
  void DestroyCoveredClapBoards(const EffectShape& shape, Coord centre);
  void RemoveAllClapBoards(EliminateGrid& grid);

 private:
  struct CellHit;
  struct Blast;

  void Examine(CellHit& hit, const Blast& blast, engine::Vec3 origin);
  engine::Routine DelayPropOneGridEffect(CellHit hit, std::shared_ptr<Blast> blast);
  void HitItem(EliminateItem& item, Blast& blast, FlyList& flyList);
  engine::Routine DelayDestroyClapboard(EliminateGrid& grid, EliminateGrid::Edges walls, float delay);
  void OnOneClapboardDestroyed(engine::Vec3 position);
  void PropDestroyItemPop(std::vector<EliminateItemType> destroyed, engine::Vec3 position);
};

}  // namespace deriz
