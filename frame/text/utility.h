#pragma once

#include <cstdint>
#include <iosfwd>
#include <string>
#include <string_view>

#include "engine/core/date_time.h"

// Hashes are lower-case hexadecimal; a stream is read from its position to its end. Any thread may call these.
namespace game::DidorEzir::Utility {

// The hash of a user id is the id by which other players know the user.
std::string GetMD5Hash(std::string_view text);
std::string GetMD5Hash(std::istream& stream);
std::string GetCRC32Hash(std::string_view bytes);
std::string GetCRC32Hash(std::istream& stream);
uint32_t GetCrc(std::string_view bytes);
std::string ToHash(std::string_view bytes);

// Both compare two hashes that have been computed already.
bool VerifyMd5Hash(std::string_view input, std::string_view hash);
bool VerifyCrc32Hash(std::string_view input, std::string_view hash);

// Unix time in milliseconds, for a device whose clock is `utcOffset` seconds ahead of UTC.
int64_t GetTimeStamp(engine::LocalTime dateTime, int utcOffset);

}  // namespace game::DidorEzir::Utility
