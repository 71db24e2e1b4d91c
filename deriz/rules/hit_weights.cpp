#include "deriz/rules/hit_weights.h"

#include <algorithm>

#include "deriz/words/fixed_list.h"

namespace deriz {
namespace {

using enum EliminateItemType;

struct WeightRow {
  EliminateItemWeight weight;
  FixedList<EliminateItemType, 56> types;
};

// clang-format off
constexpr WeightRow missleDefaultHitWeight[] = {
    {{0, 100}, {Deriz1, Deriz2, Deriz3, Deriz4, Deriz5, Deriz6, Missle, Horizon, Vertical, Bomb, Coin}},
    {{-100, 100}, {Exchange}},
    {{50, 150}, {ObstacleOne, ObstacleTwo, ObstacleThree, ObstacleFour, ObstacleFive}},
    {{80, 180}, {Icecream, Bottles, HardBottles}},
    {{90, 190}, {Train}},
    {{60, 160}, {GemStone1, GemStone2}},
    {{10, 110}, {UnderGrass1, UnderGrass2, CoverGrass, CoverGrass2, Coconut1, Coconut2, Coconut3}},
    {{0, 120}, {PiggyBank, Grass}},
    {{0, 0}, {DoughNut, Penguin, Rocket}},
    {{20, 120}, {Cookie1, Cookie2, Letter, MysteryBag1, MysteryBag2, MysteryBag3, MysteryBag4, MysteryBag5, CoverIce1,
                 Generator3, Shell, UFO, Linker, IceGenerator, JamJar, Jam, BearGenerator, Acorn, WaferBiscuits,
                 CookieBox, Bulb, CandyStripeHard, CandyStripeSoft, Popcorn, Scallop, Locker1, Flower, Coke,
                 ObstacleColorRed1, ObstacleColorRed2, ObstacleColorRed3, FishBiscuitBox, WhackAMole, Tile,
                 CeramicTile, JigsawBox, PopsicleBucket, Popsicle, Chicken, ChickenTarget, IronBoxCandy,
                 CloudGenerator, Magnet, MilkConveyer, GrassGenerator, ChargeLightning, ChargeLightningBattery,
                 Fragstone}},
};
// clang-format on

// A weight for the head of a family holds for its siblings too, even if they have one of their own.
struct Family {
  EliminateItemType head;
  FixedList<EliminateItemType, 4> siblings;
};

constexpr Family kFamilies[] = {
    {CandyStripeHard, {CandyStripeHardUp, CandyStripeHardDown, CandyStripeHardLeft, CandyStripeHardRight}},
    {CandyStripeSoft, {CandyStripeSoftUp, CandyStripeSoftDown, CandyStripeSoftLeft, CandyStripeSoftRight}},
    {Scallop, {ScallopFold}},
    {Locker1, {Locker2}},
    {ObstacleColorRed1, {ObstacleColorCyan1, ObstacleColorGreen1, ObstacleColorPupple1, ObstacleColorYellow1}},
    {ObstacleColorRed2, {ObstacleColorCyan2, ObstacleColorGreen2, ObstacleColorPupple2, ObstacleColorYellow2}},
    {ObstacleColorRed3, {ObstacleColorCyan3, ObstacleColorGreen3, ObstacleColorPupple3, ObstacleColorYellow3}},
    {FishBiscuitBox, {FishBiscuit, FishBiscuitBoxHorizon, FishBiscuitBoxVertical}},
};

}  // namespace

HitWeights::HitWeights(std::span<const EliminateItemType> types, std::span<const int> weights,
                       std::span<const int> goalWeights) {
  const auto spread = [this](const Family& family) {
    for (EliminateItemType sibling : family.siblings) itemWeights[ToInt(sibling)] = itemWeights[ToInt(family.head)];
  };
  for (const WeightRow& row : missleDefaultHitWeight) {
    for (EliminateItemType type : row.types) itemWeights[ToInt(type)] = row.weight;
  }
  std::ranges::for_each(kFamilies, spread);

  for (size_t i = 0; i < types.size(); ++i) itemWeights[ToInt(types[i])] = {weights[i], goalWeights[i]};
  for (const Family& family : kFamilies) {
    if (std::ranges::find(types, family.head) != types.end()) spread(family);
  }
}

}  // namespace deriz
