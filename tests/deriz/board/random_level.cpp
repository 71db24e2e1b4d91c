#include "tests/deriz/board/random_level.h"

#include <type_traits>

#include "deriz/board/level/letter_code.h"
#include "deriz/board/level/level_text.h"
#include "deriz/words/grid.h"

namespace deriz {
namespace {

// The format has separators for the parts of a cell's item, for their parts, and so on down to this depth.
constexpr int kMaxPartDepth = 3;

class LevelMaker {
 public:
  explicit LevelMaker(engine::Random& random) : random(random) {}

  EliminateLevelCoverData Cover() {
    EliminateLevelCoverData cover;
    cover.subLevels = Many(Between(1, 3), [&] { return Level(); });
    cover.times = Numbers(Between(0, 4), 0, kLastLetter);
    cover.index = Numbers(cover.times.size(), 0, std::ssize(cover.subLevels) - 1);
    return cover;
  }

 private:
  int Between(int min, int max) { return random.Whole(min, max + 1); }
  bool Toss() { return Between(0, 1) == 1; }
  bool Rarely() { return Between(0, 7) == 0; }
  EliminateDirection Direction() { return kDirections[Between(0, 3)]; }
  EliminateItemType Type() { return EliminateItemType{Between(0, kItemTypeCount - 1)}; }
  Coord AnyCell() { return cells[Between(0, std::ssize(cells) - 1)]; }

  template <class Make>
  std::vector<std::invoke_result_t<Make>> Many(size_t count, Make make) {
    std::vector<std::invoke_result_t<Make>> made;
    while (made.size() < count) made.push_back(make());
    return made;
  }
  std::vector<int> Numbers(size_t count, int min, int max) {
    return Many(count, [&] { return Between(min, max); });
  }
  std::vector<int> Weights(size_t count) { return Numbers(count, -100, 1000); }
  std::vector<EliminateItemType> Types(int min = 0) {
    return Many(Between(min, 4), [&] { return Type(); });
  }
  std::vector<EliminateTargetData> Goals() {
    return Many(Between(0, 4), [&] { return EliminateTargetData{Type(), Between(0, 999)}; });
  }
  void Coords(std::vector<int>& rows, std::vector<int>& columns) {
    for (const Coord at : Many(Between(0, 3), [&] { return AnyCell(); })) {
      rows.push_back(at.h);
      columns.push_back(at.w);
    }
  }

  EliminateLevelData Level() {
    EliminateLevelData level;
    level.pages = Many(Between(1, 3), [&] { return Page(); });
    level.targets = Goals();
    level.countDown = Between(0, 99);
    level.scores = Numbers(Between(1, 6), 0, 1'000'000);
    level.generateDatas = Many(Between(0, 2), [&] { return Generate(); });
    level.preView = Toss();
    level.useDyeRate = Toss();
    for (int& rate : level.dyeRates) rate = Between(0, 20);
    level.missleHitTypes = Types();
    level.missleHitWeights = Weights(level.missleHitTypes.size());
    level.missleHitTargetWeights = Weights(level.missleHitTypes.size());
    level.rocketHitTypes = Types();
    level.rocketHitWeights = Weights(level.rocketHitTypes.size());
    level.rocketHitTargetWeights = Weights(level.rocketHitTypes.size());
    return level;
  }

  EliminateGenerateData Generate() {
    EliminateGenerateData generate;
    generate.destroyType = PlainItemType();
    generate.samePlaceTypes = Types();
    generate.samePlaceRates = Weights(generate.samePlaceTypes.size());
    generate.mustTypes = Types();
    generate.mayCount = Between(0, 9);
    generate.mayTypes = Types();
    generate.mayRates = Weights(generate.mayTypes.size());
    return generate;
  }

  EliminatePageData Page() {
    EliminatePageData page;
    page.width = Between(1, MAX_GRID_WIDTH);
    page.height = Between(1, MAX_GRID_HEIGHT);
    cells = {{0, 0}};
    for (const Coord at : kAllCoords) {
      if (at != Coord{} && at.h < page.height && at.w < page.width && !Rarely()) cells.push_back(at);
    }
    for (const Coord at : cells) page.grids.push_back(Cell(at));
    page.itemControllers = Many(Between(0, 2), [&] { return Item(kMaxPartDepth + 1, true); });
    if (Toss()) page.wind = Wind();
    page.randomItem.randomTypes = Types();
    page.randomItem.randomRates = Weights(page.randomItem.randomTypes.size());
    page.tutoralData.waves = Many(Between(0, 3), [&] { return Wave(); });
    page.targets = Goals();
    page.connectToPrePage = Between(0, 1);
    page.moveDirection = Rarely() ? EliminateDirection::None : Direction();
    page.forbidSingleTapStep = Between(0, 5);
    return page;
  }

  EliminateGridData Cell(Coord at) {
    EliminateGridData cell;
    cell.hIndex = at.h;
    cell.wIndex = at.w;
    cell.direction = Direction();
    cell.items = Many(Between(0, 2), [&] { return Item(kMaxPartDepth); });
    for (const EliminateDirection direction : kDirections) {
      const int slot = ToInt(direction);
      NextCells(at, cell.nextGridsH[slot], cell.nextGridsW[slot]);
      if (Rarely()) cell.spawners[slot] = Spawner(direction);
      // A single type with a one-digit number would be read as no type.
      if (Rarely()) cell.exits[slot] = {direction, Toss() ? Types(2) : std::vector<EliminateItemType>()};
      if (Rarely()) cell.clapBoards[slot] = {direction, at.h, at.w, Between(0, kLastLetter), Between(0, kLastLetter)};
    }
    if (const Coord end = AnyCell(); Rarely()) cell.portal = {Direction(), Direction(), end.h, end.w, Toss()};
    cell.varyType = Type();
    cell.weight = Between(-9, 9);
    return cell;
  }

  void NextCells(Coord at, DirectionNextGrids& rows, DirectionNextGrids& columns) {
    size_t count = 0;
    for (size_t tries = 0; tries < rows.nexts.size(); ++tries) {
      const Coord next = at + Coord{Between(-1, 1), Between(-1, 1)};
      if (next == at || !next.OnBoard()) continue;
      rows.nexts[count] = next.h;
      columns.nexts[count++] = next.w;
    }
  }

  // Returns a type whose size isn't checked against the board.
  EliminateItemType PlainItemType() {
    using enum EliminateItemType;
    const EliminateItemType type = Type();
    const bool sized = type == Collector || type == Jigsaw || type == Fragstone ||
                       IsBetween(type, CandyStripeHardUp, CandyStripeSoftRight);
    return sized || type == None ? Random : type;
  }

  EliminateItemData Item(int generationsOfParts, bool needsParts = false) {
    const auto part = [&] { return Item(generationsOfParts - 1); };
    const Coord at = AnyCell();
    EliminateItemData item;
    item.itemType = PlainItemType();
    item.isRandomItem = Toss();
    item.gridH = at.h;
    item.gridW = at.w;
    item.isFilthy = Toss();
    item.controllerType = Type();
    if (needsParts || (generationsOfParts > 0 && Rarely())) item.itemListeners = Many(Between(1, 3), part);
    if (generationsOfParts > 0 && Rarely()) item.tails = Many(Between(1, 3), part);
    Coords(item.pathH, item.pathW);
    Coords(item.pathH1, item.pathW1);
    Coords(item.pathH2, item.pathW2);
    Coords(item.pathH3, item.pathW3);
    if (Rarely()) item.collectData = {PlainItemType(), Between(1, kMaxLives), Between(1, 9), Between(1, 12)};
    item.slotsTypes = Numbers(Between(1, 5), 0, kItemTypeCount - 1);
    if (item.itemType == EliminateItemType::Slots) item.slotsTypes = {ToInt(EliminateItemType::Bomb)};
    if (Toss()) item.lifeCount = Between(1, kMaxLives);
    if (Toss()) item.typeState = static_cast<int64_t>(random.Bits());
    return item;
  }

  EliminateSpwanData Spawner(EliminateDirection served) {
    EliminateSpwanData spawner;
    spawner.direction = served;
    spawner.centernTypes = Types();
    spawner.breakTripple = Toss();
    spawner.itemTypes = Types();
    const int count = std::ssize(spawner.itemTypes);
    if (count == 0) return spawner;
    spawner.rates = Weights(count);
    spawner.mustExistThresholds = Numbers(Between(1, count), -1, 9);
    spawner.sameTimeThresholds = Numbers(Between(1, count), -1, 9);
    spawner.lessThanTargetCounts = Many(count, [&] { return Toss(); });
    spawner.showSpawnTypes = Types();
    return spawner;
  }

  EliminateWindData Wind() {
    const auto row = [&] { return EliminateWaveWidth{Many(MAX_GRID_WIDTH, [&] { return Direction(); })}; };
    return {true, Toss(), random.Real(0, 30), Many(MAX_GRID_HEIGHT, row)};
  }

  TutoralWave Wave() {
    const char* const kTexts[] = {"", "1042", "Swap these two!", "交换这两个"};
    TutoralWave wave;
    Coords(wave.interactGridsH, wave.interactGridsW);
    Coords(wave.showGridsH, wave.showGridsW);
    Coords(wave.missleGridH, wave.missleGridW);
    wave.info = kTexts[Between(0, 3)];
    wave.isInOrder = Toss();
    wave.enableTap = Toss();
    wave.infoH = Between(0, MAX_GRID_HEIGHT - 1);
    wave.infoW = Between(0, MAX_GRID_WIDTH - 1);
    wave.uiProp = PropType{Between(0, static_cast<int>(PropType::None))};
    wave.target = Between(-1, 3);
    return wave;
  }

  engine::Random& random;
  std::vector<Coord> cells;  // of the page being made
};

}  // namespace

EliminateLevelCoverData RandomLevel(engine::Random& random) { return LevelMaker(random).Cover(); }

}  // namespace deriz
