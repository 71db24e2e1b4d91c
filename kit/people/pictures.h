#pragma once

#include <string>
#include <string_view>

// Names of avatars and badges come from other players, so only those that the game knows become paths.
namespace game {

inline constexpr int kAvatarCount = 30;
inline constexpr int kBadgeCount = 104;

// Both count from 1.
std::string AvatarName(int number);
std::string BadgeName(int number);

// The name itself, or the default one.
std::string KnownAvatar(std::string_view name);
std::string KnownBadge(std::string_view name);

// The default picture for a name that is empty or unknown.
std::string AvatarPicture(std::string_view name);
std::string BadgePicture(std::string_view name);

}  // namespace game
