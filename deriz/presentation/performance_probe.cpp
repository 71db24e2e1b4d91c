#include "deriz/presentation/performance_probe.h"

namespace deriz {

void PerformanceProbe::FPS(float seconds) {
  if (devicePerformanceLevel == DevicePerformanceLevel::Low) return;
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
  if (level == DevicePerformanceLevel::Low) foundLow.Raise();
}

}  // namespace deriz
