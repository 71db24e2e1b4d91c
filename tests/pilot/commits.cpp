#include "tests/pilot/commits.h"

#include <sqlite3.h>

namespace pilot {
namespace {

constexpr int kFullLogPages = 1000;

// This takes the place of SQLite's own hook, and so has to empty the write-ahead log as that one does.
int AfterCommit(void*, sqlite3* connection, const char* name, int pagesInLog) {
  Commits::made.Raise(sqlite3_db_filename(connection, name));
  if (pagesInLog >= kFullLogPages) sqlite3_wal_checkpoint(connection, name);
  return SQLITE_OK;
}

// The write-ahead log's hook is set only here, since SQLite overwrites it at the end of opening a connection.
int BeforeCommit(void* opened) {
  auto* connection = static_cast<sqlite3*>(opened);
  sqlite3_wal_hook(connection, AfterCommit, nullptr);
  Commits::coming.Raise();
  const bool isOfGame = !std::string_view(sqlite3_db_filename(connection, "main")).ends_with("server.db");
  return isOfGame && Commits::untilFailure > 0 && --Commits::untilFailure == 0;
}

}  // namespace

void Commits::Watch() {
  const auto opened = +[](sqlite3* connection, char**, const sqlite3_api_routines*) {
    sqlite3_commit_hook(connection, BeforeCommit, connection);
    return SQLITE_OK;
  };
  sqlite3_auto_extension(reinterpret_cast<void (*)()>(opened));
}

}  // namespace pilot
