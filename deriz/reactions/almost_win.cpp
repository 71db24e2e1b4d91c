#include "deriz/reactions/almost_win.h"

#include <algorithm>

#include "deriz/board/pages/page.h"
#include "deriz/manager/level_run.h"
#include "deriz/reactions/effect_shape.h"
#include "deriz/reactions/goal_map.h"
#include "deriz/rules/rule.h"

namespace deriz {
namespace {

using Type = EliminateItemType;

// Rows and columns with both ends included; what lies off the page is left out.
struct Area {
  static Area Around(Coord at, int radius) { return {at.h - radius, at.h + radius, at.w - radius, at.w + radius}; }
  static Area Rows(int first, int last) { return {first, last, 0, MAX_GRID_WIDTH}; }
  static Area Columns(int first, int last) { return {0, MAX_GRID_HEIGHT, first, last}; }

  void ForEach(auto visit) const {
    for (int h = std::max(bottom, 0); h <= std::min(top, MAX_GRID_HEIGHT - 1); ++h) {
      for (int w = std::max(left, 0); w <= std::min(right, MAX_GRID_WIDTH - 1); ++w) visit(Coord{h, w});
    }
  }

  int bottom, top, left, right;
};

constexpr Area kWholePage{0, MAX_GRID_HEIGHT, 0, MAX_GRID_WIDTH};

// Tries actions on counters, one at a time.
class Rehearsal {
 public:
  Rehearsal(LevelRun& run, const GoalMap& goals) : run(run), goals(goals) {
    std::array<int, kColourCount> counts{};
    for (const EliminateGrid* cell : run.Page().AllGrids()) {
      const EliminateItem* piece = cell->GetDerizItem();
      if (!piece || cell->GetTopCoverItem()) continue;
      const Type type = pieces[cell->At()] = piece->GetItemType();
      if (IsDerizItemType(type)) ++counts[ToInt(type) - ToInt(Type::Deriz1)];
    }
    const auto most = std::ranges::max_element(counts);
    commonest = static_cast<Type>(ToInt(Type::Deriz1) + (most - counts.begin()));
    commonestCount = *most;
  }

  bool HammerWins(Coord at) {
    Reset();
    AlmostChainReaction(Area::Around(at, 0), HasGrass(Area::Rows(at.h, at.h)) || HasGrass(Area::Columns(at.w, at.w)));
    return goals.AlmostJudge(hits, run);
  }

  bool LineWins(Area line) {
    Reset();
    AlmostChainReaction(line, HasGrass(line));
    return goals.AlmostJudge(hits, run);
  }

  bool SwapWins(const EliminateGrid& cell, const EliminateGrid* neighbour) {
    if (!cell.GetDerizItem() || !neighbour || !neighbour->GetDerizItem()) return false;
    const EliminateReactInfo info = run.rules.Combine(cell.GetDerizItem(), neighbour->GetDerizItem());
    if (info.reactType == EliminateReactType::none) return false;
    Reset();
    reacted[cell.At()] = reacted[neighbour->At()] = true;
    return Combine(info, cell.At(), goals.grass[cell.At()] || goals.grass[neighbour->At()]) &&
           goals.AlmostJudge(hits, run);
  }

 private:
  void Reset() {
    hits = {.gridReactionCount = {}, .grassSpread = goals.grass};
    reacted.Fill(false);
  }

  bool HasGrass(Area area) const {
    bool found = false;
    area.ForEach([&](Coord at) { found = found || goals.grass[at]; });
    return found;
  }

  // Returns false for the combinations that are too small to be worth judging.
  bool Combine(const EliminateReactInfo& info, Coord at, bool grass) {
    using enum EliminateReactType;
    switch (info.reactType) {
      case trippleMissle:
        hits.missileCount = 3;
        return true;
      case bigBomb:
        AlmostChainReaction(Area::Around(at, 4), grass);
        return true;
      case lineBomb:
        AlmostChainReaction(Area::Columns(at.w - 1, at.w + 1), grass);
        AlmostChainReaction({at.h - 1, at.h + 1, 0, at.w - 2}, grass);
        AlmostChainReaction({at.h - 1, at.h + 1, at.w + 2, MAX_GRID_WIDTH}, grass);
        return true;
      case exchangeBall:
        if (std::ranges::count(info.exchangeTypes, goals.targetTypeGrids[at]) > 0) HitEverywhere(grass);
        return true;
      case missleBall:
        hits.missileCount = commonestCount;
        if (goals.targetTypeGrids[at] == commonest) HitEverywhere(grass);
        return true;
      case ruinBall:
      case lineBall:
      case bombBall:
        AlmostChainReaction(kWholePage, grass);
        return true;
      default:
        return false;
    }
  }

  void Hit(Coord at, bool grass) {
    hits.grassSpread[at] = hits.grassSpread[at] || grass;
    ++hits.gridReactionCount[at];
  }

  // Sets nothing off.
  void HitEverywhere(bool grass) {
    kWholePage.ForEach([&](Coord at) { Hit(at, grass); });
  }

  void AlmostChainReaction(Area area, bool existGrass) {
    std::vector<std::pair<Area, bool>> queued;
    area.ForEach([&](Coord at) {
      Hit(at, existGrass);
      if (std::exchange(reacted[at], true)) return;
      if (const std::optional<Area> next = SetOff(at)) queued.emplace_back(*next, hits.grassSpread[at]);
    });
    for (const auto& [next, grass] : queued) AlmostChainReaction(next, grass);
  }

  // A garden wall stops a rolling pin.
  Area LineFrom(Coord at, LineAxis axis) const {
    const EffectShape hits = LineThrough(run.Page().GetGrids(), at, axis, /*grass=*/false).hits;
    const auto [first, last] = std::ranges::minmax(hits, {}, &ShapeEntry::offset);
    return {at.h + first.offset.h, at.h + last.offset.h, at.w + first.offset.w, at.w + last.offset.w};
  }

  // Returns the area that a line or a bomb at this position goes on to hit.
  std::optional<Area> SetOff(Coord at) {
    switch (pieces[at]) {
      case Type::Horizon:
        return LineFrom(at, LineAxis::Row);
      case Type::Vertical:
        return LineFrom(at, LineAxis::Column);
      case Type::Bomb:
        return Area::Around(at, 2);
      case Type::Missle:
        ++hits.missileCount;
        break;
      case Type::Exchange:
        // Ice or a lock over a piece takes the hit for it.
        for (const EliminateGrid* cell : run.Page().AllGrids()) {
          if (cell->TryExchangeShine(commonest)) ++hits.gridReactionCount[cell->At()];
        }
        break;
      default:
        break;
    }
    return std::nullopt;
  }

  LevelRun& run;
  const GoalMap& goals;
  Grid<Type> pieces;
  Type commonest;
  int commonestCount;

  ImaginedHits hits;
  Grid<bool> reacted;
};

}  // namespace

std::optional<UIPropType> ExistSomeReactionClearAllTarget(LevelRun& run, bool isUIPropJudge) {
  const std::optional<GoalMap> goals = GoalMap::Of(run.Page(), run.targets);
  if (!goals) return std::nullopt;
  Rehearsal rehearsal(run, *goals);

  if (isUIPropJudge && !goals->grassIsTarget && run.targets.TargetCurrentCount() == 1) {
    for (const Coord at : kAllCoords) {
      if (rehearsal.HammerWins(at)) return UIPropType::Hammer;
    }
  }
  for (int h = 0; h < MAX_GRID_HEIGHT; ++h) {
    if (rehearsal.LineWins(Area::Rows(h, h))) return UIPropType::Horizon;
  }
  for (int w = 0; w < MAX_GRID_WIDTH; ++w) {
    if (rehearsal.LineWins(Area::Columns(w, w))) return UIPropType::Vertical;
  }
  for (const EliminateGrid* cell : run.Page().AllGrids()) {
    if (rehearsal.SwapWins(*cell, cell->Neighbour({1, 0})) || rehearsal.SwapWins(*cell, cell->Neighbour({0, 1}))) {
      return UIPropType::None;
    }
  }
  return std::nullopt;
}

}  // namespace deriz
