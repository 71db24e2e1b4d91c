#pragma once

#include <array>

#include "deriz/reactions/reaction_part.h"

namespace deriz {

// Dye cells, which swallow pieces of their colour, and dye bags, which take on a colour when an effect reaches them.
class Dyeing : ReactionPart {
 public:
  Dyeing(LevelRun& run, EliminateReact& react);

  EliminateItemType DrawColour();
  // If `colour` is drawn, it returns the level's next one, which may be the same. None if the level has no colour.
  EliminateItemType DrawColourOtherThan(EliminateItemType colour);

  void GridDye(EliminateItem& piece);
  // Calls `GridDye` if the cell dyes the piece that it holds.
  void CheckGridDye(EliminateGrid& grid);
  void CheckGridDyeAtFirst();

  // The cell's piece, if it is an uncovered bag without a colour.
  static EliminateItem* PlainBag(const EliminateGrid& grid);
  void ReactionDyeItem(EliminateItem& bag, int reactionIndex);
  // The bag is locked while it waits.
  engine::Routine ReactionDyeItem(engine::Ref<EliminateItem> bag, float delay, int reactionIndex);

 private:
  const std::array<int, kColourCount> dyeRates;
};

}  // namespace deriz
