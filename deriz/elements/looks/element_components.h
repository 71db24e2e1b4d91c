#pragma once

namespace engine {
class Assets;
}

namespace deriz {

// Makes the looks of objects and elements known to templates.
void RegisterElementComponents(engine::Assets& assets);

}  // namespace deriz
