#include "deriz/reactions/goal_map.h"

#include <algorithm>
#include <limits>
#include <map>
#include <set>

#include "deriz/board/board_host.h"
#include "deriz/board/pages/page.h"
#include "deriz/manager/targets.h"

namespace deriz {
namespace {

using enum EliminateItemType;

// Goals of which one object on the board may give any number.
bool IsBottomless(EliminateItemType kind) {
  constexpr EliminateItemType kKinds[] = {Train,       Linker,        UFO,         Icecream, Bottles, PiggyBank,
                                          HardBottles, WaferBiscuits, Bulb,        Popcorn,  Coke,    WhackAMole,
                                          Penguin,     IronBoxCandy,  FishBiscuit, Magnet};
  return std::ranges::count(kKinds, kind) > 0 || IsBetween(kind, CandyStripeHard, CandyStripeHardRight) ||
         IsBetween(kind, CandyStripeSoft, CandyStripeSoftRight);
}

const EliminateItem& WholeOf(const EliminateItem& item) {
  return item.GetItemController() ? *item.GetItemController() : item;
}

EliminateItemType KindOf(const EliminateItem& item) { return MergeNoNecessaryType(WholeOf(item).GetItemType()); }

// Whether the page holds as many of each goal as are missing.
bool HasEnough(const EliminatePage& page, const Targets& targets) {
  constexpr int kPlenty = std::numeric_limits<int>::max();
  const auto counted = [](EliminateItemType goal) { return goal == Jigsaw ? JigsawBox : goal; };
  const std::vector<EliminateItemType> goals = targets.GetTargetItemTypes();
  std::map<EliminateItemType, int> supply;
  for (const EliminateItemType goal : goals) {
    supply[counted(goal)] = 0;
    if (goal == Letter) supply[UnderGrass1] = 0;
  }

  for (const EliminateGrid* cell : page.AllGrids()) {
    for (const EliminateItem* item : cell->GetAllItems()) {
      if (!item || !supply.contains(KindOf(*item))) continue;
      const EliminateItem& whole = WholeOf(*item);
      const EliminateItemType kind = KindOf(whole);
      if (kind == IceGenerator || kind == BearGenerator) return false;
      // When one of these breaks, it leaves more of another goal on the board.
      if (kind == JamJar && supply.contains(Jam)) return false;
      if (kind == CloudGenerator && supply.contains(CoverGrass)) return false;
      // A box or a pack takes more hits than its own lives.
      if ((kind == FishBiscuit || kind == Diaper1) && whole.GetItemType() != kind) return false;
      if (kind == Magnet && whole.BroadLifeCount() > 1) return false;

      if (kind == Letter || IsBetween(kind, Letter1x2, Letter6x3)) {
        supply[UnderGrass1] = kPlenty;
      } else if (IsBottomless(kind)) {
        supply[kind] = kPlenty;
      } else if (supply[kind] < kPlenty) {
        ++supply[kind];
      }
    }
  }

  return std::ranges::all_of(goals, [&](EliminateItemType goal) {
    const EliminateItemType kind = counted(goal);
    return kind == Grass || kind == Letter || supply[kind] >= page.Host().TargetCount(kind, /*includePreCount=*/false);
  });
}

// Whether one hit opens the cell for something that falls through.
bool OpensAtOnce(const EliminateGrid& cell) {
  const EliminateItem* piece = cell.GetDerizItem();
  return !cell.GetTopCoverItem() && (!piece || (piece->CanDestroy(All) && piece->LifeIndex() == 0));
}

// How many hits clear the cell for something that falls through: first those of its covers, then those of its piece.
int HitsToOpen(const EliminateGrid& cell) {
  int hits = 0;
  for (const EliminateItem* item : cell.GetAllItems()) {
    if (item && item->GetItemLayer() >= EliminateLayer::Middle) hits += item->BroadLifeCount();
  }
  return hits;
}

// Fills a goal map. Whatever returns false has met something that can't be judged.
class Survey {
 public:
  Survey(const EliminatePage& page, const Targets& targets) : targets(targets), cells(page.GetGrids()) {}

  std::optional<GoalMap> Take() {
    map.grassIsTarget = targets.IsTarget(Grass);
    for (const Coord at : kAllCoords) {
      if (!cells[at]) {
        map.grass[at] = true;
      } else if (!AddCell(*cells[at])) {
        return std::nullopt;
      }
    }
    for (const auto& [at, id] : frozenParts) Claim(at, Penguin, id);
    return std::move(map);
  }

 private:
  bool AddCell(const EliminateGrid& cell) {
    bool goalBelow = false;
    for (const EliminateItem* item : cell.GetAllItems()) {
      if (!item) continue;
      const EliminateItemType kind = KindOf(*item);
      if (targets.IsTarget(kind == JigsawBox ? Jigsaw : kind)) {
        if (map.itemIDGrids[cell.At()] >= 0 || !AddGoal(*item, cell.At())) return false;
        goalBelow = true;
      } else if (goalBelow && item->GetItemLayer() > EliminateLayer::Middle) {
        return false;
      }
    }
    return true;
  }

  bool AddGoal(const EliminateItem& item, Coord at) {
    const EliminateItem& whole = WholeOf(item);
    const EliminateItemType kind = map.targetTypeGrids[at] = KindOf(item);
    int& id = map.itemIDGrids[at];
    switch (kind) {
      case Coin:
      case IceGenerator:
      case BearGenerator:
        return false;
      case Grass:
        map.grass[at] = true;
        return true;
      case DoughNut:
      case DoughNut1:
        return AddDoughnut(item, kind, at);
      case Penguin:
        return ids.contains(&whole) || AddPenguin(whole, at);
      case Letter:
        map.targetTypeGrids[at] = UnderGrass1;
        id = Register(item, item.BroadLifeCount());
        return true;
      case Linker:
        if (item.CanDestroy(All)) id = Register(whole, 1);
        return true;
      case Fragstone:     // each of its cells has leaves to sweep
      case MilkConveyer:  // an emptied crate stays
        if (item.LifeIndex() > 0) id = Register(item, item.LifeIndex());
        return true;
      case UFO:
      case Icecream:
      case PiggyBank:
      case HardBottles:
      case Bulb:
      case Popcorn:
      case WhackAMole:
      case IronBoxCandy:
        id = Register(whole, whole.LifeIndex() + 1);
        return true;
      case Scallop:
        if (!item.CanDestroy(All)) return false;
        break;
      case CandyStripeHard:
      case CandyStripeSoft:
        if (whole.BroadLifeCount() > 1) return false;
        break;
      case WaferBiscuits:
        map.waferBiscuitLifeGrids[at] = item.BroadLifeCount();
        break;
      default:
        break;
    }
    id = Register(whole, whole.BroadLifeCount());
    return true;
  }

  // A doughnut has to fall out of its column, so it is the cells below it that need hits.
  bool AddDoughnut(const EliminateItem& doughnut, EliminateItemType kind, Coord at) {
    int bottom = at.h;
    while (cells.At(bottom - 1, at.w)) --bottom;
    if (!cells(bottom, at.w)->Exit(kind)) return false;
    for (int h = bottom + 1; h < at.h; ++h) {
      if (!OpensAtOnce(*cells(h, at.w))) return false;
      map.pathToLongGrids(h, at.w) = true;
    }
    const int id = Register(doughnut, doughnut.BroadLifeCount());
    for (int h = bottom; h < at.h; ++h) {
      Claim({h, at.w}, kind, id);
      map.hitsToOpen(h, at.w) = HitsToOpen(*cells(h, at.w));
    }
    if (cells[at]->GetTopCoverItem()) Claim(at, kind, id);
    return true;
  }

  // The same for two columns. `at` is the penguin's left foot, where the scan meets it.
  bool AddPenguin(const EliminateItem& penguin, Coord at) {
    if (!CheckPenguinPath(at)) return false;
    const int id = Register(penguin, penguin.BroadLifeCount());
    for (int h = at.h - 1; cells.At(h, at.w) && cells.At(h, at.w + 1); --h) {
      Claim({h, at.w}, Penguin, id);
      Claim({h, at.w + 1}, Penguin, id);
    }
    if (penguin.LifeIndex() == 0) return true;
    for (const auto& part : penguin.GetListeners()) {
      if (part) frozenParts.emplace_back(part->GetContainGrid()->At(), id);
    }
    return !penguin.GetListeners().empty();
  }

  bool CheckPenguinPath(Coord at) {
    for (int h = at.h - 1; h >= 0; --h) {
      if (!cells(h, at.w)) return cells(h + 1, at.w)->Exit(Penguin).has_value();
      for (const int w : {at.w, at.w + 1}) {
        const EliminateGrid* cell = cells.At(h, w);
        if (!cell) continue;
        if (!OpensAtOnce(*cell)) return false;
        if (h < at.h - 1) map.pathToLongGrids(h, w) = true;
      }
    }
    return true;
  }

  int Register(const EliminateItem& item, int hits) {
    const auto [entry, isNew] = ids.emplace(&item, static_cast<int>(map.itemTotalLife.size()));
    if (isNew) map.itemTotalLife.push_back(hits);
    return entry->second;
  }

  void Claim(Coord at, EliminateItemType kind, int id) {
    map.targetTypeGrids[at] = kind;
    map.itemIDGrids[at] = id;
  }

  const Targets& targets;
  const Cells& cells;
  GoalMap map;
  std::map<const EliminateItem*, int> ids;
  std::vector<std::pair<Coord, int>> frozenParts;  // claimed last, or their cells would look like holding two goals
};

}  // namespace

std::optional<GoalMap> GoalMap::Of(const EliminatePage& page, const Targets& targets) {
  return HasEnough(page, targets) ? Survey(page, targets).Take() : std::nullopt;
}

bool GoalMap::AlmostJudge(const ImaginedHits& hits, const BoardHost& level) const {
  int missiles = hits.missileCount;
  std::map<int, int> hitsByItem;
  std::map<EliminateItemType, int> yields;  // of goals that give something for each hit
  std::set<int> wafersBroken;

  for (const Coord at : kAllCoords) {
    const int count = hits.gridReactionCount[at], id = itemIDGrids[at];
    if (grassIsTarget && !hits.grassSpread[at]) {
      --missiles;
      continue;
    }
    if (id < 0) continue;
    switch (const EliminateItemType kind = targetTypeGrids[at]) {
      case DoughNut:
      case DoughNut1:
      case Penguin:
        if (count == 0 && pathToLongGrids[at]) return false;
        [[fallthrough]];
      case Linker:
        missiles -= std::max(0, hitsToOpen[at] - count);
        break;
      case PiggyBank:
      case Popcorn:
      case IronBoxCandy:
        yields[kind] += count;
        break;
      case WaferBiscuits:
        yields[kind] += count >= waferBiscuitLifeGrids[at] && wafersBroken.insert(id).second;
        break;
      default:
        hitsByItem[id] = std::max(hitsByItem[id], count);
    }
  }

  int64_t missing = 0;
  for (const auto& [id, count] : hitsByItem) missing += std::max(0, itemTotalLife[id] - count);
  for (const auto& [kind, yield] : yields) {
    const int lacking = std::max(0, level.TargetCount(kind, /*includePreCount=*/false) - yield);
    if (lacking > 0 && kind == WaferBiscuits) return false;
    missing += lacking;
  }
  return missing <= missiles;
}

}  // namespace deriz
