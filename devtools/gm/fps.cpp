#include "devtools/gm/fps.h"

#include "engine/core/format.h"
#include "engine/core/object.h"
#include "engine/core/scene.h"
#include "engine/draw/stage.h"
#include "engine/ui/text.h"

namespace game {

void FPS::Create() {
  timeRemaining = updateInterval;
  Show();
  Keep(scene.stage.presented.On([this](float seconds) { OnFrame(seconds); }));
}

void FPS::OnFrame(float seconds) {
  if (seconds <= 0) return;
  ++frames;
  accumulated += 1 / seconds;
  timeRemaining -= seconds;
  if (timeRemaining >= engine::kNoTime) return;
  fps = std::exchange(accumulated, 0) / std::exchange(frames, 0);
  timeRemaining = updateInterval;
  Show();
}

void FPS::Show() const { object.Need<engine::Text>().SetText("FPS:" + engine::ToFixed(fps, 2)); }

}  // namespace game
