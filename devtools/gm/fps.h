#pragma once

#include "engine/core/component.h"

namespace game {

// Writes the frame rate into the text beside it: once a second, the mean of the frames' own rates.
class FPS : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("updateInterval", updateInterval); }
  void Create() override;

 private:
  void OnFrame(float seconds);
  void Show() const;

  float updateInterval = 1;
  float accumulated = 0, frames = 0, timeRemaining = 0;
  float fps = 15;
};

}  // namespace game
