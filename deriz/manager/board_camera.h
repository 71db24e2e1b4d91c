#pragma once

#include "deriz/board/board_host.h"
#include "engine/core/screen.h"

namespace engine {
class Camera;
}

namespace deriz {

// How the board's camera has to look at the world on this screen: twelve rows and the display must fit below the
// notch, and nine columns between the edges.
BoardFraming FramingFor(const engine::Screen& screen);

// The size of the world that the camera shows.
engine::Vec2 ScreenScale(const engine::Camera& camera);

}  // namespace deriz
