#pragma once

#include <memory>
#include <string>

#include "engine/core/screen.h"

namespace engine {

class Clock;
class Renderer;
class Scene;
struct Picture;

// Gives the clock the system's date and time zone. The window does it again whenever the system's date jumps.
void SetToSystemDate(Clock& clock);

// Shows a scene's screen on the desktop, scaled and with bars if need be, and runs it by the wall clock.
class Window {
 public:
  // Throws where there is no display, unless SDL_VIDEODRIVER asks for a driver that needs none.
  Window(const std::string& title, Screen screen);
  ~Window();

  // For the `Devices` of the scene, which must be destroyed before the window.
  Renderer& GetRenderer();

  void SetIcon(const Picture& picture);

  // Feeds mouse, wheel, touches, keys and typed or pasted text into the scene's input, steps it `speed` times for each
  // 1/60 s and draws it, until the window is closed or the platform is asked to quit; then the scene hears `quitting`.
  // A slow frame is made up for with at most five steps. The rest of its time, and the time that the machine slept,
  // reach the clock without steps. While the window is minimised the scene is paused and silent.
  void Run(Scene& scene);

 private:
  class Shown;
  std::unique_ptr<Shown> shown;
};

}  // namespace engine
