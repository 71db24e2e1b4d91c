#include "data/sheet_row_collection.h"

#include <stdexcept>

#include "engine/core/format.h"

namespace game {
namespace {

std::optional<size_t> Find(const auto& indexByKey, const auto& key) {
  const auto entry = indexByKey.find(key);
  return entry == indexByKey.end() ? std::nullopt : std::optional(entry->second);
}

void Add(auto& indexByKey, const auto& key, size_t index) {
  if (!indexByKey.emplace(key, index).second) throw std::runtime_error(engine::Format("the key {0} is taken", key));
}

}  // namespace

std::optional<size_t> SheetRowCollection::IndexOf(int key) const { return Find(byNumber, key); }

std::optional<size_t> SheetRowCollection::IndexOf(std::string_view key) const { return Find(byText, key); }

void SheetRowCollection::AddKey(int key, size_t index) { Add(byNumber, key, index); }

void SheetRowCollection::AddKey(const std::string& key, size_t index) { Add(byText, key, index); }

}  // namespace game
