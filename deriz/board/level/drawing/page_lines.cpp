#include "deriz/board/level/drawing/page_lines.h"

#include <algorithm>

namespace deriz::drawing {
namespace {

// A draw gives the first entry one chance more. With such a weight, that hardly matters.
constexpr int kPlainWeight = 100;
constexpr int kNoLimit = -1;
constexpr std::string_view kBoosterNames[] = {"Hammer", "Horizon", "Vertical", "Shuffle"};

void AddSpawned(EliminateSpwanData& spawner, EliminateItemType type, int weight, int atLeast = kNoLimit,
                int atMost = kNoLimit, bool whileNeeded = false) {
  spawner.itemTypes.push_back(type);
  spawner.rates.push_back(weight);
  spawner.mustExistThresholds.push_back(atLeast);
  spawner.sameTimeThresholds.push_back(atMost);
  spawner.lessThanTargetCounts.push_back(whileNeeded);
}

// "Coin:2 atmost 3", or "?:10" for each colour.
void TakeSpawnedType(Words& words, const EliminateRandomItemData& colours, EliminateSpwanData& spawner) {
  const auto [name, weightWord] = words.Take().Cut(':');
  const std::vector<EliminateItemType> types = name.text == "?" ? colours.randomTypes : std::vector{name.Type()};
  const int weight = weightWord.Number(0, kMaxNumber);
  int atLeast = kNoLimit;
  int atMost = kNoLimit;
  bool whileNeeded = false;
  while (true) {
    if (words.Take("atleast")) {
      atLeast = words.Take().Number(1, GetTotalGridCount());
    } else if (words.Take("atmost")) {
      atMost = words.Take().Number(1, GetTotalGridCount());
    } else if (words.Take("needed")) {
      whileNeeded = true;
    } else {
      break;
    }
  }
  for (EliminateItemType type : types) AddSpawned(spawner, type, weight, atLeast, atMost, whileNeeded);
}

void AddColours(EliminateSpwanData& spawner, const EliminateRandomItemData& colours) {
  for (size_t i = 0; i < colours.randomTypes.size(); ++i) {
    AddSpawned(spawner, colours.randomTypes[i], colours.randomRates[i]);
  }
}

PropType BoosterOf(const Word& word) {
  const auto* found = std::ranges::find(kBoosterNames, word.text);
  if (found == std::end(kBoosterNames)) word.Fail("Hammer, Horizon, Vertical or Shuffle is expected");
  return static_cast<PropType>(found - kBoosterNames);
}

// Keeps the bubble clear of the cells that the step shows: above them if there is room, else below.
Coord BubbleCoord(const std::vector<int>& shownRows, const Sketch& sketch) {
  constexpr int kGap = 2;
  if (shownRows.empty()) return {sketch.height / 2, sketch.width / 2};
  const auto [lowest, highest] = std::ranges::minmax(shownRows);
  const bool above = highest + kGap < sketch.height || lowest < kGap;
  return {above ? std::min(highest + kGap, MAX_GRID_HEIGHT - 1) : lowest - kGap, sketch.width / 2};
}

void TakeArm(Words& words, const Sketch& sketch, EliminateItemData& item) {
  std::vector<int>* const rows[] = {&item.pathH, &item.pathH1, &item.pathH2, &item.pathH3};
  std::vector<int>* const columns[] = {&item.pathW, &item.pathW1, &item.pathW2, &item.pathW3};
  const int arm = ToInt(words.Take().Direction());
  AppendCoords(sketch.TakeCells(words), *rows[arm], *columns[arm]);
}

// Five bits for each scoop, the first scoop in the highest bits. In each group the first colour is the highest bit.
int64_t TakeScoops(Words& words) {
  constexpr int kScoops = 6;
  constexpr int kFlavours = 5;
  int64_t state = 0;
  for (int i = 0; i < kScoops; ++i) state = state << kFlavours | 1 << (kFlavours - words.Take().Number(1, kFlavours));
  return state;
}

// Six bits for each colour of the cycle, the first one in the lowest bits. In each group the sixth colour is the lowest
// bit.
int64_t TakeCycle(Words& words) {
  if (words.Take("spawner")) return BULB_USE_SPAWN_TAG;
  int64_t state = BULB_NEW_STATE_TAG;
  int count = 0;
  do {
    state |= int64_t{1} << (kColourCount - words.Take().Number(1, kColourCount)) << count * kColourCount;
  } while (++count < kColourCount && words.NextIsNumber());
  return state;
}

int64_t TakeBits(Words& words) {
  int64_t state = 0;
  while (words.NextIsNumber()) state |= int64_t{1} << words.Take().Number(0, 62);
  return state;
}

// A record that collects nothing isn't stored, so it is made to collect the item's own type.
void KeepCollectData(EliminateItemData& item) {
  if (item.collectData.collectType == EliminateItemType::None) item.collectData.collectType = item.itemType;
}

bool TakeItemDetail(Words& words, const Sketch& sketch, EliminateItemData& item) {
  if (words.Take("parts")) {
    const EliminateItemType type = words.Take().Type();
    for (Coord at : sketch.TakeCells(words)) {
      item.itemListeners.push_back(ItemAt(type, at));
      item.itemListeners.back().controllerType = item.itemType;
    }
    item.controllerType = item.itemType;
  } else if (words.Take("path")) {
    // A drawing lists the path from the item outwards, a level from the far end.
    std::vector<Coord> path = sketch.TakeCells(words);
    std::ranges::reverse(path);
    AppendCoords(path, item.pathH, item.pathW);
  } else if (words.Take("arm")) {
    TakeArm(words, sketch, item);
  } else if (words.Take("loop")) {
    item.isFilthy = true;
  } else if (words.Take("lives")) {
    item.lifeCount = words.Take().Number(1, kMaxLives);
  } else if (words.Take("collects")) {
    item.collectData.collectType = words.Take().Type();
    item.collectData.count = words.Take().Number(0, kMaxLives);
  } else if (words.Take("size")) {
    item.collectData.width = words.Take().Number(1, MAX_GRID_WIDTH);
    item.collectData.height = words.Take().Number(1, MAX_GRID_HEIGHT);
    KeepCollectData(item);
  } else if (words.Take("priority")) {
    // Each type keeps its priority in a number that it has no other use for.
    int& weight = item.itemType == EliminateItemType::Jigsaw ? item.collectData.count : item.collectData.width;
    weight = words.Take().Number(0, kMaxLives);
    KeepCollectData(item);
  } else if (words.Take("cycle")) {
    item.typeState = TakeCycle(words);
  } else if (words.Take("prizes")) {
    item.slotsTypes.clear();
    for (EliminateItemType type : words.TakeTypes()) item.slotsTypes.push_back(ToInt(type));
  } else if (words.Take("scoops")) {
    item.typeState = TakeScoops(words);
  } else if (words.Take("bits")) {
    item.typeState = TakeBits(words);
  } else {
    return false;
  }
  return true;
}

}  // namespace

EliminateRandomItemData TakeColours(Words& words) {
  EliminateRandomItemData colours;
  do {
    const Word word = words.Take();
    const auto [name, weight] = word.Cut(':');
    colours.randomTypes.push_back(name.Type());
    colours.randomRates.push_back(word.Has(':') ? weight.Number(0, kMaxNumber) : kPlainWeight);
  } while (words.NextIsType());
  return colours;
}

std::vector<EliminateTargetData> TakeGoals(Words& words) {
  std::vector<EliminateTargetData> goals;
  if (words.Take("none")) return goals;
  do {
    const EliminateItemType type = words.Take().Type();
    goals.push_back({type, words.Take().Number(0, kMaxNumber)});
  } while (words.NextIsType());
  return goals;
}

EliminateSpwanData PlainSpawner(const EliminateRandomItemData& colours) {
  EliminateSpwanData spawner;
  AddColours(spawner, colours);
  return spawner;
}

EliminateSpwanData TakeSpawner(Words& words, const EliminateRandomItemData& colours) {
  EliminateSpwanData spawner;
  while (true) {
    if (words.Peek().Has(':')) {
      TakeSpawnedType(words, colours, spawner);
    } else if (words.Take("first")) {
      spawner.centernTypes = words.TakeTypes();
    } else if (words.Take("shows")) {
      spawner.showSpawnTypes = words.TakeTypes();
    } else if (words.Take("triples")) {
      spawner.breakTripple = false;
    } else {
      break;
    }
  }
  if (spawner.itemTypes.empty()) AddColours(spawner, colours);
  return spawner;
}

TutoralWave TakeTutorialStep(Words& words, const Sketch& sketch) {
  TutoralWave step;
  const Word text = words.Peek();
  step.info = words.TakeQuotedText();
  if (step.info.find_first_of(SplitSymbol.data(), 0, SplitSymbol.size()) != std::string::npos) {
    text.Fail("a level can't store any of " + std::string(SplitSymbol.begin(), SplitSymbol.end()));
  }

  std::optional<Coord> bubble;
  while (true) {
    if (words.Take("swap")) {
      const Coord from = sketch.TakeCell(words);
      AppendCoords({from, sketch.TakeCell(words)}, step.interactGridsH, step.interactGridsW);
    } else if (words.Take("tap")) {
      AppendCoords(sketch.TakeCells(words), step.interactGridsH, step.interactGridsW);
      step.enableTap = true;
    } else if (words.Take("on")) {
      AppendCoords(sketch.TakeCells(words), step.interactGridsH, step.interactGridsW);
    } else if (words.Take("inorder")) {
      step.isInOrder = true;
    } else if (words.Take("shows")) {
      AppendCoords(sketch.TakeCells(words), step.showGridsH, step.showGridsW);
    } else if (words.Take("at")) {
      bubble = CoordOf(words.Take());
    } else if (words.Take("booster")) {
      step.uiProp = BoosterOf(words.Take());
    } else if (words.Take("about")) {
      step.target = words.Take("goals");
      if (!step.target) words.Expect("moves");
    } else if (words.Take("aim")) {
      AppendCoords(sketch.TakeCells(words), step.missleGridH, step.missleGridW);
    } else {
      break;
    }
  }
  if (step.showGridsH.empty()) {
    step.showGridsH = step.interactGridsH;
    step.showGridsW = step.interactGridsW;
  }
  const Coord at = bubble.value_or(BubbleCoord(step.showGridsH, sketch));
  step.infoH = at.h;
  step.infoW = at.w;
  return step;
}

EliminateItemData TakeItem(Words& words, const Sketch& sketch) {
  const EliminateItemType type = words.Take().Type();
  words.Expect("at");
  EliminateItemData item = ItemAt(type, sketch.TakeCell(words));
  while (TakeItemDetail(words, sketch, item)) {
  }
  return item;
}

}  // namespace deriz::drawing
