#include "deriz/elements/lightning_chain.h"

#include <algorithm>
#include <ranges>

#include "deriz/board/pages/page.h"
#include "deriz/reactions/reaction_part.h"
#include "deriz/rules/rule_host.h"
#include "deriz/words/type_table.h"

namespace deriz {
namespace {

using enum EliminateItemType;

// What lightning hits in a cell. The topmost piece decides.
enum class Strike {
  IfOpen,  // the piece, if it takes hits now
  Never,
  Block,    // the whole object, once, on all its cells
  Once,     // the whole object, once, on the cell where the scan came upon it
  AtReel,   // the whole object, once, on its own cell
  Part,     // the part on this cell, if it takes hits now
  Crate,    // the same, but the whole object shakes
  AtHeads,  // each part of the object that takes hits now
};

constexpr TypeRow<Strike> kStrikeRows[] = {
    {Grass, Strike::Never},
    {Letter, Strike::Never},
    {{Letter1x2, Letter6x3}, Strike::Never},
    {Linker, Strike::Never},
    {Collector, Strike::Never},
    {CollectorPlaceHoder, Strike::Never},
    {{Jigsaw, JigsawListener}, Strike::Never},
    {WaferBiscuits, Strike::Never},
    {{CollectRocket, CollectRocketListener}, Strike::Never},
    {MilkConveyer, Strike::Never},
    {Train, Strike::Once},
    {TrainPathListener, Strike::Once},
    {{GrassGenerator, GrassGeneratorListener}, Strike::Once},
    {{CandyStripeHard, CandyStripeSoftListener}, Strike::AtReel},
    {LinkListener1, Strike::Part},
    {LinkListener2, Strike::Part},
    {WaferBiscuitsListener, Strike::Part},
    {MilkConveyerListener, Strike::Crate},
    {{Magnet, MagnetListener}, Strike::AtHeads},
    {{UFO, IcecreamListener}, Strike::Block},
    {{Bottles, BottlesListener}, Strike::Block},
    {{HardBottles, HardBottleListener}, Strike::Block},
    {{IceGenerator, IceGeneratorListener}, Strike::Block},
    {{BearGenerator, BearGeneratorListener}, Strike::Block},
    {{Bulb, BulbListener}, Strike::Block},
    {{Coke, CokeListener}, Strike::Block},
    {{FishBiscuitBox, WhackAMoleListener}, Strike::Block},
    {{Penguin, PenguinListener}, Strike::Block},
    {{ChickenTarget, ChickenTargetListener}, Strike::Block},
    {{ChargeLightning, ChargeLightningListener}, Strike::Block},
};
constexpr TypeTable kStrikes(kStrikeRows);

// Goes over the page and finds what there is to strike.
class TargetScan {
 public:
  TargetScan(const RuleHost& level, const EliminateItem& lightning) : level(level), lightning(lightning) {
    for (EliminateGrid* cell : level.Page().AllGrids()) {
      if (EliminateItem* piece = taken[cell->At()] ? nullptr : DecidingPiece(*cell)) Examine(*piece, *cell);
    }
  }

  std::vector<LightningItem> targets;

 private:
  // Colours and special pieces are skipped unless somebody collects them.
  EliminateItem* DecidingPiece(const EliminateGrid& cell) const {
    for (EliminateItem* piece : cell.GetAllItems() | std::views::reverse) {
      if (!piece) continue;
      const EliminateItemType type = piece->GetItemType();
      if (!IsBetween(type, Deriz1, Exchange) || level.IsTarget(type) || level.IsCollected(type)) {
        return piece;
      }
    }
    return nullptr;
  }

  void Examine(EliminateItem& piece, EliminateGrid& cell) {
    EliminateItem& whole = piece.GetItemController() ? *piece.GetItemController() : piece;
    const bool isOpen = piece.CanDestroy(All);
    switch (kStrikes[piece.GetItemType()]) {
      case Strike::Never:
        break;
      case Strike::IfOpen:
        if (isOpen || IsBetween(piece.GetItemType(), Deriz1, Exchange)) AddPlain(piece, whole, cell);
        break;
      case Strike::Block:
        if (!IsImmune(whole, isOpen)) targets.push_back({whole, &cell, whole.Position(), Take(whole, cell)});
        break;
      case Strike::Once:
        targets.push_back({whole, &cell, whole.Position(), {&cell}});
        Take(whole, cell);
        break;
      case Strike::AtReel:
        targets.push_back({whole, whole.GetContainGrid(), whole.GetContainGrid()->Position(), {&cell}});
        Take(whole, cell);
        break;
      case Strike::Part:
        if (isOpen) targets.push_back({piece, &cell, piece.Position(), {&cell}});
        break;
      case Strike::Crate:
        if (isOpen) targets.push_back({whole, &cell, cell.Position(), {&cell}});
        break;
      case Strike::AtHeads:
        for (EliminateGrid* on : Take(whole, cell)) {
          const EliminateItem* part = on->GetDerizItem();
          if (part && part->CanDestroy(All)) targets.push_back({whole, on, on->Position(), {on}});
        }
        break;
    }
  }

  // A thawed penguin is immune. So are the lightning that strikes, and any other that isn't ready for hits.
  bool IsImmune(const EliminateItem& whole, bool isOpen) const {
    if (whole.GetItemType() == Penguin) return whole.LifeIndex() == 0;
    return whole.GetItemType() == ChargeLightning && (!isOpen || &whole == &lightning);
  }

  // When a floor is hit, it is the piece on it that shakes.
  void AddPlain(const EliminateItem& piece, EliminateItem& whole, EliminateGrid& cell) {
    EliminateItem* above = piece.GetItemLayer() < EliminateLayer::Middle ? cell.GetDerizItem() : nullptr;
    EliminateItem& shown = above && above->CanDestroy(All) ? *above : whole;
    targets.push_back({shown, &cell, shown.Position(), {&cell}});
  }

  // The cells of an object, which the scan skips from now on.
  std::vector<EliminateGrid*> Take(const EliminateItem& whole, EliminateGrid& met) {
    std::vector<EliminateGrid*> cells;
    for (const auto& part : whole.GetListeners()) {
      if (!IsGone(part.Get())) cells.push_back(part->GetContainGrid());
    }
    if (cells.empty()) cells.push_back(&met);
    for (const EliminateGrid* cell : cells) taken[cell->At()] = true;
    if (whole.GetItemType() == Train) taken[whole.GetContainGrid()->At()] = true;
    return cells;
  }

  const RuleHost& level;
  const EliminateItem& lightning;
  Grid<bool> taken;
};

using Indexes = std::vector<size_t>;

// Joins the targets that touch into trees, and returns the members of each.
std::vector<Indexes> Group(const std::vector<LightningItem>& targets, std::vector<Indexes>& neighborSets) {
  constexpr Coord kAround[] = {{1, -1}, {1, 0}, {1, 1}, {0, -1}, {0, 1}, {-1, -1}, {-1, 0}, {-1, 1}};
  Grid<std::optional<size_t>> owners;
  for (size_t k = 0; k < targets.size(); ++k) {
    for (const EliminateGrid* cell : targets[k].belongGrids) owners[cell->At()] = owners[cell->At()].value_or(k);
  }

  std::vector<Indexes> groups;
  std::vector<bool> grouped(targets.size());
  for (size_t first = 0; first < targets.size(); ++first) {
    if (grouped[first]) continue;
    grouped[first] = true;
    Indexes& group = groups.emplace_back(Indexes{first});
    for (size_t next = 0; next < group.size(); ++next) {
      const size_t member = group[next];
      for (const EliminateGrid* cell : targets[member].belongGrids) {
        for (const Coord offset : kAround) {
          const std::optional<size_t> other = owners.At(cell->At() + offset);
          if (!other || grouped[*other]) continue;
          grouped[*other] = true;
          group.push_back(*other);
          neighborSets[member].push_back(*other);
          neighborSets[*other].push_back(member);
        }
      }
    }
  }
  return groups;
}

}  // namespace

std::vector<LightningWave> PlanLightning(const RuleHost& level, const EliminateItem& lightning, engine::Vec3 from) {
  std::vector<LightningItem> targets = TargetScan(level, lightning).targets;
  std::vector<Indexes> neighborSets(targets.size());
  std::vector<bool> lit(targets.size());
  Indexes front;
  const auto light = [&](size_t target, engine::Vec3 start) {
    lit[target] = true;
    targets[target].lightningStartPosition = start;
    front.push_back(target);
  };

  const auto distance = [&](size_t target) { return Distance(from.XY(), targets[target].item->Position().XY()); };
  for (const Indexes& group : Group(targets, neighborSets)) light(std::ranges::min(group, {}, distance), from);

  std::vector<LightningWave> waves;
  while (!front.empty()) {
    LightningWave& wave = waves.emplace_back();
    for (const size_t struck : std::exchange(front, {})) {
      wave.push_back(targets[struck]);
      for (const size_t next : neighborSets[struck]) {
        if (!lit[next]) light(next, targets[struck].lightningEndPosition);
      }
    }
  }
  return waves;
}

}  // namespace deriz
