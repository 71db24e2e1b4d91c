#include "account/utility.h"

#include <openssl/evp.h>

#include <array>
#include <stdexcept>

namespace game::DidorEzir::Utility {

std::string GetMD5Hash(std::string_view text) {
  std::array<unsigned char, 16> digest;
  if (EVP_Digest(text.data(), text.size(), digest.data(), nullptr, EVP_md5(), nullptr) != 1) {
    throw std::runtime_error("MD5 is not available");
  }
  constexpr std::string_view kDigits = "0123456789abcdef";
  std::string hex;
  for (const unsigned char byte : digest) hex += {kDigits[byte >> 4], kDigits[byte & 15]};
  return hex;
}

}  // namespace game::DidorEzir::Utility
