#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>

#include "data/sheet_row_collection.h"
#include "data/sheets/common.h"
#include "data/sheets/levels.h"
#include "engine/core/ordered_map.h"

namespace engine {
class Scene;
}

namespace game {

struct Hooks;
struct SheetKind;

// The tables of assets/tables, as typed rows. Their types are in data/sheets and in the features' sheets.h. A sheet is
// whole or absent: one with a wrong cell or a duplicate key is logged and left out.
//
// Pointers to rows stay valid for the whole run, except those into Level::Sheet1, which `PreloadResources` may move.
class ExcelMgr {
 public:
  // `kinds` names every sheet that there is.
  ExcelMgr(engine::Scene& scene, const Hooks& hooks, std::span<const SheetKind> kinds)
      : scene(scene), hooks(hooks), kinds(kinds) {}

  void LoadData();
  // Replaces the sheet of this name ("Level_Sheet1") by the rows of `text`. Columns that it leaves out read as zero.
  void ParseOneDataCollection(std::string_view sheet, std::string_view text);
  // Adds the downloaded levels to Level::Sheet1, up to the first that is missing or can't be played, and moves the
  // trophy behind them. Levels that it already has take the downloaded kind.
  void PreloadResources();

  // Null if the row or the sheet is missing.
  template <class Row>
  const Row* Get(const auto& key) const {
    SheetRows<Row>* sheet = Sheet<Row>();
    return sheet ? sheet->Find(key) : nullptr;
  }

  // A row of Common::Sheet1. A missing one is logged and reads as zero.
  Common::Sheet1 Tunable(std::string_view id) const;

  // -1 if the sheet is absent.
  template <class Row>
  int GetCount() const {
    return Sheet<Row>() ? static_cast<int>(GetList<Row>().size()) : -1;
  }

  // The rows in the order of the sheet; empty if it is absent.
  template <class Row>
  std::span<const Row> GetList() const {
    const SheetRows<Row>* sheet = Sheet<Row>();
    return sheet ? sheet->Elements() : std::span<const Row>();
  }

  // Copies of the rows by their keys, for events that save them. Empty if the sheet is absent or has the other kind of
  // key.
  template <class Row>
  engine::OrderedMap<int, Row> GetIntDic() const {
    return CopyByKey<int, Row>();
  }
  template <class Row>
  engine::OrderedMap<std::string, Row> GetStrDic() const {
    return CopyByKey<std::string, Row>();
  }

 private:
  template <class Row>
  SheetRows<Row>* Sheet() const {
    const auto sheet = sheets.find(Row::kSheet);
    return sheet == sheets.end() ? nullptr : static_cast<SheetRows<Row>*>(sheet->second.get());
  }

  template <class Key, class Row>
  engine::OrderedMap<Key, Row> CopyByKey() const {
    engine::OrderedMap<Key, Row> copy;
    for (Row row : GetList<Row>()) {
      VisitKey(row, [&]<class Found>(const Found& key) {
        if constexpr (std::is_same_v<Found, Key>) copy[key] = row;
      });
    }
    return copy;
  }

  engine::Scene& scene;
  const Hooks& hooks;
  std::span<const SheetKind> kinds;
  std::unordered_map<std::string_view, std::unique_ptr<SheetRowCollection>> sheets;
};

}  // namespace game
