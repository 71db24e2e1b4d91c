#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

std::optional<std::string> ReadFile(const std::string& path);

// Writes beside the file and renames, so it is never found half-written. Makes the folders. Throws if it can't.
void WriteFile(const std::string& path, std::string_view bytes);

// For names from outside: true if the path stays below whatever folder it is appended to.
bool IsSafeRelativePath(std::string_view path);

std::string ProgramFolder();

// A folder of its own below the system's temporary one, removed with all that is in it.
class TemporaryFolder {
 public:
  TemporaryFolder();
  TemporaryFolder(const TemporaryFolder&) = delete;
  TemporaryFolder& operator=(const TemporaryFolder&) = delete;
  ~TemporaryFolder();

  const std::string path;
};

}  // namespace engine
