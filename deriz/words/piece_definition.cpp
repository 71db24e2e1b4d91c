// The table of all pieces. A new one needs no more than its lives: with `table.Add(Almond, kLoose.Lives(2))` an almond
// falls, breaks beside a match, is wanted by bees, and shows its pictures as piece and goal icon. With `Flies`, a copy
// flies to the goal.
#include "deriz/words/piece_definition.h"

#include "deriz/words/asset_names.h"
#include "deriz/words/piece_kinds.h"

namespace deriz {
namespace {

using enum EliminateItemType;
using namespace EliminateConstant;
using Fly = EliminateFlyType;
using Kind = PieceKind;
using Layer = EliminateLayer;
using Player = PlayerClass;
using Reaction = PieceReaction;
using S = EliminateSoundType;

constexpr void AddMatching(PieceTable& table) {
  table.Add({Deriz1, ITEM_DERIZ1},
            kColour.Icon("eliminate/items/base/deriz_target/target_deriz1").Copy(FLY_DERIZ1).Breaks(PARTICLE_DERIZ1));
  table.Add({Deriz2, ITEM_DERIZ2},
            kColour.Icon("eliminate/items/base/deriz_target/target_deriz2").Copy(FLY_DERIZ2).Breaks(PARTICLE_DERIZ2));
  table.Add({Deriz3, ITEM_DERIZ3},
            kColour.Icon("eliminate/items/base/deriz_target/target_deriz3").Copy(FLY_DERIZ3).Breaks(PARTICLE_DERIZ3));
  table.Add({Deriz4, ITEM_DERIZ4},
            kColour.Icon("eliminate/items/base/deriz_target/target_deriz4").Copy(FLY_DERIZ4).Breaks(PARTICLE_DERIZ4));
  table.Add({Deriz5, ITEM_DERIZ5},
            kColour.Icon("eliminate/items/base/deriz_target/target_deriz5").Copy(FLY_DERIZ5).Breaks(PARTICLE_DERIZ5));
  table.Add({Deriz6, ITEM_DERIZ6},
            kColour.Icon("eliminate/items/base/deriz_target/target_deriz6").Copy(FLY_DERIZ6).Breaks(PARTICLE_DERIZ6));

  table.Add({Missle, ITEM_MISSLE},
            kSpecial.Icon("eliminate/items/base/prop_target/target_missle").Copy(NORMAL_FLY_MISSLE));
  table.Add({Vertical, ITEM_VERTICAL},
            kSpecial.Icon("eliminate/items/base/prop_target/target_vertical").Copy(FLY_VERTICAL));
  table.Add({Horizon, ITEM_HORIZON},
            kSpecial.Icon("eliminate/items/base/prop_target/target_horizon").Copy(FLY_HORIZON));
  table.Add({Bomb, ITEM_BOMB}, kSpecial.Icon("eliminate/items/base/prop_target/target_bomb").Copy(FLY_BOMB));
  table.Add({Exchange, ITEM_EXCHANGE},
            kSpecial.Icon("eliminate/items/base/prop_target/target_exchange").Copy(FLY_EXCHANGE).Weighs(-100, 100));

  table.Add({{MiniGameSoap, ITEM_MINIGAME_SOAP},
             {MiniGameTowel, ITEM_MINIGAME_TOWEL},
             {MiniGameCloth, ITEM_MINIGAME_CLOTH},
             {MiniGameUnicorn, ITEM_MINIGAME_UNICORN},
             {MiniGameDiaper, ITEM_MINIGAME_DIAPER},
             {MiniGameBottle, ITEM_MINIGAME_BOTTLE},
             {MiniGameClothBearHat, ITEM_MINIGAME_CLOTH_BEAR_HAT},
             {MiniGameClothBearBody, ITEM_MINIGAME_CLOTH_BEAR_BODY},
             {MiniGameClothBearSocks, ITEM_MINIGAME_CLOTH_BEAR_SOCKS},
             {MiniGameToyBear, ITEM_MINIGAME_TOY_BEAR},
             {MiniGameToyPanda, ITEM_MINIGAME_TOY_PANDA},
             {MiniGameToyCar, ITEM_MINIGAME_TOY_CAR},
             {MiniGameToyDoughnut, ITEM_MINIGAME_TOY_DOUGHNUT},
             {MiniGameToyRabbit, ITEM_MINIGAME_TOY_RABBIT},
             {MiniGameToyGiftBox, ITEM_MINIGAME_TOY_GIFT_BOX}},
            kMatching);
  table.Add({WaterBalloon, ITEM_WATER_BALLOON}, kMatching.With(&Kind::enableSyntheticMove, false)
                                                    .OnDeath(Reaction::WaterBalloonReaction)
                                                    .Copy(FLY_WATER_BALLOON)
                                                    .Breaks(PARTICLE_WATER_BALLOON));

  // Takes the colour of a match beside it as it loses its last life but one, and then matches as that colour.
  Kind dyeBag = kLoose.Flies(Fly::TargetNormal).Sounds(S::Dye).PassedOver();
  dyeBag.enableDeriz = true;
  dyeBag.enableDye = {false, true, false};
  dyeBag.destroyRestrictType = {All, None, All};
  dyeBag.derizInfluence = {None, All};
  table.Add({DyeOnlyBag, ITEM_DYEONLYBAG}, dyeBag.Lives(2).Copy(FLY_DYEONLYBAG).Breaks(PARTICLE_OBSTACLE_FLUID));
  table.Add({DyeBag, ITEM_DYEBAG},
            dyeBag.Lives(3)
                .Copy(FLY_DYEBAG)
                .BreaksInStages({PARTICLE_OBSTACLE_FLUID, PARTICLE_OBSTACLE_FLUID, PARTICLE_DYE_BOW},
                                PARTICLE_OBSTACLE_FLUID));
}

constexpr void AddLoose(PieceTable& table) {
  table.Add({DoughNut, ITEM_DOUGHNUT}, kMovable.Unbreakable()
                                           .Flies(Fly::TargetPop)
                                           .Icon("eliminate/items/middle/07doughnut/target_doughnut")
                                           .Copy(FLY_DOUGHNUT)
                                           .Sounds(S::TargetCat)
                                           .Weighs(0, 0)
                                           .SeenAs(Player::Dropping));
  table.Add({DoughNut1, ITEM_DOUGHNUT1}, kMovable.Unbreakable()
                                             .Flies(Fly::TargetNormal)
                                             .Icon("eliminate/items/middle/07doughnut/target_doughnut1")
                                             .Copy(FLY_DOUGHNUT1)
                                             .Sounds(S::TargetCat)
                                             .SeenAs(Player::Dropping));
  table.Add({Coin, ITEM_COIN}, kLoose.Quiet()
                                   .Flies(Fly::TargetNormal)
                                   .Icon("eliminate/items/middle/06coin/target_coin")
                                   .Copy(FLY_COIN)
                                   .Weighs(0, 100));
  table.Add(
      {Diaper1, ITEM_DIAPER1},
      kLoose.Flies(Fly::TargetPop).Copy(FLY_DIAPER).Breaks(PARTICLE_DIAPER1).Sounds(S::DiaperCollect).PassedOver());
  table.Add({FishBiscuit, ITEM_FISH_BISCUIT}, kLoose.Flies(Fly::TargetPop)
                                                  .Icon("eliminate/items/middle/32fish_biscuit/target_fish_biscuit")
                                                  .Copy(FLY_FISH_BISCUIT)
                                                  .Breaks(PARTICLE_FISH_BISCUIT)
                                                  .Sounds(S::FishBiscuit)
                                                  .WeighsAs(FishBiscuitBox));
  table.Add({Acorn, ITEM_ACORN}, kLoose.Lives(2)
                                     .Flies(Fly::TargetPop)
                                     .Icon("eliminate/items/middle/20acorn/target_acorn")
                                     .Copy(FLY_ACORN)
                                     .Breaks(PARTICLE_ACORN2)
                                     .Leaves(PARTICLE_ACORN1)
                                     .Sounds(S::Acorn));
  table.Add({Popsicle, ITEM_POPSICLE}, kLoose.Lives(2)
                                           .Flies(Fly::TargetPop)
                                           .Icon("eliminate/items/middle/35popsicle_bucket/target_popsicle")
                                           .Copy(FLY_POPSICLE)
                                           .Breaks(PARTICLE_POPSICLE1, PARTICLE_POPSICLE2)
                                           .SoundsByLife(S::Popsicle));
  table.Add({Shell, ITEM_SHELL}, kLoose.Lives(3)
                                     .Flies(Fly::TargetPop)
                                     .Icon("eliminate/items/middle/14shell/target_shell")
                                     .Copy(FLY_SHELL)
                                     .BreaksInStages({PARTICLE_SHELL, PARTICLE_SHELL1, PARTICLE_SHELL2})
                                     .Leaves(PARTICLE_SHELL)
                                     .Sounds({S::Shell1, S::Shell2, S::Shell3}));
  table.Add({Chicken, ITEM_CHICKEN},
            kLoose.Lives(4)
                .Flies(Fly::TargetShake)
                .Icon("eliminate/items/middle/36chicken/target_chicken")
                .Copy(FLY_CHICKEN)
                .BreaksInStages({PARTICLE_CHICKEN1, PARTICLE_CHICKEN2, PARTICLE_CHICKEN3, PARTICLE_CHICKEN4})
                .SoundsByLife(S::Chicken));

  const Kind diamondRing = kLoose.Quiet()
                               .Flies(Fly::TargetPop)
                               .Behaves(PieceBehaviour::DiamondRing)
                               .Leaves(PARTICLE_DIAMOND_RING)
                               .Sounds(S::DiamondRing);
  table.Add({Scallop, ITEM_DIAMOND_RING},
            diamondRing.Icon("eliminate/items/middle/27diamond_ring/target_diamond_ring").Copy(FLY_DIAMOND_RING));
  table.Add({ScallopFold, ITEM_DIAMOND_RING_FOLD},
            diamondRing.CountsAs(Scallop).With(&Kind::destroyRestrictType, {None}).WeighsAs(Scallop));

  const Kind cookie =
      kLoose.Flies(Fly::TargetNormal)
          .Icon("eliminate/items/middle/05cookie/target_cookie")
          .Copy(FLY_COOKIE)
          .BreaksInStages({PARTICLE_OBSTACLE_COOKIE1, PARTICLE_OBSTACLE_COOKIE2, PARTICLE_OBSTACLE_COOKIE3})
          .Sounds({S::Cookie1, S::Cookie2, S::Cookie3}, S::Cookie1);
  table.Numbered({{Cookie1, ITEM_COOKIE1}, {Cookie2, ITEM_COOKIE2}}, cookie);
  table.Add({Cookie3, ITEM_COOKIE3}, cookie.Lives(3).PassedOver());

  const Kind coconut = kLoose.HitBeside(None)
                           .Icon("eliminate/items/middle/04coconut/target_coconut")
                           .BreaksInStages({PARTICLE_COCONUT1, PARTICLE_COCONUT2, PARTICLE_COCONUT3})
                           .Sounds({S::Coconut1, S::Coconut2, S::Coconut3})
                           .Weighs(10, 110);
  table.Numbered({{Coconut1, ITEM_COCONUT1}, {Coconut2, ITEM_COCONUT2}}, coconut);
  table.Add({Coconut3, ITEM_COCONUT3}, coconut.Lives(3).SeenAs(Player::SoftBlocker));
  table.Numbered({{MoveBox1, ITEM_MOVEBOX1},
                  {MoveBox2, ITEM_MOVEBOX2},
                  {MoveBox3, ITEM_MOVEBOX3},
                  {MoveBox4, ITEM_MOVEBOX4},
                  {MoveBox5, ITEM_MOVEBOX5}},
                 kLoose
                     .BreaksInStages({PARTICLE_OBSTACLE_DOGBOX1, PARTICLE_OBSTACLE_DOGBOX2, PARTICLE_OBSTACLE_DOGBOX4,
                                      PARTICLE_OBSTACLE_DOGBOX4, PARTICLE_OBSTACLE_DOGBOX5})
                     .Sounds({S::DogBox123, S::DogBox123, S::DogBox123, S::DogBox4, S::DogBox5})
                     .PassedOver());

  const Kind mysteryBag = kLoose.Quiet();
  table.Add({MysteryBag1, ITEM_MYSTERYBAG1}, mysteryBag.Lives(1).Breaks(PARTICLE_OBSTACLE_MYSTERYBAG1));
  table.Add({MysteryBag2, ITEM_MYSTERYBAG2}, mysteryBag.Lives(2).Breaks(PARTICLE_OBSTACLE_MYSTERYBAG2));
  table.Add({MysteryBag3, ITEM_MYSTERYBAG3}, mysteryBag.Lives(3).Breaks(PARTICLE_OBSTACLE_MYSTERYBAG3));
  table.Add({MysteryBag4, ITEM_MYSTERYBAG4}, mysteryBag.Lives(4).Breaks(PARTICLE_OBSTACLE_MYSTERYBAG4));
  table.Add({MysteryBag5, ITEM_MYSTERYBAG5}, mysteryBag.Lives(5).Breaks(PARTICLE_OBSTACLE_MYSTERYBAG5));

  const Kind clock = kLoose.Quiet().Sounds(S::StepAdd).PassedOver();
  table.Add({Step1, ITEM_STEP1}, clock.Gives(1).Copy(FLY_STEPADD1));
  table.Add({Step2, ITEM_STEP2}, clock.Gives(2).Copy(FLY_STEPADD2));
  table.Add({Step3, ITEM_STEP3}, clock.Gives(3).Copy(FLY_STEPADD3));
  table.Add({Step4, ITEM_STEP4}, clock.Gives(4).Copy(FLY_STEPADD4));
  table.Add({Step5, ITEM_STEP5}, clock.Gives(5).Copy(FLY_STEPADD5));

  table.Add({MagicBottle, ITEM_MAGIC_BOTTLE}, kLoose.Lives(2)
                                                  .OnDeath(Reaction::MagicBottleGenerateDrops)
                                                  .Breaks("", PARTICLE_MAGIC_BOTTLE)
                                                  .Sounds(S::MagicBottle)
                                                  .PassedOver());
  table.Add({Rocket, ITEM_ROCKET}, kLoose.Lives(2)
                                       .OnDeath(Reaction::RocketFlyReaction)
                                       .Copy(FLY_ROCKET)
                                       .Breaks(PARTICLE_ROCKET1, PARTICLE_ROCKET2)
                                       .Sounds({S::RocketBox1, S::RocketBox2})
                                       .Weighs(0, 0));
  table.Add({JigsawBox, ITEM_JIGSAW_BOX}, kLoose.Lives(2)
                                              .CountsNothing()
                                              .OnDeath(Reaction::CollectOneJigsawPiece)
                                              .Copy(FLY_JIGSAW)
                                              .Breaks(PARTICLE_JIGSAW_BOX1, PARTICLE_JIGSAW_BOX2)
                                              .Sounds({S::JigsawBox1, S::JigsawBox2}));
  table.Add({ChargeLightningBattery, ITEM_CHARGE_LIGHT_BATTERY}, kLoose.CountsNothing()
                                                                     .OnDeath(Reaction::BatteryChargeLightning)
                                                                     .Breaks(PARTICLE_CHARGE_LIGHT_BATTERY, "")
                                                                     .SoundsByLife(S::ChargeLightningBattery));
}

constexpr void AddFixed(PieceTable& table) {
  table.Numbered(
      {{ObstacleOne, ITEM_OBSTACLE1},
       {ObstacleTwo, ITEM_OBSTACLE2},
       {ObstacleThree, ITEM_OBSTACLE3},
       {ObstacleFour, ITEM_OBSTACLE4},
       {ObstacleFive, ITEM_OBSTACLE5}},
      kFixed.Icon("eliminate/items/middle/12obstacles/target_obstacles")
          .Copy(FLY_OBSTACLE5)
          .BreaksInStages({PARTICLE_OBSTACLE_51, PARTICLE_OBSTACLE_52, PARTICLE_OBSTACLE_53, PARTICLE_OBSTACLE_54,
                           PARTICLE_OBSTACLE_55})
          .Sounds({S::ObstacleFive123, S::ObstacleFive123, S::ObstacleFive123, S::ObstacleFive4, S::ObstacleFive5},
                  S::ObstacleFive123)
          .Weighs(50, 150));
  table.Numbered({{DogBox1, ITEM_DOGBOX1},
                  {DogBox2, ITEM_DOGBOX2},
                  {DogBox3, ITEM_DOGBOX3},
                  {DogBox4, ITEM_DOGBOX4},
                  {DogBox5, ITEM_DOGBOX5}},
                 kFixed.CountsAs(TargetDog)
                     .Flies(Fly::TargetShake)
                     .BreaksInStages({PARTICLE_OBSTACLE_DOGBOX1, PARTICLE_OBSTACLE_DOGBOX2, PARTICLE_OBSTACLE_DOGBOX4,
                                      PARTICLE_OBSTACLE_DOGBOX4, PARTICLE_OBSTACLE_DOGBOX5})
                     .Sounds({S::DogBoxCollect, S::DogBox123, S::DogBox123, S::DogBox4, S::DogBox5})
                     .PassedOver());
  table.Numbered({{GemStone1, ITEM_GEMSTONE1}, {GemStone2, ITEM_GEMSTONE2}},
                 kFixed.HitBeside(None)
                     .Flies(Fly::TargetPop)
                     .Icon("eliminate/items/middle/10gemstone/target_gemstone")
                     .Copy(FLY_GEMSTONE)
                     .Breaks(PARTICLE_GEM1, PARTICLE_GEM2)
                     .Sounds(S::GemStone)
                     .Weighs(60, 160));

  // The weight that a level gives to the red boxes also counts for those of the other colours.
  const auto addBoxes = [&table](EliminateItemType colour, std::initializer_list<NamedPiece> boxes,
                                 std::initializer_list<std::string_view> effects) {
    constexpr EliminateItemType kHeads[] = {ObstacleColorRed1, ObstacleColorRed2, ObstacleColorRed3};
    int lives = 0;
    for (const NamedPiece& box : boxes) {
      const EliminateItemType head = kHeads[lives++];
      table.Add(box, kFixed.HitBeside(colour)
                         .Lives(lives)
                         .BreaksInStages(effects)
                         .Sounds({S::ColorBox1, S::ColorBox2, S::ColorBox3})
                         .WeighsAs(head == box.type ? None : head));
    }
  };
  addBoxes(Deriz1,
           {{ObstacleColorRed1, ITEM_OBSTACLE_COLOR_RED1},
            {ObstacleColorRed2, ITEM_OBSTACLE_COLOR_RED2},
            {ObstacleColorRed3, ITEM_OBSTACLE_COLOR_RED3}},
           {PARTICLE_OBSTACLE_COLOR_RED1, PARTICLE_OBSTACLE_COLOR_RED2, PARTICLE_OBSTACLE_COLOR_RED3});
  addBoxes(Deriz3,
           {{ObstacleColorCyan1, ITEM_OBSTACLE_COLOR_BLUE1},
            {ObstacleColorCyan2, ITEM_OBSTACLE_COLOR_BLUE2},
            {ObstacleColorCyan3, ITEM_OBSTACLE_COLOR_BLUE3}},
           {PARTICLE_OBSTACLE_COLOR_BLUE1, PARTICLE_OBSTACLE_COLOR_BLUE2, PARTICLE_OBSTACLE_COLOR_BLUE3});
  addBoxes(Deriz2,
           {{ObstacleColorGreen1, ITEM_OBSTACLE_COLOR_GREEN1},
            {ObstacleColorGreen2, ITEM_OBSTACLE_COLOR_GREEN2},
            {ObstacleColorGreen3, ITEM_OBSTACLE_COLOR_GREEN3}},
           {PARTICLE_OBSTACLE_COLOR_GREEN1, PARTICLE_OBSTACLE_COLOR_GREEN2, PARTICLE_OBSTACLE_COLOR_GREEN3});
  addBoxes(Deriz4,
           {{ObstacleColorYellow1, ITEM_OBSTACLE_COLOR_YELLOW1},
            {ObstacleColorYellow2, ITEM_OBSTACLE_COLOR_YELLOW2},
            {ObstacleColorYellow3, ITEM_OBSTACLE_COLOR_YELLOW3}},
           {PARTICLE_OBSTACLE_COLOR_YELLOW1, PARTICLE_OBSTACLE_COLOR_YELLOW2, PARTICLE_OBSTACLE_COLOR_YELLOW3});
  addBoxes(Deriz5,
           {{ObstacleColorPupple1, ITEM_OBSTACLE_COLOR_PUPPLE1},
            {ObstacleColorPupple2, ITEM_OBSTACLE_COLOR_PUPPLE2},
            {ObstacleColorPupple3, ITEM_OBSTACLE_COLOR_PUPPLE3}},
           {PARTICLE_OBSTACLE_COLOR_PUPPLE1, PARTICLE_OBSTACLE_COLOR_PUPPLE2, PARTICLE_OBSTACLE_COLOR_PUPPLE3});

  const Kind fishBowl =
      kFixed.CountsNothing().Breaks(PARTICLE_FISH_BOWL, "").Sounds({S::FishBowClear}, S::FishBowDestroy).PassedOver();
  table.Numbered({{FishBowlEmpty1, ITEM_FISH_BOWL1},
                  {FishBowlEmpty2, ITEM_FISH_BOWL2},
                  {FishBowlEmpty3, ITEM_FISH_BOWL3},
                  {FishBowlEmpty4, ITEM_FISH_BOWL4},
                  {FishBowlEmpty5, ITEM_FISH_BOWL5}},
                 fishBowl);
  table.Numbered({{FishBowlWithFish1, ITEM_FISH_BOWL1},
                  {FishBowlWithFish2, ITEM_FISH_BOWL2},
                  {FishBowlWithFish3, ITEM_FISH_BOWL3},
                  {FishBowlWithFish4, ITEM_FISH_BOWL4},
                  {FishBowlWithFish5, ITEM_FISH_BOWL5}},
                 fishBowl);

  table.Add({Virus, ITEM_VIRUS}, kFixed.OnHit(Reaction::OnVirusChanged)
                                     .Copy(FLY_VIRUS)
                                     .Breaks(PARTICLE_OBSTACLE_VIRUS)
                                     .Sounds(S::Virus)
                                     .PassedOver());
  table.Add({Plasticine, ITEM_PLASTICINE}, kFixed.OnHit(Reaction::OnPlasticineChanged)
                                               .Copy(FLY_PLASTICINE)
                                               .Breaks(PARTICLE_OBSTACLE_PLASTICINE)
                                               .Sounds(S::Plasticine)
                                               .PassedOver());
  table.Add({Flower, ITEM_FLOWER}, kFixed.Lives(2)
                                       .Behaves(PieceBehaviour::Flower)
                                       .With(&Kind::lifeHitWeights, {20, 0})
                                       .Icon("eliminate/items/middle/29flower/target_flower")
                                       .Breaks(PARTICLE_FLOWER_DESTREOY, PARTICLE_FLOWER_UNFOLD)
                                       .Sounds({S::FlowerDestroy, S::FlowerUnfold}));
  table.Add({JamJar, ITEM_JAM_JAR}, kFixed.Lives(2)
                                        .OnDeath(Reaction::GenerateJam)
                                        .Icon("eliminate/items/middle/18jam_jar/target_jam_jar")
                                        .Breaks(PARTICLE_JAM_JAR1, PARTICLE_JAM_JAR2)
                                        .Sounds({S::JamJar1}, S::JamJar2));
  table.Add({CookieBox, ITEM_COOKIE_BOX},
            kFixed.Lives(3)
                .OnDeath(Reaction::CookieBoxGenerateCookies)
                .BreaksInStages({PARTICLE_COOKIE_BOX1, PARTICLE_COOKIE_BOX2}, PARTICLE_COOKIE_BOX3)
                .Sounds({S::CookieBox1, S::CookieBox2, S::CookieBox3}));
  table.Add({CloudGenerator, ITEM_CLOUD_GENERATOR},
            kFixed.Lives(3)
                .OnDeath(Reaction::GenerateCoverGrass)
                .Icon("eliminate/items/middle/39cloud_generator/target_cloud_generator")
                .Breaks(PARTICLE_CLOUD_GENERATOR, "")
                .SoundsByLife(S::CloudGenerator));
}

// What stays for the whole level, or until its goal is met.
constexpr void AddLasting(PieceTable& table) {
  // Every hit on such a piece counts one for its goal.
  const Kind source = kFixed.Quiet().Endless().Flies(Fly::TargetPop);
  table.Add({PiggyBank, ITEM_PIGGY_BANK}, source.Behaves(PieceBehaviour::PiggyBank)
                                              .Icon("eliminate/items/middle/08piggybank/target_piggybank")
                                              .Copy(FLY_PIGGY_BANK)
                                              .Breaks(PARTICLE_PIGGY_BANK)
                                              .Sounds(S::PiggyBank)
                                              .Weighs(0, 120));
  table.Add({Popcorn, ITEM_POPCORN}, source.Behaves(PieceBehaviour::Dispenser)
                                         .Icon("eliminate/items/middle/26popcorn/target_popcorn")
                                         .Copy(FLY_POPCORN)
                                         .Sounds(S::PopcornCollect));
  table.Add({IronBoxCandy, ITEM_IRON_BOX_CANDY},
            source.Behaves(PieceBehaviour::Dispenser)
                .HitBeside(None)
                .Icon("eliminate/items/middle/38iron_box_candy/target_iron_box_candy")
                .Copy(FLY_IRON_BOX_CANDY)
                .Sounds(S::IronBoxCandyCollect)
                .SeenAs(Player::SoftBlocker));

  const Kind lasting = kFixed.Quiet().Endless().CountsNothing();
  table.Add({Generator3, ITEM_GENERATOR}, lasting.Behaves(PieceBehaviour::Generator)
                                              .With(&Kind::loopDelay, 0.3f)
                                              .Breaks(PARTICLE_GENERATOR, "")
                                              .Sounds(S::Generator));
  table.Add({PopsicleBucket, ITEM_POPSICLE_BUCKET},
            lasting.Behaves(PieceBehaviour::Generator).Lives(3).SoundsByLife(S::PopsicleBucket));
  table.Add({BubbleMachine, ITEM_BUBBLE_MACHINE},
            lasting.Lives(2).Copy(FLY_BUBBLE_MACHINE).Sounds({S::BubbleMachine1}, S::BubbleMachine2).PassedOver());
  table.Add({{Phonograph, ITEM_PHONOGRAPH},
             {PhonographLeft, ITEM_PHONOGRAPH_LEFT},
             {PhonographUp, ITEM_PHONOGRAPH_UP},
             {PhonographDown, ITEM_PHONOGRAPH_DOWN}},
            lasting.PassedOver());

  const Kind shooter =
      kFixed.Quiet().Sounds({S::RadarEmit, S::RadarCharge, S::RadarCharge, S::RadarCharge}, S::RadarEmit).PassedOver();
  const Kind fixture = kFixed.Quiet().Unbreakable().CountsNothing().PassedOver().SeenAs(Player::SoftBlocker);
  table.Add({Shooter, ITEM_SHOOTER}, fixture.Copy(FLY_SHOOTER).With(&Kind::hitSounds, shooter.hitSounds));
  table.Add({{VirusSpawner, ITEM_VIRUSSPAWNER}, {DevilAngel, ITEM_DEVILANGEL}}, fixture);
  table.Add({{PlaceHolder, ITEM_PLACEHOLDER}, {TrainTail, ITEM_PLACEHOLDER}, {TrainTarget, ITEM_PLACEHOLDER}},
            fixture.With(&Kind::stopLineInfluence, {true}));

  table.AddLooks(ShooterUp1, ShooterUp5, shooter.Copy(FLY_SHOOTER_UP));
  table.AddLooks(ShooterDown1, ShooterDown5, shooter.Copy(FLY_SHOOTER_DOWN));
  table.AddLooks(ShooterLeft1, ShooterLeft5, shooter.Copy(FLY_SHOOTER_LEFT));
  table.AddLooks(ShooterRight1, ShooterRight5, shooter.Copy(FLY_SHOOTER_RIGHT));
  const Kind charged = shooter.Lives(4).SeenAs(Player::HardBlocker);
  table.Add({ShooterUp4, ITEM_SHOOTER_UP4}, charged.Copy(FLY_SHOOTER_UP));
  table.Add({ShooterDown4, ITEM_SHOOTER_DOWN4}, charged.Copy(FLY_SHOOTER_DOWN));
  table.Add({ShooterLeft4, ITEM_SHOOTER_LEFT4}, charged.Copy(FLY_SHOOTER_LEFT));
  table.Add({ShooterRight4, ITEM_SHOOTER_RIGHT4}, charged.Copy(FLY_SHOOTER_RIGHT));
}

constexpr void AddCoversAndFloors(PieceTable& table) {
  const Kind ice = kIce.Icon("eliminate/items/top/02cover_ice/target_coverice")
                       .Copy(FLY_COVERICE)
                       .Breaks(PARTICLE_COVER_ICE)
                       .Sounds(S::CoverIce);
  table.Add({CoverIce1, ITEM_COVERICE1}, ice);
  table.Add({CoverIce2, ITEM_COVERICE2}, ice.Lives(2).PassedOver());
  table.Add({Locker, ITEM_LOCKER}, kHolding.Quiet().Sounds(S::Locker).PassedOver());
  const Kind rope = kHolding.Breaks(PARTICLE_LOCKER1, PARTICLE_LOCKER2).Sounds(S::Locker);
  table.Add({Locker1, ITEM_LOCKER1}, rope);
  table.Add({Locker2, ITEM_LOCKER2}, rope.Lives(2).WeighsAs(Locker1));
  const Kind cloud = kHiding.In(Layer::Up2)
                         .Icon("eliminate/items/top/01cover_grass/target_covergrass")
                         .Copy(FLY_COVERGRASS)
                         .Sounds(S::CoverGrass)
                         .Weighs(10, 110);
  table.Add({CoverGrass, ITEM_COVERGRASS1}, cloud.Breaks(PARTICLE_COVER_GRASS1));
  table.Add({CoverGrass2, ITEM_COVERGRASS2}, cloud.Lives(2).Breaks(PARTICLE_COVER_GRASS1, PARTICLE_COVER_GRASS2));
  table.Add({Tile, ITEM_TILE}, kHiding.In(Layer::Up3)
                                   .Behaves(PieceBehaviour::Tile)
                                   .Icon("eliminate/items/top/04tile/target_tile")
                                   .Breaks(PARTICLE_TILE)
                                   .Sounds(S::Tile));

  table.Add({Jam, ITEM_JAM}, kFloor.OnHit(Reaction::RefreshJamShow)
                                 .Icon("eliminate/items/bottom/02jam/target_jam")
                                 .Breaks(PARTICLE_JAM)
                                 .Sounds(S::Jam));
  table.Add({Filth, ITEM_FILTH}, kFloor.Quiet().PassedOver());
  table.Numbered({{UnderGrass1, ITEM_UNDER_GRASS1}, {UnderGrass2, ITEM_UNDER_GRASS2}},
                 kFloor.In(Layer::Down2)
                     .Icon("eliminate/items/bottom/01under_grass/target_under_grass")
                     .Breaks(PARTICLE_UNDER_GRASS1, PARTICLE_UNDER_GRASS2)
                     .Sounds(S::UnderGrassIndenpendence)
                     .Weighs(10, 110));
  table.Numbered({{UnderIce1, ITEM_UNDERICE1}, {UnderIce, ITEM_UNDERICE}},
                 kFloor.In(Layer::Down2)
                     .Copy(FLY_UNDERICE)
                     .Breaks(PARTICLE_UNDER_WATER, PARTICLE_UNDER_ICE)
                     .Sounds({S::UnderIce1}, S::UnderIce2)
                     .PassedOver());
  table.Add({CeramicTile, ITEM_CERAMIC_TILE}, kFloor.In(Layer::Down3)
                                                  .Lives(2)
                                                  .Icon("eliminate/items/bottom/05ceramic_tile/target_ceramic_tile")
                                                  .Breaks(PARTICLE_CERAMIC_TILE1, PARTICLE_CERAMIC_TILE2)
                                                  .Sounds(S::CeramicTile));
  table.Add({Grass, ITEM_GRASS}, kFloor.In(Layer::Bottom)
                                     .Quiet()
                                     .Unbreakable()
                                     .CountsNothing()
                                     .With(&Kind::enableGrassSpread, true)
                                     .Icon("eliminate/items/bottom/04grass/target_grass")
                                     .Weighs(0, 120));
}

constexpr void AddBlocks(PieceTable& table) {
  table.Add({Bottles, ITEM_BOTTLES}, kObject.Lives(8)
                                         .CountsEachLife(Bottles)
                                         .With(&Kind::flyType, {Fly::TargetNormal})
                                         .Icon("eliminate/items/middle/01bottles/target_bottles")
                                         .Copy(FLY_BOTTLES)
                                         .Weighs(80, 180));
  table.Add({HardBottles, ITEM_HARD_BOTTLES}, kObject.Lives(4)
                                                  .CountsEachLife(HardBottles)
                                                  .HitBeside(None)
                                                  .Icon("eliminate/items/middle/02hard_bottles/target_hard_bottles")
                                                  .Weighs(80, 180));
  table.Add({Icecream, ITEM_ICECREAM}, kObject.Lives(6)
                                           .CountsEachLife(Icecream)
                                           .Icon("eliminate/items/middle/03icecream/target_icecream")
                                           .Weighs(80, 180)
                                           .SeenAs(Player::HardBlocker));
  table.Add({WhackAMole, ITEM_WHACK_A_MOLE},
            kObject.Lives(4).CountsEachLife(WhackAMole).Icon("eliminate/items/middle/33whack_a_mole/target_mole"));
  table.Add({Coke, ITEM_COKE}, kCountedInCode.Lives(7)
                                   .With(&Kind::targetType, {Coke, Coke, Coke, Coke, Coke, Coke, None})
                                   .With(&Kind::derizInfluence, {All, All, All, All, All, All, None})
                                   .Icon("eliminate/items/middle/30coke/target_coke"));
  table.Add({Bulb, ITEM_BULB}, kCountedInCode.Lives(6).Icon("eliminate/items/middle/24bulb/target_bulb"));
  table.Add({ChickenTarget, ITEM_CHICKEN_TARGET},
            kCountedInCode.Lives(15).Icon("eliminate/items/middle/37chicken_target/target_chicken_target"));
  table.Add({Slots, ITEM_SLOTS},
            kCountedInCode.Lives(4).Icon("eliminate/items/middle/46slot/target_slots").PassedOver());
  table.Add({ChargeLightning, ITEM_CHARGE_LIGHT},
            kCountedInCode.Icon("eliminate/items/middle/44charge_lightning/target_charge_lightning"));
  table.Add({UFO, ITEM_UFO},
            kObject.Lives(5)
                .Icon("eliminate/items/middle/15ufo/target_ufo")
                .Copy(FLY_UFO)
                .Sounds({S::UFOExplode, S::UFOCharge, S::UFOCharge, S::UFOCharge, S::UFOCharge}, S::UFOExplode)
                .SeenAs(Player::HardBlocker));
  table.Add({IceGenerator, ITEM_ICE_GENERATOR},
            kObject.Lives(5).Icon("eliminate/items/middle/17ice_generator/target_ice_generator"));
  table.Add({BearGenerator, ITEM_BEAR_GENERATOR},
            kObject.Lives(5).Icon("eliminate/items/middle/19bear_generator/target_bear_generator"));
  table.Add({FishBiscuitBox, ITEM_FISH_BISCUIT_BOX}, kCountedInCode.Lives(4));
  table.Add({{BottlesListener, ITEM_BOTTLES_LISTENER},
             {WhackAMoleListener, ITEM_WHACK_A_MOLE_LISTENER},
             {CokeListener, ITEM_COKE_LISTENER},
             {BulbListener, ITEM_BULB_LISTENER},
             {ChickenTargetListener, ITEM_CHICKEN_TARGET_LISTENER},
             {SlotsListener, ITEM_SLOTS_LISTENER},
             {ChargeLightningListener, ITEM_CHARGE_LIGHT_LISTENER},
             {IceGeneratorListener, ITEM_ICE_GENERATOR_LISTENER},
             {BearGeneratorListener, ITEM_BEAR_GENERATOR_LISTENER},
             {FishBiscuitBoxListener, ITEM_FISH_BISCUIT_LISTENER}},
            kPart);
  table.Add({{IcecreamListener, ITEM_ICECREAM_LISTENER}, {UFOListener, ITEM_UFO_LISTENER}},
            kPart.SeenAs(Player::HardBlocker));
  table.Add({HardBottleListener, ITEM_HARD_BOTTLES_LISTENER}, kPart.HitBeside(None));

  table.Add({Penguin, ITEM_PENGUIN}, Falling(kObject)
                                         .Lives(2)
                                         .Flies(Fly::TargetNormal)
                                         .Icon("eliminate/items/middle/34penguin/target_penguin")
                                         .Copy(FLY_PENGUIN)
                                         .Weighs(0, 0)
                                         .SeenAs(Player::Dropping));
  table.Add({PenguinListener, ITEM_PENGUIN_LISTENER}, Falling(kPart).SeenAs(Player::Dropping));
  const Kind halfBox = Falling(kCountedInCode).Lives(2).WeighsAs(FishBiscuitBox);
  table.Add({FishBiscuitBoxHorizon, ITEM_FISH_BISCUIT_BOX_HORIZON}, halfBox.Copy(FLY_FISH_BISCUIT_BOX_HORIZON));
  table.Add({FishBiscuitBoxVertical, ITEM_FISH_BISCUIT_BOX_VERTICAL}, halfBox.Copy(FLY_FISH_BISCUIT_BOX_VERTICAL));

  const Kind pack = Falling(kCountedInCode).Sounds(S::DiaperRive).PassedOver();
  table.Add({Diaper2, ITEM_DIAPER2}, pack.Breaks(PARTICLE_DIAPER2).Sounds(S::DiaperShow));
  table.Add({Diaper3, ITEM_DIAPER3}, pack.Lives(2).Copy(FLY_DIAPER3).Breaks(PARTICLE_DIAPER2, PARTICLE_DIAPER3));
  table.Add({Diaper4, ITEM_DIAPER4}, pack.Breaks(PARTICLE_DIAPER4));
  table.Add({Diaper5, ITEM_DIAPER5}, pack.Lives(2).Breaks(PARTICLE_DIAPER4, PARTICLE_DIAPER5));
  table.Add({Diaper6, ITEM_DIAPER6},
            pack.Lives(3).BreaksInStages({PARTICLE_DIAPER4, PARTICLE_DIAPER5, PARTICLE_DIAPER6}));
  table.Add({{FishBiscuitBoxMoveListener, ITEM_FISH_BISCUIT_MOVE_LISTENER}, {DiaperListener, ITEM_DIAPER_LISTENER}},
            Falling(kPart));
}

constexpr void AddObjectsOfAnySize(PieceTable& table) {
  const Kind grassPack = kCountedInCode.Copy(FLY_GRASS_PACK).PassedOver();
  table.Numbered({{GrassPackHorizon1, ITEM_GRASS_PACK_HORIZON1},
                  {GrassPackHorizon2, ITEM_GRASS_PACK_HORIZON2},
                  {GrassPackHorizon3, ITEM_GRASS_PACK_HORIZON3},
                  {GrassPackHorizon4, ITEM_GRASS_PACK_HORIZON4},
                  {GrassPackHorizon5, ITEM_GRASS_PACK_HORIZON5}},
                 grassPack);
  table.Numbered({{GrassPackVertical1, ITEM_GRASS_PACK_VERTICAL1},
                  {GrassPackVertical2, ITEM_GRASS_PACK_VERTICAL2},
                  {GrassPackVertical3, ITEM_GRASS_PACK_VERTICAL3},
                  {GrassPackVertical4, ITEM_GRASS_PACK_VERTICAL4},
                  {GrassPackVertical5, ITEM_GRASS_PACK_VERTICAL5}},
                 grassPack);
  table.Add({GrassPackListener, ITEM_GRASS_PACK_LISTENER}, kPart.With(&Kind::freezeGrassSpread, {false}));

  constexpr std::string_view kLinkerIcon = "eliminate/items/middle/16linker/target_linker";
  table.Add({Linker, ITEM_LINKER}, kObject.LivesOfItsParts().CountsEachLife(Linker).Icon(kLinkerIcon));
  const Kind cup = PartWithLives(2).Icon(kLinkerIcon);
  table.Add({LinkListener1, ITEM_LINKERLISTENER2}, cup);
  table.Add({LinkListener2, ITEM_LINKERLISTENER2},
            cup.Breaks("", PARTICLE_LINKER_CUP).Sounds({S::None, S::LinkerListener}));
  table.Add({WaferBiscuits, ITEM_WAFER_BISCUITS},
            kCountedInCode.LivesOfItsParts().Icon("eliminate/items/middle/21wafer_biscuits/target_wafer_biscuits"));
  table.Add({WaferBiscuitsListener, ITEM_WAFER_BISCUITS_LISTENER},
            kCountedInCode.Lives(2)
                .Breaks("", PARTICLE_WAFER_BISCTUIS_BREAK)
                .Sounds({S::WaferBiscuitsBomb}, S::WaferBiscuitsBreak)
                .PassedOver());
  table.Add(
      {Fragstone, ITEM_FRAGSTONE},
      kCountedInCode.LivesOfItsParts().Icon("eliminate/items/middle/45flagstone/target_fragstone").Copy(FLY_FRAGSTONE));
  table.Add({FragstoneLeaf, ITEM_FRAGSTONE_LEAF}, PartWithLives(3)
                                                      .Breaks(PARTICLE_FRAGSTONE_LEAF1, PARTICLE_FRAGSTONE_LEAF2)
                                                      .SoundsByLife({S::None}, S::FragstoneLeaf));

  const Kind letter = kFloor.With(&Kind::body, PieceBody::Bare)
                          .In(Layer::Down3)
                          .Quiet()
                          .LivesOfItsParts()
                          .CountsNothing()
                          .Flies(Fly::TargetShake);
  table.Add({Letter, ITEM_LETTER},
            letter.Icon("eliminate/items/bottom/03jelly_bear/target_jelly_bear").Copy(FLY_LETTER).Sounds(S::Letter));
  table.Add(Letter1x2, Letter6x3, ITEM_LETTER, letter.PassedOver());

  table.Add({Collector, ITEM_COLLECTOR},
            kHidingPart.In(Layer::Top).With(&Kind::enableLifeLoop, false).Sounds(S::Collector));
  table.Add({CollectorPlaceHoder, ITEM_COLLECTOR_LISTENER}, kHidingPart.In(Layer::Top));
  table.Add({Jigsaw, ITEM_JIGSAW},
            kHidingPart.With(&Kind::enableLifeLoop, false).Icon("eliminate/items/top/05jigsaw/target_jigsaw"));
  table.Add({JigsawListener, ITEM_JIGSAW_LISTENER}, kHidingPart);
  table.Add(CollectRocketRedUp, CollectRocketPuppleRight, ITEM_COLLECT_ROCKET,
            kCountedInCode.Unbreakable().PassedOver());
  table.Add({CollectRocketListener, ITEM_COLLECT_ROCKET_LISTENER}, kPart.Unbreakable());
}

constexpr void AddObjectsOnPaths(PieceTable& table) {
  table.Add({{CandyStripeHardUp, ITEM_CANDY_STRIPE_HARD_UP},
             {CandyStripeHardDown, ITEM_CANDY_STRIPE_HARD_DOWN},
             {CandyStripeHardLeft, ITEM_CANDY_STRIPE_HARD_LEFT},
             {CandyStripeHardRight, ITEM_CANDY_STRIPE_HARD_RIGHT}},
            kCountedInCode.Endless().HitBeside(None).WeighsAs(CandyStripeHard));
  table.Add({CandyStripeHardListener, ITEM_CANDY_STRIPE_HARD_LISTENER}, kShedPart.HitBeside(None));
  table.Add({{CandyStripeSoftUp, ITEM_CANDY_STRIPE_SOFT_UP},
             {CandyStripeSoftDown, ITEM_CANDY_STRIPE_SOFT_DOWN},
             {CandyStripeSoftLeft, ITEM_CANDY_STRIPE_SOFT_LEFT},
             {CandyStripeSoftRight, ITEM_CANDY_STRIPE_SOFT_RIGHT}},
            kCountedInCode.Endless().WeighsAs(CandyStripeSoft));
  table.Add({Train, ITEM_TRAIN}, kCountedInCode.Flies(Fly::TargetNormal)
                                     .With(&Kind::isHitWhileAnimating, true)
                                     .Icon("eliminate/items/middle/09train/target_train")
                                     .Copy(FLY_TRAIN)
                                     .Weighs(90, 190));
  table.Add({Magnet, ITEM_MAGNET}, kCountedInCode.Icon("eliminate/items/middle/40magnet/target_magnet"));
  table.Add({GrassGenerator, ITEM_GRASS_GENERATOR}, kCountedInCode);
  table.Add({MilkConveyer, ITEM_MILK_CONVEYER},
            kCountedInCode.Icon("eliminate/items/middle/41milk_conveyer/target_milk_conveyer"));
  table.Add({ConveyerBelt, ITEM_CONVEYER_BELT}, kCountedInCode.PassedOver());
  table.Add({{CandyStripeSoftListener, ITEM_CANDY_STRIPE_SOFT_LISTENER},
             {TrainPathListener, TRAIN_PATH_LISTENER},
             {MagnetListener, ITEM_MAGNET_LISTENER},
             {GrassGeneratorListener, ITEM_GRASS_GENERATOR_LISTENER}},
            kShedPart);
  table.Add({MilkConveyerListener, ITEM_MILK_CONVEYER_LISTENER}, PartWithLives(3));
}

// Kinds of goals, walls, and looks that a piece takes on.
constexpr void AddNonPieces(PieceTable& table) {
  constexpr std::pair<EliminateItemType, std::string_view> kGoals[] = {
      {CombineExchangeExchange, "eliminate/items/base/prop_target/target_combine_exchange_exchange"},
      {CombineExchangeBomb, "eliminate/items/base/prop_target/target_combine_exchange_bomb"},
      {CombineExchangeLine, "eliminate/items/base/prop_target/target_combine_exchange_line"},
      {CombineExchangeMissle, "eliminate/items/base/prop_target/target_combine_exchange_missle"},
      {CombineBombBomb, "eliminate/items/base/prop_target/target_combine_bomb_bomb"},
      {CombineBombLine, "eliminate/items/base/prop_target/target_combine_bomb_line"},
      {CombineBombMissle, "eliminate/items/base/prop_target/target_combine_bomb_missle"},
      {CombineLineLine, "eliminate/items/base/prop_target/target_combine_line_line"},
      {CombineLineMissle, "eliminate/items/base/prop_target/target_combine_line_missle"},
      {CombineMissleMissle, "eliminate/items/base/prop_target/target_combine_missle_missle"},
      {Prop, "eliminate/items/base/prop_target/target_combine_all"},
      {ObstacleColor, "eliminate/items/middle/31color_box/target_color_box"},
      {CandyStripeHard, "eliminate/items/middle/25candy_stripe/target_candy_stripe_hard"},
      {CandyStripeSoft, "eliminate/items/middle/25candy_stripe/target_candy_stripe_soft"},
  };
  for (const auto& [goal, icon] : kGoals) table.AddLooks(goal, Kind().Icon(icon));
  table.AddLooks(TargetDog, Kind().Copy(FLY_TARGETDOG));
  table.AddLooks(Fish, Kind().Copy(FLY_FISH));
  table.AddLooks(Cherry, Kind().Copy(FLY_CHERRY).Sounds(S::Cherry));
  table.AddLooks(GrassPack, Kind().Sounds(S::GrassPackSpread));
  table.AddLooks(MysteryBag, Kind().Sounds({S::MysteryBag1, S::MysteryBag2}, S::MysteryBag1));
  table.AddLooks({ClapBoard, ITEM_CLAPBOARD}, Kind().Breaks(PARTICLE_OBSTACLE_PILLAR).Sounds(S::Clapboard));
  for (const auto type : {Generator1, Generator2, Generator4, Generator5}) {
    table.AddLooks(type, Kind().Breaks(PARTICLE_GENERATOR, "").Sounds(S::Generator));
  }

  const Kind dyed = Kind().Breaks(PARTICLE_OBSTACLE_FLUID).Sounds(S::Dye);
  table.AddLooks(DyeOnlyBag1, dyed.Copy(FLY_DYEONLYBAG1));
  table.AddLooks(DyeOnlyBag2, dyed.Copy(FLY_DYEONLYBAG2));
  table.AddLooks(DyeOnlyBag3, dyed.Copy(FLY_DYEONLYBAG3));
  table.AddLooks(DyeOnlyBag4, dyed.Copy(FLY_DYEONLYBAG4));
  table.AddLooks(DyeOnlyBag5, dyed.Copy(FLY_DYEONLYBAG5));
  table.AddLooks(DyeOnlyBag6, dyed.Copy(FLY_DYEONLYBAG6));
}

constexpr auto kDefinitions = [] {
  PieceTable table;
  AddMatching(table);
  AddLoose(table);
  AddFixed(table);
  AddLasting(table);
  AddCoversAndFloors(table);
  AddBlocks(table);
  AddObjectsOfAnySize(table);
  AddObjectsOnPaths(table);
  AddNonPieces(table);
  return table.rows;
}();

}  // namespace

const PieceDefinition* FindDefinition(EliminateItemType type) {
  const PieceDefinition& row = RowOf(type);
  return row.itemType == None ? nullptr : &row;
}

const PieceDefinition& RowOf(EliminateItemType type) { return kDefinitions[IsItemType(ToInt(type)) ? ToInt(type) : 0]; }

}  // namespace deriz
