#pragma once

#include <array>
#include <cstddef>

#include "deriz/words/item_type.h"

namespace deriz {

// One item type, or a run of them with both ends included.
struct TypeRange {
  constexpr TypeRange(EliminateItemType only) : first(only), last(only) {}
  constexpr TypeRange(EliminateItemType from, EliminateItemType to) : first(from), last(to) {}

  EliminateItemType first;
  EliminateItemType last;
};

template <class T>
struct TypeRow {
  TypeRange types;
  T value;
};

// A table that is written as readable rows, and expanded at compile time so that a look-up is a single array access. A
// type that no row names has the value T{}.
template <class T>
class TypeTable {
 public:
  template <size_t kRows>
  constexpr explicit TypeTable(const TypeRow<T> (&rows)[kRows]) {
    for (const auto& [types, value] : rows) {
      for (int type = ToInt(types.first); type <= ToInt(types.last); ++type) values[type] = value;
    }
  }

  constexpr T operator[](EliminateItemType type) const { return IsItemType(ToInt(type)) ? values[ToInt(type)] : T{}; }

 private:
  std::array<T, kItemTypeCount> values{};
};

}  // namespace deriz
