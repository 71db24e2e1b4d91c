#pragma once

#include <functional>

#include "frame/context.h"

namespace game {

// Delivers purchases that the store reports late. There are none yet.
class OOPAServices {
 public:
  explicit OOPAServices(Context& context) : context(context) {}
  virtual ~OOPAServices() = default;

  virtual void Init() {}

  virtual bool IsPopUp() { return false; }
  virtual void OpenPopUp(std::function<void()> action) { action(); }

 protected:
  Context& context;
};

}  // namespace game
