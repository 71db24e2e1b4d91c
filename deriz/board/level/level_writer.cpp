#include <algorithm>
#include <charconv>
#include <initializer_list>
#include <ranges>
#include <utility>

#include "deriz/board/level/letter_code.h"
#include "deriz/board/level/level_text.h"
#include "engine/core/log.h"

namespace deriz {
namespace {

template <class Range, class Write>
std::string Join(Range&& entries, int depth, Write write) {
  std::string text;
  bool first = true;
  for (const auto& entry : entries) {
    if (!std::exchange(first, false)) text += SplitSymbol.at(depth);
    text += write(entry);
  }
  return text;
}

std::string Fields(int depth, std::initializer_list<std::string> fields) {
  return Join(fields, depth, std::identity());
}

template <class T>
std::string Number(T value) {
  return std::to_string(static_cast<int64_t>(value));
}

std::string Fraction(float value) {
  char digits[64];
  return {digits, std::to_chars(digits, std::end(digits), value, std::chars_format::fixed).ptr};
}

std::string Flag(bool on) { return on ? "1" : "0"; }

// A number beyond the letters gets the last one: its own would come out as a separator.
std::string Letter(int number) { return {NumberToWord(number >= 0 && number <= kLastLetter ? number : kLastLetter)}; }

std::string Letters(const std::vector<int>& numbers) {
  std::string text;
  for (int number : numbers) text += Letter(number);
  return text;
}

template <class Range>
std::string Numbers(const Range& numbers, int s) {
  return Join(numbers, s + 1, Number<std::ranges::range_value_t<Range>>);
}

template <class Range, class Write>
std::string Records(Range&& records, int s, Write write) {
  return Join(records, s + 1, [&](const auto& record) { return write(record, s + 2); });
}

constexpr auto kWithDirection =
    std::views::filter([](const auto& record) { return record.direction != EliminateDirection::None; });
constexpr auto kWithType =
    std::views::filter([](const EliminateItemData& item) { return item.itemType != EliminateItemType::None; });

// One coordinate of the next cells; `other` holds the second, and an entry counts only when both are set.
std::string NextCells(const std::array<DirectionNextGrids, 4>& own, const std::array<DirectionNextGrids, 4>& other,
                      int s) {
  return Join(kDirections, s + 1, [&](EliminateDirection direction) {
    const auto& ours = own[ToInt(direction)].nexts;
    const auto& theirs = other[ToInt(direction)].nexts;
    std::string letters;
    for (size_t k = 0; k < ours.size(); ++k) {
      if (ours[k] != -1 && theirs[k] != -1) letters += Letter(ours[k]);
    }
    return letters;
  });
}

std::string WithoutSeparators(std::string text) {
  std::erase_if(text, [](char c) { return std::ranges::find(SplitSymbol, c) != SplitSymbol.end(); });
  return text;
}

std::string WaveString(const TutoralWave& wave, int depth) {
  return Fields(
      depth,
      {Letters(wave.interactGridsH), Letters(wave.interactGridsW), Letters(wave.showGridsH), Letters(wave.showGridsW),
       WithoutSeparators(wave.info),
       Flag(wave.isInOrder) + Flag(wave.enableTap) + Letter(wave.infoH) + Letter(wave.infoW) + Number(wave.uiProp),
       wave.target >= 0 ? Number(wave.target) : "", Letters(wave.missleGridH), Letters(wave.missleGridW)});
}

}  // namespace

std::string ToCoverString(const EliminateLevelCoverData& cover, engine::Log* log) {
  if (cover.subLevels.size() > kMaxSubLevels) {
    if (log) log->Error("<color=red>副关卡数量太多了，超过20个，不予保存！</color>");
    return "";
  }
  return Fields(0, {Join(cover.subLevels, 1, ToLevelString), Letters(cover.times), Letters(cover.index)});
}

std::string ToLevelString(const EliminateLevelData& level) {
  constexpr int s = kLevelDepth;
  const auto generates = [](const EliminateGenerateData& data) { return data.destroyType != EliminateItemType::None; };
  return Fields(
      s, {Records(level.pages, s, ToPageString), Records(level.targets, s, ToTargetString), Number(level.countDown),
          Numbers(level.scores, s), Records(level.generateDatas | std::views::filter(generates), s, ToGenerateString),
          Flag(level.preView), Numbers(level.dyeRates, s), Numbers(level.missleHitTypes, s),
          Numbers(level.missleHitWeights, s), Flag(level.useDyeRate), Numbers(level.rocketHitTypes, s),
          Numbers(level.rocketHitWeights, s), Numbers(level.missleHitTargetWeights, s),
          Numbers(level.rocketHitTargetWeights, s)});
}

std::string ToPageString(const EliminatePageData& page, int s) {
  return Fields(s, {Letter(page.width) + Letter(page.height), Records(page.grids, s, ToGridString),
                    Records(page.itemControllers | kWithType, s, ToItemString), ToWindString(page.wind, s + 2),
                    ToRandomItemString(page.randomItem, s + 2), ToTutoralString(page.tutoralData, s + 2),
                    Records(page.targets, s, ToTargetString), Number(page.connectToPrePage), Number(page.moveDirection),
                    Number(page.forbidSingleTapStep)});
}

std::string ToTargetString(const EliminateTargetData& target, int s) {
  return Fields(s, {Number(target.targetType), Number(target.Count)});
}

std::string ToGenerateString(const EliminateGenerateData& generate, int s) {
  if (generate.destroyType == EliminateItemType::None) return "";
  return Fields(s, {Number(generate.destroyType), Numbers(generate.samePlaceTypes, s),
                    Numbers(generate.samePlaceRates, s), Numbers(generate.mustTypes, s), Number(generate.mayCount),
                    Numbers(generate.mayTypes, s), Numbers(generate.mayRates, s)});
}

std::string ToGridString(const EliminateGridData& grid, int s) {
  return Fields(
      s,
      {Letter(grid.wIndex) + Letter(grid.hIndex), NextCells(grid.nextGridsH, grid.nextGridsW, s),
       NextCells(grid.nextGridsW, grid.nextGridsH, s), Number(grid.direction),
       Records(grid.items | kWithType, s, ToItemString), Records(grid.spawners | kWithDirection, s, ToSpawnString),
       Records(grid.exits | kWithDirection, s, ToExitString),
       grid.portal.direction != EliminateDirection::None ? ToPortalString(grid.portal) : "",
       Join(grid.clapBoards | kWithDirection, s + 1, ToClapboardString), Number(grid.varyType), Number(grid.weight)});
}

std::string ToItemString(const EliminateItemData& item, int s) {
  if (item.itemType == EliminateItemType::None) return "";
  const bool collects = item.collectData.collectType != EliminateItemType::None;
  return Fields(
      s,
      {Number(item.itemType), Flag(item.isRandomItem) + Letter(item.gridH) + Letter(item.gridW) + Flag(item.isFilthy),
       Number(item.controllerType), Records(item.itemListeners, s, ToItemString), Records(item.tails, s, ToItemString),
       Letters(item.pathH), Letters(item.pathW), collects ? ToCollectString(item.collectData, s + 2) : "",
       Numbers(item.slotsTypes, s), item.lifeCount > 0 ? Number(item.lifeCount) : "", Number(item.typeState),
       Letters(item.pathH1), Letters(item.pathW1), Letters(item.pathH2), Letters(item.pathW2), Letters(item.pathH3),
       Letters(item.pathW3)});
}

std::string ToCollectString(const EliminateCollectData& collect, int s) {
  return Fields(s, {Number(collect.collectType), Number(collect.count), Number(collect.width), Number(collect.height)});
}

std::string ToSpawnString(const EliminateSpwanData& spawner, int s) {
  std::string belowTarget;
  for (bool on : spawner.lessThanTargetCounts) belowTarget += Flag(on);
  return Fields(s, {Numbers(spawner.centernTypes, s), Number(spawner.direction), Numbers(spawner.itemTypes, s),
                    Numbers(spawner.rates, s), Flag(spawner.breakTripple), Numbers(spawner.mustExistThresholds, s),
                    Numbers(spawner.sameTimeThresholds, s), belowTarget, Numbers(spawner.showSpawnTypes, s)});
}

std::string ToExitString(const EliminateExitData& exit, int s) {
  if (exit.direction == EliminateDirection::None) return "";
  return Fields(s, {Number(exit.direction), Numbers(exit.outTypes, s)});
}

std::string ToWindString(const EliminateWindData& wind, int s) {
  if (!wind.existWind) return "";
  return Fields(s, {Flag(wind.isJustShow), Fraction(wind.timeInterval), Join(wind.H0, s + 1, ToWaveWidthString)});
}

std::string ToRandomItemString(const EliminateRandomItemData& randomItem, int s) {
  if (randomItem.randomTypes.empty()) return "";
  return Fields(s, {Numbers(randomItem.randomTypes, s), Numbers(randomItem.randomRates, s)});
}

std::string ToTutoralString(const EliminateTutoralData& tutoral, int s) {
  return Join(tutoral.waves, s, [s](const TutoralWave& wave) { return WaveString(wave, s + 1); });
}

std::string ToPortalString(const EliminatePortalData& portal) {
  return Number(portal.direction) + Number(portal.outDirection) + Letter(portal.outterGridH) +
         Letter(portal.outterGridW) + Flag(portal.visible);
}

std::string ToClapboardString(const EliminateClapBoardData& wall) {
  return Number(wall.direction) + Letter(wall.gridH) + Letter(wall.gridW) + Letter(wall.nextGridH) +
         Letter(wall.nextGridW);
}

std::string ToWaveWidthString(const EliminateWaveWidth& row) {
  std::string digits;
  for (EliminateDirection direction : row.W) digits += Number(direction);
  return digits;
}

}  // namespace deriz
