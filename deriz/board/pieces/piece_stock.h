#pragma once

#include <array>
#include <string_view>

#include "deriz/words/item_type.h"

namespace deriz {

class BoardHost;
class EliminateItem;
class EliminatePage;
struct PieceDefinition;

// Makes the pieces of one page, takes them back, and knows how many of each type there are.
class PieceStock {
 public:
  PieceStock(EliminatePage& page, BoardHost& host) : page(page), host(host) {}

  // A piece that is in no cell yet. Null for a type that has no definition or no template.
  EliminateItem* Take(EliminateItemType itemType);
  void Release(EliminateItem& item);
  // Like Release, for a piece that has never been in play: the level hears nothing of it.
  void Discard(EliminateItem& item);
  // Takes over a piece that another page has made.
  void Adopt(EliminateItem& item);

  void AddItemCount(EliminateItemType itemType) { ++itemsCounts[Slot(itemType)]; }
  void MinusItemCount(EliminateItemType itemType);
  int GetItemCount(EliminateItemType itemType) const { return itemsCounts[Slot(itemType)]; }

 private:
  // A bowl counts the same with and without its fish.
  static int Slot(EliminateItemType itemType);
  std::string_view TemplateOf(const PieceDefinition& definition);

  EliminatePage& page;
  BoardHost& host;
  std::array<int, kItemTypeCount> itemsCounts{};
  std::array<std::string_view, kItemTypeCount> templates;  // looked up when the first of a type is made
};

}  // namespace deriz
