#pragma once

#include "deriz/rules/falls.h"
#include "deriz/rules/flights.h"
#include "deriz/rules/hint_display.h"
#include "deriz/words/move_config.h"

namespace deriz {

// All that moves by itself in a level: falling pieces, flying copies and the hint.
class EliminateMove : public Flights, public Falls, public HintDisplay {
 public:
  EliminateMove(engine::Scene& scene, FlightHost& flightHost, FallHost& fallHost, const BoardHost& board,
                Effects& effects)
      : Flights(scene, flightHost), Falls(scene, fallHost, *this, effects), HintDisplay(scene, board, curves) {}
};

}  // namespace deriz
