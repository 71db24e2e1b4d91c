// Makes random moves and uses boosters, half of them before the board rests, on the game's levels with objects and on
// random boards full of objects. SOAK_MOVES in the environment makes each of the runs longer.
#include <cstdlib>

#include "deriz/board/level/drawn_level.h"
#include "deriz/board/level/level_text.h"
#include "deriz/board/level/object_plan.h"
#include "deriz/rules/random_choices.h"
#include "engine/draw/offscreen_renderer.h"
#include "tests/deriz/elements/yard.h"

namespace deriz {
namespace {

using enum EliminateItemType;
using engine::Format;

constexpr int kFirstLevelWithObjects = 61, kLevelsWithObjects = 90;
constexpr int kMovesPerBoard = 25;

int SoakMoves() {
  const char* wanted = std::getenv("SOAK_MOVES");
  return wanted ? std::atoi(wanted) : 750;
}

void ExpectEveryPieceInItsCell(const MatchGame& level) {
  for (const EliminateGrid* cell : level.Run().Page().AllGrids()) {
    SCOPED_TRACE(Format("cell {0},{1}", cell->hIndex, cell->wIndex));
    EXPECT_FALSE(cell->IsMissleLock() || cell->IsGenerateLock());
    for (const EliminateItem* piece : cell->GetAllItems()) {
      if (!piece) continue;
      EXPECT_EQ(piece->GetContainGrid(), cell);
      EXPECT_LT(engine::Distance(piece->Position().XY(), cell->Position().XY()), 1e-3)
          << ItemTypeName(piece->GetItemType());
      if (!piece->GetItemController()) continue;
      for (const auto& part : piece->GetItemController()->GetListeners()) {
        EXPECT_TRUE(!part || part->GetContainGrid()->GetItemInLayer(part->GetItemLayer()) == part.Get());
      }
    }
  }
}

// Returns how many it has made: fewer if the level has ended.
int PlayAtRandom(MatchGame& level, uint64_t seed, int moves) {
  engine::Random random(seed);
  int made = 0;
  for (level.Settle(); made < moves && level.Run().outcome.State() == GameState::PLAYING; ++made) {
    const std::vector<EliminateGrid*>& cells = level.Run().Page().AllGrids();
    const Coord at = cells[random.Whole(0, static_cast<int>(cells.size()))]->At();
    Move move{at, at + Offset(kDirections[random.Whole(0, 4)])};
    if (const int choice = random.Whole(0, 10); choice < 3) {
      move = {at, at, static_cast<PropType>(choice == 0 ? random.Whole(0, 4) : 0)};
      level.game.ChangePropCount(move.booster, 9, 0);
    } else if (choice < 9) {
      move = HintedMove(level.Run()).value_or(move);
    }
    level.Play(move);
    if (random.Whole(0, 2) == 0) {
      level.Step(random.Whole(0, 50));
      continue;
    }
    level.Settle();
    if (level.Run().outcome.State() == GameState::PLAYING) ExpectEveryPieceInItsCell(level);
  }
  level.Settle();
  return made;
}

Lines Result(const MatchGame& level) {
  Lines result = level.Board(BoardDetail::All);
  std::ranges::copy(ObjectsText(level.Run().elements.Current()), std::back_inserter(result));
  result.push_back(std::to_string(level.Score()));
  return result;
}

// They may overlap each other, and lie on belts.
std::string RandomObject(engine::Random& random) {
  constexpr EliminateItemType kBlocks[] = {
      Bottles,       HardBottles, Icecream,      WhackAMole,   Coke,           Bulb,
      ChickenTarget, Slots,       UFO,           Penguin,      FishBiscuitBox, Diaper6,
      Diaper4,       Linker,      WaferBiscuits, IceGenerator, BearGenerator,  GrassPackHorizon2};
  // {0} is the object's row and {1} its column, {2} is the row below, {3} and {4} are the next two columns.
  constexpr std::string_view kOthers[] = {
      "item ConveyerBelt at {0},{1} path {0},{3}-{4} {2},{4}",
      "item ConveyerBelt at {0},{1} path {0},{3} {2},{3}-{1}",
      "item ConveyerBelt at {0},{1} path {2},{4}",
      "item MilkConveyer at {0},{1} path {0},{3}-{4}",
      "item Train at {0},{1} path {2},{1}-{4}",
      "item Magnet at {0},{1} path {0},{3}-{4} {2},{4}",
      "item GrassGenerator at {0},{1} arm right {0},{3}-{4} arm down {2},{1}",
      "item CandyStripeSoftRight at {0},{1} lives 2",
      "item Fragstone at {0},{1} size 2 1",
      "item Collector at {0},{1} collects 1 4 size 2 2",
      "item CollectRocketGreenRight at {0},{1} collects 2 3",
      "item CollectRocketBlueUp at {0},{1} collects 3 3",
      "item Jigsaw at {0},{1} size 2 1 priority 1",
      "item Letter2x1 at {0},{1}  item UnderGrass2 at {0},{1}  item UnderGrass1 at {0},{3}",
      "item Diaper3 at {0},{1} parts DiaperListener {2}-{0},{1}",
      "item ChargeLightning at {0},{1} parts ChargeLightningListener {2}-{0},{1}-{3} collects ChargeLightningBattery 1",
      "wall down {0},{1}",
  };
  const Coord at{random.Whole(1, MAX_GRID_HEIGHT), random.Whole(0, MAX_GRID_WIDTH - 2)};
  const size_t drawn = random.Whole(0, std::size(kBlocks) + std::size(kOthers));
  if (drawn < std::size(kBlocks)) return Block(kBlocks[drawn], at);
  return Format(kOthers[drawn - std::size(kBlocks)], at.h, at.w, at.h - 1, at.w + 1, at.w + 2);
}

Lines RandomBoard(uint64_t seed) {
  constexpr std::string_view kWords[] = {"Virus",          "Plasticine",
                                         "JamJar",         "CookieBox",
                                         "CloudGenerator", "BubbleMachine",
                                         "PopsicleBucket", "Generator3",
                                         "MagicBottle",    "FishBowlWithFish2",
                                         "FishBowlEmpty1", "Phonograph",
                                         "PhonographDown", "MysteryBag1",
                                         "JigsawBox",      "Bomb",
                                         "Exchange",       "Missle",
                                         "?+Grass",        "?+CoverIce1",
                                         "?+CoverGrass",   "?+UnderIce",
                                         "DoughNut1",      "ChargeLightningBattery",
                                         "Popcorn",        "Bottles",
                                         "MagnetListener", "WaterBalloon"};
  engine::Random random(seed);
  Lines lines = {"moves 99  colours 1 2 3 4 5  goals Deriz6 9, Popsicle 9, Fish 9, Chicken 1",
                 "generates MysteryBag1 here Bomb:1 Virus:1 some 2 Cookie1:1 Jam:1  generates Popcorn here 1:1",
                 "page"};
  for (int h = 0; h < MAX_GRID_HEIGHT; ++h) {
    std::string& row = lines.emplace_back();
    for (int w = 0; w < MAX_GRID_WIDTH; ++w) {
      const size_t drawn = random.Whole(0, 6 * std::size(kWords));
      row += std::string(drawn < std::size(kWords) ? kWords[drawn] : "?") + " ";
    }
  }
  lines.push_back(random.Whole(0, 4) == 0 ? "exit all  wind 7 left" : "exit all");
  for (int i = 0; i < 7; ++i) lines.push_back(RandomObject(random));
  return lines;
}

// Changes one thing about an object in a way that no drawing would.
void Spoil(EliminateItemData& object, engine::Random& random) {
  const auto nudge = [&random](int& number) { number += random.Whole(-2, 3); };
  std::vector<int*> numbers = {&object.gridH,
                               &object.gridW,
                               &object.lifeCount,
                               &object.collectData.count,
                               &object.collectData.width,
                               &object.collectData.height};
  for (auto* path : {&object.pathH, &object.pathW, &object.pathH1, &object.pathW3}) {
    for (int& number : *path) numbers.push_back(&number);
  }
  for (EliminateItemData& part : object.itemListeners) numbers.insert(numbers.end(), {&part.gridH, &part.gridW});
  switch (random.Whole(0, 6)) {
    case 0:
      do object.itemType = static_cast<EliminateItemType>(random.Whole(1, kItemTypeCount));
      while (PartTypeOf(object.itemType) == None);
      break;
    case 1:
      object.typeState = random.Whole(0, std::numeric_limits<int>::max());
      object.isFilthy = !object.isFilthy;
      if (!object.itemListeners.empty()) object.itemListeners.pop_back();
      break;
    default:
      nudge(*Pick(numbers, random));
  }
}

std::string SpoiltText(uint64_t seed) {
  EliminateLevelCoverData cover = CompileDrawnLevel(engine::Join(RandomBoard(seed), "\n")).cover;
  EliminatePageData& page = cover.subLevels[0].pages[0];
  engine::Random random(seed);
  for (EliminateItemData& object : page.itemControllers) Spoil(object, random);
  for (EliminateGridData& cell : page.grids) {
    for (EliminateItemData& item : cell.items) {
      if (LaysOutItself(item)) Spoil(item, random);
    }
  }
  return ToCoverString(cover);
}

TEST(ObjectSoak, TheGamesLevelsStaySound) {
  MatchGame level;
  // Seven apart, so that a short run meets old and new ones.
  for (int round = 0, made = 0; made < SoakMoves() && !HasFailure(); ++round) {
    const int number = kFirstLevelWithObjects + round * 7 % kLevelsWithObjects;
    SCOPED_TRACE(Format("level {0} in round {1}", number, round));
    ASSERT_EQ(level.game.Retry(number, 2, LevelDifficulty::Normal), LoadingState::OK);
    made += PlayAtRandom(level, round, kMovesPerBoard);
  }
}

TEST(ObjectSoak, RandomBoardsStaySound) {
  for (int round = 0, made = 0; made < SoakMoves() && !HasFailure(); ++round) {
    const Lines drawing = RandomBoard(round);
    SCOPED_TRACE(Format("round {0}\n{1}", round, engine::Join(drawing, "\n")));
    MatchGame level(round);
    level.Show(drawing);
    made += PlayAtRandom(level, round, kMovesPerBoard);
  }
}

TEST(ObjectSoak, SpoiltLevelTextsAreRefusedOrStaySound) {
  constexpr int kNotShipped = 100'000, kMovesPerText = 10;
  for (int round = 0, made = 0; made < SoakMoves() / 3 && !HasFailure(); ++round) {
    SCOPED_TRACE(Format("round {0}", round));
    MatchGame level(round);
    level.hostTexts[Format("Level/main/{0}.txt", kNotShipped)] = SpoiltText(round);
    if (level.game.Retry(kNotShipped, 1, LevelDifficulty::Normal) == LoadingState::OK) {
      made += PlayAtRandom(level, round, kMovesPerText);
    } else {
      level.errors.clear();  // why it was refused
    }
  }
}

TEST(ObjectSoak, OneSeedGivesOneResultDrawnOrNot) {
  constexpr engine::Screen kSmall{90, 160};
  engine::OffscreenRenderer renderer(kSmall.width, kSmall.height);
  for (int seed = 0; seed < SoakMoves() / 125; ++seed) {
    MatchGame blind(seed, {.screen = kSmall}), seen(seed, {.screen = kSmall, .renderer = &renderer});
    for (MatchGame* level : {&blind, &seen}) {
      if (seed % 2 == 0) {
        level->Show(RandomBoard(seed));
      } else {
        level->game.Retry(kFirstLevelWithObjects + seed * 13 % kLevelsWithObjects, 2, LevelDifficulty::Normal);
      }
    }
    const auto draw = [](engine::Scene& scene) -> engine::Routine {
      for (;; co_await engine::Seconds(0.4)) scene.Draw();
    };
    seen.Run().reactions.Start(draw(seen.scene));
    for (MatchGame* level : {&blind, &seen}) PlayAtRandom(*level, seed, 8);
    EXPECT_EQ(Result(blind), Result(seen)) << "seed " << seed;
  }
}

TEST(ObjectSoak, ALevelMayBeLeftInTheMiddleOfAnything) {
  const std::string objects = Block(ChargeLightning, {2, 0}) + "collects ChargeLightningBattery 0  " +
                              Block(Slots, {2, 3}) + Block(FishBiscuitBox, {2, 6}) + Block(UFO, {5, 0}) +
                              "item Jigsaw at 8,0 size 1 1  item Fragstone at 5,3 size 1 1  item Train at 7,4 path 7,5";
  for (const double seconds : {0.05, 0.3, 0.7, 1.2, 1.6, 3.5}) {
    Yard yard("Fragstone 1, Train 1, MiniGameSoap 1", objects,
              {{{0, 8}, "JigsawBox"}, {{0, 4}, "Virus"}, {{0, 6}, "MiniGameSoap"}});
    for (int hits = 0; hits < 5; ++hits) {
      for (const Coord at : {Coord{2, 0}, {2, 3}, {2, 6}, {5, 0}, {5, 3}, {7, 4}, {0, 8}, {0, 6}}) yard.Hit(at);
    }
    yard.Wait(seconds);
    yard.game.Close();
    yard.Wait(3);
  }
}

}  // namespace
}  // namespace deriz
