// What a level says, as plain records. level_text.h reads and writes them; drawn_level.h makes them from a drawing.
// Rows (`H`) count from 0 at the bottom, columns (`W`) from 0 at the left.
#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <string>
#include <vector>

#include "deriz/eliminate_types.h"
#include "deriz/words/constants.h"
#include "deriz/words/enums.h"
#include "deriz/words/item_type.h"

namespace engine {
class Random;
}

namespace deriz {

struct EliminateTargetData {
  EliminateItemType targetType = EliminateItemType::None;
  int Count = 0;

  bool operator==(const EliminateTargetData&) const = default;
};

// What appears on the board when a piece of `destroyType` is destroyed.
struct EliminateGenerateData {
  EliminateItemType destroyType = EliminateItemType::None;
  std::vector<EliminateItemType> samePlaceTypes;
  std::vector<int> samePlaceRates;
  std::vector<EliminateItemType> mustTypes;
  int mayCount = 0;
  std::vector<EliminateItemType> mayTypes;
  std::vector<int> mayRates;

  bool operator==(const EliminateGenerateData&) const = default;
};

struct EliminateCollectData {
  EliminateItemType collectType = EliminateItemType::None;
  int count = 1;
  int width = 2;
  int height = 2;

  bool operator==(const EliminateCollectData&) const = default;
};

struct EliminateItemData {
  EliminateItemType itemType = EliminateItemType::Deriz1;
  bool isRandomItem = false;
  int gridH = 0;
  int gridW = 0;
  bool isFilthy = false;
  EliminateItemType controllerType = EliminateItemType::None;
  std::vector<EliminateItemData> itemListeners;
  std::vector<EliminateItemData> tails;
  std::vector<int> pathH, pathW;
  EliminateCollectData collectData;
  std::vector<int> slotsTypes = {11, 10, 8, 7};
  int lifeCount = -1;  // 0 or less: the type's own lives
  int64_t typeState = ICECREAM_DEFAULT_STATE;
  std::vector<int> pathH1, pathW1;
  std::vector<int> pathH2, pathW2;
  std::vector<int> pathH3, pathW3;

  bool operator==(const EliminateItemData&) const = default;
};

// `rates` has an entry for each of `itemTypes`. The threshold lists and `lessThanTargetCounts` may be shorter.
struct EliminateSpwanData {
  std::vector<EliminateItemType> centernTypes;              // made first, one at each spawn
  EliminateDirection direction = EliminateDirection::None;  // the fall direction served, not the edge it stands on
  std::vector<EliminateItemType> itemTypes;
  std::vector<int> rates;
  bool breakTripple = true;
  std::vector<int> mustExistThresholds;
  std::vector<int> sameTimeThresholds;
  std::vector<bool> lessThanTargetCounts;
  std::vector<EliminateItemType> showSpawnTypes;

  bool operator==(const EliminateSpwanData&) const = default;
};

struct EliminateExitData {
  EliminateDirection direction = EliminateDirection::None;
  std::vector<EliminateItemType> outTypes;

  bool operator==(const EliminateExitData&) const = default;
};

struct EliminatePortalData {
  EliminateDirection direction = EliminateDirection::None;
  EliminateDirection outDirection = EliminateDirection::None;
  int outterGridH = 0;
  int outterGridW = 0;
  bool visible = false;

  bool operator==(const EliminatePortalData&) const = default;
};

// A wall. The cell on its far side may be missing or off the board.
struct EliminateClapBoardData {
  EliminateDirection direction = EliminateDirection::None;
  int gridH = 0;
  int gridW = 0;
  int nextGridH = 0;
  int nextGridW = 0;

  bool operator==(const EliminateClapBoardData&) const = default;
};

// The rows, or the columns, of up to three cells that a piece may move on to; -1 where there is none.
struct DirectionNextGrids {
  std::array<int, 3> nexts = {-1, -1, -1};

  bool operator==(const DirectionNextGrids&) const = default;
};

// One cell. The arrays of four are indexed by direction; a record whose direction is None is an empty slot.
struct EliminateGridData {
  int wIndex = 0;
  int hIndex = 0;
  std::array<DirectionNextGrids, 4> nextGridsH;
  std::array<DirectionNextGrids, 4> nextGridsW;
  EliminateDirection direction = EliminateDirection::Down;
  std::vector<EliminateItemData> items;
  std::array<EliminateSpwanData, 4> spawners;
  std::array<EliminateExitData, 4> exits;
  EliminatePortalData portal;
  std::array<EliminateClapBoardData, 4> clapBoards;
  EliminateItemType varyType = EliminateItemType::None;
  int weight = 0;

  bool operator==(const EliminateGridData&) const = default;
};

struct EliminateWaveWidth {
  std::vector<EliminateDirection> W;

  bool operator==(const EliminateWaveWidth&) const = default;
};

struct EliminateWindData {
  bool existWind = false;
  bool isJustShow = false;
  float timeInterval = 0;
  std::vector<EliminateWaveWidth> H0;  // H0[row].W[column]

  bool operator==(const EliminateWindData&) const = default;
};

struct EliminateRandomItemData {
  std::vector<EliminateItemType> randomTypes;
  std::vector<int> randomRates;

  // A weighted draw among the types that aren't frozen; the first type if all are, None if there are no types.
  EliminateItemType GetRandomType(std::span<const EliminateItemType> freezedTypes, engine::Random& random) const;

  bool operator==(const EliminateRandomItemData&) const = default;
};

struct TutoralWave {
  std::vector<int> interactGridsH, interactGridsW;
  std::vector<int> showGridsH, showGridsW;
  std::string info;
  bool isInOrder = false;
  bool enableTap = false;
  int infoH = 0;
  int infoW = 0;
  PropType uiProp = PropType::None;
  int target = -1;
  std::vector<int> missleGridH, missleGridW;

  bool operator==(const TutoralWave&) const = default;
};

struct EliminateTutoralData {
  std::vector<TutoralWave> waves;

  bool operator==(const EliminateTutoralData&) const = default;
};

struct EliminatePageData {
  int width = 0;
  int height = 0;
  std::vector<EliminateGridData> grids;
  std::vector<EliminateItemData> itemControllers;  // objects that cover several cells
  EliminateWindData wind;
  EliminateRandomItemData randomItem;
  EliminateTutoralData tutoralData;
  std::vector<EliminateTargetData> targets;
  int connectToPrePage = 0;
  EliminateDirection moveDirection = EliminateDirection::Up;
  int forbidSingleTapStep = 0;

  bool operator==(const EliminatePageData&) const = default;
};

// One variant of a level. The three missile lists are parallel, and so are the three rocket lists.
struct EliminateLevelData {
  std::vector<EliminatePageData> pages;
  std::vector<EliminateTargetData> targets;
  int countDown = 0;
  std::vector<int> scores;
  std::vector<EliminateGenerateData> generateDatas;
  bool preView = true;
  std::array<int, 6> dyeRates = {1, 1, 1, 1, 1, 0};
  std::vector<EliminateItemType> missleHitTypes;
  std::vector<int> missleHitWeights;
  bool useDyeRate = false;
  std::vector<EliminateItemType> rocketHitTypes;
  std::vector<int> rocketHitWeights;
  std::vector<int> missleHitTargetWeights;
  std::vector<int> rocketHitTargetWeights;

  bool operator==(const EliminateLevelData&) const = default;
};

// A whole level: its variants, and which of them is played at which play count.
struct EliminateLevelCoverData {
  std::vector<EliminateLevelData> subLevels;
  std::vector<int> times;
  std::vector<int> index;

  // The position in `subLevels` of the variant for this play count.
  int SubLevelIndex(int playCount) const;

  bool operator==(const EliminateLevelCoverData&) const = default;
};

}  // namespace deriz
