// What the panel's controls do, where that is more than one call.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "frame/context.h"
#include "frame/language/language_type.h"

namespace game::gm {

// The number that the text stands for. None if it has anything but digits, or is too large.
std::optional<int> NumberIn(std::string_view text);

// These end the running level, and return whether there was one.
bool Win(Context& context);
bool WinAsMapLevel(Context& context);
bool Lose(Context& context);

// Makes this the newest level. Missing ones below it count as passed, and those above it are removed.
void JumpTo(Context& context, int level);
void UnlockAllProps(Context& context);
void AddBoosters(Context& context);
void MockCampaign(Context& context, const std::string& campaign);
void SendWelfare(Context& context);

void LogCloudArchive(Context& context);
// Writes the archive into the save's folder, named after the user.
void ExportArchive(Context& context);
// Reads the archive from the file that is named after the user, in the cache's folder LocalZIP.
void OverlayArchive(Context& context);

// These restart the game in place, which destroys the panel. The language is not saved.
void RestartIn(Context& context, LanguageType language);
// Sets the id, or takes away the one that is set. Either way a new player begins.
void SwitchMockDeviceId(Context& context, std::string id);
bool HasMockDeviceId(const Context& context);

}  // namespace game::gm
