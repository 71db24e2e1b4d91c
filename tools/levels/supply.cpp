#include "tools/levels/supply.h"

#include <algorithm>

#include "deriz/board/level/object_plan.h"
#include "deriz/words/goal_types.h"
#include "deriz/words/piece_definition.h"
#include "deriz/words/type_table.h"

namespace tools {
namespace {

using namespace deriz;
using enum EliminateItemType;
using Type = EliminateItemType;

// What a piece gives towards a goal that its row of the piece table doesn't name.
struct Gift {
  Type goal = None;
  int count = 0;
  bool forEachCell = false;
};

constexpr TypeRow<Gift> kGiftRows[] = {
    {Bulb, {Bulb, 6}},
    {ChickenTarget, {ChickenTarget, 1}},
    {Slots, {Slots, 1}},
    {ChargeLightning, {ChargeLightning, 1}},
    {Fragstone, {Fragstone, 1}},
    {Train, {Train, 1}},
    {Jigsaw, {Jigsaw, 1}},
    {Magnet, {Magnet, 2}},
    {{Letter1x2, Letter6x3}, {Letter, 1}},
    {{CandyStripeHardUp, CandyStripeHardRight}, {CandyStripeHard, 1}},
    {{CandyStripeSoftUp, CandyStripeSoftRight}, {CandyStripeSoft, 1}},
    {Linker, {Linker, 1, true}},
    {WaferBiscuits, {WaferBiscuits, 1, true}},
    {MilkConveyer, {MilkConveyer, 1, true}},
    {FishBiscuitBox, {FishBiscuit, 4}},
    {{FishBiscuitBoxHorizon, FishBiscuitBoxVertical}, {FishBiscuit, 2}},
    {{Diaper2, Diaper3}, {Diaper1, 2}},
    {{Diaper4, Diaper6}, {Diaper1, 4}},
    {BearGenerator, {DoughNut, 3}},
    {CookieBox, {Cookie2, 3}},
    {{FishBowlWithFish1, FishBowlWithFish5}, {Fish, 1}},
    {Generator3, {Deriz6, kPlenty}},
    {PopsicleBucket, {Popsicle, kPlenty}},
    {BubbleMachine, {BubbleMachine, kPlenty}},
};
constexpr TypeTable kGifts(kGiftRows);

int Plus(int a, int b) { return std::min(a + b, kPlenty); }

int Yield(Type piece, Type goal, int cells = 1) {
  if (const Gift gift = kGifts[piece]; gift.goal == goal) return gift.count * (gift.forEachCell ? cells : 1);
  const PieceDefinition* definition = FindDefinition(piece);
  int lives = 0;
  for (int life = 0; definition && life < definition->totalLifeCount; ++life) {
    lives += MergeNoNecessaryType(definition->targetType[life]) == goal;
  }
  return lives > 0 && definition->enableLifeLoop ? kPlenty : lives;
}

template <class Worth>
int Sum(const EliminateGridData& cell, Worth worth) {
  int sum = 0;
  for (const EliminateItemData& item : cell.items) {
    if (!item.isRandomItem && !LaysOutItself(item)) sum = Plus(sum, worth(item.itemType));
  }
  for (const EliminateSpwanData& spawner : cell.spawners) {
    for (const Type type : spawner.centernTypes) sum = Plus(sum, worth(type));
    if (std::ranges::any_of(DrawnTypes(spawner), [&](Type type) { return worth(type) > 0; })) return kPlenty;
  }
  return sum;
}

bool IsMadeByThePlayer(Type goal) {
  return IsSpecialType(goal) || goal == Prop || ItemTypeName(goal).starts_with("Combine");
}

// Grass can spread to every bare cell, if there is any to begin with.
int GrassSupply(const EliminatePageData& page) {
  const bool isSown = std::ranges::any_of(PlanObjects(page), [](const ObjectPlan& object) {
    return object.record->itemType == GrassGenerator || MergeNoNecessaryType(object.record->itemType) == GrassPack;
  });
  const int grassed = Stock(page, Grass);
  return isSown || grassed > 0 ? static_cast<int>(page.grids.size()) - grassed : 0;
}

// Only what is sure to come: a draw among several types may always go the other way.
int GeneratedSupply(const EliminateGenerateData& record, const EliminatePageData& page, Type goal) {
  const auto leastOf = [goal](const std::vector<Type>& types) {
    const auto yield = [goal](Type type) { return Yield(type, goal); };
    return types.empty() ? 0 : yield(std::ranges::min(types, {}, yield));
  };
  int64_t each = leastOf(record.samePlaceTypes) + int64_t{record.mayCount} * leastOf(record.mayTypes);
  for (const Type type : record.mustTypes) each += Yield(type, goal);
  const int sources = Stock(page, record.destroyType);
  const bool isEndless = sources > 0 && FindDefinition(record.destroyType)->enableLifeLoop;
  return static_cast<int>(std::min<int64_t>(each * (isEndless ? kPlenty : sources), kPlenty));
}

}  // namespace

std::vector<Type> DrawnTypes(const EliminateSpwanData& spawner) {
  std::vector<Type> types;
  for (size_t i = 0; i < spawner.itemTypes.size(); ++i) {
    if (spawner.rates[i] > 0 || spawner.mustExistThresholds[i] > 0) types.push_back(spawner.itemTypes[i]);
  }
  return types;
}

int Supply(const EliminateGridData& cell, Type goal) {
  if (goal == Cherry && cell.varyType != None) return kPlenty;
  return Sum(cell, [goal](Type type) { return Yield(type, goal); });
}

int Supply(const EliminateLevelData& level, const EliminatePageData& page, Type goal) {
  if (IsMadeByThePlayer(goal)) return kPlenty;
  if (goal == Grass) return GrassSupply(page);
  int supply = 0;
  for (const EliminateGridData& cell : page.grids) supply = Plus(supply, Supply(cell, goal));
  for (const ObjectPlan& object : PlanObjects(page)) {
    supply = Plus(supply, Yield(object.record->itemType, goal, static_cast<int>(object.cells.size())));
  }
  for (const EliminateGenerateData& record : level.generateDatas) {
    supply = Plus(supply, GeneratedSupply(record, page, goal));
  }
  return supply;
}

int Stock(const EliminatePageData& page, Type type) {
  if (!FindDefinition(type)) return 0;
  int stock = 0;
  for (const EliminateGridData& cell : page.grids)
    stock = Plus(stock, Sum(cell, [type](Type one) { return one == type; }));
  for (const ObjectPlan& object : PlanObjects(page)) stock = Plus(stock, object.record->itemType == type);
  return stock;
}

}  // namespace tools
