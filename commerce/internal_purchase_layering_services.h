#pragma once

#include <string>

#include "frame/context.h"

namespace game {

// Sorts payers into price tiers. Nobody is sorted into one yet.
class InternalPurchaseLayeringServices {
 public:
  explicit InternalPurchaseLayeringServices(Context& context) : context(context) {}
  virtual ~InternalPurchaseLayeringServices() = default;

  virtual void Init() {}

  // The name of the player's kind of payer, for analytics.
  virtual std::string GetRFM() { return ""; }
  // The row of InternalPurchaseLayering::GearPosition for the offer of this name; 0 if there is none.
  virtual int ReturnPrice(const std::string& /*name*/) { return 0; }

 protected:
  Context& context;
};

}  // namespace game
