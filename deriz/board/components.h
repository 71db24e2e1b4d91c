#pragma once

namespace engine {
class Assets;
}

namespace deriz {

// Makes the components of pieces and cells known to templates. Call it before the first page is built.
void RegisterBoardComponents(engine::Assets& assets);

}  // namespace deriz
