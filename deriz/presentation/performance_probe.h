#pragma once

#include "deriz/words/enums.h"
#include "engine/core/event.h"

namespace deriz {

// Notices a device that can't keep up, so that effects grow lighter. It never changes what a rule sees.
class PerformanceProbe {
 public:
  // Call it for each frame that is drawn, with the seconds of real time since the one before.
  void FPS(float seconds);
  // Starts a new window. The count of slow windows goes on.
  void ResetWindow();

  // Low is final.
  void SetDevicePerformanceLevel(DevicePerformanceLevel level);
  DevicePerformanceLevel GetDevicePerformanceLevel() const { return devicePerformanceLevel; }

  engine::Event<> foundLow;  // each time that the level is set to Low

 private:
  static constexpr float kWindow = 0.5f;
  static constexpr int lowFPSCount = 10;  // a window with no more frames than this is slow

  DevicePerformanceLevel devicePerformanceLevel = DevicePerformanceLevel::Middle;
  int FPSframeCount = 0;
  float FPStimeCount = 0;
  int lowFPSTimes = 5;
};

}  // namespace deriz
