// The board as the automatic player sees it: a plain value, which knows nothing of the level that it was taken from.
#pragma once

#include <array>
#include <optional>

#include "deriz/words/grid.h"
#include "engine/core/math.h"

namespace engine {
class Log;
}

namespace deriz::autoplayer {

// Four rows more than a page has.
inline constexpr int gridHeight = 16, gridWidth = 9;

constexpr bool IsOnGrid(Coord at) { return at.h >= 0 && at.h < gridHeight && at.w >= 0 && at.w < gridWidth; }

inline constexpr Coord kAbove{1, 0}, kBelow{-1, 0}, kRight{0, 1}, kLeft{0, -1};
inline constexpr std::array kNeighbours = {kAbove, kBelow, kRight, kLeft};

enum class ItemKind { NONE, NORMAL, BOOSTER, OBSTAIC };
// What removes a piece: nothing that counts, a match of its own, a match beside it, or only a special piece.
enum class ClearKind { NONE, DERIZ, OUTSIDE, BOOSTER, DROPBOTTOM };
// Here a booster is a special piece on the board, and COLOR the colour ball.
enum class BoosterType { NONE, HORIZONTAL, VERTICAL, COLOR, MISSILE, BOMB };

BoosterType BoosterTypeOf(EliminateItemType itemType);

// A piece below or above the middle layer.
struct LayerItem {
  bool isObstaic() const { return IsBetween(itemType, EliminateItemType::CoverIce1, EliminateItemType::CoverIce2); }

  EliminateItemType itemType = EliminateItemType::None;
  int life = 0;  // the hits that it takes, less one
  EliminateItemType CollectType = EliminateItemType::None;
};
using BottomItem = LayerItem;
using BottomGrassItem = LayerItem;
using TopItem = LayerItem;
using TopItemTableCloth = LayerItem;
using TopJigsaw = LayerItem;

struct MiddleItem {
  Coord At() const { return {Y, X}; }
  BoosterType boosterType() const { return BoosterTypeOf(itemType); }

  EliminateItemType itemType = EliminateItemType::None;
  int life = 0;
  int Y = 0, X = 0;
  engine::Vec2 worldPos;  // of its cell
  int baseClearScore = 0;
  ItemKind kind = ItemKind::NONE;
  ClearKind clearKind = ClearKind::NONE;
  int color = -1;
  bool IsMoveItemType = false;  // its type can be moved, and nothing covers it
  bool isStop = true;
  bool openToScallop = false;
  std::array<EliminateItemType, 6> icereamTypes{};
};

// One record or none for each cell.
template <class T>
class Layer {
 public:
  // Null if the cell has no record, or is off the grid.
  const T* operator[](Coord at) const { return IsOnGrid(at) && cells[Index(at)] ? &*cells[Index(at)] : nullptr; }
  T& Put(Coord at, const T& record) { return cells[Index(at)].emplace(record); }

  // Row by row from the bottom.
  template <class Visit>
  void ForEach(Visit visit) const {
    for (const std::optional<T>& cell : cells) {
      if (cell) visit(*cell);
    }
  }
  template <class Test>
  int Count(Test test) const {
    int count = 0;
    ForEach([&](const T& record) { count += test(record); });
    return count;
  }

 private:
  static constexpr int Index(Coord at) { return at.h * gridWidth + at.w; }

  std::array<std::optional<T>, gridHeight * gridWidth> cells;
};

// What the level's display shows.
struct Readings {
  static constexpr size_t kSlots = 4;

  // What is left of that goal; 0 if there is none.
  int GetItemCount(EliminateItemType eliminateItemType) const;
  bool CheckSomeObstaicTargetIsZero(EliminateItemType itemType) const;

  int Level_Step = 0;       // moves left
  int Now_TargetCount = 0;  // over all goals
  std::array<EliminateItemType, kSlots> targetItemType{};
  std::array<int, kSlots> targetCount{};
};

struct Snapshot {
  // These tell about the cell that lies `offset` away from a piece.
  const MiddleItem* GetTowardItem(const MiddleItem& item, Coord offset) const { return middleItem[item.At() + offset]; }
  bool GetTowardItemIsMoveItem(const MiddleItem& item, Coord offset) const {
    const MiddleItem* other = GetTowardItem(item, offset);
    return other && other->IsMoveItemType;
  }
  ItemKind GetTowardItemKind(const MiddleItem& item, Coord offset) const {
    const MiddleItem* other = GetTowardItem(item, offset);
    return other ? other->kind : ItemKind::NONE;
  }
  // Whether the two could be part of one match.
  bool GetTowardItemIsSame(const MiddleItem& item, Coord offset) const {
    const MiddleItem* other = GetTowardItem(item, offset);
    return other && other->itemType == item.itemType && other->isStop && other->IsMoveItemType && item.isStop &&
           item.IsMoveItemType && (item.kind == ItemKind::NORMAL || item.kind == ItemKind::BOOSTER);
  }
  const TopItemTableCloth* GetTowardTopItemTableClothItem(const MiddleItem& item, Coord offset) const {
    return topItemTableCloth[item.At() + offset];
  }

  int BottomObstaicCount(const MiddleItem& item) const { return bottomItem[item.At()] != nullptr; }
  int TopObstaicCount(const MiddleItem& item) const { return topItem[item.At()] != nullptr; }
  // The blockers beside a piece.
  int AroundMiddleObstaicCount(const MiddleItem& item) const;
  // The blockers that a match of this piece would hit, in its cell and beside it.
  int AroundMiddleObstaicCount(const MiddleItem& item, bool isOutSideClear) const;

  static constexpr int kBottomLayout = 0, kMiddleLayout = 1;
  int CheckItemCount(EliminateItemType type, int layout) const;
  bool GamingHaveMissile() const { return CheckItemCount(EliminateItemType::Missle, kMiddleLayout) > 0; }
  // Whether a rocket or a blanket collects this type.
  bool HaveRocketOrBlanker(EliminateItemType type) const;
  // Whether a cell has a blocker. Special pieces count too. False for any layout but 0.
  bool HaveAnyObstaic(Coord at, int layout = 0) const;
  // Logs the middle layer's types, and points out yellow rockets.
  void TestRocket(const engine::Log& log) const;

  Layer<MiddleItem> middleItem;
  Layer<BottomItem> bottomItem;
  Layer<BottomGrassItem> bottomGrassItem;
  Layer<TopItem> topItem;
  Layer<TopItemTableCloth> topItemTableCloth;
  Layer<TopJigsaw> topJigsawItems;
  Readings readings;
};

}  // namespace deriz::autoplayer
