#pragma once

#include "frame/context.h"

namespace game {

// The starter pack. Not open yet.
class BeginnerPackServices {
 public:
  explicit BeginnerPackServices(Context& context) : context(context) {}
  virtual ~BeginnerPackServices() = default;

  virtual void Init() {}

  virtual bool IsOpen() { return false; }
  virtual void OpenActivity() {}

 protected:
  Context& context;
};

}  // namespace game
