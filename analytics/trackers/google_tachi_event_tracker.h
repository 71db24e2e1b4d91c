#pragma once

#include <string>
#include <string_view>

namespace engine {
class Scene;
}

namespace game {

// Sends an event each time that advertisements have earned another cent, another two cents, and so on up to a dollar.
// What is not reported yet is kept for the device, not for the user.
class GoogleTachiEventTracker {
 public:
  struct TrackData {
    const char* AdEventName;
    double AdRevenueThreshold;
  };

  explicit GoogleTachiEventTracker(engine::Scene& scene) : scene(scene) {}

  void OnAdDisplay(double adRevenue);

  // The middle of the bucket into which one advertisement's revenue falls.
  static double GetAddValue(double value);
  static double TruncateToNDecimalPlaces(double value, int n);

  float GetAdRevenueSum(std::string_view name) const;
  void SetAdRevenueSum(std::string_view name, float value);

 private:
  static std::string GetName(std::string_view yuzhi) { return std::string("GoogleTachi-").append(yuzhi); }
  void TrackEvent(const TrackData& trackData, double value);

  engine::Scene& scene;
};

}  // namespace game
