#pragma once

#include <utility>

#include "deriz/manager/gate.h"

namespace deriz {

// Tells the turn loop that something is still at work. Each routine at work keeps a token among its locals, so the
// board comes to rest however the routine ends.
class Busy {
 public:
  using Token = engine::Hold;

  Token Hold() { return rest.Bar(); }
  // For work that is over at once. It counts as busy until the next `Read`, which still returns true.
  void Pulse() { pulsed = true; }

  bool Peek() const { return pulsed || !rest.IsOpen(); }
  bool Read() { return std::exchange(pulsed, false) || Peek(); }

 private:
  Gate rest;
  bool pulsed = false;
};

}  // namespace deriz
