#pragma once

#include "deriz/board/board_host.h"
#include "engine/core/screen.h"

namespace deriz {

// How the board's camera has to look at the world on this screen: twelve rows and the display must fit below the
// notch, and nine columns between the edges.
BoardFraming FramingFor(const engine::Screen& screen);

}  // namespace deriz
