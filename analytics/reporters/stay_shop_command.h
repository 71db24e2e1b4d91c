#pragma once

#include "engine/core/hold.h"
#include "frame/context.h"

namespace game {

// Tells analytics of every second that the player spends in the shop.
class StayShopCommand {
 public:
  explicit StayShopCommand(Context& context) : context(context) {}
  StayShopCommand(const StayShopCommand&) = delete;

  void Start();
  void Stop() { timer.End(); }

 private:
  Context& context;
  int seconds = 0;
  engine::Hold timer;
};

}  // namespace game
