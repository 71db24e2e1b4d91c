#pragma once

#include <functional>

#include "frame/context.h"

namespace game {

// Coins for a video after a win. Not open yet.
class WinCoinADSServices {
 public:
  explicit WinCoinADSServices(Context& context) : context(context) {}
  virtual ~WinCoinADSServices() = default;

  virtual void Init() {}

  virtual bool IsShow() { return false; }
  // Draws a gift id.
  virtual int RewardsID() { return 0; }
  virtual void EarnRewards(int /*reward*/, std::function<void()> action) { action(); }

 protected:
  Context& context;
};

}  // namespace game
