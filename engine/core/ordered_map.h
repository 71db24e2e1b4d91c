#pragma once

#include <algorithm>
#include <initializer_list>
#include <utility>
#include <vector>

namespace engine {

// A map that keeps its keys in the order in which they came. Look-up walks the list: it is meant for small maps.
template <class K, class V>
class OrderedMap {
 public:
  using Entry = std::pair<K, V>;

  OrderedMap() = default;
  OrderedMap(std::initializer_list<Entry> list) : entries(list) {}
  bool operator==(const OrderedMap&) const = default;

  const V* Find(const auto& key) const {
    for (const Entry& entry : entries) {
      if (entry.first == key) return &entry.second;
    }
    return nullptr;
  }
  V* Find(const auto& key) { return const_cast<V*>(std::as_const(*this).Find(key)); }
  bool Contains(const auto& key) const { return Find(key) != nullptr; }
  // A new key goes to the end.
  V& operator[](const K& key) {
    V* value = Find(key);
    return value ? *value : entries.emplace_back(key, V{}).second;
  }
  bool Erase(const auto& key) {
    return std::erase_if(entries, [&](const Entry& entry) { return entry.first == key; }) > 0;
  }

  void clear() { entries.clear(); }
  bool empty() const { return entries.empty(); }
  size_t size() const { return entries.size(); }
  auto begin() const { return entries.begin(); }
  auto end() const { return entries.end(); }
  auto begin() { return entries.begin(); }
  auto end() { return entries.end(); }

 private:
  std::vector<Entry> entries;
};

}  // namespace engine
