#include "standins/server/world.h"

#include <openssl/evp.h>

#include <array>
#include <span>

#include "engine/core/format.h"

namespace standins {
namespace {

std::string Digest(const EVP_MD* algorithm, std::string_view bytes) {
  std::array<unsigned char, EVP_MAX_MD_SIZE> digest;
  unsigned size = 0;
  if (EVP_Digest(bytes.data(), bytes.size(), digest.data(), &size, algorithm, nullptr) != 1) {
    throw std::runtime_error("the digest is not available");
  }
  std::string text;
  for (const unsigned char byte : std::span(digest).first(size)) {
    text += "0123456789abcdef"[byte >> 4];
    text += "0123456789abcdef"[byte & 15];
  }
  return text;
}

}  // namespace

std::string World::NewId() {
  const int64_t number = store.LoadOrNew<int64_t>("ids") + 1;
  store.Save("ids", number);
  return Digest(EVP_sha256(), engine::Format("{0}/{1}", store.Get(kSecret).value(), number)).substr(0, 24);
}

std::string Md5(std::string_view bytes) { return Digest(EVP_md5(), bytes); }

std::string Base64(std::string_view bytes) {
  std::string text(4 * ((bytes.size() + 2) / 3), '\0');
  EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), reinterpret_cast<const unsigned char*>(bytes.data()),
                  static_cast<int>(bytes.size()));
  return text;
}

}  // namespace standins
