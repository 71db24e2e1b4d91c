#include "deriz/presentation/item_sounds.h"

#include <limits>

namespace deriz {
namespace {

using I = EliminateItemType;
using S = EliminateSoundType;

struct Lives {
  int least;
  int most;
};

constexpr int kMany = std::numeric_limits<int>::max();
constexpr Lives kAny = {-kMany, kMany};
constexpr Lives Only(int life) { return {life, life}; }
constexpr Lives From(int life) { return {life, kMany}; }

struct Types {
  constexpr Types(I only) : first(only), last(only) {}
  constexpr Types(I first, I last) : first(first), last(last) {}
  I first;
  I last;
};

struct Row {
  Types types;
  S sound;
  Lives lives = kAny;
  bool variantByLife = false;
};

constexpr Types kShooters = {I::ShooterUp1, I::ShooterRight5};
constexpr Types kCrates = {I::ObstacleFive, I::ObstacleOne};
constexpr Types kMoveAndDogBoxes = {I::MoveBox1, I::DogBox5};
constexpr Types kFishBowls = {I::FishBowlEmpty1, I::FishBowlWithFish5};
constexpr Types kColourBoxes = {I::ObstacleColorRed1, I::ObstacleColorPupple3};
constexpr Types kCoconuts = {I::Coconut1, I::Coconut2};

// The first row that fits counts.
// clang-format off
constexpr Row kRows[] = {
    {I::ClapBoard, S::Clapboard},
    {I::Virus, S::Virus},
    {I::Shooter, S::RadarCharge, From(1)}, {I::Shooter, S::RadarEmit},
    {kShooters, S::RadarCharge, From(1)}, {kShooters, S::RadarEmit},
    {I::Scallop, S::DiamondRing}, {I::ScallopFold, S::DiamondRing},
    {I::DoughNut, S::TargetCat}, {I::DoughNut1, S::TargetCat},
    {I::Cookie1, S::Cookie2, Only(1)}, {I::Cookie1, S::Cookie3, Only(2)}, {I::Cookie1, S::Cookie1},
    {I::Cookie2, S::Cookie2, Only(1)}, {I::Cookie2, S::Cookie3, Only(2)}, {I::Cookie2, S::Cookie1},
    {I::Cookie3, S::Cookie2, Only(1)}, {I::Cookie3, S::Cookie3, Only(2)}, {I::Cookie3, S::Cookie1},
    {I::UnderIce, S::UnderIce1, Only(0)}, {I::UnderIce, S::UnderIce2},
    {I::UnderIce1, S::UnderIce1, Only(0)}, {I::UnderIce1, S::UnderIce2},
    {I::Letter, S::Letter},
    {I::Locker, S::Locker}, {I::Locker1, S::Locker}, {I::Locker2, S::Locker},
    {I::LinkListener2, S::LinkerListener, Only(1)},
    {{I::Step1, I::Step5}, S::StepAdd},
    {I::Collector, S::Collector},
    {I::MysteryBag, S::MysteryBag2, Only(1)}, {I::MysteryBag, S::MysteryBag1},
    {{I::Generator1, I::Generator4}, S::Generator}, {I::Generator5, S::Generator},
    {kCrates, S::ObstacleFive4, Only(3)}, {kCrates, S::ObstacleFive5, Only(4)}, {kCrates, S::ObstacleFive123},
    {{I::DogBox1, I::DogBox5}, S::DogBoxCollect, Only(0)},
    {kMoveAndDogBoxes, S::DogBox123, {0, 2}},
    {kMoveAndDogBoxes, S::DogBox4, Only(3)},
    {kMoveAndDogBoxes, S::DogBox5, Only(4)},
    {I::DyeBag, S::Dye}, {{I::DyeOnlyBag, I::DyeOnlyBag6}, S::Dye},
    {{I::CoverIce1, I::CoverIce2}, S::CoverIce},
    {I::CoverGrass, S::CoverGrass}, {I::CoverGrass2, S::CoverGrass},
    {I::UFO, S::UFOCharge, From(1)}, {I::UFO, S::UFOExplode},
    {{I::GemStone1, I::GemStone2}, S::GemStone},
    {I::GrassPack, S::GrassPackSpread},
    {I::PiggyBank, S::PiggyBank},
    {I::Cherry, S::Cherry},
    {I::Diaper1, S::DiaperCollect}, {I::Diaper2, S::DiaperShow}, {{I::Diaper3, I::Diaper6}, S::DiaperRive},
    {I::Plasticine, S::Plasticine},
    {I::MagicBottle, S::MagicBottle},
    {I::BubbleMachine, S::BubbleMachine1, Only(0)}, {I::BubbleMachine, S::BubbleMachine2},
    {kFishBowls, S::FishBowClear, Only(0)}, {kFishBowls, S::FishBowDestroy},
    {kColourBoxes, S::ColorBox1, Only(0)}, {kColourBoxes, S::ColorBox2, Only(1)}, {kColourBoxes, S::ColorBox3, Only(2)},
    {{I::UnderGrass1, I::UnderGrass2}, S::UnderGrassIndenpendence},
    {kCoconuts, S::Coconut1, Only(0)}, {kCoconuts, S::Coconut2, Only(1)}, {kCoconuts, S::Coconut3, Only(2)},
    {I::Coconut3, S::Coconut1, Only(0)}, {I::Coconut3, S::Coconut2, Only(1)}, {I::Coconut3, S::Coconut3, Only(2)},
    {I::Shell, S::Shell1, Only(0)}, {I::Shell, S::Shell2, Only(1)}, {I::Shell, S::Shell3, Only(2)},
    {I::JamJar, S::JamJar1, Only(0)}, {I::JamJar, S::JamJar2},
    {I::Jam, S::Jam},
    {I::Acorn, S::Acorn},
    {I::WaferBiscuitsListener, S::WaferBiscuitsBomb, Only(0)}, {I::WaferBiscuitsListener, S::WaferBiscuitsBreak},
    {I::CookieBox, S::CookieBox1, Only(0)}, {I::CookieBox, S::CookieBox2, Only(1)},
    {I::CookieBox, S::CookieBox3, Only(2)},
    {I::Popcorn, S::PopcornCollect},
    {I::Flower, S::FlowerDestroy, Only(0)}, {I::Flower, S::FlowerUnfold, Only(1)},
    {I::FishBiscuit, S::FishBiscuit},
    {I::Tile, S::Tile},
    {I::CeramicTile, S::CeramicTile},
    {I::JigsawBox, S::JigsawBox1, Only(0)}, {I::JigsawBox, S::JigsawBox2, Only(1)},
    {I::PopsicleBucket, S::PopsicleBucket, kAny, true},
    {I::Popsicle, S::Popsicle, kAny, true},
    {I::Chicken, S::Chicken, kAny, true},
    {I::IronBoxCandy, S::IronBoxCandyCollect},
    {I::CloudGenerator, S::CloudGenerator, kAny, true},
    {I::Rocket, S::RocketBox1, Only(0)}, {I::Rocket, S::RocketBox2, Only(1)},
    {I::ChargeLightningBattery, S::ChargeLightningBattery, kAny, true},
    {I::FragstoneLeaf, S::None, Only(0)}, {I::FragstoneLeaf, S::FragstoneLeaf, kAny, true},
};
// clang-format on

}  // namespace

SoundVariant SoundOfItem(EliminateItemType itemType, int lifeCount) {
  if (itemType < I::ClapBoard) return {};  // the pieces that are hit most have no sound of their own
  for (const Row& row : kRows) {
    if (!IsBetween(itemType, row.types.first, row.types.last)) continue;
    if (lifeCount >= row.lives.least && lifeCount <= row.lives.most) {
      return {row.sound, row.variantByLife ? lifeCount : 0};
    }
  }
  return {};
}

}  // namespace deriz
