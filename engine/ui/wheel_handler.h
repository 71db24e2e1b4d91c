#pragma once

namespace engine {

// A component that also derives from this hears of the mouse's wheel over its object, in notches up. If it returns
// false, those above it are asked.
class WheelHandler {
 public:
  virtual bool OnWheel(float notches) = 0;

 protected:
  ~WheelHandler() = default;
};

}  // namespace engine
