#include "tools/pictures/cache.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <cstdlib>
#include <future>
#include <thread>

namespace pictures {
namespace {

// Raise it when the same ingredients begin to give other files.
constexpr std::string_view kVersion = "1";

uint64_t Fnv1a(std::string_view bytes) {
  uint64_t hash = 0xcbf29ce484222325;
  for (unsigned char byte : bytes) hash = (hash ^ byte) * 0x100000001b3;
  return hash;
}

bool RunProgram(std::vector<std::string> words) {
  std::vector<char*> arguments;
  for (std::string& word : words) arguments.push_back(word.data());
  arguments.push_back(nullptr);
  pid_t child = 0;
  if (posix_spawnp(&child, arguments[0], nullptr, nullptr, arguments.data(), environ) != 0) {
    throw std::runtime_error("cannot start " + words[0]);
  }
  int status = 0;
  return waitpid(child, &status, 0) == child && WIFEXITED(status) && WEXITSTATUS(status) == 0;
}

}  // namespace

Cache::Cache(Path folder) : folder(absolute(folder)) { create_directories(folder); }

Path Cache::DefaultFolder() {
  const char* caches = std::getenv("XDG_CACHE_HOME");
  const char* home = std::getenv("HOME");
  const Path base = caches && *caches ? Path(caches) : home && *home ? Path(home) / ".cache" : Path(".cache");
  return base / "bakers-garden" / "pictures";
}

Path Cache::FileFor(std::string_view ingredients, std::string_view ending) const {
  return folder / (std::string(kVersion) + "-" + std::to_string(Fnv1a(ingredients)) + std::string(ending));
}

Path Cache::Rendered(std::string_view svg, const Path& source) const {
  const Path png = FileFor(svg, ".png");
  if (exists(png)) return png;
  const Path input = DraftOf(FileFor(svg, ".svg"));
  const Path output = DraftOf(png);
  WriteIfChanged(input, svg);
  const bool rendered = RunProgram({"rsvg-convert", "--output", output, input});
  remove(input);
  if (!rendered) {
    remove(output);
    throw SourceError({source}, "rsvg-convert could not render this");
  }
  rename(output, png);
  return png;
}

void InParallel(size_t count, const std::function<void(size_t)>& work) {
  std::atomic<size_t> next = 0;
  std::vector<std::future<void>> workers(std::max(1u, std::thread::hardware_concurrency()));
  for (auto& worker : workers) {
    worker = std::async(std::launch::async, [&] {
      for (size_t i = next++; i < count; i = next++) work(i);
    });
  }
  for (auto& worker : workers) worker.get();
}

}  // namespace pictures
