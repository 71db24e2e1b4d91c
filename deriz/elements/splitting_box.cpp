#include <algorithm>

#include "deriz/board/board_host.h"
#include "deriz/board/pages/page.h"
#include "deriz/elements/board_object.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/reactions/generation.h"
#include "deriz/reactions/react.h"
#include "deriz/reactions/target_flights.h"
#include "deriz/rules/random_choices.h"
#include "deriz/words/effect_names.h"
#include "deriz/words/item_names.h"
#include "engine/core/random.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using Sound = EliminateSoundType;
using Type = EliminateItemType;

using Direction = EliminateDirection;

// What one kind of box breaks into.
struct Split {
  Type first, last;  // the kinds of boxes
  Type made;
  Direction partner;  // where the second cell of what it makes lies; None for a piece of one cell
  int count;
  engine::Vec3 spread;  // they set off this far to either side of its middle
};

constexpr engine::Vec3 kSideways{GRID_SIDE_SIZE / 2, 0}, kUpright{0, GRID_SIDE_SIZE / 2};
constexpr Split kSplits[] = {
    {Type::Diaper2, Type::Diaper3, Type::Diaper1, Direction::None, 2, kUpright},
    {Type::Diaper4, Type::Diaper6, Type::Diaper3, Direction::Down, 2, kSideways},
    {Type::FishBiscuitBox, Type::FishBiscuitBox, Type::FishBiscuitBoxHorizon, Direction::Right, 1, {}},
    {Type::FishBiscuitBox, Type::FishBiscuitBox, Type::FishBiscuitBoxVertical, Direction::Down, 1, {}},
    {Type::FishBiscuitBoxHorizon, Type::FishBiscuitBoxHorizon, Type::FishBiscuit, Direction::None, 2, kSideways},
    {Type::FishBiscuitBoxVertical, Type::FishBiscuitBoxVertical, Type::FishBiscuit, Direction::None, 2, kUpright},
};

// By the life index before the hit.
constexpr std::string_view kBigCarton[] = {PARTICLE_FISH_BISCUIT_BOX1, PARTICLE_FISH_BISCUIT_BOX2,
                                           PARTICLE_FISH_BISCUIT_BOX3, PARTICLE_FISH_BISCUIT_BOX4};
constexpr std::string_view kWideCarton[] = {PARTICLE_FISH_BISCUIT_BOX_HORIZON1, PARTICLE_FISH_BISCUIT_BOX_HORIZON2};
constexpr std::string_view kTallCarton[] = {PARTICLE_FISH_BISCUIT_BOX_VERTICAL1, PARTICLE_FISH_BISCUIT_BOX_VERTICAL2};
constexpr int kBigCartonSounds = 3;

// A box of diapers or fish cookies. It breaks into two halves, and each of those into two pieces.
class SplittingBox : public BoardObject {
 public:
  using BoardObject::BoardObject;

  void OnRemoved() override {
    ownCells.push_back(OwnCell());
    for (const Split& split : kSplits) {
      if (IsBetween(item.GetOriginItemType(), split.first, split.last)) GenerateItemController(split);
    }
    BoardObject::OnRemoved();
  }

 private:
  using CellList = Generation::CellList;

  // Diapers have their effects and sounds in the tables of all pieces.
  void OnPartHit(const PartHit&) override {
    const int life = item.LifeIndex();
    if (const Type type = item.GetItemType(); type == Type::FishBiscuitBox) {
      ShowEffect(kBigCarton[life]);
      Play(Sound::FishBiscuitBox2x2, std::min(life, kBigCartonSounds - 1));
    } else if (type == Type::FishBiscuitBoxHorizon || type == Type::FishBiscuitBoxVertical) {
      ShowEffect(type == Type::FishBiscuitBoxHorizon ? kWideCarton[life] : kTallCarton[life]);
      Play(Sound::FishBiscuitBox1x2, life);
    }
    LoseLife();
  }

  void OnDeath() override { ownCells = PartCells(); }

  void GenerateItemController(const Split& split) {
    CellList room = FreeCells(/*onBelts=*/split.partner == Direction::None);
    std::vector<CellList> candidates = TakeCandidates(room, split.partner);
    if (candidates.empty()) return PlaceSubstitute(split.made, room);
    for (int i = 0; i < split.count && !candidates.empty(); ++i) {
      const engine::Vec3 start = item.Position() + (i == 0 ? -split.spread : split.spread);
      reactions.generation.GenerateOneItemFly(split.made, start, TakeAny(candidates, item.Host().Random()),
                                              GetFlyItemName(split.made));
    }
  }

  // Its own cells always count, even if its first half is on its way to one of them.
  CellList FreeCells(bool onBelts) const {
    CellList cells = item.Page().AllGrids();
    std::erase_if(cells, [&](const EliminateGrid* cell) {
      const bool isFree = cell->EnableGenerateItem() && !cell->IsMissleLock() && !cell->IsGenerateLock() &&
                          !cell->EnableInDisableOut() && (onBelts || !cell->ExistConveyBelt());
      return !isFree && std::ranges::count(ownCells, cell->At()) == 0;
    });
    return cells;
  }

  // Single cells, or pairs that don't overlap and have no wall between them.
  static std::vector<CellList> TakeCandidates(CellList& room, Direction partner) {
    std::vector<CellList> candidates;
    for (EliminateGrid* cell : CellList(room)) {
      CellList cells = {cell};
      if (partner != Direction::None) cells.push_back(cell->Neighbour(Offset(partner)));
      const auto isLeft = [&room](const EliminateGrid* one) { return std::ranges::count(room, one) > 0; };
      if (!std::ranges::all_of(cells, isLeft) || cells.back()->ExistClapBoard(OppositeDirection(partner))) continue;
      for (const EliminateGrid* taken : cells) std::erase(room, taken);
      candidates.push_back(std::move(cells));
    }
    return candidates;
  }

  // There is no room for a half. One of biscuits comes as two biscuits; one of diapers counts as one diaper.
  void PlaceSubstitute(Type half, CellList& room) {
    Generation& generation = reactions.generation;
    const engine::Vec3 position = item.GetContainGrid()->Position();
    FlyList flyList;
    if (half == Type::Diaper3) generation.CountAtOnce(Type::Diaper1, position, flyList);
    for (int biscuit = 0; half != Type::Diaper3 && biscuit < 2; ++biscuit) {
      if (room.empty()) {
        generation.CountAtOnce(Type::FishBiscuit, position, flyList);
      } else {
        generation.GenerateOneItem(Type::FishBiscuit, {TakeAny(room, item.Host().Random())}, /*playParticle=*/true);
      }
    }
    reactions.flights.TargetFlyReaction(flyList);
  }

  std::vector<Coord> ownCells;  // as they were when it died
};

}  // namespace

std::unique_ptr<PieceElement> MakeSplittingBox(LevelRun& run, EliminateItem& item) {
  return Make<SplittingBox>(run, item);
}

}  // namespace deriz
