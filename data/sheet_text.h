#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "data/sheet_row_collection.h"
#include "engine/core/record.h"

namespace game {

// The text of a sheet: a line of column names, then a line for each row, with tabs between the cells.
class SheetText {
 public:
  explicit SheetText(std::string_view text);

  const std::vector<std::string_view>& Columns() const { return columns; }

  // Throws an error that names line and column if the text doesn't fit `Row`.
  template <class Row>
  SheetRows<Row> Rows() const {
    CheckColumns(ColumnsOf<Row>());
    SheetRows<Row> rows;
    EachLine([&](const Cells& cells) {
      Row row;
      const auto read = [&](std::string_view column, auto& field) {
        ReadCell(cells, column, [&](const engine::Json& cell) { engine::ReadJson(cell, field); });
      };
      row.Fields(read);
      rows.AddData(std::move(row));
    });
    return rows;
  }

  template <class Row>
  static std::vector<std::string_view> ColumnsOf() {
    std::vector<std::string_view> names;
    const auto note = [&](std::string_view column, auto&) { names.push_back(column); };
    Row().Fields(note);
    return names;
  }

 private:
  using Cells = std::vector<std::string_view>;

  void CheckColumns(const std::vector<std::string_view>& known) const;
  void EachLine(const std::function<void(const Cells&)>& read) const;
  void ReadCell(const Cells& cells, std::string_view column,
                const std::function<void(const engine::Json&)>& take) const;

  std::vector<std::string_view> lines;
  std::vector<std::string_view> columns;
};

}  // namespace game
