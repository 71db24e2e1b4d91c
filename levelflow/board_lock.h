#pragma once

#include "engine/core/hold.h"
#include "engine/core/ref.h"
#include "frame/context.h"

namespace game {

// Locks the board against the player's touches.
class BoardLock : public engine::Referable {
 public:
  explicit BoardLock(Context& context) : context(context) {}
  ~BoardLock() { Retire(); }

  // The board takes no input while anybody holds one of these.
  engine::Hold Take();
  // Call it when a new level is shown, so that its board is locked, too.
  void Renew();

 private:
  Context& context;
  int holders = 0;
};

}  // namespace game
