#include "engine/system/save_folder.h"

#include <fcntl.h>
#include <sqlite3.h>
#include <sys/file.h>
#include <unistd.h>

#include <filesystem>
#include <memory>
#include <stdexcept>

#include "engine/core/format.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

[[noreturn]] void CannotSave(const std::string& path, std::string_view cause) {
  throw std::runtime_error(Format("Nothing can be saved in {0}: {1}.", path, cause));
}

Hold Lock(const std::string& path) {
  std::error_code failure;
  fs::create_directories(path, failure);
  const int folder = open(path.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  if (folder < 0) CannotSave(path, failure ? failure.message() : "it can't be opened");
  Hold lock([folder] { close(folder); });
  if (flock(folder, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) {
    throw SaveInUse(Format("Another game is already running on the save in {0}.", path));
  }
  return lock;
}

// Reads the whole database and writes a little. Returns SQLite's verdict.
int Examine(const std::string& file) {
  sqlite3* opened = nullptr;
  const int opening = sqlite3_open(file.c_str(), &opened);
  const std::unique_ptr<sqlite3, decltype(&sqlite3_close)> database(opened, sqlite3_close);
  if (opening != SQLITE_OK) return opening;
  const auto complains = [](void*, int, char** row, char**) { return std::string_view(row[0]) == "ok" ? 0 : 1; };
  const int reading = sqlite3_exec(opened, "PRAGMA quick_check(1)", complains, nullptr, nullptr);
  if (reading != SQLITE_OK) return reading == SQLITE_ABORT ? SQLITE_CORRUPT : reading;
  return sqlite3_exec(opened, "PRAGMA user_version = 0", nullptr, nullptr, nullptr);
}

std::string SetAside(const std::string& file) {
  std::string kept = file + ".damaged";
  for (int number = 2; fs::exists(kept); ++number) kept = Format("{0}.damaged{1}", file, number);
  for (const char* part : {"-wal", "-shm", ""}) {
    if (fs::exists(file + part)) fs::rename(file + part, kept + part);
  }
  return kept;
}

}  // namespace

SaveFolder::SaveFolder(const std::string& path) : lock(Lock(path)) {
  const std::string file = PreferencesFile(path);
  const int verdict = Examine(file);
  if (verdict == SQLITE_CORRUPT || verdict == SQLITE_NOTADB) {
    notice = Format("The save is damaged. It is kept as {0}, and the game starts afresh.", SetAside(file));
  } else if (verdict != SQLITE_OK) {
    CannotSave(path, sqlite3_errstr(verdict));
  }
}

std::string PreferencesFile(const std::string& dataFolder) {
  return dataFolder.empty() ? "" : dataFolder + "/preferences.db";
}

}  // namespace engine
