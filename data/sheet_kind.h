#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "data/sheet_text.h"

namespace game {

// What ties the name of a sheet to its row type.
struct SheetKind {
  std::string_view name;
  std::unique_ptr<SheetRowCollection> (*read)(const SheetText& text);
  std::vector<std::string_view> (*columns)();
};

template <class Row>
std::unique_ptr<SheetRowCollection> ReadSheet(const SheetText& text) {
  return std::make_unique<SheetRows<Row>>(text.Rows<Row>());
}

template <class Row>
constexpr SheetKind kSheet{Row::kSheet, &ReadSheet<Row>, &SheetText::ColumnsOf<Row>};

}  // namespace game
