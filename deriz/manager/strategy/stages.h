#pragma once

#include "deriz/manager/strategy/shape_choice.h"
#include "deriz/manager/strategy/simulated_page.h"

namespace deriz {

// The matches that are still wanted, and which of them belong together.
struct Order {
  MatchCounts counts{};
  Gathers gathers;
};

// The stages of one rehearsal. In each the page fills, and matches are chosen and taken off. First come those that the
// cascade is to make; then special pieces are laid out for the player's next swap.
class Stages {
 public:
  static constexpr int CertainWeight = 2000;

  Stages(SimulatedPage& page, const Order& cascade, const Order& swap);

  // In bonus time the coming pieces only avoid matches.
  void Run(int depth, bool isWin);

  bool IsWhole() const { return isSwapMode && interNone; }
  // Whether it had no piece to colour and planned no special piece.
  bool WasIdle() const { return propShapes == 0 && !hadWaitingCell; }

  int propShapes = 0;
  int plainShapes = 0;

 private:
  // Whether it is worth going on.
  bool MakeShapes();
  StageView Look() const;
  Grid<int> ColourStates() const;
  std::vector<DerizInfor> Choose(const StageView& view);
  void Apply(std::vector<DerizInfor>& chosen);

  SimulatedPage& page;
  const Order swap;
  Order order;
  bool isSwapMode;
  bool interNone;     // nothing more is to be laid out
  bool hurry = true;  // too few rows are open for the special pieces, so plain matches make room first
  bool hadWaitingCell = false;
};

}  // namespace deriz
