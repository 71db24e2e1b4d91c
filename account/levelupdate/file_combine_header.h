#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace game {

struct FileInfo {
  std::string name;  // its path in the folder that the pack is split into; it may begin with "/"
  std::string hash;
  int64_t length = 0;
  bool operator==(const FileInfo&) const = default;
};

// What a combine file holds. It is stored in the published format MS-NRBF, of which only the records that these two
// classes need are known here.
struct FileCombineHeader {
  // Throws if the bytes aren't such a header.
  static FileCombineHeader Read(std::string_view bytes);
  // Stores neither `length` nor `hash`, which are those of the whole file.
  std::string Write() const;

  std::vector<FileInfo> files;
  int64_t length = 0;
  std::string hash;
};

std::string LittleEndian(int64_t number, int width);
int64_t FromLittleEndian(std::string_view bytes);

}  // namespace game
