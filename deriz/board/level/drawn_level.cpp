#include "deriz/board/level/drawn_level.h"

#include <algorithm>
#include <memory>

#include "deriz/board/level/drawing/drawn_page.h"
#include "deriz/board/level/drawing/page_lines.h"
#include "deriz/board/level/letter_code.h"
#include "deriz/board/level/level_text.h"
#include "deriz/words/goal_types.h"
#include "deriz/words/piece_definition.h"

namespace deriz {
namespace {

using drawing::kMaxNumber;
using drawing::Word;
using drawing::Words;

void TakeWeightedTypes(Words& words, std::vector<EliminateItemType>& types, std::vector<int>& rates) {
  EliminateRandomItemData weighted = drawing::TakeColours(words);
  types = std::move(weighted.randomTypes);
  rates = std::move(weighted.randomRates);
}

void TakeHitWeights(Words& words, std::vector<EliminateItemType>& types, std::vector<int>& weights,
                    std::vector<int>& goalWeights) {
  do {
    types.push_back(words.Take().Type());
    weights.push_back(words.Take().Number(-kMaxNumber, kMaxNumber));
    goalWeights.push_back(words.Take().Number(-kMaxNumber, kMaxNumber));
  } while (words.NextIsType());
}

// Missiles and rockets ignore some kinds of pieces unless the level gives them a weight. So those that it collects get
// the weight of the goal for which they count.
void WeighGoals(const std::vector<EliminateTargetData>& goals, std::vector<EliminateItemType>& types,
                std::vector<int>& weights, std::vector<int>& goalWeights) {
  for (int number = 0; number < kItemTypeCount; ++number) {
    const auto type = static_cast<EliminateItemType>(number);
    const EliminateItemType goal = MergeNoNecessaryType(type);
    const auto isOfGoal = [goal](const auto& wanted) { return MergeNoNecessaryType(wanted.targetType) == goal; };
    const PieceDefinition* piece = FindDefinition(type);
    if (!piece || piece->hitWeight || std::ranges::count(types, type) > 0 || std::ranges::none_of(goals, isOfGoal)) {
      continue;
    }
    const EliminateItemWeight weight = RowOf(goal).hitWeight.value_or(kDefaultHitWeight);
    types.push_back(type);
    weights.push_back(weight.plain);
    goalWeights.push_back(weight.goal);
  }
}

class Compiler {
 public:
  Compiler() {
    Words usual("moves 20 scores 1000 2000 3000 colours 1 2 3 4 5", 0);
    TakeLine(usual);
  }

  void TakeLine(Words& words) {
    if (!words.AtEnd() && !words.NextIsKeyword()) {
      if (!page) BeginPage(words.Peek());
      page->TakeRow(words);
    }
    while (!words.AtEnd()) {
      if (!(page && page->TakeLine(words)) && !TakeLevelLine(words)) {
        words.Peek().Fail("\"" + std::string(words.Peek().text) + "\" means nothing here");
      }
    }
  }

  DrawnLevel Finish(const Word& end) {
    EndVariant(end);
    return std::move(drawn);
  }

 private:
  bool TakeLevelLine(Words& words) {
    static constexpr std::pair<std::string_view, void (Compiler::*)(Words&)> kLines[] = {
        {"level", &Compiler::Level},       {"moves", &Compiler::Moves},         {"scores", &Compiler::Scores},
        {"goals", &Compiler::Goals},       {"colours", &Compiler::Colours},     {"preview", &Compiler::Preview},
        {"dyerates", &Compiler::DyeRates}, {"missile", &Compiler::Missile},     {"rocket", &Compiler::Rocket},
        {"page", &Compiler::Page},         {"generates", &Compiler::Generates}, {"variant", &Compiler::Variant}};
    keyword = words.Peek();
    for (const auto& [name, take] : kLines) {
      if (!words.Take(name)) continue;
      (this->*take)(words);
      return true;
    }
    return false;
  }

  void Level(Words& words) { drawn.number = words.Take().Number(0, kMaxNumber); }
  void Moves(Words& words) { level.countDown = words.Take().Number(0, kMaxNumber); }
  void Goals(Words& words) { level.targets = drawing::TakeGoals(words); }
  void Colours(Words& words) { colours = drawing::TakeColours(words); }
  void Preview(Words& words) { level.preView = words.TakeYesOrNo(); }

  void Scores(Words& words) {
    level.scores.clear();
    do {
      level.scores.push_back(words.Take().Number(0, std::numeric_limits<int>::max()));
    } while (words.NextIsNumber());
  }

  void DyeRates(Words& words) {
    level.useDyeRate = true;
    for (int& rate : level.dyeRates) rate = words.NextIsNumber() ? words.Take().Number(0, kMaxNumber) : 0;
  }

  void Missile(Words& words) {
    TakeHitWeights(words, level.missleHitTypes, level.missleHitWeights, level.missleHitTargetWeights);
  }

  void Rocket(Words& words) {
    TakeHitWeights(words, level.rocketHitTypes, level.rocketHitWeights, level.rocketHitTargetWeights);
  }

  void Generates(Words& words) {
    EliminateGenerateData& generate = level.generateDatas.emplace_back();
    generate.destroyType = words.Take().Type();
    if (words.Take("here")) TakeWeightedTypes(words, generate.samePlaceTypes, generate.samePlaceRates);
    if (words.Take("always")) generate.mustTypes = words.TakeTypes();
    if (words.Take("some")) {
      generate.mayCount = words.Take().Number(0, kMaxLives);
      TakeWeightedTypes(words, generate.mayTypes, generate.mayRates);
    }
  }

  void Page(Words& words) {
    BeginPage(keyword);
    page->TakeHeading(words);
  }

  // The new variant keeps everything of the one before but its pages.
  void Variant(Words& words) {
    EndVariant(keyword);
    if (drawn.cover.subLevels.size() == kMaxSubLevels) keyword.Fail("a level has at most 20 variants");
    do {
      drawn.cover.times.push_back(words.Take().Number(0, kLastLetter));
      drawn.cover.index.push_back(static_cast<int>(drawn.cover.subLevels.size()));
    } while (words.NextIsNumber());
  }

  void BeginPage(const Word& start) {
    EndPage();
    page = std::make_unique<drawing::DrawnPage>(start, colours);
    pageStart = start;
  }

  void EndPage() {
    if (!page) return;
    level.pages.push_back(page->Finish());
    page.reset();
    try {
      CheckPage(level.pages.back());
    } catch (const LevelError& error) {
      pageStart.Fail(error.what());
    }
  }

  void EndVariant(const Word& end) {
    EndPage();
    if (level.pages.empty()) end.Fail("the level has no page");
    EliminateLevelData& variant = drawn.cover.subLevels.emplace_back(level);
    WeighGoals(variant.targets, variant.missleHitTypes, variant.missleHitWeights, variant.missleHitTargetWeights);
    WeighGoals(variant.targets, variant.rocketHitTypes, variant.rocketHitWeights, variant.rocketHitTargetWeights);
    level.pages.clear();
  }

  DrawnLevel drawn;
  EliminateLevelData level;
  EliminateRandomItemData colours;
  std::unique_ptr<drawing::DrawnPage> page;
  Word pageStart;
  Word keyword;  // of the line being read
};

}  // namespace

DrawnLevel CompileDrawnLevel(std::string_view drawing) {
  Compiler compiler;
  int line = 0;
  if (drawing.starts_with("\uFEFF")) drawing.remove_prefix(3);  // a byte order mark
  do {
    const size_t length = std::min(drawing.find('\n'), drawing.size());
    Words words(drawing.substr(0, length), ++line);
    compiler.TakeLine(words);
    drawing.remove_prefix(std::min(length + 1, drawing.size()));
  } while (!drawing.empty());
  return compiler.Finish({"", line, 1});
}

}  // namespace deriz
