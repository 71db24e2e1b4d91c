#include "tools/levels/playability.h"

#include <algorithm>

#include "deriz/board/level/endless_motion.h"
#include "deriz/board/pieces/piece_definition.h"
#include "deriz/manager/targets.h"
#include "deriz/words/grid.h"
#include "deriz/words/item_names.h"
#include "engine/core/format.h"

namespace tools {
namespace {

using namespace deriz;
using engine::Format;
using Type = EliminateItemType;
using Faults = std::vector<std::string>;

constexpr size_t kMostGoals = 4;  // the display has no room for more
constexpr int kPlenty = 10'000'000;

// The ways by which pieces leave a page.
class Streams : Ways {
 public:
  using Ways::Ways;

  // Without the player's help: a piece slides aside only where it can't go straight on.
  bool LeadsToExit(Coord at) const {
    for (int step = 0; step < GetTotalGridCount(); ++step) {
      if (!cells[at]->exits[ToInt(cells[at]->direction)].outTypes.empty()) return true;
      const std::vector<Coord> next = After(at);
      if (next.empty()) break;
      at = next.front();
    }
    return false;
  }
};

// How much a piece gives towards a goal.
int Yield(Type piece, Type goal) {
  const PieceDefinition* definition = FindDefinition(piece);
  if (MergeNoNecessaryType(definition ? definition->targetType[0] : piece) != goal) return 0;
  return definition && definition->enableLifeLoop ? kPlenty : 1;
}

std::vector<Type> DrawnTypes(const EliminateSpwanData& spawner) {
  std::vector<Type> types;
  for (size_t i = 0; i < spawner.itemTypes.size(); ++i) {
    if (spawner.rates[i] > 0 || spawner.mustExistThresholds[i] > 0) types.push_back(spawner.itemTypes[i]);
  }
  return types;
}

// What lies in a cell at the start, and what its spawners bring.
int Supply(const EliminateGridData& cell, Type goal) {
  int supply = 0;
  for (const EliminateItemData& item : cell.items) supply += item.isRandomItem ? 0 : Yield(item.itemType, goal);
  for (const EliminateSpwanData& spawner : cell.spawners) {
    for (const Type type : spawner.centernTypes) supply += Yield(type, goal);
    if (std::ranges::any_of(DrawnTypes(spawner), [&](Type type) { return Yield(type, goal) > 0; })) return kPlenty;
  }
  return supply;
}

bool IsMadeByThePlayer(Type goal) {
  return IsSpecialType(goal) || goal == Type::Prop || ItemTypeName(goal).starts_with("Combine");
}

int Supply(const EliminatePageData& page, Type goal) {
  if (IsMadeByThePlayer(goal)) return kPlenty;
  int supply = 0;
  for (const EliminateGridData& cell : page.grids) supply = std::min(supply + Supply(cell, goal), kPlenty);
  for (const EliminateItemData& item : page.itemControllers) supply += Yield(item.itemType, goal);
  return supply;
}

int Wanted(const std::vector<EliminateTargetData>& goals, Type goal) {
  int count = 0;
  for (const auto& target : goals) count += MergeNoNecessaryType(target.targetType) == goal ? target.Count : 0;
  return count;
}

// There is no way back to a page, so of all but the last only that is certain which the player must collect there.
int CertainSupply(const EliminateLevelData& level, Type goal) {
  int supply = Supply(level.pages.back(), goal);
  for (size_t i = 0; i + 1 < level.pages.size(); ++i) supply += Wanted(level.pages[i].targets, goal);
  return supply;
}

void CheckGoals(const EliminateLevelData& level, Faults& faults) {
  if (level.targets.empty() || level.targets.size() > kMostGoals) faults.push_back("a level needs one to four goals");
  for (const auto& [type, count] : level.targets) {
    const Type goal = MergeNoNecessaryType(type);
    const std::string_view name = ItemTypeName(type);
    if (EliminateConstant::TargetPath(type).empty()) faults.push_back(Format("the goal {0} has no icon", name));
    if (count == 0 && goal != Type::Coin) faults.push_back(Format("the goal {0} asks for nothing", name));
    if (Wanted(level.targets, goal) != count) faults.push_back(Format("the goal {0} stands twice", name));
    if (const int supply = CertainSupply(level, goal); supply < std::max(count, 1)) {
      faults.push_back(Format("the goal {0} is out of reach: there are only {1}", name, supply));
    }
  }
}

void CheckPageGoals(const EliminateLevelData& level, const EliminatePageData& page, Faults& faults) {
  if (page.targets.empty() && &page != &level.pages.back()) faults.push_back("only the last page may lack \"until\"");
  for (const auto& [type, count] : page.targets) {
    const Type goal = MergeNoNecessaryType(type);
    const std::string_view name = ItemTypeName(type);
    // A page counts by the name of the family, and only what the level collects.
    if (goal != type) faults.push_back(Format("\"until\" must call {0} {1}", name, ItemTypeName(goal)));
    if (count > Wanted(level.targets, goal)) faults.push_back(Format("the level's goals don't cover {0}", name));
    if (count > Supply(page, goal)) faults.push_back(Format("the page's goal {0} is out of reach", name));
  }
}

void CheckCells(const EliminatePageData& page, Faults& faults) {
  const Streams streams(page);
  for (const EliminateGridData& cell : page.grids) {
    const Coord at{cell.hIndex, cell.wIndex};
    const auto fault = [&](std::string_view what) { faults.push_back(Format(what, Format("{0},{1}", at.h, at.w))); };
    if (Supply(cell, Type::DoughNut) > 0 && !streams.LeadsToExit(at)) fault("a doughnut from {0} finds no exit");
  }
  std::ranges::copy(EndlessMotionFaults(page), std::back_inserter(faults));
}

}  // namespace

Faults PlayabilityFaults(const EliminateLevelData& level) {
  Faults faults;
  if (level.countDown == 0) faults.push_back("a level needs moves");
  CheckGoals(level, faults);
  for (size_t i = 0; i < level.pages.size(); ++i) {
    Faults ofPage;
    CheckPageGoals(level, level.pages[i], ofPage);
    CheckCells(level.pages[i], ofPage);
    for (const std::string& fault : ofPage) faults.push_back(Format("page {0}: {1}", i + 1, fault));
  }
  return faults;
}

}  // namespace tools
