#include "engine/system/preferences.h"

#include <fcntl.h>
#include <sqlite3.h>
#include <unistd.h>

#include <cerrno>
#include <filesystem>
#include <map>

#include "engine/system/save_failure.h"

namespace engine {
namespace {

// More than SQLite lets its log grow to before it writes it back.
constexpr off_t kRoomForLog = 5 << 20;
constexpr int kRoomForTable = 512 << 10;

// Takes the space now, so that a disk that others fill can't stop a change later. Not every file system can.
void Reserve(const std::string& log) {
  const int file = open(log.c_str(), O_WRONLY | O_CLOEXEC);
  const bool isFull = file >= 0 && fallocate(file, FALLOC_FL_KEEP_SIZE, 0, kRoomForLog) != 0 && errno == ENOSPC;
  if (file >= 0) close(file);
  if (isFull) throw SaveFailure("There is too little room on the disk to save anything.");
}

}  // namespace

struct Preferences::Database {
  using Statement = std::unique_ptr<sqlite3_stmt, decltype(&sqlite3_finalize)>;

  explicit Database(const std::string& file) {
    sqlite3* opened = nullptr;
    const int result = sqlite3_open(file.empty() ? ":memory:" : file.c_str(), &opened);
    connection.reset(opened);
    if (result != SQLITE_OK) Fail();
    sqlite3_busy_timeout(opened, 5000);
    Run("PRAGMA journal_mode = WAL");
    Run("PRAGMA synchronous = FULL");
    Run("CREATE TABLE IF NOT EXISTS preferences (key TEXT PRIMARY KEY, value TEXT NOT NULL)");
    if (!file.empty()) Reserve(file + "-wal");
    int chunk = kRoomForTable;
    int64_t atLeast = chunk;
    sqlite3_file_control(opened, nullptr, SQLITE_FCNTL_CHUNK_SIZE, &chunk);
    sqlite3_file_control(opened, nullptr, SQLITE_FCNTL_SIZE_HINT, &atLeast);
  }

  // Returns the first column of each row. `sql` is a literal: its statement is kept.
  std::vector<std::string> Run(const char* sql, std::initializer_list<std::string_view> arguments = {}) {
    sqlite3_stmt* statement = Prepared(sql);
    int index = 0;
    for (const std::string_view text : arguments) {
      sqlite3_bind_text64(statement, ++index, text.empty() ? "" : text.data(), text.size(), SQLITE_STATIC, SQLITE_UTF8);
    }
    std::vector<std::string> rows;
    while (sqlite3_step(statement) == SQLITE_ROW) {
      const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement, 0));
      rows.emplace_back(text ? text : "", sqlite3_column_bytes(statement, 0));
    }
    if (sqlite3_reset(statement) != SQLITE_OK) Fail();
    return rows;
  }

  sqlite3_stmt* Prepared(const char* sql) {
    if (const auto known = statements.find(sql); known != statements.end()) return known->second.get();
    sqlite3_stmt* statement = nullptr;
    if (sqlite3_prepare_v2(connection.get(), sql, -1, &statement, nullptr) != SQLITE_OK) Fail();
    statements.emplace(sql, Statement(statement, sqlite3_finalize));
    return statement;
  }

  [[noreturn]] void Fail() const {
    const SaveFailure failure(std::string("preferences: ") + sqlite3_errmsg(connection.get()));
    failed.Raise();
    throw failure;
  }

  Event<> failed;
  std::unique_ptr<sqlite3, decltype(&sqlite3_close)> connection{nullptr, sqlite3_close};
  std::map<const char*, Statement> statements;
};

Preferences::Preferences(const std::string& file) {
  if (!file.empty()) std::filesystem::create_directories(std::filesystem::absolute(file).parent_path());
  database = std::make_unique<Database>(file);
}

Preferences::~Preferences() = default;

Event<>& Preferences::Failed() { return database->failed; }

void Preferences::RelaxSync() { database->Run("PRAGMA synchronous = NORMAL"); }

std::optional<std::string> Preferences::Get(std::string_view key) const {
  auto rows = database->Run("SELECT value FROM preferences WHERE key = ?", {key});
  if (rows.empty()) return std::nullopt;
  return std::move(rows.front());
}

void Preferences::Set(std::string_view key, std::string_view text) {
  database->Run("INSERT INTO preferences VALUES (?1, ?2) ON CONFLICT (key) DO UPDATE SET value = ?2 WHERE value != ?2",
                {key, text});
}

void Preferences::Delete(std::string_view key) { database->Run("DELETE FROM preferences WHERE key = ?", {key}); }

void Preferences::DeleteAll() { database->Run("DELETE FROM preferences"); }

std::vector<std::string> Preferences::Keys() const {
  return database->Run("SELECT key FROM preferences ORDER BY rowid");
}

Preferences::Transaction::Transaction(Preferences& preferences) : preferences(preferences) {
  preferences.database->Run("SAVEPOINT change");
}

void Preferences::Transaction::Commit() {
  if (open) preferences.database->Run("RELEASE change");
  open = false;
}

Preferences::Transaction::~Transaction() {
  // This fails only where SQLite has already rolled back by itself.
  if (open)
    sqlite3_exec(preferences.database->connection.get(), "ROLLBACK TO change; RELEASE change", nullptr, nullptr,
                 nullptr);
}

}  // namespace engine
