#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/ordered_map.h"

namespace game {

// Writes the MessagePack of a request. The server wants every integer at its full width.
class WireWriter {
 public:
  void operator()(const auto&... values) { (Write(values), ...); }

  std::string bytes;

 private:
  void Write(int32_t value);
  void Write(int64_t value);
  void Write(const std::string& text);

  template <class T>
  void Write(const std::vector<T>& items) {
    ArrayHeader(items.size());
    for (const T& item : items) Write(item);
  }
  // Requests have no maps: each entry is an array of two.
  template <class K, class V>
  void Write(const engine::OrderedMap<K, V>& pairs) {
    ArrayHeader(pairs.size());
    for (const auto& [key, value] : pairs) Row(key, value);
  }
  template <class Record>
  void Write(const Record& record) {
    auto asRow = [this](const auto&... values) { this->Row(values...); };
    record.Wire(asRow);
  }

  void Row(const auto&... values) {
    ArrayHeader(sizeof...(values));
    (Write(values), ...);
  }
  void ArrayHeader(size_t count);
  void Tagged(uint8_t tag, uint64_t number, int width);
};

}  // namespace game
