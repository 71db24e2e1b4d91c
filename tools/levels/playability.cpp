#include "tools/levels/playability.h"

#include <algorithm>

#include "deriz/board/level/endless_motion.h"
#include "deriz/board/level/object_plan.h"
#include "deriz/words/goal_types.h"
#include "deriz/words/grid.h"
#include "deriz/words/item_names.h"
#include "deriz/words/piece_definition.h"
#include "engine/core/format.h"
#include "tools/levels/object_faults.h"
#include "tools/levels/supply.h"

namespace tools {
namespace {

using namespace deriz;
using engine::Format;
using Type = EliminateItemType;
using Faults = std::vector<std::string>;

constexpr size_t kMaxGoals = 4;  // the display has no room for more

// How pieces leave a page.
class Streams : PiecePaths {
 public:
  using PiecePaths::PiecePaths;

  // Without the player's help: a piece slides aside only where it can't go straight on.
  bool LeadsToExit(Coord at) const {
    for (int step = 0; step < GetTotalGridCount(); ++step) {
      if (HasExit(at)) return true;
      const std::vector<Coord> next = After(at);
      if (next.empty()) break;
      at = next.front();
    }
    return false;
  }

  // For a block that never slides aside: all cells of its lowest row go straight on together.
  bool DropsToExit(std::vector<Coord> front) const {
    std::ranges::sort(front);
    std::erase_if(front, [lowest = front[0].h](Coord at) { return at.h != lowest; });
    for (int step = 0; step < GetTotalGridCount() && !HasExit(front[0]); ++step) {
      for (Coord& at : front) {
        const std::vector<Coord> next = After(at);
        const bool hasPortal = cells[at]->portal.direction != EliminateDirection::None;
        if (next.empty() || (next[0].w != at.w && !hasPortal)) return false;
        at = next[0];
      }
    }
    return HasExit(front[0]);
  }

  std::optional<Coord> TopOf(int column) const {
    for (int h = MAX_GRID_HEIGHT - 1; h >= 0; --h) {
      if (cells(h, column)) return Coord{h, column};
    }
    return std::nullopt;
  }

 private:
  bool HasExit(Coord at) const { return !cells[at]->exits[ToInt(cells[at]->direction)].outTypes.empty(); }
};

int Wanted(const std::vector<EliminateTargetData>& goals, Type goal) {
  int count = 0;
  for (const auto& target : goals) count += MergeNoNecessaryType(target.targetType) == goal ? target.Count : 0;
  return count;
}

// There is no way back to a page, so each but the last surely supplies only what its own goals ask for.
int CertainSupply(const EliminateLevelData& level, Type goal) {
  int supply = Supply(level, level.pages.back(), goal);
  for (size_t i = 0; i + 1 < level.pages.size(); ++i) supply += Wanted(level.pages[i].targets, goal);
  return supply;
}

// A goal without an icon is shown by the picture of its piece.
bool CanBeShown(Type goal) {
  const PieceDefinition* piece = FindDefinition(goal);
  const bool hasPicture = (piece && piece->body != PieceBody::Bare) || goal == Type::Fish || goal == Type::Cherry ||
                          goal == Type::TargetDog;
  return hasPicture || !EliminateConstant::TargetPath(goal).empty();
}

void CheckGoals(const EliminateLevelData& level, Faults& faults) {
  if (level.targets.empty() || level.targets.size() > kMaxGoals) faults.push_back("a level needs one to four goals");
  for (const auto& [type, count] : level.targets) {
    const Type goal = MergeNoNecessaryType(type);
    const std::string_view name = ItemTypeName(type);
    if (!CanBeShown(type)) faults.push_back(Format("the goal {0} has no icon", name));
    if (count == 0 && goal != Type::Coin) faults.push_back(Format("the goal {0} asks for nothing", name));
    if (Wanted(level.targets, goal) != count) faults.push_back(Format("the goal {0} is repeated", name));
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
    if (count > Supply(level, page, goal)) faults.push_back(Format("the page's goal {0} is out of reach", name));
  }
}

// A penguin leaves by the exit under its left foot. A hamper throws its doughnuts to the top of any column.
void CheckWaysOut(const EliminatePageData& page, const Streams& streams, Faults& faults) {
  for (const ObjectPlan& object : PlanObjects(page)) {
    if (object.record->itemType == Type::Penguin && !streams.DropsToExit(object.cells)) {
      faults.push_back(Format("the penguin at {0},{1} finds no exit", object.at.h, object.at.w));
    }
  }
  for (int w = 0; w < MAX_GRID_WIDTH && Stock(page, Type::BearGenerator) > 0; ++w) {
    if (const std::optional<Coord> top = streams.TopOf(w); top && !streams.LeadsToExit(*top)) {
      faults.push_back(Format("a doughnut thrown to {0},{1} finds no exit", top->h, top->w));
    }
  }
}

void CheckCells(const EliminatePageData& page, Faults& faults) {
  const Streams streams(page);
  CheckWaysOut(page, streams, faults);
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
    std::ranges::move(ObjectFaults(level.pages[i]), std::back_inserter(ofPage));
    for (const std::string& fault : ofPage) faults.push_back(Format("page {0}: {1}", i + 1, fault));
  }
  return faults;
}

}  // namespace tools
