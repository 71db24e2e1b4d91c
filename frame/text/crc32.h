#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

namespace game::DidorEzir {

// A reflected CRC-32 that is fed block by block. Unless told otherwise it is that of zip and PNG.
class CRC32 {
 public:
  static constexpr uint32_t DefaultPolynomial = 0xEDB88320, DefaultSeed = 0xFFFFFFFF;
  static constexpr int HashSize = 32;

  explicit CRC32(uint32_t polynomial = DefaultPolynomial, uint32_t seed = DefaultSeed);

  void Initialize() { hash = seed; }
  void HashCore(std::string_view bytes);
  // Four bytes, the most significant first.
  std::string HashFinal() const;

  static uint32_t Compute(std::string_view buffer, uint32_t seed = DefaultSeed,
                          uint32_t polynomial = DefaultPolynomial);

 private:
  std::array<uint32_t, 256> table;
  uint32_t seed, hash;
};

}  // namespace game::DidorEzir
