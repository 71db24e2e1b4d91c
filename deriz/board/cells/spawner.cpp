#include "deriz/board/cells/spawner.h"

#include <algorithm>
#include <cstdlib>

#include "deriz/board/board_host.h"
#include "deriz/board/pages/page.h"
#include "deriz/words/weighted_draw.h"

namespace deriz {
namespace {

using enum EliminateItemType;

// After the win, random colours no longer include the sixth.
constexpr std::array winnedItemTypes = {Deriz1, Deriz2, Deriz3, Deriz4, Deriz5};

constexpr bool IsIce(EliminateItemType type) { return IsBetween(type, CoverIce1, CoverIce2); }

// If ice is next in the sequence, the first piece behind it goes ahead, or else one that is left to chance.
void DeferIce(std::vector<EliminateItemType>& sequence, size_t next) {
  if (next == sequence.size() || !IsIce(sequence[next])) return;
  if (std::all_of(sequence.begin() + next, sequence.end(), IsIce)) sequence.push_back(None);
  const auto piece = std::find_if_not(sequence.begin() + next, sequence.end(), IsIce);
  std::rotate(sequence.begin() + next, piece, piece + 1);
}

}  // namespace

EliminateSpawn::EliminateSpawn(BoardHost& host, EliminateGrid& belongGrid, const EliminateSpwanData& spwanData)
    : host(host), belongGrid(belongGrid), direction(spwanData.direction), breakTripple(spwanData.breakTripple) {
  for (const EliminateItemType type : spwanData.centernTypes) {
    if (Accepts(type)) certainTypes.push_back(type);
  }

  // A list of limits that is too short counts as none at all.
  const size_t count = spwanData.itemTypes.size();
  const bool hasMinimums = spwanData.mustExistThresholds.size() >= count;
  const bool hasMaximums = spwanData.sameTimeThresholds.size() >= count;
  for (size_t i = 0; i < count; ++i) {
    if (!Accepts(spwanData.itemTypes[i])) continue;
    const Option option = {
        .type = spwanData.itemTypes[i],
        .rate = i < spwanData.rates.size() ? spwanData.rates[i] : 0,
        .mustExistThreshold = hasMinimums ? spwanData.mustExistThresholds[i] : -1,
        .sameTimeThreshold = hasMaximums ? spwanData.sameTimeThresholds[i] : -1,
        .lessThanTargetCount =
            hasMaximums && i < spwanData.lessThanTargetCounts.size() && spwanData.lessThanTargetCounts[i],
    };
    (IsIce(option.type) ? upSpawnTypes : spawnTypes).push_back(option);
  }
}

// Accepts ice, and types of the Middle layer. Anything else would never fill the cell, and so be made again and again.
bool EliminateSpawn::Accepts(EliminateItemType type) const {
  const PieceDefinition* definition = FindDefinition(type);
  if (type == None || IsIce(type) || (definition && definition->layer == EliminateLayer::Middle)) return true;
  belongGrid.GetParentPage().ReportSkipped(type, belongGrid.At());
  return false;
}

OneGridItems EliminateSpawn::Spawn(EliminateGrid& spawnedToGrid) {
  if (spawnedToGrid.GetItemInLayer(EliminateLayer::Up1)) DeferIce(certainTypes, certainIndex);
  if (host.IsWin()) return WinnedSpwan(spawnedToGrid);
  if (IsCarriedNext()) return TakeCarried(spawnedToGrid);
  const std::optional<Choice> choice = Choose();
  return choice ? MakeWithCover(*choice, spawnedToGrid) : OneGridItems{};
}

// Coins keep coming at their usual rate. Everything else is replaced by plain colours, so that no cell stays empty.
OneGridItems EliminateSpawn::WinnedSpwan(EliminateGrid& spawnedToGrid) {
  if (CanSpawn(Coin)) {
    const EliminatePage& page = belongGrid.GetParentPage();
    if (IsCarriedNext()) {
      const auto& carried = prePageItems.front().middleLayerItem;
      if (carried && carried->GetItemType() == Coin) return TakeCarried(spawnedToGrid);
      prePageItems.pop_front();
      if (!planned.empty()) page.RemoveDynamicStrategyItemID(TakePlanned().plannedID);
    } else if (const std::optional<Choice> choice = Choose()) {
      if (choice->type == Coin) return MakeWithCover(*choice, spawnedToGrid);
      page.RemoveDynamicStrategyItemID(choice->plannedID);
    }
  }
  const bool colourPlanned = !planned.empty() && IsDerizItemType(planned.front().type);
  return {Make(colourPlanned ? TakePlanned() : Choice{RandomColour()}, spawnedToGrid), nullptr};
}

EliminateItemType EliminateSpawn::RandomColour() {
  const EliminateItemType repeated = lastSpawnerdTwo[0] == lastSpawnerdTwo[1] ? lastSpawnerdTwo[0] : None;
  FixedList<EliminateItemType, winnedItemTypes.size()> colours;
  for (const EliminateItemType colour : winnedItemTypes) {
    if (colour != repeated) colours.push_back(colour);
  }
  return colours[host.Random().Whole(0, std::ssize(colours))];
}

bool EliminateSpawn::IsCarriedNext() const {
  return !HasCertainType() && !prePageItems.empty() && !host.ShouldTutoral();
}

OneGridItems EliminateSpawn::TakeCarried(EliminateGrid& spawnedToGrid) {
  OneGridItems carried = prePageItems.front();
  prePageItems.pop_front();
  if (carried.upLayerItem) spareIce.push_back(carried.upLayerItem);
  carried.upLayerItem = TakeSpareIce(spawnedToGrid);
  if (carried.middleLayerItem) PlaceCarried(*carried.middleLayerItem, spawnedToGrid);
  if (carried.middleLayerItem && !planned.empty()) carried.middleLayerItem->dynamicStrategyID = TakePlanned().plannedID;
  return carried;
}

// Carried ice that finds other ice in the cell waits, and comes with the next piece for which there is room.
EliminateItem* EliminateSpawn::TakeSpareIce(EliminateGrid& spawnedToGrid) {
  std::erase_if(spareIce, [](const engine::Ref<EliminateItem>& ice) { return !ice; });
  if (spareIce.empty() || spawnedToGrid.GetItemInLayer(EliminateLayer::Up1)) return nullptr;
  EliminateItem& ice = *spareIce.front();
  spareIce.pop_front();
  PlaceCarried(ice, spawnedToGrid);
  return &ice;
}

void EliminateSpawn::PlaceCarried(EliminateItem& carried, EliminateGrid& spawnedToGrid) const {
  spawnedToGrid.ReplaceItem(&carried, {.shouldResetTrans = true});
  carried.SetPosition(Position());
}

// The level's fixed sequence comes before the plan, and the plan before chance. None in either leaves it to chance.
std::optional<EliminateSpawn::Choice> EliminateSpawn::Choose() {
  EliminateItemType type = None;
  if (HasCertainType()) {
    type = certainTypes[certainIndex++];
  } else if (!planned.empty()) {
    type = planned.front().type;
  }
  if (type == None) type = ChooseFreely().value_or(None);
  if (type == None) return std::nullopt;

  Remember(type);
  return Choice{type, planned.empty() ? -1 : TakePlanned().plannedID};
}

std::optional<EliminateItemType> EliminateSpawn::ChooseFreely() {
  Excluded excluded;
  if (IsDerizItemType(lastSpawneredItemType) && !host.ShouldTutoral() &&
      dynamicStrategySameInteractionRoundSpawnCount <= dynamicStrategySameInteractionRoundCountThreshold) {
    if (const float repeatRate = host.GetDynamicStrategySpawnSameTypeRate(*this); repeatRate > 0) {
      if (host.Random().Real(0, 1) <= repeatRate) return lastSpawneredItemType;
      excluded[0] = lastSpawneredItemType;
    }
  }
  if (breakTripple && lastSpawnerdTwo[0] == lastSpawnerdTwo[1]) excluded[1] = lastSpawnerdTwo[0];

  // A repeated colour is better than no piece.
  const std::optional<EliminateItemType> type = Draw(spawnTypes, excluded);
  return type ? type : Draw(spawnTypes, {});
}

// The first type of which the page has too few, or else a random one. Nothing if all are held back.
std::optional<EliminateItemType> EliminateSpawn::Draw(std::span<const Option> among, const Excluded& excluded) {
  int64_t sum = 0;
  for (const Option& option : among) {
    if (IsHeldBack(option, excluded)) continue;
    sum += option.rate;
    if (CountOf(option.type) >= option.mustExistThreshold) continue;
    if (option.type != None) return option.type;
    break;
  }
  if (sum <= 0) return std::nullopt;

  const auto rateAt = [&](int i) {
    return IsHeldBack(among[i], excluded) ? std::nullopt : std::optional(among[i].rate);
  };
  return among[DrawUpTo(sum, std::ssize(among), rateAt, host.Random()).value_or(0)].type;
}

bool EliminateSpawn::IsHeldBack(const Option& option, const Excluded& excluded) const {
  const int count = CountOf(option.type);
  return (option.sameTimeThreshold > 0 && count >= option.sameTimeThreshold) ||
         (option.lessThanTargetCount && count >= host.TargetCount(option.type, /*includePreCount=*/false)) ||
         option.type == excluded[0] || option.type == excluded[1];
}

int EliminateSpawn::CountOf(EliminateItemType type) const { return belongGrid.GetParentPage().GetItemCount(type); }

EliminateSpawn::Choice EliminateSpawn::TakePlanned() {
  const Choice first = planned.front();
  planned.pop_front();
  return first;
}

void EliminateSpawn::Remember(EliminateItemType type) {
  lastSpawneredItemType = IsDerizItemType(type) ? type : None;
  lastSpawnerdTwo = {lastSpawneredItemType, lastSpawnerdTwo[0]};
  ++dynamicStrategySameInteractionRoundSpawnCount;
}

OneGridItems EliminateSpawn::MakeWithCover(Choice choice, EliminateGrid& spawnedToGrid) {
  EliminateItem* piece = Make(choice, spawnedToGrid);
  return {piece, piece ? UpLayerSpawnItem(spawnedToGrid) : nullptr};
}

EliminateItem* EliminateSpawn::UpLayerSpawnItem(EliminateGrid& spawnedToGrid) {
  if (spawnedToGrid.GetItemInLayer(EliminateLayer::Up1)) return nullptr;
  if (EliminateItem* carried = TakeSpareIce(spawnedToGrid)) return carried;
  const std::optional<EliminateItemType> cover = Draw(upSpawnTypes, {});
  return cover ? Make({*cover}, spawnedToGrid) : nullptr;
}

EliminateItem* EliminateSpawn::Make(Choice choice, EliminateGrid& spawnedToGrid) {
  EliminateItem* item = spawnedToGrid.GetParentPage().GetItemInstance(choice.type);
  if (!item) return nullptr;
  spawnedToGrid.PlaceNew(*item);
  item->SetPosition(Position());
  item->dynamicStrategyID = choice.plannedID;
  return item;
}

void EliminateSpawn::OnOneInteractionDone() {
  lastSpawneredItemType = None;
  dynamicStrategySameInteractionRoundSpawnCount = 0;
}

engine::Vec3 EliminateSpawn::Position() const { return belongGrid.Position() - Towards(direction); }

bool EliminateSpawn::CanSpawn(EliminateItemType itemType) const {
  return std::ranges::find(spawnTypes, itemType, &Option::type) != spawnTypes.end();
}

std::vector<EliminateItemType> EliminateSpawn::SpawnDerizTypes() const {
  std::vector<EliminateItemType> types;
  for (const Option& option : spawnTypes) {
    if (IsDerizItemType(option.type)) types.push_back(option.type);
  }
  return types;
}

std::vector<EliminateItemType> EliminateSpawn::GetCanDynamicSpawnTypes() const {
  std::vector<EliminateItemType> types;
  for (const Option& option : spawnTypes) {
    if (option.sameTimeThreshold == -1 && !option.lessThanTargetCount) types.push_back(option.type);
  }
  return types;
}

int EliminateSpawn::DistanceToInteractionLine(Coord lastMove) const {
  const Coord offset = lastMove - belongGrid.At();
  return std::abs(Offset(direction).h != 0 ? offset.w : offset.h);
}

void EliminateSpawn::SetDynamicStrategyGenerateItems(std::span<const int> itemIDs,
                                                     std::span<const EliminateItemType> itemTypes) {
  planned.clear();
  for (size_t i = 0; i < std::min(itemIDs.size(), itemTypes.size()); ++i) planned.push_back({itemTypes[i], itemIDs[i]});
}

}  // namespace deriz
