#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <vector>

namespace game {

// Finds the index of a sheet's row by its key. A sheet has keys of one kind, so looking for the other kind finds
// nothing.
class SheetRowCollection {
 public:
  virtual ~SheetRowCollection() = default;

  std::optional<size_t> IndexOf(int key) const;
  std::optional<size_t> IndexOf(std::string_view key) const;

 protected:
  // They throw if the key is taken.
  void AddKey(int key, size_t index);
  void AddKey(const std::string& key, size_t index);

 private:
  std::unordered_map<int, size_t> byNumber;
  std::map<std::string, size_t, std::less<>> byText;
};

// Passes `visit` the key of a row, which is its first column.
template <class Row>
void VisitKey(Row& row, auto visit) {
  bool first = true;
  const auto atFirst = [&]<class Column>(std::string_view, Column& column) {
    if constexpr (std::is_same_v<Column, int> || std::is_same_v<Column, std::string>) {
      if (first) visit(column);
    }
    first = false;
  };
  row.Fields(atFirst);
}

// The rows of one sheet, in their order.
template <class Row>
class SheetRows : public SheetRowCollection {
 public:
  void AddData(Row row) {
    VisitKey(row, [this](const auto& key) { AddKey(key, elements.size()); });
    elements.push_back(std::move(row));
  }

  Row* Find(const auto& key) {
    const std::optional<size_t> index = IndexOf(key);
    return index ? &elements[*index] : nullptr;
  }

  const std::vector<Row>& Elements() const { return elements; }

 private:
  std::vector<Row> elements;
};

}  // namespace game
