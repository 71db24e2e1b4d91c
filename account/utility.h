#pragma once

#include <string>
#include <string_view>

namespace game::DidorEzir::Utility {

// In lower-case hexadecimal. That of a user id is the id by which other players know the user.
std::string GetMD5Hash(std::string_view text);

}  // namespace game::DidorEzir::Utility
