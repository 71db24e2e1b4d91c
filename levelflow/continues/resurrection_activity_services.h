#pragma once

#include <string>

#include "frame/context.h"

namespace game {

// Chooses the pack that is offered beside a continue.
class ResurrectionActivityServices {
 public:
  explicit ResurrectionActivityServices(Context& context) : context(context) {}

  void Init() {}

  // The pack is for those who have never bought anything large, on their newest level.
  bool IsStartActivity() const;
  // The pack's row of Shop::Sheet1, or 0 for none. `GetId` returns the last result again.
  int ResurrectionActivityShow();
  int GetId() const { return id; }
  // The pack's price in dollars; empty without a pack.
  std::string Price() const;

 private:
  int PackOfTier() const;

  Context& context;
  int id = 0;
};

}  // namespace game
