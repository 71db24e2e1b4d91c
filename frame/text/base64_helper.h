#pragma once

#include <string>
#include <string_view>

// Nicknames are saved and sent as the Base64 of their UTF-8 bytes.
namespace game::Base64Helper {

// How a text becomes bytes. What an encoding can't hold becomes "?".
enum class Encoding { Utf8, Utf16, Ascii };

std::string Base64Encode(std::string_view source);
std::string Base64Encode(Encoding encodeType, std::string_view source);
// A text that is not Base64 comes back as it is. Bytes that are not UTF-8 become U+FFFD.
std::string Base64Decode(std::string_view result);
// Throws `std::invalid_argument` for a text that is not Base64.
std::string Base64Decode(Encoding encodeType, std::string_view result);

}  // namespace game::Base64Helper
