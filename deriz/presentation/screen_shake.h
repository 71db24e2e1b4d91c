#pragma once

#include <deque>
#include <string>
#include <string_view>
#include <vector>

#include "deriz/words/screen_shake_area.h"
#include "engine/core/component.h"
#include "engine/core/event.h"

namespace engine {
class ClipPlayer;
}

namespace deriz {

// How one kind of moment shakes the board and the phone.
struct ScreenShakeItem {
  std::string tip;  // for whoever edits the presets
  ScreenShakeArea area = ScreenShakeArea::None;
  std::string shakeName;  // a state of the camera's clips; empty: the board stands still
  VibrateType strength = VibrateType::None;
  int frequencyPeriod = 1;  // at most `frequencyLimit` vibrations within this many seconds
  int frequencyLimit = 100;
  float duration = 1;  // of a `Custom` vibration

  std::deque<double> frequencyTimePoints;  // the recent vibrations, oldest first

  void Fields(auto& f) {
    f("tip", tip);
    f("area", area);
    f("shakeName", shakeName);
    f("strength", strength);
    f("frequencyPeriod", frequencyPeriod);
    f("frequencyLimit", frequencyLimit);
    f("duration", duration);
  }
};

// Sits on the board's camera: `camera.Add<EliminateScreenShake>()` also loads the presets and the clips.
class EliminateScreenShake : public engine::Component {
 public:
  using Component::Component;

  void Create() override;
  void ClipEvent(std::string_view name) override;

  // A shake isn't begun again while it plays, but another takes its place.
  void ShakeScreen(ScreenShakeArea area, bool isScreenShake = true, bool isVibrate = true);
  // Returns the state that shakes the camera; empty if there is none, or `isScreenShake` is false. It also vibrates,
  // within the preset's limit.
  std::string_view ShakeName(ScreenShakeArea area, bool isScreenShake, bool isVibrate);
  // Vibrates without a preset or a limit.
  void Vibrate(VibrateType type);

  std::vector<ScreenShakeItem> items;
  bool enableVibration = true;
  engine::Event<bool> shaking;  // true as a shake begins, false when the camera is at rest again

 private:
  engine::ClipPlayer* player = nullptr;
};

}  // namespace deriz
