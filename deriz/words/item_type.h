#pragma once

#include <optional>
#include <string_view>

namespace deriz {

// Level texts store an item type as its position in this list: add at the end, never reorder.
// clang-format off
#define DERIZ_ITEM_TYPES(X) \
  /*   0 */ X(None) X(Deriz1) X(Deriz2) X(Deriz3) X(Deriz4) X(Deriz5) X(Deriz6) X(Missle) X(Vertical) X(Horizon) \
  /*  10 */ X(Bomb) X(Exchange) X(Grass) X(ClapBoard) X(Virus) X(Shooter) X(Scallop) X(VirusSpawner) X(DevilAngel) \
            X(Filth) \
  /*  20 */ X(Train) X(TrainTail) X(Hat) X(All) X(DoughNut) X(Cookie2) X(TargetBox0) X(TargetBox1) X(TargetBear) \
            X(UnderIce) \
  /*  30 */ X(Letter) X(Locker) X(Linker) X(LinkListener2) X(Step1) X(Step2) X(Step3) X(Step4) X(Step5) X(Collector) \
  /*  40 */ X(MysteryBag) X(Generator5) X(PlaceHolder) X(Random) X(DoughNut1) X(TrainTarget) X(ObstacleFive) \
            X(ObstacleFour) X(ObstacleThree) X(ObstacleTwo) \
  /*  50 */ X(ObstacleOne) X(Cookie1) X(UnderIce1) X(Locker1) X(Letter1x2) X(Letter2x4) X(Letter3x6) X(Letter2x1) \
            X(Letter4x2) X(Letter6x3) \
  /*  60 */ X(Generator1) X(Generator2) X(Generator3) X(Generator4) X(TargetDog) X(MoveBox1) X(MoveBox2) X(MoveBox3) \
            X(MoveBox4) X(MoveBox5) \
  /*  70 */ X(DogBox1) X(DogBox2) X(DogBox3) X(DogBox4) X(DogBox5) X(DyeBag) X(CoverIce1) X(CoverIce2) X(CoverGrass) \
            X(DyeOnlyBag) \
  /*  80 */ X(DyeOnlyBag1) X(DyeOnlyBag2) X(DyeOnlyBag3) X(DyeOnlyBag4) X(DyeOnlyBag5) X(DyeOnlyBag6) X(ShooterUp1) \
            X(ShooterUp2) X(ShooterUp3) X(ShooterUp4) \
  /*  90 */ X(ShooterUp5) X(ShooterDown1) X(ShooterDown2) X(ShooterDown3) X(ShooterDown4) X(ShooterDown5) \
            X(ShooterLeft1) X(ShooterLeft2) X(ShooterLeft3) X(ShooterLeft4) \
  /* 100 */ X(ShooterLeft5) X(ShooterRight1) X(ShooterRight2) X(ShooterRight3) X(ShooterRight4) X(ShooterRight5) \
            X(CombineExchangeExchange) X(CombineExchangeBomb) X(CombineExchangeLine) X(CombineExchangeMissle) \
  /* 110 */ X(CombineBombBomb) X(CombineBombLine) X(CombineBombMissle) X(CombineLineLine) X(CombineLineMissle) \
            X(CombineMissleMissle) X(CoverGrass2) X(UFO) X(UFOListener) X(Icecream) \
  /* 120 */ X(IcecreamListener) X(GemStone1) X(GemStone2) X(Slots) X(SlotsListener) X(GrassRoll1) X(GrassRoll2) \
            X(GrassRoll3) X(GrassRoll4) X(GrassRoll5) \
  /* 130 */ X(WaterBalloon) X(GrassPack) X(GrassPackHorizon1) X(GrassPackHorizon2) X(GrassPackHorizon3) \
            X(GrassPackHorizon4) X(GrassPackHorizon5) X(GrassPackVertical1) X(GrassPackVertical2) \
            X(GrassPackVertical3) \
  /* 140 */ X(GrassPackVertical4) X(GrassPackVertical5) X(GrassPackListener) X(Bottles) X(BottlesListener) \
            X(PiggyBank) X(Cherry) X(ScallopFold) X(Prop) X(Phonograph) \
  /* 150 */ X(PhonographLeft) X(Diaper1) X(Diaper2) X(Diaper3) X(Diaper4) X(Diaper5) X(Diaper6) X(DiaperListener) \
            X(Plasticine) X(Coin) \
  /* 160 */ X(Cookie3) X(ConveyerBelt) X(MiniGameSoap) X(MiniGameTowel) X(MiniGameCloth) X(MiniGameUnicorn) \
            X(MiniGameDiaper) X(MiniGameBottle) X(MiniGameClothBearHat) X(MiniGameClothBearBody) \
  /* 170 */ X(MiniGameClothBearSocks) X(MiniGameToyBear) X(MiniGameToyPanda) X(MiniGameToyCar) \
            X(MiniGameToyDoughnut) X(MiniGameToyRabbit) X(MiniGameToyGiftBox) X(MagicBottle) X(BubbleMachine) \
            X(LinkListener1) \
  /* 180 */ X(Jigsaw) X(JigsawListener) X(JigsawDeriz1) X(JigsawDeriz2) X(JigsawDeriz3) X(JigsawDeriz4) \
            X(JigsawDeriz5) X(JigsawDeriz6) X(Bubble) X(Locker2) \
  /* 190 */ X(PhonographUp) X(PhonographDown) X(Fish) X(FishBowlEmpty1) X(FishBowlEmpty2) X(FishBowlEmpty3) \
            X(FishBowlEmpty4) X(FishBowlEmpty5) X(FishBowlWithFish1) X(FishBowlWithFish2) \
  /* 200 */ X(FishBowlWithFish3) X(FishBowlWithFish4) X(FishBowlWithFish5) X(ObstacleColor) X(ObstacleColorRed1) \
            X(ObstacleColorRed2) X(ObstacleColorRed3) X(ObstacleColorCyan1) X(ObstacleColorCyan2) \
            X(ObstacleColorCyan3) \
  /* 210 */ X(ObstacleColorGreen1) X(ObstacleColorGreen2) X(ObstacleColorGreen3) X(ObstacleColorYellow1) \
            X(ObstacleColorYellow2) X(ObstacleColorYellow3) X(ObstacleColorPupple1) X(ObstacleColorPupple2) \
            X(ObstacleColorPupple3) X(UnderGrass1) \
  /* 220 */ X(UnderGrass2) X(MysteryBag1) X(MysteryBag2) X(MysteryBag3) X(MysteryBag4) X(MysteryBag5) X(Coconut1) \
            X(Coconut2) X(TrainPathListener) X(HardBottles) \
  /* 230 */ X(HardBottleListener) X(Shell) X(CollectorPlaceHoder) X(IceGenerator) X(IceGeneratorListener) X(JamJar) \
            X(Jam) X(BearGenerator) X(BearGeneratorListener) X(Acorn) \
  /* 240 */ X(WaferBiscuits) X(WaferBiscuitsListener) X(CollectRocket) X(CollectRocketRedUp) X(CollectRocketRedDown) \
            X(CollectRocketRedLeft) X(CollectRocketRedRight) X(CollectRocketGreenUp) X(CollectRocketGreenDown) \
            X(CollectRocketGreenLeft) \
  /* 250 */ X(CollectRocketGreenRight) X(CollectRocketBlueUp) X(CollectRocketBlueDown) X(CollectRocketBlueLeft) \
            X(CollectRocketBlueRight) X(CollectRocketYellowUp) X(CollectRocketYellowDown) X(CollectRocketYellowLeft) \
            X(CollectRocketYellowRight) X(CollectRocketPuppleUp) \
  /* 260 */ X(CollectRocketPuppleDown) X(CollectRocketPuppleLeft) X(CollectRocketPuppleRight) \
            X(CollectRocketListener) X(CookieBox) X(Bulb) X(BulbListener) X(CandyStripeHard) X(CandyStripeHardUp) \
            X(CandyStripeHardDown) \
  /* 270 */ X(CandyStripeHardLeft) X(CandyStripeHardRight) X(CandyStripeHardListener) X(CandyStripeSoft) \
            X(CandyStripeSoftUp) X(CandyStripeSoftDown) X(CandyStripeSoftLeft) X(CandyStripeSoftRight) \
            X(CandyStripeSoftListener) X(Popcorn) \
  /* 280 */ X(Flower) X(Coke) X(CokeListener) X(FishBiscuit) X(FishBiscuitBox) X(FishBiscuitBoxHorizon) \
            X(FishBiscuitBoxVertical) X(FishBiscuitBoxListener) X(FishBiscuitBoxMoveListener) X(WhackAMole) \
  /* 290 */ X(WhackAMoleListener) X(Tile) X(Penguin) X(PenguinListener) X(Coconut3) X(CeramicTile) X(JigsawBox) \
            X(PopsicleBucket) X(Popsicle) X(Chicken) \
  /* 300 */ X(ChickenTarget) X(ChickenTargetListener) X(IronBoxCandy) X(CloudGenerator) X(Magnet) X(MagnetListener) \
            X(MilkConveyer) X(MilkConveyerListener) X(Rocket) X(GrassGenerator) \
  /* 310 */ X(GrassGeneratorListener) X(ChargeLightning) X(ChargeLightningListener) X(ChargeLightningBattery) \
            X(Fragstone) X(FragstoneLeaf)
// clang-format on

// Every piece, blocker, collectable, kind of goal and part of a larger object.
enum class EliminateItemType : int {
#define DERIZ_ENUMERATOR(name) name,
  DERIZ_ITEM_TYPES(DERIZ_ENUMERATOR)
#undef DERIZ_ENUMERATOR
};

#define DERIZ_ONE_MORE(name) +1
inline constexpr int kItemTypeCount = DERIZ_ITEM_TYPES(DERIZ_ONE_MORE);
#undef DERIZ_ONE_MORE
inline constexpr int kColourCount = 6;

constexpr int ToInt(EliminateItemType type) { return static_cast<int>(type); }
constexpr bool IsItemType(int number) { return number >= 0 && number < kItemTypeCount; }

// Both ends included.
constexpr bool IsBetween(EliminateItemType type, EliminateItemType first, EliminateItemType last) {
  return type >= first && type <= last;
}

// Whether the type is one of the six colours that match.
constexpr bool IsDerizItemType(EliminateItemType type) {
  return IsBetween(type, EliminateItemType::Deriz1, EliminateItemType::Deriz6);
}

// The special pieces are the missile, the two line pieces, the bomb and the colour ball.
constexpr bool IsSpecialType(EliminateItemType type) {
  return IsBetween(type, EliminateItemType::Missle, EliminateItemType::Exchange);
}

// The enumerator as text; empty for a number that isn't an item type.
std::string_view ItemTypeName(EliminateItemType type);
std::optional<EliminateItemType> ItemTypeNamed(std::string_view name);

}  // namespace deriz
