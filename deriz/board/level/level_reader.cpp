#include <algorithm>

#include "deriz/board/level/letter_code.h"
#include "deriz/board/level/level_text.h"
#include "engine/core/format.h"

namespace deriz {
namespace {

using Text = std::string_view;

constexpr size_t kMinLevelLength = 10;
constexpr int kDefaultTargetWeight = 100;

// An empty list entry is one character and becomes a record of hundreds of bytes, so a hostile text needs a limit.
constexpr size_t kMaxRecordBytes = 64 << 20;
constexpr size_t kMaxEntries = 4096;

// Reads records out of one text. Every part that it handles is a view into that text, which gives the position of a
// fault.
class Reader {
 public:
  explicit Reader(Text whole) : whole(whole) {}

  EliminateLevelCoverData Cover(Text text) {
    const Fields f = Split(text, 0, 3);
    if (f[2].size() < f[1].size()) Fail(f[2], "a play count has no variant");
    return {Records(f[0], 0, &Reader::Level), Letters(f[1]), Letters(f[2])};
  }

  EliminateLevelData Level(Text text, int s) {
    const Fields f = Split(text, s, 5);
    EliminateLevelData level;
    level.pages = Records(f[0], s, &Reader::Page);
    if (f.Has(1)) level.targets = Records(f[1], s, &Reader::Target);
    level.countDown = Integer(f[2]);
    level.scores = Integers(f[3], s);
    if (f.Has(4)) level.generateDatas = Records(f[4], s, &Reader::Generate);
    if (f.Has(5)) level.preView = f[5] == "1";
    level.dyeRates.fill(f.Has(6) ? 0 : 1);
    if (f.Has(6)) {
      const std::vector<int> rates = Integers(f[6], s);
      if (rates.size() > level.dyeRates.size()) Fail(f[6], "more dye rates than colours");
      std::ranges::copy(rates, level.dyeRates.begin());
    }
    if (f.Has(8)) {
      level.missleHitTypes = Types(f[7], s);
      level.missleHitWeights = Integers(f[8], s);
    }
    level.useDyeRate = f.Has(9) && f[9] == "1";
    if (f.Has(11)) {
      level.rocketHitTypes = Types(f[10], s);
      level.rocketHitWeights = Integers(f[11], s);
    }
    level.missleHitTargetWeights =
        f.Has(12) ? Integers(f[12], s) : std::vector(level.missleHitTypes.size(), kDefaultTargetWeight);
    level.rocketHitTargetWeights =
        f.Has(13) ? Integers(f[13], s) : std::vector(level.rocketHitTypes.size(), kDefaultTargetWeight);
    return level;
  }

  EliminateTargetData Target(Text text, int s) {
    const Fields f = Split(text, s, 2);
    return {Type(f[0]), Integer(f[1])};
  }

  EliminateGenerateData Generate(Text text, int s) {
    const Fields f = Split(text, s, 7);
    EliminateGenerateData generate;
    generate.destroyType = Type(f[0]);
    if (f.Has(1)) generate.samePlaceTypes = Types(f[1], s);
    if (f.Has(2)) generate.samePlaceRates = Integers(f[2], s);
    if (f.Has(3)) generate.mustTypes = Types(f[3], s);
    generate.mayCount = Integer(f[4]);
    if (f.Has(5)) generate.mayTypes = Types(f[5], s);
    if (f.Has(6)) generate.mayRates = Integers(f[6], s);
    return generate;
  }

  EliminatePageData Page(Text text, int s) {
    const Fields f = Split(text, s, 9);
    NeedWidth(f[0], 2);
    EliminatePageData page;
    page.width = WordToNumber(f[0][0]);
    page.height = WordToNumber(f[0][1]);
    if (f.Has(1)) page.grids = Records(f[1], s, &Reader::Cell);
    if (f.Has(2)) page.itemControllers = Records(f[2], s, &Reader::Item);
    page.wind = Wind(f[3], s + 2);
    page.randomItem = RandomItem(f[4], s + 2);
    if (f.IsLong(5)) page.tutoralData = Tutoral(f[5], s + 2);
    if (f.Has(6)) page.targets = Records(f[6], s, &Reader::Target);
    if (f.Has(7)) page.connectToPrePage = Integer(f[7]);
    if (f.Has(8)) page.moveDirection = Direction(f[8]);
    if (f.Has(9)) page.forbidSingleTapStep = Integer(f[9]);
    return page;
  }

  EliminateGridData Cell(Text text, int s) {
    const Fields f = Split(text, s, 10);
    NeedWidth(f[0], 2);
    EliminateGridData cell;
    cell.wIndex = WordToNumber(f[0][0]);
    cell.hIndex = WordToNumber(f[0][1]);
    if (f.IsLong(1)) ReadNextCells(f[1], f[2], s, cell);
    cell.direction = Direction(f[3]);
    if (f.IsLong(4)) cell.items = Records(f[4], s, &Reader::Item);
    if (f.IsLong(5)) cell.spawners = ByDirection(f[5], s, &Reader::Spawner);
    if (f.IsLong(6)) cell.exits = ByDirection(f[6], s, &Reader::Exit);
    if (f.IsLong(7)) cell.portal = Portal(f[7], s + 2);
    if (f.IsLong(8)) cell.clapBoards = ByDirection(f[8], s, &Reader::Wall);
    cell.varyType = Type(f[9]);
    if (f.size() > 10) cell.weight = Integer(f[10]);
    return cell;
  }

  EliminateItemData Item(Text text, int s) {
    EliminateItemData item;
    item.itemType = EliminateItemType::None;
    if (text.size() <= 1) return item;
    Separator(text, s + 1);
    const Fields f = Split(text, s, 8);
    item.itemType = EliminateItemType{Integer(f[0])};  // one that this game doesn't know is left off the board
    NeedWidth(f[1], 4);
    item.isRandomItem = f[1][0] == '1';
    item.gridH = WordToNumber(f[1][1]);
    item.gridW = WordToNumber(f[1][2]);
    item.isFilthy = f[1][3] == '1';
    item.controllerType = Type(f[2]);
    if (f.IsLong(3)) item.itemListeners = Records(f[3], s, &Reader::Item);
    if (f.IsLong(4)) item.tails = Records(f[4], s, &Reader::Item);
    ReadPath(f, 5, item.pathH, item.pathW);
    if (f.IsLong(7)) item.collectData = Collect(f[7], s + 2);
    if (f.Has(8)) item.slotsTypes = Integers(f[8], s);
    if (f.Has(9)) item.lifeCount = Integer(f[9]);
    if (f.size() > 10) item.typeState = Number<int64_t>(f[10]);
    ReadPath(f, 11, item.pathH1, item.pathW1);
    ReadPath(f, 13, item.pathH2, item.pathW2);
    ReadPath(f, 15, item.pathH3, item.pathW3);
    return item;
  }

  EliminateCollectData Collect(Text text, int s) {
    const Fields f = Split(text, s, 4);
    return {Type(f[0]), Integer(f[1]), Integer(f[2]), Integer(f[3])};
  }

  EliminateSpwanData Spawner(Text text, int s) {
    const Fields f = Split(text, s, 5);
    EliminateSpwanData spawner;
    if (f.Has(0)) spawner.centernTypes = Types(f[0], s);
    spawner.direction = Direction(f[1]);
    spawner.breakTripple = f[4] == "1";
    if (!f.Has(2)) return spawner;

    if (f.size() < 8) Fail(text, "a field is missing");
    spawner.itemTypes = Types(f[2], s);
    spawner.rates = Integers(f[3], s);
    spawner.mustExistThresholds = Integers(f[5], s);
    spawner.sameTimeThresholds = Integers(f[6], s);
    for (char flag : f[7]) spawner.lessThanTargetCounts.push_back(flag == '1');
    if (f.Has(8)) spawner.showSpawnTypes = Types(f[8], s);
    return spawner;
  }

  EliminateExitData Exit(Text text, int s) {
    EliminateExitData exit;
    if (text.empty()) return exit;
    const Fields f = Split(text, s, 2);
    exit.direction = Direction(f[0]);
    if (f.IsLong(1)) exit.outTypes = Types(f[1], s);
    return exit;
  }

  EliminatePortalData Portal(Text text, int /*depth*/) {
    NeedWidth(text, 5);
    return {Direction(text.substr(0, 1)), Direction(text.substr(1, 1)), WordToNumber(text[2]), WordToNumber(text[3]),
            text[4] == '1'};
  }

  EliminateClapBoardData Wall(Text text, int /*depth*/) {
    NeedWidth(text, 5);
    return {Direction(text.substr(0, 1)), WordToNumber(text[1]), WordToNumber(text[2]), WordToNumber(text[3]),
            WordToNumber(text[4])};
  }

  EliminateWindData Wind(Text text, int s) {
    if (text.empty()) return {};
    const Fields f = Split(text, s, 3);
    return {true, f[0] == "1", Number<float>(f[1]), Records(f[2], s, &Reader::WindRow)};
  }

  EliminateWaveWidth WindRow(Text text, int /*depth*/) {
    EliminateWaveWidth row;
    for (size_t w = 0; w < text.size(); ++w) row.W.push_back(Direction(text.substr(w, 1)));
    return row;
  }

  EliminateRandomItemData RandomItem(Text text, int s) {
    if (text.size() <= 1) return {};
    const Fields f = Split(text, s, 2);
    return {Types(f[0], s), Integers(f[1], s)};
  }

  EliminateTutoralData Tutoral(Text text, int s) {
    EliminateTutoralData tutoral;
    for (Text wave : Split(text, s, 1)) tutoral.waves.push_back(Wave(wave, s + 1));
    return tutoral;
  }

 private:
  struct Fields : std::vector<Text> {
    bool Has(size_t i) const { return i < size() && !(*this)[i].empty(); }
    // Whether the field holds a record. A single character means that there is none.
    bool IsLong(size_t i) const { return i < size() && (*this)[i].size() > 1; }
  };

  [[noreturn]] void Fail(Text where, const std::string& what) const {
    throw LevelError("character " + std::to_string(where.data() - whole.data() + 1) + ": " + what);
  }

  char Separator(Text where, int depth) const {
    if (depth < 0 || depth >= std::ssize(SplitSymbol)) Fail(where, "records are nested too deeply");
    return SplitSymbol[depth];
  }

  Fields Split(Text text, int depth, size_t needed) const {
    const char separator = Separator(text, depth);
    const size_t count = std::ranges::count(text, separator) + 1;
    if (count < needed) Fail(text, "a field is missing");
    if (count > kMaxEntries) Fail(text, "too many entries");
    Fields fields;
    fields.reserve(count);
    for (size_t end = text.find(separator); end != Text::npos; end = text.find(separator)) {
      fields.push_back(text.substr(0, end));
      text.remove_prefix(end + 1);
    }
    fields.push_back(text);
    return fields;
  }

  void NeedWidth(Text text, size_t width) const {
    if (text.size() < width) Fail(text, std::to_string(width) + " characters are expected");
  }

  template <class T>
  T Number(Text text) const {
    const std::optional<T> value = engine::Parse<T>(text);
    if (!value) Fail(text, "a number is expected");
    return *value;
  }

  int Integer(Text text) const { return Number<int>(text); }

  template <class Enum>
  Enum Member(Text text, Enum last, const char* what) const {
    const int number = Integer(text);
    if (number < 0 || number > static_cast<int>(last)) Fail(text, std::to_string(number) + " isn't a valid " + what);
    return static_cast<Enum>(number);
  }

  EliminateItemType Type(Text text) const { return Member(text, EliminateItemType(kItemTypeCount - 1), "item type"); }
  EliminateDirection Direction(Text text) const { return Member(text, EliminateDirection::None, "direction"); }

  std::vector<int> Integers(Text list, int s) const {
    std::vector<int> numbers;
    for (Text entry : Split(list, s + 1, 1)) numbers.push_back(Integer(entry));
    return numbers;
  }

  std::vector<EliminateItemType> Types(Text list, int s) const {
    std::vector<EliminateItemType> types;
    for (Text entry : Split(list, s + 1, 1)) types.push_back(Type(entry));
    return types;
  }

  std::vector<int> Letters(Text text) const {
    if (text.size() > kMaxEntries) Fail(text, "too many entries");
    std::vector<int> numbers;
    for (char letter : text) numbers.push_back(WordToNumber(letter));
    return numbers;
  }

  template <class Record>
  std::vector<Record> Records(Text list, int s, Record (Reader::*read)(Text, int)) {
    const Fields entries = Split(list, s + 1, 1);
    recordBytes += entries.size() * sizeof(Record);
    if (recordBytes > kMaxRecordBytes) Fail(list, "too many records");
    std::vector<Record> records;
    records.reserve(entries.size());
    for (Text entry : entries) records.push_back((this->*read)(entry, s + 2));
    return records;
  }

  template <class Record>
  std::array<Record, 4> ByDirection(Text list, int s, Record (Reader::*read)(Text, int)) {
    std::array<Record, 4> slots;
    for (Record& record : Records(list, s, read)) {
      if (record.direction == EliminateDirection::None) Fail(list, "a spawner, exit or wall needs a direction");
      slots[ToInt(record.direction)] = std::move(record);
    }
    return slots;
  }

  void ReadNextCells(Text rowText, Text columnText, int s, EliminateGridData& cell) const {
    const Fields rows = Split(rowText, s + 1, cell.nextGridsH.size());
    const Fields columns = Split(columnText, s + 1, rows.size());
    for (size_t d = 0; d < cell.nextGridsH.size(); ++d) {
      if (rows[d].size() > cell.nextGridsH[d].nexts.size()) Fail(rows[d], "more than three next cells");
      NeedWidth(columns[d], rows[d].size());
      for (size_t k = 0; k < rows[d].size(); ++k) {
        cell.nextGridsH[d].nexts[k] = WordToNumber(rows[d][k]);
        cell.nextGridsW[d].nexts[k] = WordToNumber(columns[d][k]);
      }
    }
  }

  // Rows in field `first`, columns in the next. Columns beyond the last row stay, as zeros.
  void ReadPath(const Fields& f, size_t first, std::vector<int>& rows, std::vector<int>& columns) const {
    if (f.size() <= first + 1 || !f.Has(first)) return;
    NeedWidth(f[first + 1], f[first].size());
    rows = Letters(f[first]);
    columns = Letters(f[first + 1]);
    std::fill(columns.begin() + rows.size(), columns.end(), 0);
  }

  TutoralWave Wave(Text text, int depth) const {
    const Fields f = Split(text, depth, 6);
    TutoralWave wave;
    wave.interactGridsH = Letters(f[0]);
    wave.interactGridsW = Letters(f[1]);
    wave.showGridsH = Letters(f[2]);
    wave.showGridsW = Letters(f[3]);
    wave.info = f[4];
    NeedWidth(f[5], 5);
    wave.isInOrder = f[5][0] == '1';
    wave.enableTap = f[5][1] == '1';
    wave.infoH = WordToNumber(f[5][2]);
    wave.infoW = WordToNumber(f[5][3]);
    wave.uiProp = Member(f[5].substr(4, 1), PropType::None, "booster");
    if (f.Has(6)) wave.target = Integer(f[6]);
    if (f.Has(7)) {
      if (f.size() <= 8) Fail(f[7], "missile cells have no columns");
      wave.missleGridH = Letters(f[7]);
      wave.missleGridW = Letters(f[8]);
    }
    return wave;
  }

  Text whole;
  size_t recordBytes = 0;
};

}  // namespace

std::optional<EliminateLevelCoverData> ToCoverData(Text text) {
  if (text.size() < kMinLevelLength) return std::nullopt;
  EliminateLevelCoverData cover = Reader(text).Cover(text);
  CheckLevel(cover);
  return cover;
}

EliminateLevelData ToLevelData(Text text) { return Reader(text).Level(text, kLevelDepth); }
EliminatePageData ToPageData(Text text, int symbolIndex) { return Reader(text).Page(text, symbolIndex); }
EliminateTargetData ToTargetData(Text text, int symbolIndex) { return Reader(text).Target(text, symbolIndex); }
EliminateGenerateData ToGenerateData(Text text, int symbolIndex) { return Reader(text).Generate(text, symbolIndex); }
EliminateGridData ToGridData(Text text, int symbolIndex) { return Reader(text).Cell(text, symbolIndex); }
EliminateItemData ToItemData(Text text, int symbolIndex) { return Reader(text).Item(text, symbolIndex); }
EliminateCollectData ToCollectData(Text text, int symbolIndex) { return Reader(text).Collect(text, symbolIndex); }
EliminateSpwanData ToSpawnData(Text text, int symbolIndex) { return Reader(text).Spawner(text, symbolIndex); }
EliminateExitData ToExitData(Text text, int symbolIndex) { return Reader(text).Exit(text, symbolIndex); }
EliminateWindData ToWindData(Text text, int symbolIndex) { return Reader(text).Wind(text, symbolIndex); }
EliminateRandomItemData ToRandomItemData(Text text, int symbolIndex) {
  return Reader(text).RandomItem(text, symbolIndex);
}
EliminateTutoralData ToTutoralData(Text text, int symbolIndex) { return Reader(text).Tutoral(text, symbolIndex); }
EliminatePortalData ToPortalData(Text text) { return Reader(text).Portal(text, 0); }
EliminateClapBoardData ToClapboardData(Text text) { return Reader(text).Wall(text, 0); }
EliminateWaveWidth ToWaveWidthData(Text text) { return Reader(text).WindRow(text, 0); }

}  // namespace deriz
