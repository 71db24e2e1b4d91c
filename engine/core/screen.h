#pragma once

namespace engine {

// The device's screen in pixels, origin bottom left. It is fixed for a run, whatever the size of the window.
struct Screen {
  // How far notches and rounded corners reach in from each side.
  struct Insets {
    int left = 0, right = 0, bottom = 0, top = 0;
  };

  int width = 1080, height = 1920;
  Insets unsafe{};
};

}  // namespace engine
