#include "deriz/rules/combinations.h"

#include <algorithm>

#include "deriz/board/pages/page.h"
#include "deriz/rules/board_view.h"
#include "deriz/rules/matches.h"
#include "deriz/rules/random_choices.h"
#include "deriz/rules/rule_host.h"
#include "engine/core/scene.h"

namespace deriz {
namespace {

using enum EliminateReactType;
using Type = EliminateItemType;

// Rows and columns in the order Missle, Vertical, Horizon, Bomb, Exchange.
constexpr EliminateReactType kAlone[] = {missle, vertical, horizon, bomb, exchangeBall};
// clang-format off
constexpr EliminateReactType combineMap[][5] = {
    {trippleMissle,  verticalMissle, horizonMissle, bombMissle, missleBall},
    {verticalMissle, cross,          cross,         lineBomb,   lineBall},
    {horizonMissle,  cross,          cross,         lineBomb,   lineBall},
    {bombMissle,     lineBomb,       lineBomb,      bigBomb,    bombBall},
    {missleBall,     lineBall,       lineBall,      bombBall,   ruinBall},
};
// clang-format on

constexpr int SpecialIndex(Type special) { return ToInt(special) - ToInt(Type::Missle); }

int UncoveredCount(CellSet cells, const Cells& grids) {
  int count = 0;
  for (Coord at : cells) count += grids[at]->GetTopCoverItem() ? 0 : 1;
  return count;
}

}  // namespace

EliminateReactInfo Combinations::Combine(EliminateItem* toItem, EliminateItem* fromItem, bool isDoubleTap) {
  EliminateReactInfo react;
  if (!toItem || toItem->IsItemBusy()) return react;
  const Type to = toItem->GetItemType();
  const Type from = fromItem && !fromItem->IsItemBusy() ? fromItem->GetItemType() : Type::None;

  if (IsSpecialType(to) && IsSpecialType(from)) {
    const bool toFires = to == Type::Exchange || (from != Type::Exchange && to < from);
    react.reactType = combineMap[SpecialIndex(to)][SpecialIndex(from)];
    react.propItem = toFires ? toItem : fromItem;
    react.mixItem = toFires ? fromItem : toItem;
  } else if (IsSpecialType(to) || IsSpecialType(from)) {
    const bool toFires = IsSpecialType(to);
    react.reactType = kAlone[SpecialIndex(toFires ? to : from)];
    react.propItem = toFires ? toItem : fromItem;
    if (react.reactType == exchangeBall) react.mixItem = toFires ? fromItem : toItem;
  }
  ChooseColours(react, isDoubleTap);
  return react;
}

// A ball that finds no colour to take does nothing, unless something else has set it off.
void Combinations::ChooseColours(EliminateReactInfo& react, bool isDoubleTap) {
  bool needsColour = true;
  if (react.reactType == missleBall || react.reactType == lineBall || react.reactType == bombBall) {
    react.exchangeTypes = GetGridsMaxDerizTypes(Type::None);
  } else if (react.reactType != exchangeBall) {
    return;
  } else if (!react.mixItem) {
    react.exchangeTypes = GetGridsMaxDerizTypes(Type::None);
    needsColour = isDoubleTap;
  } else if (const Type partner = react.mixItem->GetItemType();
             IsDerizItemType(partner) || IsMiniGameItemType(partner)) {
    react.exchangeTypes = GetGridsMaxDerizTypes(partner);
  }
  if (needsColour && react.exchangeTypes[0] == Type::None) react.reactType = none;
}

std::array<Type, 2> Combinations::GetGridsMaxDerizTypes(Type firstType) {
  const ColourMap map(level.Page());
  FixedList<Type, kColourCount> free;
  for (Type colour : map.present) {
    if (!IsDerizTypeExchanging[ColourIndex(colour)]) free.push_back(colour);
  }
  if (free.empty()) {
    level.Page().Scene().log.Info(
        "<color=red>【当前格子无可匹配元素类型，估计全被销毁了，或者被其他彩球占用了】</color>");
    return {Type::None, Type::None};
  }
  if (firstType == Type::None) {
    const auto uncovered = [&](Type colour) { return UncoveredCount(map.Of(colour), level.Page().GetGrids()); };
    firstType = *std::ranges::max_element(free, {}, uncovered);
  }

  FixedList<Type, kColourCount> others;
  for (Type colour : free) {
    if (colour != firstType) others.push_back(colour);
  }
  if (!level.IsSuperExchangeMode() || others.empty()) return {firstType, Type::None};
  return {firstType, Pick(others, level.Random())};
}

void Combinations::SetDerizTypeExchangeState(Type exchangeItemType, bool isExchanging) {
  if (IsDerizItemType(exchangeItemType)) IsDerizTypeExchanging[ColourIndex(exchangeItemType)] = isExchanging;
}

}  // namespace deriz
