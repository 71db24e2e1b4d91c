#include "engine/system/files.h"

#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <memory>
#include <system_error>

#include "engine/core/format.h"

namespace engine {
namespace {

namespace fs = std::filesystem;
using File = std::unique_ptr<std::FILE, int (*)(std::FILE*)>;

[[noreturn]] void FailWithErrno(const std::string& what) {
  throw std::system_error(errno, std::generic_category(), what);
}

std::string MakeTemporaryFolder() {
  std::string pattern = fs::temp_directory_path() / "game-XXXXXX";
  if (!mkdtemp(pattern.data())) FailWithErrno(pattern);
  return pattern;
}

}  // namespace

std::optional<std::string> ReadFile(const std::string& path) {
  const File file(std::fopen(path.c_str(), "rb"), std::fclose);
  if (!file) return std::nullopt;
  std::string bytes;
  struct stat about {};
  if (fstat(fileno(file.get()), &about) == 0) bytes.reserve(about.st_size);  // a large file would be moved as it grows
  char block[1 << 14];
  while (const size_t count = std::fread(block, 1, sizeof block, file.get())) bytes.append(block, count);
  if (std::ferror(file.get())) return std::nullopt;
  return bytes;
}

void WriteFile(const std::string& path, std::string_view bytes) {
  fs::create_directories(fs::absolute(path).parent_path());
  const std::string beside = path + ".new";
  const File file(std::fopen(beside.c_str(), "wb"), std::fclose);
  const bool written = file && (bytes.empty() || std::fwrite(bytes.data(), bytes.size(), 1, file.get()) == 1) &&
                       std::fflush(file.get()) == 0 && fsync(fileno(file.get())) == 0;
  if (!written) FailWithErrno("can't write " + path);
  fs::rename(beside, path);
}

bool IsSafeRelativePath(std::string_view path) {
  const auto strange = [](unsigned char c) { return c < ' ' || c == '\\' || c == ':'; };
  const auto leaves = [](std::string_view name) { return name.empty() || name == "." || name == ".."; };
  return std::ranges::none_of(path, strange) && std::ranges::none_of(Split(path, '/'), leaves);
}

std::string ProgramFolder() { return fs::read_symlink("/proc/self/exe").parent_path(); }

TemporaryFolder::TemporaryFolder() : path(MakeTemporaryFolder()) {}

TemporaryFolder::~TemporaryFolder() {
  std::error_code ignored;
  fs::remove_all(path, ignored);
}

}  // namespace engine
