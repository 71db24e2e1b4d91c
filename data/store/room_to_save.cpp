#include "data/store/room_to_save.h"

#include <exception>
#include <string>

#include "engine/system/preferences.h"

namespace game {
namespace {

constexpr size_t kRoom = 256 << 10;
constexpr const char* kKey = "Room";

}  // namespace

bool HasRoomToSave(engine::Preferences& device) try {
  device.Set(kKey, std::string(kRoom, ' '));
  device.Delete(kKey);
  return true;
} catch (const std::exception&) {
  return false;
}

}  // namespace game
