#pragma once

namespace engine {
class Preferences;
}

namespace game {

// Whether the disk has room for all that a won level changes. Ask before anything happens that must not be lost.
bool HasRoomToSave(engine::Preferences& device);

}  // namespace game
