#pragma once

#include "deriz/words/enums.h"

namespace deriz {

// What a device reports of itself. Memory is in megabytes.
struct DeviceHardware {
  int graphicsVendorId = 0;
  int processorCount = 0;
  int graphicsMemory = 0;
  int systemMemory = 0;
};

constexpr DevicePerformanceLevel GetDevicePerformanceLevel(const DeviceHardware& device) {
  constexpr int kIntegratedGraphicsVendor = 0x8086;
  if (device.graphicsVendorId == kIntegratedGraphicsVendor || device.processorCount < 5) {
    return DevicePerformanceLevel::Low;
  }
  if (device.graphicsMemory >= 6000 && device.systemMemory >= 8000) return DevicePerformanceLevel::High;
  if (device.graphicsMemory >= 2000 && device.systemMemory >= 4000) return DevicePerformanceLevel::Middle;
  return DevicePerformanceLevel::Low;
}

}  // namespace deriz
