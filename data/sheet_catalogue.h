#pragma once

#include <memory>
#include <span>
#include <string_view>
#include <vector>

namespace game {

class SheetRowCollection;
class SheetText;

// What ties the name of a sheet to its row type.
struct SheetKind {
  std::string_view name;
  std::unique_ptr<SheetRowCollection> (*read)(const SheetText& text);
  std::vector<std::string_view> (*columns)();
};

// Every sheet that is read at the start. Texts and the paths of forms come from their own folders instead.
std::span<const SheetKind> SheetCatalogue();

}  // namespace game
