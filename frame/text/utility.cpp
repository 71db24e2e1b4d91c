#include "frame/text/utility.h"

#include <openssl/evp.h>

#include <istream>
#include <iterator>
#include <stdexcept>

#include "engine/core/letter_case.h"
#include "frame/text/crc32.h"

namespace game::DidorEzir::Utility {

std::string GetMD5Hash(std::string_view text) {
  std::string digest(16, '\0');
  if (EVP_Digest(text.data(), text.size(), reinterpret_cast<unsigned char*>(digest.data()), nullptr, EVP_md5(),
                 nullptr) != 1) {
    throw std::runtime_error("MD5 is not available");
  }
  return ToHash(digest);
}

std::string GetMD5Hash(std::istream& stream) { return GetMD5Hash(std::string(std::istreambuf_iterator(stream), {})); }

std::string GetCRC32Hash(std::string_view bytes) {
  CRC32 crc;
  crc.HashCore(bytes);
  return ToHash(crc.HashFinal());
}

std::string GetCRC32Hash(std::istream& stream) {
  CRC32 crc;
  char block[1 << 14];
  while (const size_t count = stream.read(block, sizeof block).gcount()) crc.HashCore({block, count});
  return ToHash(crc.HashFinal());
}

uint32_t GetCrc(std::string_view bytes) { return CRC32::Compute(bytes); }

std::string ToHash(std::string_view bytes) {
  constexpr std::string_view kDigits = "0123456789abcdef";
  std::string hex;
  for (const unsigned char byte : bytes) hex += {kDigits[byte >> 4], kDigits[byte & 15]};
  return hex;
}

bool VerifyMd5Hash(std::string_view input, std::string_view hash) { return engine::EqualIgnoringCase(input, hash); }

bool VerifyCrc32Hash(std::string_view input, std::string_view hash) { return engine::EqualIgnoringCase(input, hash); }

int64_t GetTimeStamp(engine::LocalTime dateTime, int utcOffset) {
  return (dateTime.ticks - engine::kUnixEpochTicks - utcOffset * engine::kTicksPerSecond) /
         engine::kTicksPerMillisecond;
}

}  // namespace game::DidorEzir::Utility
