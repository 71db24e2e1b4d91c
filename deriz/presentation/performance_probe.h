#pragma once

#include "deriz/words/enums.h"
#include "engine/core/event.h"

namespace deriz {

// Notices a device that can't keep up, so that effects grow lighter. It never changes what a rule sees.
class PerformanceProbe {
 public:
  // One picture was drawn, this many seconds of the wall clock after the one before.
  void FPS(float seconds);
  // Slow windows add up over levels; the window that is open doesn't.
  void ResetWindow();

  // Low is final.
  void SetDevicePerformanceLevel(DevicePerformanceLevel level);
  DevicePerformanceLevel GetDevicePerformanceLevel() const { return devicePerformanceLevel; }

  engine::Event<> foundLow;  // each time that the level is set to Low

 private:
  static constexpr float kWindow = 0.5f;
  static constexpr int lowFPSCount = 10;  // a window with no more pictures than this is slow

  DevicePerformanceLevel devicePerformanceLevel = DevicePerformanceLevel::Middle;
  int FPSframeCount = 0;
  float FPStimeCount = 0;
  int lowFPSTimes = 5;
};

}  // namespace deriz
