#include "backend/wire/wire_writer.h"

namespace game {

void WireWriter::Write(int32_t value) { Tagged(0xd2, static_cast<uint32_t>(value), 4); }

void WireWriter::Write(int64_t value) { Tagged(0xd3, static_cast<uint64_t>(value), 8); }

void WireWriter::Write(const std::string& text) {
  const size_t size = text.size();
  if (size < 32) {
    bytes += static_cast<char>(0xa0 | size);
  } else if (size <= UINT8_MAX) {
    Tagged(0xd9, size, 1);
  } else if (size <= UINT16_MAX) {
    Tagged(0xda, size, 2);
  } else {
    Tagged(0xdb, size, 4);
  }
  bytes += text;
}

void WireWriter::ArrayHeader(size_t count) {
  if (count < 16) {
    bytes += static_cast<char>(0x90 | count);
  } else if (count <= UINT16_MAX) {
    Tagged(0xdc, count, 2);
  } else {
    Tagged(0xdd, count, 4);
  }
}

void WireWriter::Tagged(uint8_t tag, uint64_t number, int width) {
  bytes += static_cast<char>(tag);
  for (int shift = 8 * (width - 1); shift >= 0; shift -= 8) bytes += static_cast<char>(number >> shift);
}

}  // namespace game
