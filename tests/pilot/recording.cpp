#include "tests/pilot/recording.h"

#include <stdexcept>

#include "engine/core/step.h"

namespace pilot {

Recording::Recording(const std::string& file) : out(file, std::ios::binary) {
  if (!out) throw std::runtime_error("can't write " + file);
  WriteHead();
}

// Only now is the length of the file known.
Recording::~Recording() {
  out.seekp(0);
  WriteHead();
}

void Recording::Step() {
  float pairs[2 * kRate / engine::kStepsPerSecond];
  Mix(pairs);
  out.write(reinterpret_cast<const char*>(pairs), sizeof pairs);
  size += sizeof pairs;
}

void Recording::WriteHead() {
  constexpr uint32_t kFloats = 3, kSides = 2, kBytes = sizeof(float), kHeadAfterSize = 36;
  const uint32_t all = size + kHeadAfterSize;
  const auto write = [this](const void* bytes, size_t count) { out.write(static_cast<const char*>(bytes), count); };
  const uint32_t format[] = {16, kFloats | kSides << 16, kRate, kRate * kSides * kBytes,
                             kSides * kBytes | 8 * kBytes << 16};
  write("RIFF", 4);
  write(&all, 4);
  write("WAVEfmt ", 8);
  write(format, sizeof format);
  write("data", 4);
  write(&size, 4);
}

}  // namespace pilot
