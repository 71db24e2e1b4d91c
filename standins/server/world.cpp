#include "standins/server/world.h"

#include <openssl/evp.h>

#include <array>

#include "engine/core/random.h"

namespace standins {
namespace {

void AppendHex(std::string& text, uint64_t bits, int digits) {
  while (digits-- > 0) text += "0123456789abcdef"[bits >> 4 * digits & 15];
}

}  // namespace

// The stream's first draw differs for every seed, so no id comes twice.
std::string World::NewId() {
  const int64_t place = store.LoadOrNew<int64_t>("ids") + 1;
  store.Save("ids", place);
  engine::Random stream(static_cast<uint64_t>(place));
  std::string id;
  AppendHex(id, stream.Bits(), 16);
  AppendHex(id, stream.Bits(), 8);
  return id;
}

std::string Md5(std::string_view bytes) {
  std::array<unsigned char, 16> digest;
  if (EVP_Digest(bytes.data(), bytes.size(), digest.data(), nullptr, EVP_md5(), nullptr) != 1) {
    throw std::runtime_error("MD5 is not available");
  }
  std::string text;
  for (const unsigned char byte : digest) AppendHex(text, byte, 2);
  return text;
}

std::string Base64(std::string_view bytes) {
  std::string text(4 * ((bytes.size() + 2) / 3), '\0');
  EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), reinterpret_cast<const unsigned char*>(bytes.data()),
                  static_cast<int>(bytes.size()));
  return text;
}

}  // namespace standins
