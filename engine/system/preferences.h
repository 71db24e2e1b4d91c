#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/event.h"

namespace engine {

// Texts by key in one SQLite file. A change is on disk when its call returns; one that can't be stored throws.
class Preferences {
 public:
  // Joins many changes into one: all or nothing, undone unless committed. One inside another is part of the outer.
  class Transaction {
   public:
    explicit Transaction(Preferences& preferences);
    Transaction(const Transaction&) = delete;
    Transaction& operator=(const Transaction&) = delete;
    ~Transaction();
    void Commit();

   private:
    Preferences& preferences;
    bool open = true;
  };

  // Without a file it lives in memory.
  explicit Preferences(const std::string& file = "");
  ~Preferences();

  // From now on a change doesn't wait for the disk. It still survives a kill, but a power cut may take the last ones.
  void RelaxSync();

  bool Has(std::string_view key) const { return Get(key).has_value(); }
  std::optional<std::string> Get(std::string_view key) const;
  void Set(std::string_view key, std::string_view text);
  void Delete(std::string_view key);
  void DeleteAll();
  // In the order in which they were first set.
  std::vector<std::string> Keys() const;

  // Raised before a `SaveFailure` is thrown, so that catching it can't hide it.
  Event<>& Failed();

 private:
  struct Database;
  std::unique_ptr<Database> database;
};

}  // namespace engine
