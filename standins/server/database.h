#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/record.h"
#include "engine/system/preferences.h"

namespace standins {

// All that the server remembers: records by key, such as "user/ID", in one SQLite file.
class Database : public engine::Preferences {
 public:
  using Preferences::Preferences;

  template <class Record>
  std::optional<Record> Load(std::string_view key) const {
    const std::optional<std::string> text = Get(key);
    return text ? std::optional(engine::FromJson<Record>(*text)) : std::nullopt;
  }
  template <class Record>
  Record LoadOrNew(std::string_view key) const {
    return Load<Record>(key).value_or(Record{});
  }
  void Save(std::string_view key, const auto& record) { Set(key, engine::ToJson(record)); }

  // The records whose keys begin with `prefix`, oldest first.
  template <class Record>
  std::vector<Record> LoadAll(std::string_view prefix) const {
    std::vector<Record> records;
    for (const std::string& key : Keys()) {
      if (key.starts_with(prefix)) records.push_back(*Load<Record>(key));
    }
    return records;
  }
};

}  // namespace standins
