#include "deriz/manager/performance_probe.h"

namespace deriz {

void PerformanceProbe::FPS(float seconds) {
  ++FPSframeCount;
  FPStimeCount += seconds;
  if (FPStimeCount <= kWindow) return;
  if (FPSframeCount <= lowFPSCount && --lowFPSTimes <= 0) SetDevicePerformanceLevel(DevicePerformanceLevel::Low);
  ResetWindow();
}

void PerformanceProbe::ResetWindow() {
  FPSframeCount = 0;
  FPStimeCount = 0;
}

void PerformanceProbe::SetDevicePerformanceLevel(DevicePerformanceLevel level) {
  if (devicePerformanceLevel != DevicePerformanceLevel::Low) devicePerformanceLevel = level;
}

}  // namespace deriz
