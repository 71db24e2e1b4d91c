#include "monetisation/sdk_utils.h"

#include "engine/core/scene.h"
#include "engine/system/platform.h"

namespace game {

std::string SdkUtils::GetGeo() { return context.scene.devices.platform.country; }

void SdkUtils::OpenURL(const std::string& address) { context.scene.devices.platform.Open(address); }

}  // namespace game
