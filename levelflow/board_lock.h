#pragma once

#include "engine/core/hold.h"
#include "engine/core/ref.h"
#include "frame/context.h"

namespace game {

// Keeps the player's fingers off the board.
class BoardLock : public engine::Referable {
 public:
  explicit BoardLock(Context& context) : context(context) {}
  ~BoardLock() { Retire(); }

  // The board takes no input while anybody holds one of these.
  engine::Hold Take();
  // For a level that has just come up.
  void Renew();

 private:
  Context& context;
  int holders = 0;
};

}  // namespace game
