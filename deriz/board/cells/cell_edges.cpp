// How a cell is built from its record, and its spawners, exits, portal and walls.
#include "deriz/board/board_host.h"
#include "deriz/board/cells/cell.h"
#include "deriz/board/cells/spawner.h"
#include "deriz/board/level/object_plan.h"
#include "deriz/board/pages/page.h"
#include "deriz/board/pieces/piece_stock.h"
#include "deriz/presentation/spawner_sign.h"
#include "deriz/words/effect_names.h"
#include "deriz/words/item_names.h"
#include "engine/draw/visual.h"

namespace deriz {
namespace {

using enum EliminateDirection;
using Type = EliminateItemType;

// From a cell's centre to its markers, in cells.
constexpr float kExitMarkerOffset = 0.494f / GRID_SIDE_SIZE;
constexpr float kPortalMarkerOffset = 0.1f / GRID_SIDE_SIZE;

// By edge: Up, Down, Left, Right.
constexpr int kWallOrders[] = {3809, 3800, 3801, 3802};

constexpr bool LeavesByExits(Type type) {
  return type == Type::DoughNut || type == Type::DoughNut1 || type == Type::Penguin;
}

constexpr bool TakesLivesFromLevel(Type type) {
  return !IsBetween(type, Type::Phonograph, Type::PhonographLeft) &&
         !IsBetween(type, Type::PhonographUp, Type::PhonographDown) &&
         !IsBetween(type, Type::FishBowlWithFish1, Type::FishBowlWithFish5);
}

std::vector<std::string> FullLifePictures(std::span<const Type> types) {
  std::vector<std::string> pictures;
  for (const Type type : types) {
    const PieceDefinition* definition = FindDefinition(type);
    pictures.push_back(PiecePicture(type, definition ? definition->totalLifeCount - 1 : 0));
  }
  return pictures;
}

}  // namespace

engine::Vec3 EliminatePortal::Position() const { return innerGrid->Position() + Towards(direction); }

engine::Vec3 EliminatePortal::FreightStation() const { return outterGrid->Position() - Towards(outDirection); }

EliminateGrid::EliminateGrid(EliminatePage& page, const EliminateGridData& gridData)
    : hIndex(gridData.hIndex),
      wIndex(gridData.wIndex),
      weight(gridData.weight),
      varyType(gridData.varyType),
      direction(gridData.direction),
      parentPage(page),
      host(page.Host()) {}

EliminateGrid::~EliminateGrid() = default;

void EliminateGrid::InitialGrid(const EliminateGridData& gridData) {
  InitialNextGrids(gridData);
  InitialItems(gridData);
  InitialSpawners(gridData);
  InitialExits(gridData);
  OnItemChanged();
}

void EliminateGrid::InitialNextGrids(const EliminateGridData& gridData) {
  for (const EliminateDirection side : kDirections) {
    const auto& rows = gridData.nextGridsH[ToInt(side)].nexts;
    const auto& columns = gridData.nextGridsW[ToInt(side)].nexts;
    for (size_t i = 0; i < rows.size(); ++i) {
      EliminateGrid* next = parentPage.GetGrids().At(rows[i], columns[i]);
      const bool adjoins =
          next && next != this && std::abs(rows[i] - hIndex) <= 1 && std::abs(columns[i] - wIndex) <= 1;
      if (adjoins) directionGrids[ToInt(side)].push_back(next);
    }
  }
}

void EliminateGrid::InitialItems(const EliminateGridData& gridData) {
  for (const EliminateItemData& itemData : gridData.items) {
    const Type type = itemData.itemType;
    if (type == Type::None || type == Type::Random || type == Type::TrainPathListener) continue;
    if (LaysOutItself(itemData)) continue;
    EliminateItem* item = parentPage.GetItemInstance(type);
    if (!item) {
      parentPage.ReportSkipped(type, At());
      continue;
    }
    PlaceNew(*item);
    if (itemData.lifeCount > 0 && TakesLivesFromLevel(type)) item->ResetTotalLifeCount(itemData.lifeCount);
    if (item->EnableGrassSpread()) host.React(PieceReaction::OnGrassChanged, *item);
  }
}

void EliminateGrid::PlaceNew(EliminateItem& item) {
  EliminateItem* earlier = GetItemInLayer(item.GetItemLayer());
  if (earlier && !earlier->IsDying()) parentPage.stock->Discard(*earlier);
  ReplaceItem(&item, {.shouldReset = true});
}

void EliminateGrid::InitialSpawners(const EliminateGridData& gridData) {
  for (const EliminateSpwanData& spawnData : gridData.spawners) {
    const EliminateDirection served = spawnData.direction;
    if (served == None) continue;
    spawners[ToInt(served)] = std::make_unique<EliminateSpawn>(host, *this, spawnData);
    if (spawnData.showSpawnTypes.empty()) continue;
    if (engine::Object* sign = PlaceMarker(EliminateConstant::GRID_SPAWNER, -Towards(served), 0)) {
      ShowSpawnTypes(*sign, FullLifePictures(spawnData.showSpawnTypes), MarkerAngle(served));
    }
  }
}

OneGridItems EliminateGrid::Spawn(EliminateGrid& spawnedToGrid) {
  return ExistSpawner() ? GetSpawner()->Spawn(spawnedToGrid) : OneGridItems{};
}

void EliminateGrid::ResetSpawnerDynamicStrategyItems() {
  for (const auto& spawner : spawners) {
    if (spawner) spawner->SetDynamicStrategyGenerateItems({}, {});
  }
}

bool EliminateGrid::CanSpawn(EliminateItemType itemType) const {
  return ExistSpawner() && GetSpawner()->CanSpawn(itemType);
}

void EliminateGrid::TellSpawnersOfMove() {
  for (const auto& spawner : spawners) {
    if (spawner) spawner->OnOneInteractionDone();
  }
}

void EliminateGrid::InitialExits(const EliminateGridData& gridData) {
  for (const EliminateExitData& exitData : gridData.exits) {
    const EliminateDirection edge = exitData.direction;
    if (edge == None) continue;
    exits[ToInt(edge)] = true;
    PlaceMarker(EliminateConstant::GRID_EXIT, Towards(edge, kExitMarkerOffset), MarkerAngle(edge));
  }
}

engine::Object* EliminateGrid::PlaceMarker(std::string_view name, engine::Vec3 offset, float angle) const {
  engine::Object* marker = host.GetInstance(name, parentPage.MarkerRoot());
  if (!marker) return nullptr;
  marker->SetPosition(Position() - parentPage.Origin() + offset);
  marker->SetAngle(angle);
  return marker;
}

std::optional<engine::Vec3> EliminateGrid::Exit(EliminateItemType itemType) const {
  if (!exits[ToInt(direction)] || !LeavesByExits(itemType)) return std::nullopt;
  return Position() + Towards(direction);
}

std::optional<engine::Vec3> EliminateGrid::Exit(const EliminateItem& exitItem) const {
  const bool stillFrozen = exitItem.GetItemType() == Type::Penguin && exitItem.LifeIndex() > 0;
  return stillFrozen ? std::nullopt : Exit(exitItem.GetItemType());
}

void EliminateGrid::InitialPortal(const EliminatePortalData& portalData) {
  EliminateGrid* outer = parentPage.GetGrids().At(portalData.outterGridH, portalData.outterGridW);
  if (portalData.direction == None || !outer) return;
  portal = {this, outer, direction, outer->direction};
  if (!portalData.visible) return;
  PlaceMarker(EliminateConstant::GRID_PORTALIN, Towards(direction, kPortalMarkerOffset), MarkerAngle(direction));
  outer->PlaceMarker(EliminateConstant::GRID_PORTALOUT, -Towards(outer->direction, kPortalMarkerOffset),
                     MarkerAngle(outer->direction));
}

void EliminateGrid::InitialClapBoards(std::span<const EliminateClapBoardData> clapBoardDatas) {
  for (const EliminateClapBoardData& wallData : clapBoardDatas) {
    const EliminateDirection edge = wallData.direction;
    if (edge == None || ExistClapBoard(edge) || !parentPage.GetGrids().At(wallData.gridH, wallData.gridW)) continue;

    engine::Object* look = PlaceMarker(EliminateConstant::GetItemAssetName(Type::ClapBoard), Towards(edge, 0.5f),
                                       edge == Left || edge == Right ? 90 : 0);
    if (look) look->Need<engine::SortingGroup>().order = kWallOrders[ToInt(edge)];
    parentPage.stock->AddItemCount(Type::ClapBoard);
    EliminateGrid* beyond = parentPage.GetGrids().At(wallData.nextGridH, wallData.nextGridW);
    const auto wall = std::make_shared<EliminateClapBoard>(this, edge, beyond, look);
    AddClapBoard(wall, edge);
    if (beyond) beyond->AddClapBoard(wall, OppositeDirection(edge));
  }
  FrushEnabledNextGrids();
}

void EliminateGrid::AddClapBoard(std::shared_ptr<EliminateClapBoard> wall, EliminateDirection edge) {
  clapBoards[ToInt(edge)] = std::move(wall);
  FrushNeighborClapboardInfluence();
}

void EliminateGrid::ClearClapBoard(EliminateDirection edge) {
  clapBoards[ToInt(edge)] = nullptr;
  FrushNeighborClapboardInfluence();
}

// A wall also closes corners for the eight cells round this one.
void EliminateGrid::FrushNeighborClapboardInfluence() {
  for (int h = -1; h <= 1; ++h) {
    for (int w = -1; w <= 1; ++w) {
      if (EliminateGrid* touched = Neighbour({h, w})) touched->FrushEnabledNextGrids();
    }
  }
}

// A diagonal is cut when walls bar both ways round the corner that it passes.
bool EliminateGrid::ClapBoardStopped(Coord offset) const {
  const EliminateDirection vertical = GridToGridDirection({}, {offset.h, 0});
  const EliminateDirection horizontal = GridToGridDirection({}, {0, offset.w});
  const bool ownVertical = ExistClapBoard(vertical);
  const bool ownHorizontal = ExistClapBoard(horizontal);
  if (vertical == None || horizontal == None) return ownVertical || ownHorizontal;

  const auto walled = [this](Coord at, EliminateDirection edge) {
    const EliminateGrid* cell = Neighbour(at);
    return cell && cell->ExistClapBoard(edge);
  };
  const bool farVertical = walled(offset, OppositeDirection(vertical));
  const bool farHorizontal = walled(offset, OppositeDirection(horizontal));
  return (ownVertical && ownHorizontal) || (farVertical && farHorizontal) ||
         (ownVertical && (farVertical || walled({0, offset.w}, vertical))) ||
         (ownHorizontal && (farHorizontal || walled({offset.h, 0}, horizontal)));
}

void EliminateGrid::FrushEnabledNextGrids() {
  for (const EliminateDirection side : kDirections) {
    NextGrids& enabled = enabledDirGrids[ToInt(side)];
    enabled.clear();
    for (EliminateGrid* next : directionGrids[ToInt(side)]) {
      const Coord offset = next->At() - At();
      if (!ClapBoardStopped(offset)) enabled.push_back({next, offset.h == 0 || offset.w == 0});
    }
  }
}

EliminateGrid::Edges EliminateGrid::CoveredClapBoard(const std::function<bool(Coord)>& covered) const {
  Edges edges;
  for (const EliminateDirection edge : kDirections) {
    if (ExistClapBoard(edge) && covered(At()) && covered(At() + Offset(edge))) edges.push_back(edge);
  }
  return edges;
}

void EliminateGrid::RemoveClapBoard(const Edges& edges, const WallCallback& destroyed) {
  for (const EliminateDirection edge : edges) {
    const std::shared_ptr<EliminateClapBoard> wall = clapBoards[ToInt(edge)];
    if (!wall) continue;
    host.PlaySound(EliminateSoundType::Clapboard, Position());
    wall->grid->ClearClapBoard(wall->direction);
    if (wall->nextGrid) wall->nextGrid->ClearClapBoard(OppositeDirection(wall->direction));
    if (destroyed) destroyed(Position() + Towards(edge, 0.5f), wall->object ? wall->object->Angle() : 0);
    parentPage.stock->MinusItemCount(Type::ClapBoard);
    if (wall->object) host.ReleaseInstance(*wall->object);
  }
}

void EliminateGrid::RemoveClapBoard(const WallCallback& destroyed) {
  RemoveClapBoard({Up, Down, Left, Right}, destroyed);
}

}  // namespace deriz
