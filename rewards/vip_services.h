#pragma once

#include "engine/core/date_time.h"
#include "frame/context.h"

namespace game {

// The paid side of the season pass. Not open yet.
class VipServices {
 public:
  explicit VipServices(Context& context) : context(context) {}
  virtual ~VipServices() = default;

  virtual void Init() {}

  virtual bool GetVip() { return false; }
  virtual void PurchaseVip(engine::UtcTime /*end*/) {}

 protected:
  Context& context;
};

}  // namespace game
