#include "deriz/board/pieces/piece_definition.h"

#include <array>

#include "deriz/words/asset_names.h"
#include "deriz/words/effect_names.h"

namespace deriz {
namespace {

using enum EliminateItemType;
using namespace EliminateConstant;
using Fly = EliminateFlyType;
using Layer = EliminateLayer;
using Reaction = PieceReaction;

// A definition in the making. Unless it is told otherwise, a piece counts for its own type when its last life goes.
struct Kind : PieceDefinition {
  bool countsAsItself = true;

  // A copy with one field changed.
  template <class T>
  constexpr Kind With(T PieceDefinition::*field, std::type_identity_t<T> value) const {
    Kind changed = *this;
    changed.*field = value;
    return changed;
  }

  constexpr Kind CountsAs(EliminateItemType target) const {
    Kind changed = With(&Kind::targetType, {target, None});
    changed.countsAsItself = false;
    return changed;
  }
  constexpr Kind CountsNothing() const { return CountsAs(None); }
  constexpr Kind CountsEachLife(EliminateItemType target) const {
    return CountsAs(target).With(&Kind::targetType, {target});
  }
  constexpr Kind LivesOfItsParts() const { return With(&Kind::countLifeFromListeners, true); }
  constexpr Kind Flies(Fly way) const {
    return With(&Kind::flyType, {way, Fly::None}).With(&Kind::playParticleWhenTargetFly, true);
  }
  constexpr Kind Lives(int count) const { return With(&Kind::totalLifeCount, count); }
  constexpr Kind Endless() const { return With(&Kind::enableLifeLoop, true); }
  constexpr Kind In(Layer where) const { return With(&Kind::layer, where); }
  constexpr Kind HitBeside(EliminateItemType colour) const { return With(&Kind::derizInfluence, {colour}); }
  constexpr Kind Unbreakable() const { return HitBeside(None).With(&Kind::destroyRestrictType, {None}); }
  constexpr Kind Acts(PieceConduct way) const { return With(&Kind::conduct, way); }
  constexpr Kind OnHit(Reaction reaction) const { return With(&Kind::onHit, reaction); }
  constexpr Kind OnDeath(Reaction reaction) const { return With(&Kind::onDeath, reaction); }
  constexpr Kind Leaves(std::string_view effect) const { return With(&Kind::deathEffect, effect); }
  constexpr Kind Gives(int moves) const { return CountsNothing().With(&Kind::stepAdd, {moves}); }
};

// Swaps, falls and sways.
constexpr Kind kMovable = [] {
  Kind kind;
  kind.enableSwitch = kind.enableFall = kind.enableWave = true;
  kind.freezeVirusSpread = kind.freezePlasticineSpread = true;
  return kind;
}();

// Matches with its like.
constexpr Kind kMatching = [] {
  Kind kind = kMovable;
  kind.body = PieceBody::Sweet;
  kind.enableDeriz = kind.enableSyntheticMove = true;
  return kind;
}();

// The only pieces that give way to generated and spreading ones.
constexpr Kind kColour = [] {
  Kind kind = kMatching;
  kind.flyType = {Fly::TargetNormal};
  kind.enableGenerateItem = true;
  kind.freezeVirusSpread = kind.freezePlasticineSpread = false;
  return kind;
}();

constexpr Kind kSpecial = kMatching.With(&Kind::enableDeriz, false).With(&Kind::enableDoubleTap, true);

// Moves like a colour and breaks beside a match.
constexpr Kind kLoose = kMovable.HitBeside(All);

// Stands in the way and breaks beside a match. It freezes its cell, or a spawner there would seem to feed the column.
constexpr Kind kFixed = [] {
  Kind kind = Kind{}.HitBeside(All);
  kind.freezeFall = kind.freezeWave = true;
  kind.freezeVirusSpread = kind.freezePlasticineSpread = true;
  kind.freezeGrassSpread = {true};
  return kind;
}();

// Lies under the pieces and takes every hit that they take.
constexpr Kind kFloor = [] {
  Kind kind = Kind{}.In(Layer::Down1);
  kind.body = PieceBody::Floor;
  kind.ignoreCover = true;
  return kind;
}();

// Holds a piece, which can still be matched where it is. That breaks the cover.
constexpr Kind kHolding = [] {
  Kind kind = kFixed.In(Layer::Up1).HitBeside(None);
  kind.freezeSwitch = kind.freezeDoubleTap = true;
  return kind;
}();

// The same, but it falls and sways with its piece.
constexpr Kind kIce = [] {
  Kind kind = kHolding;
  kind.enableFall = kind.enableWave = true;
  kind.freezeFall = kind.freezeWave = false;
  return kind;
}();

// Hides a piece until a match beside it breaks the cover.
constexpr Kind kHiding = kHolding.HitBeside(All).With(&Kind::freezeDeriz, true);

// Takes the colour of a match beside it as it loses its last life but one, and then matches as that colour.
constexpr Kind kDyeBag = [] {
  Kind kind = kLoose.Flies(Fly::TargetNormal);
  kind.enableDeriz = true;
  kind.enableDye = {false, true, false};
  kind.destroyRestrictType = {All, None, All};
  kind.derizInfluence = {None, All};
  return kind;
}();

// Gives one of its goal at every hit.
constexpr Kind kSource = kFixed.Endless().Flies(Fly::TargetPop);

constexpr Kind kGenerator = kFixed.Endless().CountsNothing().Acts(PieceConduct::Generator);
constexpr Kind kDiamondRing =
    kLoose.Flies(Fly::TargetPop).Acts(PieceConduct::DiamondRing).Leaves(PARTICLE_DIAMOND_RING);

// An object of several cells, which its element looks after. Its flags matter only if it is left to stand in a cell.
constexpr Kind kObject = kFixed.With(&Kind::body, PieceBody::Bare);
constexpr Kind kCountedInCode = kObject.CountsNothing();

// Stands in one of an object's cells and passes its hits on. Some of these types belong to a goal's family, and would
// count a second time.
constexpr Kind kPart = kObject.Endless().CountsNothing();
constexpr Kind kShedPart = kPart.With(&Kind::isShedByItsObject, true);
constexpr Kind kHidingPart = kHiding.With(&Kind::body, PieceBody::Bare).Endless().Unbreakable().CountsNothing();

// One with lives of its own, of which it keeps the last for as long as its object stays.
constexpr Kind WearingPart(int lives) {
  return kCountedInCode.Lives(lives).With(&Kind::destroyRestrictType, {None, All});
}

constexpr Kind Falling(const Kind& kind) { return kind.With(&Kind::enableFall, true).With(&Kind::freezeFall, false); }

class Table {
 public:
  constexpr void Add(EliminateItemType type, const Kind& kind) {
    PieceDefinition& row = rows[ToInt(type)] = kind;
    row.itemType = type;
    if (kind.countsAsItself) row.targetType = {type, None};
  }
  constexpr void Add(EliminateItemType first, EliminateItemType last, const Kind& kind) {
    for (int type = ToInt(first); type <= ToInt(last); ++type) Add(static_cast<EliminateItemType>(type), kind);
  }

  // A family whose members have 1, 2, 3... lives.
  constexpr void Numbered(std::initializer_list<EliminateItemType> family, const Kind& kind) {
    int lives = 0;
    for (const EliminateItemType type : family) Add(type, kind.Lives(++lives));
  }

  std::array<PieceDefinition, kItemTypeCount> rows;
};

constexpr void AddMatching(Table& table) {
  table.Add(Deriz1, Deriz6, kColour);
  table.Add(Missle, Exchange, kSpecial);
  table.Add(MiniGameSoap, MiniGameToyGiftBox, kMatching);
  table.Add(WaterBalloon, kMatching.With(&Kind::enableSyntheticMove, false).OnDeath(Reaction::WaterBalloonReaction));
  table.Add(DyeOnlyBag, kDyeBag.Lives(2));
  table.Add(DyeBag, kDyeBag.Lives(3));
}

constexpr void AddLoose(Table& table) {
  table.Add(DoughNut, kMovable.Unbreakable().Flies(Fly::TargetPop));
  table.Add(DoughNut1, kMovable.Unbreakable().Flies(Fly::TargetNormal));
  table.Add(Coin, kLoose.Flies(Fly::TargetNormal));
  table.Add(Diaper1, kLoose.Flies(Fly::TargetPop));
  table.Add(FishBiscuit, kLoose.Flies(Fly::TargetPop));
  table.Add(Acorn, kLoose.Lives(2).Flies(Fly::TargetPop).Leaves(PARTICLE_ACORN1));
  table.Add(Popsicle, kLoose.Lives(2).Flies(Fly::TargetPop));
  table.Add(Shell, kLoose.Lives(3).Flies(Fly::TargetPop).Leaves(PARTICLE_SHELL));
  table.Add(Chicken, kLoose.Lives(4).Flies(Fly::TargetShake));
  table.Add(Scallop, kDiamondRing);
  table.Add(ScallopFold, kDiamondRing.CountsAs(Scallop).With(&Kind::destroyRestrictType, {None}));
  table.Numbered({Cookie1, Cookie2, Cookie3}, kLoose.Flies(Fly::TargetNormal));
  table.Numbered({Coconut1, Coconut2, Coconut3}, kLoose.HitBeside(None));
  table.Numbered({MoveBox1, MoveBox2, MoveBox3, MoveBox4, MoveBox5}, kLoose);
  table.Numbered({MysteryBag1, MysteryBag2, MysteryBag3, MysteryBag4, MysteryBag5}, kLoose);
  table.Add(Step1, kLoose.Gives(1));
  table.Add(Step2, kLoose.Gives(2));
  table.Add(Step3, kLoose.Gives(3));
  table.Add(Step4, kLoose.Gives(4));
  table.Add(Step5, kLoose.Gives(5));
  table.Add(MagicBottle, kLoose.Lives(2).OnDeath(Reaction::MagicBottleGenerateDrops));
  table.Add(Rocket, kLoose.Lives(2).OnDeath(Reaction::RocketFlyReaction));
  table.Add(JigsawBox, kLoose.Lives(2).CountsNothing().OnDeath(Reaction::CollectOneJigsawPiece));
  table.Add(ChargeLightningBattery, kLoose.CountsNothing().OnDeath(Reaction::BatteryChargeLightning));
}

constexpr void AddFixed(Table& table) {
  table.Numbered({ObstacleOne, ObstacleTwo, ObstacleThree, ObstacleFour, ObstacleFive}, kFixed);
  table.Numbered({DogBox1, DogBox2, DogBox3, DogBox4, DogBox5}, kFixed.CountsAs(TargetDog).Flies(Fly::TargetShake));
  table.Numbered({GemStone1, GemStone2}, kFixed.HitBeside(None).Flies(Fly::TargetPop));
  table.Numbered({ObstacleColorRed1, ObstacleColorRed2, ObstacleColorRed3}, kFixed.HitBeside(Deriz1));
  table.Numbered({ObstacleColorCyan1, ObstacleColorCyan2, ObstacleColorCyan3}, kFixed.HitBeside(Deriz3));
  table.Numbered({ObstacleColorGreen1, ObstacleColorGreen2, ObstacleColorGreen3}, kFixed.HitBeside(Deriz2));
  table.Numbered({ObstacleColorYellow1, ObstacleColorYellow2, ObstacleColorYellow3}, kFixed.HitBeside(Deriz4));
  table.Numbered({ObstacleColorPupple1, ObstacleColorPupple2, ObstacleColorPupple3}, kFixed.HitBeside(Deriz5));
  table.Numbered({FishBowlEmpty1, FishBowlEmpty2, FishBowlEmpty3, FishBowlEmpty4, FishBowlEmpty5},
                 kFixed.CountsNothing());
  table.Numbered({FishBowlWithFish1, FishBowlWithFish2, FishBowlWithFish3, FishBowlWithFish4, FishBowlWithFish5},
                 kFixed.CountsNothing());
  table.Add(Virus, kFixed.OnHit(Reaction::OnVirusChanged));
  table.Add(Plasticine, kFixed.OnHit(Reaction::OnPlasticineChanged));
  table.Add(Flower, kFixed.Lives(2).Acts(PieceConduct::Flower).With(&Kind::lifeHitWeights, {20, 0}));
  table.Add(JamJar, kFixed.Lives(2).OnDeath(Reaction::GenerateJam));
  table.Add(CookieBox, kFixed.Lives(3).OnDeath(Reaction::CookieBoxGenerateCookies));
  table.Add(CloudGenerator, kFixed.Lives(3).OnDeath(Reaction::GenerateCoverGrass));
  for (const auto type : {ShooterUp4, ShooterDown4, ShooterLeft4, ShooterRight4}) table.Add(type, kFixed.Lives(4));
}

// What stays for the whole level, or until its goal is met.
constexpr void AddLasting(Table& table) {
  table.Add(PiggyBank, kSource.Acts(PieceConduct::PiggyBank));
  table.Add(Popcorn, kSource.Acts(PieceConduct::Dispenser));
  table.Add(IronBoxCandy, kSource.Acts(PieceConduct::Dispenser).HitBeside(None));
  table.Add(Generator3, kGenerator.With(&Kind::loopDelay, 0.3f));
  table.Add(PopsicleBucket, kGenerator.Lives(3));
  table.Add(BubbleMachine, kFixed.Lives(2).Endless().CountsNothing());
  for (const auto type : {Phonograph, PhonographLeft, PhonographUp, PhonographDown}) {
    table.Add(type, kFixed.Endless().CountsNothing());
  }
  for (const auto type : {Shooter, VirusSpawner, DevilAngel}) table.Add(type, kFixed.Unbreakable().CountsNothing());
  for (const auto type : {PlaceHolder, TrainTail, TrainTarget}) {
    table.Add(type, kFixed.Unbreakable().CountsNothing().With(&Kind::stopLineInfluence, {true}));
  }
}

constexpr void AddCoversAndFloors(Table& table) {
  table.Numbered({CoverIce1, CoverIce2}, kIce);
  table.Add(Locker, kHolding);
  table.Numbered({Locker1, Locker2}, kHolding);
  table.Numbered({CoverGrass, CoverGrass2}, kHiding.In(Layer::Up2));
  table.Add(Tile, kHiding.In(Layer::Up3).Acts(PieceConduct::Tile));

  table.Add(Jam, kFloor.OnHit(Reaction::RefreshJamShow));
  table.Add(Filth, kFloor);
  table.Numbered({UnderGrass1, UnderGrass2}, kFloor.In(Layer::Down2));
  table.Numbered({UnderIce1, UnderIce}, kFloor.In(Layer::Down2));
  table.Add(CeramicTile, kFloor.In(Layer::Down3).Lives(2));
  table.Add(Grass, kFloor.In(Layer::Bottom).Unbreakable().CountsNothing().With(&Kind::enableGrassSpread, true));
}

constexpr void AddBlocks(Table& table) {
  table.Add(Bottles, kObject.Lives(8).CountsEachLife(Bottles).With(&Kind::flyType, {Fly::TargetNormal}));
  table.Add(HardBottles, kObject.Lives(4).CountsEachLife(HardBottles).HitBeside(None));
  table.Add(Icecream, kObject.Lives(6).CountsEachLife(Icecream));
  table.Add(WhackAMole, kObject.Lives(4).CountsEachLife(WhackAMole));
  table.Add(Coke, kCountedInCode.Lives(7)
                      .With(&Kind::targetType, {Coke, Coke, Coke, Coke, Coke, Coke, None})
                      .With(&Kind::derizInfluence, {All, All, All, All, All, All, None}));
  table.Add(Bulb, kCountedInCode.Lives(6));
  table.Add(ChickenTarget, kCountedInCode.Lives(15));
  table.Add(Slots, kCountedInCode.Lives(4));
  table.Add(ChargeLightning, kCountedInCode);
  for (const auto type : {UFO, IceGenerator, BearGenerator}) table.Add(type, kObject.Lives(5));
  table.Add(FishBiscuitBox, kCountedInCode.Lives(4));
  for (const auto type : {BottlesListener, IcecreamListener, WhackAMoleListener, CokeListener, BulbListener,
                          ChickenTargetListener, SlotsListener, ChargeLightningListener, UFOListener,
                          IceGeneratorListener, BearGeneratorListener, FishBiscuitBoxListener}) {
    table.Add(type, kPart);
  }
  table.Add(HardBottleListener, kPart.HitBeside(None));

  table.Add(Penguin, Falling(kObject).Lives(2).Flies(Fly::TargetNormal));
  table.Add(FishBiscuitBoxHorizon, FishBiscuitBoxVertical, Falling(kCountedInCode).Lives(2));
  table.Numbered({Diaper2, Diaper3}, Falling(kCountedInCode));
  table.Numbered({Diaper4, Diaper5, Diaper6}, Falling(kCountedInCode));
  for (const auto type : {PenguinListener, FishBiscuitBoxMoveListener, DiaperListener}) table.Add(type, Falling(kPart));
}

constexpr void AddObjectsOfAnySize(Table& table) {
  table.Numbered({GrassPackHorizon1, GrassPackHorizon2, GrassPackHorizon3, GrassPackHorizon4, GrassPackHorizon5},
                 kCountedInCode);
  table.Numbered({GrassPackVertical1, GrassPackVertical2, GrassPackVertical3, GrassPackVertical4, GrassPackVertical5},
                 kCountedInCode);
  table.Add(GrassPackListener, kPart.With(&Kind::freezeGrassSpread, {false}));
  table.Add(Linker, kObject.LivesOfItsParts().CountsEachLife(Linker));
  for (const auto type : {LinkListener1, LinkListener2}) table.Add(type, WearingPart(2));
  table.Add(WaferBiscuits, kCountedInCode.LivesOfItsParts());
  table.Add(WaferBiscuitsListener, kCountedInCode.Lives(2));
  table.Add(Fragstone, kCountedInCode.LivesOfItsParts());
  table.Add(FragstoneLeaf, WearingPart(3));

  const Kind letter = kFloor.With(&Kind::body, PieceBody::Bare).In(Layer::Down3).LivesOfItsParts().CountsNothing();
  table.Add(Letter, letter.Flies(Fly::TargetShake));
  table.Add(Letter1x2, Letter6x3, letter.Flies(Fly::TargetShake));

  table.Add(Collector, kHidingPart.In(Layer::Top).With(&Kind::enableLifeLoop, false));
  table.Add(CollectorPlaceHoder, kHidingPart.In(Layer::Top));
  table.Add(Jigsaw, kHidingPart.With(&Kind::enableLifeLoop, false));
  table.Add(JigsawListener, kHidingPart);
  table.Add(CollectRocketRedUp, CollectRocketPuppleRight, kCountedInCode.Unbreakable());
  table.Add(CollectRocketListener, kPart.Unbreakable());
}

constexpr void AddObjectsOnPaths(Table& table) {
  table.Add(CandyStripeHardUp, CandyStripeHardRight, kCountedInCode.Endless().HitBeside(None));
  table.Add(CandyStripeHardListener, kShedPart.HitBeside(None));
  table.Add(CandyStripeSoftUp, CandyStripeSoftRight, kCountedInCode.Endless());
  table.Add(Train, kCountedInCode.Flies(Fly::TargetNormal).With(&Kind::isHitWhileAnimating, true));
  for (const auto type : {Magnet, GrassGenerator, MilkConveyer, ConveyerBelt}) table.Add(type, kCountedInCode);
  for (const auto type : {CandyStripeSoftListener, TrainPathListener, MagnetListener, GrassGeneratorListener}) {
    table.Add(type, kShedPart);
  }
  table.Add(MilkConveyerListener, WearingPart(3));
}

constexpr auto kDefinitions = [] {
  Table table;
  AddMatching(table);
  AddLoose(table);
  AddFixed(table);
  AddLasting(table);
  AddCoversAndFloors(table);
  AddBlocks(table);
  AddObjectsOfAnySize(table);
  AddObjectsOnPaths(table);
  return table.rows;
}();

}  // namespace

const PieceDefinition* FindDefinition(EliminateItemType type) {
  if (!IsItemType(ToInt(type))) return nullptr;
  const PieceDefinition& row = kDefinitions[ToInt(type)];
  return row.itemType == None ? nullptr : &row;
}

}  // namespace deriz
