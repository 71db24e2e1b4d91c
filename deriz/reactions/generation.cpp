#include "deriz/reactions/generation.h"

#include <algorithm>

#include "deriz/board/level/object_plan.h"
#include "deriz/board/pages/page.h"
#include "deriz/board/pieces/collector.h"
#include "deriz/elements/page_elements.h"
#include "deriz/manager/level_run.h"
#include "deriz/presentation/effect_parts.h"
#include "deriz/presentation/piece_look.h"
#include "deriz/reactions/bubbles.h"
#include "deriz/reactions/dyeing.h"
#include "deriz/reactions/react.h"
#include "deriz/reactions/removal.h"
#include "deriz/rules/move.h"
#include "deriz/rules/random_choices.h"
#include "deriz/words/effect_names.h"
#include "deriz/words/item_names.h"
#include "deriz/words/move_config.h"
#include "deriz/words/weighted_draw.h"

namespace deriz {
namespace {

using Type = EliminateItemType;
using CellList = Generation::CellList;
using EliminateConstant::GetFlyItemName;

constexpr int kBatch = 3;  // what generators, buckets and boxes give at a time
constexpr float kLockAfterLanding = 0.01f;
constexpr float kArcHeight = 3;
constexpr engine::Vec3 kMiddleOfFour{GRID_SIDE_SIZE / 2, -GRID_SIDE_SIZE / 2};

constexpr double kPopsicleDelay = 0.2;
constexpr float kFlyingPopsicleScale = 0.5f;
constexpr engine::Vec3 kPopsicleOffsets[kBatch] = {{0, 0.11f}, {0.13f, 0.12f}, {-0.13f, 0.11f}};

struct GenerateGridSortInfo {
  int ID = 0;  // drawn at random
  int weight;
  EliminateGrid* grid;
};

bool IsOnItsWayOut(const EliminateItem* piece) {
  const Type type = piece ? piece->GetItemType() : Type::None;
  return type == Type::DoughNut || type == Type::DoughNut1 || type == Type::Penguin || type == Type::PenguinListener;
}

Grid<int> GenerateGridWeights(const EliminatePage& page) {
  constexpr Coord kDown = Offset(EliminateDirection::Down);
  Grid<int> weights;
  for (const EliminateGrid* cell : page.AllGrids()) {
    if (!IsOnItsWayOut(cell->GetDerizItem())) continue;
    int step = 1 - MAX_GRID_HEIGHT;
    for (const auto* below = cell->Neighbour(kDown); below && !below->IsFallFreezed();
         below = below->Neighbour(kDown)) {
      if (below->GetDerizItem()) {
        weights[below->At()] += step;
      } else {
        weights[cell->At()] -= MAX_GRID_HEIGHT;
      }
      ++step;
    }
  }
  return weights;
}

bool IsFree(const EliminateGrid& cell) { return cell.EnableGenerateItem() && !cell.IsMissleLock(); }

// The highest free cell of each column; and the next ones, as long as there are too few.
CellList HighestFreeCells(const Cells& cells) {
  constexpr int kMaxPasses = 8;
  std::array<int, MAX_GRID_WIDTH> rows;
  rows.fill(MAX_GRID_HEIGHT - 1);
  CellList found;
  for (int pass = 0; pass < kMaxPasses && std::ssize(found) < kBatch; ++pass) {
    for (int w = 0; w < MAX_GRID_WIDTH; ++w) {
      while (rows[w] >= 0 && !(cells(rows[w], w) && IsFree(*cells(rows[w], w)))) --rows[w];
      if (rows[w] >= 0) found.push_back(cells(rows[w]--, w));
    }
  }
  return found;
}

}  // namespace

// What each piece gives.

void Generation::GenerateItemsOnDestroy(EliminateItem& source) {
  const Type type = source.GetOriginItemType();
  if (!source.GetContainGrid()) return;
  if (type == Type::Generator3) return GenerateDeriz6(source);
  if (type == Type::BubbleMachine) return react.bubbles.GenerateBubbles(source);
  if (type == Type::PopsicleBucket) {
    react.Start(PopsicleGenerate(*source.GetContainGrid()));
    return;
  }
  const auto record = std::ranges::find(run.data.generateDatas, type, &EliminateGenerateData::destroyType);
  if (record != run.data.generateDatas.end()) Follow(*record, source);
}

void Generation::Follow(const EliminateGenerateData& record, EliminateItem& source) {
  CellList candidates = FreeCells();
  std::erase(candidates, source.GetContainGrid());
  SortGenerateGrids(candidates);

  ReplaceSource(record, source);
  for (const Type type : record.mustTypes) Throw(type, source.Position(), candidates);
  for (int draw = 0; draw < record.mayCount && !record.mayTypes.empty() && !candidates.empty(); ++draw) {
    Throw(RandomGetItemType(record.mayTypes, record.mayRates), source.Position(), candidates);
  }
}

void Generation::ReplaceSource(const EliminateGenerateData& record, EliminateItem& source) {
  if (record.samePlaceTypes.empty()) return;
  const Type type = RandomGetItemType(record.samePlaceTypes, record.samePlaceRates);
  const PieceDefinition* definition = FindDefinition(type);
  if (!definition) return;

  EliminateGrid& cell = *source.GetContainGrid();
  if (!source.IsDying() && definition->layer == source.GetItemLayer()) {
    // The source stays, with new lives. Making room would hit it again, so the new piece is only counted.
    FlyList flyList;
    CountAtOnce(type, cell.Position(), flyList);
    react.flights.TargetFlyReaction(flyList);
  } else {
    GenerateOneItem(type, {&cell}, /*playParticle=*/true);
  }
  run.PlaySound(EliminateSoundType::MysteryBagCreateProp, cell.Position());
}

// Sends the piece to the first candidate that doesn't hold one of its type already.
bool Generation::Throw(Type itemType, engine::Vec3 start, CellList& candidates) {
  const auto usable = std::ranges::find_if(candidates, [itemType](const EliminateGrid* cell) {
    return !cell->GetDerizItem() || cell->GetDerizItem()->GetItemType() != itemType;
  });
  if (itemType == Type::None || usable == candidates.end()) return false;
  EliminateGrid* cell = *usable;
  candidates.erase(usable);
  // The copy that flies to a goal may look different: an acorn's has lost its shell. A coconut has no copy.
  const std::string_view flyName = GetFlyItemName(itemType);
  const bool isAsOnBoard = !flyName.empty() && RowOf(itemType).totalLifeCount == 1;
  GenerateOneItemFly(itemType, start, {cell}, isAsOnBoard ? flyName : EliminateConstant::FLY_PIECE);
  return true;
}

Type Generation::RandomGetItemType(std::span<const Type> types, std::span<const int> rates) {
  int64_t total = 0;
  for (const int rate : rates) total += rate;
  if (total < 1) return Type::None;
  const auto rateAt = [rates](int i) { return rates[i] > 0 ? std::optional(rates[i]) : std::nullopt; };
  const int count = static_cast<int>(types.size());
  return types[DrawUpTo(total, count, rateAt, run.random).value_or(count - 1)];
}

void Generation::GenerateDeriz6(EliminateItem& generator) {
  int& left = react.generatorGenerateDeriz6LeftCount;
  if (left == 0) return;
  CellList candidates = FreeCells();
  SortGenerateGrids(candidates);
  for (int i = 0; i < kBatch; ++i) {
    if (!Throw(Type::Deriz6, generator.Position(), candidates)) continue;
    run.PlaySound(EliminateSoundType::GeneratorCreateFly, generator.Position());
    --left;
  }
  if (left <= 0 && RecountGenerateDeriz6Complete()) NotifyEnoughGenerated(Type::Generator3);
}

int Generation::Deriz6Wanted() const {
  int wanted = run.TargetCount(Type::Deriz6, /*includePreCount=*/false);
  for (const auto& collector : run.Page().collectors) {
    if (collector && collector->CollectType() == Type::Deriz6) wanted += collector->GetCollectCount() + 1;
  }
  return wanted;
}

void Generation::InitializeGenerateDeriz6Count() { react.generatorGenerateDeriz6LeftCount = Deriz6Wanted(); }

bool Generation::RecountGenerateDeriz6Complete() {
  const auto onPage = std::ranges::count_if(run.Page().AllGrids(), [](const EliminateGrid* cell) {
    return !IsGone(cell->GetDerizItem()) && cell->GetDerizItem()->GetItemType() == Type::Deriz6;
  });
  const int left = Deriz6Wanted() - static_cast<int>(onPage) - deriz6InFlight;
  react.generatorGenerateDeriz6LeftCount = std::max(left, 0);
  return left < 1;
}

engine::Routine Generation::PopsicleGenerate(const EliminateGrid& bucketGrid) {
  const engine::Hold awaited = run.loop.SomeItemWaitToGenerate();
  co_await engine::Seconds(kPopsicleDelay);
  int& left = popsicleGenerateLeftCount;
  if (left < 0) left = run.TargetCount(Type::Popsicle, /*includePreCount=*/true);
  if (left == 0) co_return;

  CellList candidates = FreeCells();
  std::erase_if(candidates, [&](const EliminateGrid* cell) { return cell == &bucketGrid || cell->IsGenerateLock(); });
  SortGenerateGrids(candidates);
  for (const engine::Vec3 offset : kPopsicleOffsets) {
    if (Throw(Type::Popsicle, bucketGrid.Position() + offset, candidates)) left = std::max(left - 1, 0);
  }
  if (left == 0) NotifyEnoughGenerated(Type::PopsicleBucket);
}

void Generation::NotifyEnoughGenerated(Type generateType) {
  for (const EliminateGrid* cell : run.Page().AllGrids()) {
    if (EliminateItem* piece = cell->GetDerizItem()) piece->OnItemGenerateEnough(generateType);
  }
}

// Prizes also take cells that are kept for something else.
void Generation::SlotsGenerateItems(std::span<const Type> itemTypes, std::span<const engine::Vec3> propPositions) {
  CellList candidates = run.Page().AllGrids();
  std::erase_if(candidates, [](const EliminateGrid* cell) { return !cell->EnableGenerateItem(); });
  for (size_t i = 0; i < itemTypes.size() && !candidates.empty(); ++i) {
    const Type prize = itemTypes[i];
    GenerateOneItemFly(prize, propPositions[i], {TakeAny(candidates, run.random)},
                       prize == Type::Missle ? EliminateConstant::GENERATE_FLY_MISSLE : GetFlyItemName(prize));
  }
}

void Generation::GenerateBears(const EliminateGrid& generatorGrid) {
  CellList candidates = HighestFreeCells(run.Page().GetGrids());
  for (int i = 0; i < kBatch; ++i) {
    if (candidates.empty()) {
      run.FreshTarget(Type::DoughNut, -1, /*isPreFresh=*/false);
    } else {
      GenerateOneItemFly(Type::DoughNut, generatorGrid.Position() + kMiddleOfFour, {TakeAny(candidates, run.random)},
                         GetFlyItemName(Type::DoughNut));
    }
  }
}

void Generation::CookieBoxGenerateCookies(const EliminateGrid& boxGrid) {
  CellList candidates = FreeCells();
  SortGenerateGrids(candidates);
  for (int i = 0; i < kBatch; ++i) {
    if (i < std::ssize(candidates)) {
      GenerateOneItemFly(Type::Cookie2, boxGrid.Position(), {candidates[i]}, GetFlyItemName(Type::Cookie2));
    } else {
      run.FreshTarget(Type::Cookie2, -1, /*isPreFresh=*/false);
    }
  }
}

void Generation::GenerateUnderGrass(const EliminateGrid& generatorGrid) {
  CellList candidates = FreeCells();
  std::erase_if(candidates, [](const EliminateGrid* cell) { return !cell->CanSpreadGrass(); });
  for (int i = 0; i < kBatch && !candidates.empty(); ++i) {
    GenerateOneItemFly(Type::Grass, generatorGrid.Position() + kMiddleOfFour, {TakeAny(candidates, run.random)},
                       EliminateConstant::FLY_GRASS);
  }
}

// Which cells it goes to.

CellList Generation::FreeCells() const {
  CellList cells = run.Page().AllGrids();
  std::erase_if(cells, [](const EliminateGrid* cell) { return !IsFree(*cell); });
  return cells;
}

void Generation::SortGenerateGrids(CellList& candidates) {
  const Grid<int> weights = GenerateGridWeights(run.Page());
  std::vector<GenerateGridSortInfo> order;
  for (EliminateGrid* cell : candidates) order.push_back({.weight = weights[cell->At()], .grid = cell});
  AssignRandomOrder(order, &GenerateGridSortInfo::ID, run.random);
  std::ranges::sort(order, {}, [](const GenerateGridSortInfo& info) { return std::pair(-info.weight, info.ID); });
  std::ranges::transform(order, candidates.begin(), &GenerateGridSortInfo::grid);
}

// The flight and the landing.

BezierFlight Generation::Arc(engine::Vec3 start, engine::Vec3 end) {
  return {.start = start,
          .corner = {(start.x + end.x) / 2, std::max(start.y, end.y) + kArcHeight},
          .end = end,
          .timeCost = EliminateMoveConfig::generateFlyTimeCost,
          .speedScale = 4,
          .speedAccelerate = -1.2f,
          .needCurve = true};
}

void Generation::GenerateOneItemFly(Type itemType, engine::Vec3 start, CellList cells, std::string_view flyName) {
  if (flyName.empty()) {
    GenerateOneItem(itemType, cells, /*playParticle=*/true);
    return;
  }
  engine::Object& copy = run.effects.GetEffect(flyName, /*shouldActive=*/false);
  if (itemType == Type::Exchange && run.settings.isSuperExchangeMode) {
    SwapParts(copy, "show/exchange", "show/exchange_super");
  }
  if (flyName == EliminateConstant::FLY_PIECE) {
    SetBodyPicture(copy, PiecePicture(itemType, RowOf(itemType).totalLifeCount - 1));
  }
  if (itemType == Type::Popsicle) copy.SetScale(kFlyingPopsicleScale);
  react.Start(Fly(itemType, start, std::move(cells), copy));
}

engine::Routine Generation::Fly(Type itemType, engine::Vec3 start, CellList cells, engine::Object& copy) {
  const Busy::Token flying = react.somethingFlying.Hold();
  engine::Vec3 end;
  for (EliminateGrid* cell : cells) {
    cell->MissleLock(/*shouldLock=*/true);
    cell->GenerateLock(true);
    cell->FallLockCountDown(EliminateGrid::kEndlessLock);
    end += cell->Position() / static_cast<float>(cells.size());
  }
  deriz6InFlight += itemType == Type::Deriz6;
  co_await run.mover.BezierMove(copy, Arc(start, end));

  deriz6InFlight -= itemType == Type::Deriz6;
  // Unlocked first: what is destroyed to make room may send something here in its turn.
  for (EliminateGrid* cell : cells) {
    cell->MissleLock(/*shouldLock=*/false);
    cell->GenerateLock(false);
    cell->FallLockCountDown(kLockAfterLanding);
  }
  GenerateOneItem(itemType, cells, /*playParticle=*/true);
  if (const EliminateItem* piece = cells.front()->GetDerizItem()) CopySkin(copy, piece->object);
  run.effects.ReleaseEffect(copy);
}

bool Generation::GenerateOneItem(Type itemType, const CellList& cells, bool playParticle) {
  EliminateGrid& first = *cells.front();
  if (itemType == Type::Grass) return first.SpreadGrass();
  const PieceDefinition* definition = FindDefinition(itemType);
  if (!definition) return false;

  FlyList flyList;
  const bool hasRoom = Clear(cells, definition->layer, flyList);
  EliminateItem* item = hasRoom || cells.size() > 1 ? run.Page().GetItemInstance(itemType) : nullptr;
  if (!item) {
    CountAtOnce(itemType, first.Position(), flyList);
  } else if (!hasRoom) {
    // A box without room breaks where it has landed.
    item->InitialItem(&first);
    item->ForceDestroy(kNoReaction, kNoDelay);
  } else {
    if (cells.size() > 1) {
      run.elements.Current().SetUpObject(*item, &first, {.itemType = itemType}, cells);
    } else {
      PlacePiece(*item, first);
    }
    if (playParticle) run.effects.ShowBaseParticle(EliminateConstant::PARTICLE_GENERATE, item->Position());
  }
  react.flights.TargetFlyReaction(flyList);
  return hasRoom;
}

void Generation::PlacePiece(EliminateItem& item, EliminateGrid& cell) {
  cell.ReplaceItem(&item, {.shouldReset = true});
  run.loop.CheckGridsReactions();
  run.loop.CheckFall(/*isLast=*/false);
  react.dye.CheckGridDye(cell);
  run.mover.TryExitMove(cell);
}

// What has endless lives stays, except for the parts of a box that has only just landed.
bool Generation::IsClearable(EliminateItem* occupant) {
  if (IsGone(occupant)) return true;
  const EliminateItem* whole = occupant->GetItemController();
  if (occupant->EnableLifeLoop() && !(whole && whole->EnableFall())) return false;
  FlyList none;
  return react.removal.DestroyOneItemDefinitely(occupant, none, /*shouldReact=*/false, react.ReactionCount());
}

bool Generation::Clear(const CellList& cells, EliminateLayer layer, FlyList& flyList) {
  const auto occupantOf = [layer](const EliminateGrid* cell) { return cell->GetItemInLayer(layer); };
  if (!std::ranges::all_of(cells, [&](const EliminateGrid* cell) { return IsClearable(occupantOf(cell)); })) {
    return false;
  }
  for (const EliminateGrid* cell : cells) {
    if (EliminateItem* occupant = occupantOf(cell)) react.removal.Evict(*occupant, flyList, react.ReactionCount());
  }
  // The occupant may have left a piece of its own behind.
  return std::ranges::all_of(cells, IsGone, occupantOf);
}

void Generation::CountAtOnce(Type itemType, engine::Vec3 position, FlyList& flyList) {
  const PieceDefinition& definition = *FindDefinition(itemType);
  const Type target = definition.targetType[0];
  const FlyInfo flight{.targetType = target, .flyType = EliminateFlyType::TargetNormal, .position = position};
  if (Collector* collector = react.flights.GetTypeCollector(target)) {
    react.flights.CollectFlyReaction(flight, *collector);
  } else if (run.IsTarget(target) && definition.flyType[0] != EliminateFlyType::None) {
    flyList.push_back(flight);
  } else if (run.IsTarget(target)) {
    run.FreshTarget(target, -1, /*isPreFresh=*/false);
  }
}

}  // namespace deriz
