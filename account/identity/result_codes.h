#pragma once

#include <functional>
#include <optional>

#include "frame/store/user_info.h"

// The server's codes are positive and handed on as they are; the game's own are negative.
namespace game {

inline constexpr int kServerOk = 200;
inline constexpr int kUnknownUser = 1002;
inline constexpr int kNoArchive = 1004, kStaleUploadCode = 1004;  // the answers to a download and to an upload
inline constexpr int kRefusedHere = -1;                           // nothing was sent
inline constexpr int kNoReply = -2;

using LoginDone = std::function<void(int code, const std::optional<UserInfo>& user)>;
using CodeDone = std::function<void(int code)>;
// The text is a user id or a path.
using TextDone = std::function<void(int code, const std::string& text)>;

}  // namespace game
