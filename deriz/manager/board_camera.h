#pragma once

#include "engine/core/math.h"

namespace engine {
class Object;
struct Screen;
}  // namespace engine

namespace deriz {

// How much of the screen a notch takes, and how far the board shrinks to make room for it.
struct TopOffset {
  float offsetScreenScale = 0;
  float offsetGridsScale = 1;
};

TopOffset ScreenTopOffset(const engine::Screen& screen);

// Half the height of the world that the board's camera shows on this screen.
float BoardCameraSize(const engine::Screen& screen);

}  // namespace deriz
