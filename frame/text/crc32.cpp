#include "frame/text/crc32.h"

namespace game::DidorEzir {
namespace {

constexpr std::array<uint32_t, 256> InitializeTable(uint32_t polynomial) {
  std::array<uint32_t, 256> table{};
  for (uint32_t i = 0; i < table.size(); ++i) {
    table[i] = i;
    for (int bit = 0; bit < 8; ++bit) table[i] = table[i] >> 1 ^ (table[i] & 1 ? polynomial : 0);
  }
  return table;
}

constexpr auto kDefaultTable = InitializeTable(CRC32::DefaultPolynomial);

}  // namespace

CRC32::CRC32(uint32_t polynomial, uint32_t seed)
    : table(polynomial == DefaultPolynomial ? kDefaultTable : InitializeTable(polynomial)), seed(seed), hash(seed) {}

void CRC32::HashCore(std::string_view bytes) {
  for (const unsigned char byte : bytes) hash = table[(hash ^ byte) & 0xFF] ^ hash >> 8;
}

std::string CRC32::HashFinal() const {
  std::string bytes;
  for (int shift = HashSize - 8; shift >= 0; shift -= 8) bytes += static_cast<char>(~hash >> shift);
  return bytes;
}

uint32_t CRC32::Compute(std::string_view buffer, uint32_t seed, uint32_t polynomial) {
  CRC32 crc(polynomial, seed);
  crc.HashCore(buffer);
  return ~crc.hash;
}

}  // namespace game::DidorEzir
