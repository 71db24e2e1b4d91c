// The data that makes a level easier or harder while it is played, and what came of it. The host may include this.
// assets/levels/strategy.md tells how to tune it.
#pragma once

#include <array>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "deriz/eliminate_types.h"

namespace deriz {

// A range that includes both ends. In JSON it is [x, y].
template <class T>
using Range = std::array<T, 2>;
using Ranges = std::vector<Range<float>>;

// One value for each kind of special piece, best first: colour ball, bomb, row, column, missile.
inline constexpr int kPropKinds = 5;
template <class T>
using ByKind = std::array<T, kPropKinds>;

struct EliminateDynamicStrategy {
  // When spawners repeat their last colour, and how often. The moves are judged by `stepLeft` if `useStepLeft` is set,
  // else by the two step rates if `useStepRate` is set, else by `stepGap`.
  struct Segment {
    std::string name;
    bool useStepRate = false;
    float stepRateStart = 1;  // applies while the share of the moves left is from this down to `stepRateEnd`
    float stepRateEnd = 0;
    bool useStepGap = false;  // never read
    int stepGap = 1;
    bool useStepLeft = false;
    int stepLeft = 0;
    int radius = 10;  // how many rows or columns the spawner's line may be away from the last move
    float rate = 0;

    void Fields(auto& f) {
      f("name", name), f("useStepRate", useStepRate), f("stepRateStart", stepRateStart), f("stepRateEnd", stepRateEnd);
      f("useStepGap", useStepGap), f("stepGap", stepGap), f("useStepLeft", useStepLeft), f("stepLeft", stepLeft);
      f("radius", radius), f("rate", rate);
    }
  };

  struct AlmostWinSegment : Segment {
    float targetRateStart = 1;  // applies while the share of the goals missing is from this down to `targetRateEnd`
    float targetRateEnd = 0;

    void Fields(auto& f) {
      Segment::Fields(f);
      f("targetRateStart", targetRateStart), f("targetRateEnd", targetRateEnd);
    }
  };

  template <class S>
  struct Gear {
    std::string name;
    std::vector<S> segments;

    void Fields(auto& f) { f("name", name), f("segments", segments); }
  };
  using Item = Gear<Segment>;
  using AlmostWinItem = Gear<AlmostWinSegment>;

  // A kind of move that the planner may arrange.
  struct PropSegment {
    enum class PropType { Exchange, Bomb, Horizon, Vertical, Missile };

    // Who gets it, and in which levels. A gate passes if it is at least the number that the level has drawn.
    struct Qualification {
      int number = 0;                               // of the set to which the segment belongs
      std::array<float, 4> strategyRates{};         // by `DynamicStrategy`
      std::array<float, 8> branchRates{};           // by `PlayerType`
      std::array<float, 8> playerTags{};            // by the sub-type
      std::array<float, 3> levelDifficultyRates{};  // by `LevelDifficulty`
      Ranges includeLevelRates, excludeLevelRates;
      std::vector<Range<int>> includeLevelNumbers, excludeLevelNumbers;

      void Fields(auto& f) {
        f("number", number), f("strategyNormalRate", strategyRates[0]), f("strategyEasyRate", strategyRates[2]);
        f("strategyHardRate", strategyRates[1]), f("strategyAlmostWinRate", strategyRates[3]);
        f("branchMainRate", branchRates[0]);
        for (char type = 'A'; type <= 'G'; ++type)
          f(std::string("branch") + type + "Rate", branchRates[type - 'A' + 1]);
        f("playerTagDefault", playerTags[0]);
        for (char type = 'A'; type <= 'G'; ++type) f(std::string("playerTag") + type, playerTags[type - 'A' + 1]);
        f("levelDifficultyNormalRate", levelDifficultyRates[0]), f("levelDifficultyHardRate", levelDifficultyRates[1]);
        f("levelDifficultySuperHardRate", levelDifficultyRates[2]);
        f("includeLevelRates", includeLevelRates), f("includeLevelNumbers", includeLevelNumbers);
        f("excludeLevelRates", excludeLevelRates), f("excludeLevelNumbers", excludeLevelNumbers);
      }
    };

    // The moves at which it applies. An empty list, or a number below 1, sets no condition.
    struct Condition {
      Ranges targetRates;  // the share of the work that is done
      Ranges targetLeftNumbers;
      int targetAdvanceStep = -1;  // the two below are about this many of the last moves
      Ranges targetAdvanceRate, targetAdvanceNumber;
      Ranges stepRates;  // the share of the moves that is used
      int stepGap = -1;
      Ranges stepLeft;
      ByKind<int> notGenerateSteps = {-1, -1, -1, -1, -1};  // at least this many moves without one
      bool clearNotGenerateStepCount = true;

      void Fields(auto& f) {
        f("targetRates", targetRates), f("targetLeftNumbers", targetLeftNumbers);
        f("targetAdvanceStep", targetAdvanceStep), f("targetAdvanceRate", targetAdvanceRate);
        f("targetAdvanceNumber", targetAdvanceNumber), f("stepRates", stepRates), f("stepGap", stepGap);
        f("stepLeft", stepLeft);
        EachKind(f, "", "NotGenerateStep", notGenerateSteps);
        f("clearNotGenerateStepCount", clearNotGenerateStepCount);
      }
    };

    // How many special pieces of each kind, and near which others.
    struct Wish {
      ByKind<Range<float>> ranges{};
      ByKind<std::vector<PropType>> gathers;
    };

    struct Generate {
      Wish cascade;
      Range<float> derizRange{};
      Wish inter;  // prepared, so that the player can make them with one swap
      Range<float> times = {10, 20};
      Range<float> depth = {10, 20};

      void Fields(auto& f) {
        EachKind(f, "", "Range", cascade.ranges);
        EachKind(f, "", "Gather", cascade.gathers);
        f("derizRange", derizRange);
        EachKind(f, "inter", "Range", inter.ranges);
        EachKind(f, "inter", "Gather", inter.gathers);
        f("times", times), f("depth", depth);
      }
    };

    static constexpr ByKind<std::string_view> kKindNames = {"Exchange", "Bomb", "Horizon", "Vertical", "Missile"};
    friend constexpr std::span<const std::string_view> EnumNames(PropType) { return kKindNames; }

    // Names five fields, such as "bombRange" or "interBombRange".
    static void EachKind(auto& f, std::string_view prefix, std::string_view suffix, auto& values) {
      for (int kind = 0; kind < kPropKinds; ++kind) {
        std::string name = std::string(prefix).append(kKindNames[kind]).append(suffix);
        if (prefix.empty()) name[0] = static_cast<char>(name[0] - 'A' + 'a');
        f(name, values[kind]);
      }
    }

    std::string name;
    Qualification qualification;
    Condition condition;
    Generate generate;
    bool isQualified = false;  // worked out for each level

    void Fields(auto& f) {
      f("name", name), f("qualification", qualification), f("condition", condition), f("generate", generate);
    }
  };

  // A play of a level, as the gates see it. The three rates are its random numbers.
  struct Applicant {
    std::span<const int> numbers;
    float rate = 0;
    DynamicStrategy strategyType = DynamicStrategy::None;
    PlayerType playerType = PlayerType::None;
    float subRate = 0;
    PlayerType playerSubType = PlayerType::None;
    LevelDifficulty levelDifficulty = LevelDifficulty::Normal;
    float levelDifficultyRate = 0;
    int levelNumber = 1;
    int totalLevelNumber = 100;
  };
  void ResetPropsQualification(const Applicant& applicant);

  std::vector<Item> hard, easy;  // by gear
  std::vector<AlmostWinItem> almostWin;
  std::vector<PropSegment> props;  // the first that fits a move counts

  void Fields(auto& f) { f("hard", hard), f("easy", easy), f("almostWin", almostWin), f("props", props); }
};

using PropSegment = EliminateDynamicStrategy::PropSegment;

template <class T>
bool InRanges(const std::vector<Range<T>>& ranges, T value) {
  for (const auto& [x, y] : ranges) {
    if (x <= value && value <= y) return true;
  }
  return false;
}

// How much of what a move was to bring has been planned, or made.
enum class PlanReach { None = 0, Part = 1, Whole = 2 };
using RehearsalState = PlanReach;
using GenerateState = PlanReach;
inline constexpr std::string_view kPlanReachNames[] = {"None", "Part", "Whole"};
constexpr std::span<const std::string_view> EnumNames(PlanReach) { return kPlanReachNames; }

// What came of one planned move.
struct EliminateStrategyGeneratePropInforItem {
  int step = 0;
  std::string strategyName;
  RehearsalState rehearsalState = RehearsalState::None;
  GenerateState generateState = GenerateState::None;
  bool generateLower = false;     // a lesser kind than any that was wanted
  bool generateExceed = false;    // more of a kind than were wanted
  bool generateAdvanced = false;  // a better kind than any that was wanted
  int generateExchangeNumber = 0;
  int generateBombNumber = 0;
  int generateHorizonNumber = 0;
  int generateVerticalNumber = 0;
  int generateMissileNumber = 0;
  int derizNumber = 0;

  bool operator==(const EliminateStrategyGeneratePropInforItem&) const = default;
};
using MoveResult = EliminateStrategyGeneratePropInforItem;

}  // namespace deriz
