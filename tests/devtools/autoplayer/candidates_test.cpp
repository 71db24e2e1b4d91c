#include "devtools/autoplayer/candidates.h"

#include "devtools/autoplayer/patterns.h"
#include "devtools/autoplayer/refresh.h"
#include "devtools/autoplayer/scoring.h"
#include "engine/core/format.h"
#include "tests/deriz/level_from.h"

namespace deriz::autoplayer {
namespace {

using enum EliminateItemType;
using engine::Format;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using Words = std::map<Coord, std::string>;

// Board T with some cells changed, before its first step, so that it isn't shuffled.
class Looked : public MatchGame {
 public:
  explicit Looked(const Words& words, const std::string& head = "", const std::string& tail = "") {
    Show(BoardT(words, head, tail));
    first = Look({});
    board = Look(first);
  }

  Snapshot Look(const Snapshot& before) const {
    return Refreshed(before, Run().Page(), ReadingsOf(Run().moves.Shown(), Run().targets), weights);
  }

  Lines Candidates() const {
    Lines lines;
    for (const Combination& move : GetAllCombinations(board)) {
      lines.push_back(Format("{0} {1},{2} {3},{4} {5}", NameOf(move.combinationType), move.moveItem.Y, move.moveItem.X,
                             move.targetItem.Y, move.targetItem.X, move.clearLevel));
    }
    return lines;
  }

  const Weights weights;
  Snapshot first, board;
  const Evaluation worth{board, weights};
};

Words Sixes(std::initializer_list<Coord> cells, Words others = {}) {
  for (const Coord at : cells) others.emplace(at, "6");
  return others;
}

// A match of three is made by dragging 5,3 to 5,2.
Words RowOfSixes(Words others = {}) { return Sixes({{5, 0}, {5, 1}, {5, 3}}, std::move(others)); }

TEST(Candidates, ComeInTheOrderOfTheSearch) {
  EXPECT_THAT(Looked({}).Candidates(), IsEmpty());
  EXPECT_THAT(Looked(Sixes({{0, 0}, {0, 1}, {0, 3}})).Candidates(), ElementsAre("DERIZ 0,3 0,2 300"));
  EXPECT_THAT(Looked({{{5, 4}, "Horizon"}}).Candidates(),
              ElementsAre("CLICKBOOSTER 5,4 5,4 15", "BOOSTERANDNORMAL 5,4 6,4 15", "BOOSTERANDNORMAL 5,4 4,4 15",
                          "BOOSTERANDNORMAL 5,4 5,5 15", "BOOSTERANDNORMAL 5,4 5,3 15"));
  EXPECT_THAT(Looked({{{5, 4}, "Exchange"}}).Candidates(), ElementsAre("CLICKBOOSTER 5,4 5,4 5"));
}

TEST(Candidates, AnExtensionCountsThePiecesOfThoseBeforeIt) {
  const Lines found = Looked(RowOfSixes(Sixes({{6, 2}, {4, 2}}))).Candidates();
  for (const char* line : {"DERIZ 5,3 5,2 300", "VERTICAL 6,2 5,2 420", "VERTICAL 4,2 5,2 520", "BOMB 5,3 5,2 735"}) {
    EXPECT_THAT(found, Contains(line));
  }
}

TEST(Candidates, EachMoveHasItsScore) {
  const struct {
    const char* about;
    Words words;
    std::string expected, head = "", tail = "";
  } cases[] = {
      {"two crates of one life in the row",
       {{{5, 4}, "Horizon"}, {{5, 0}, "ObstacleOne"}, {{5, 8}, "ObstacleOne"}},
       "CLICKBOOSTER 5,4 5,4 47"},
      {"near the end a hit counts threefold",
       {{{5, 4}, "Horizon"}, {{5, 0}, "ObstacleOne"}},
       "CLICKBOOSTER 5,4 5,4 63",
       "goals 1 4"},
      {"a missile near the end", {{{5, 4}, "Missle"}}, "CLICKBOOSTER 5,4 5,4 300", "goals 1 5"},
      {"a bomb is wasted, a missile is not",
       {{{5, 4}, "Horizon"}, {{5, 0}, "Bomb"}, {{5, 8}, "Missle"}},
       "CLICKBOOSTER 5,4 5,4 -5"},
      {"a bomb falls beside a colour ball",
       {{{5, 4}, "Missle"}, {{7, 4}, "Bomb"}, {{4, 5}, "Exchange"}},
       "CLICKBOOSTER 5,4 5,4 70"},
      {"bomb onto missile", {{{5, 4}, "Bomb"}, {{5, 5}, "Missle"}}, "BOOSTERANDBOOSTER 5,4 5,5 710"},
      {"missile onto bomb", {{{5, 4}, "Bomb"}, {{5, 5}, "Missle"}}, "BOOSTERANDBOOSTER 5,5 5,4 710"},
      {"two bombs reach three cells",
       {{{5, 4}, "Bomb"}, {{5, 5}, "Bomb"}, {{8, 8}, "ObstacleOne"}},
       "BOOSTERANDBOOSTER 5,4 5,5 96"},
      {"a cross counts its centre twice",
       {{{5, 4}, "Horizon"}, {{5, 5}, "Vertical+UnderIce1"}},
       "BOOSTERANDBOOSTER 5,4 5,5 68"},
      {"the pair itself is the fullest row",
       {{{5, 4}, "Horizon"}, {{5, 5}, "Missle"}, {{5, 0}, "ObstacleOne"}},
       "BOOSTERANDBOOSTER 5,4 5,5 96"},
      {"a pair on grass", {{{5, 4}, "Exchange+Grass"}, {{5, 5}, "Missle"}}, "BOOSTERANDBOOSTER 5,4 5,5 1084"},
      {"a blast spreads grass", {{{0, 0}, "Bomb+Grass"}}, "CLICKBOOSTER 0,0 0,0 178"},
      {"a match spreads grass", RowOfSixes({{{5, 0}, "6+Grass"}}), "DERIZ 5,3 5,2 324"},
      {"a cookie beside a match", RowOfSixes({{{6, 0}, "Cookie1"}, {{4, 0}, "Coconut1"}}), "DERIZ 5,3 5,2 304"},
      {"a doughnut above it", RowOfSixes({{{9, 1}, "DoughNut"}}), "DERIZ 5,3 5,2 304", "goals DoughNut 9"},
      {"a blanket collects its colour", RowOfSixes(), "DERIZ 5,3 5,2 330", "",
       "item Collector at 9,2 collects 6 5 size 2 2"},
      {"it pushes a bomb aside", RowOfSixes({{{5, 2}, "Bomb"}}), "DERIZ 5,3 5,2 200"},
      {"it brings two special pieces together", RowOfSixes({{{6, 0}, "Bomb"}, {{4, 0}, "Exchange"}}),
       "DERIZ 5,3 5,2 350"},
      {"the last move belongs to the missile", RowOfSixes({{{10, 8}, "Missle"}}), "DERIZ 5,3 5,2 -700",
       "goals 1 1  moves 1"},
      {"a colour ball is spent on a line", RowOfSixes(Sixes({{6, 2}}, {{{5, 2}, "Exchange"}})),
       "VERTICAL 6,2 5,2 -380"},
      {"a new line lands beside a bomb", RowOfSixes(Sixes({{6, 2}}, {{{4, 2}, "Bomb"}})), "VERTICAL 6,2 5,2 504"},
      {"a missile drops into a column", Sixes({{0, 0}, {2, 0}, {3, 0}}, {{{4, 0}, "Missle"}}), "DERIZ 0,0 1,0 310"},
      {"what falls could make a colour ball",
       {{{5, 2}, "6"},
        {{5, 3}, "6"},
        {{5, 5}, "6"},
        {{6, 2}, "Missle"},
        {{6, 1}, "Missle"},
        {{7, 1}, "Missle"},
        {{4, 1}, "Missle"}},
       "DERIZ 5,5 5,4 350"},
  };
  for (const auto& [about, words, expected, head, tail] : cases) {
    EXPECT_THAT(Looked(words, head, tail).Candidates(), Contains(expected)) << about;
  }
}

TEST(Candidates, EveryPatternIsFoundAndTheGameAcceptsIt) {
  constexpr Coord kAt{5, 4};
  int tried = 0;
  const auto check = [&](const Pattern& pattern, std::span<const Coord> more, CombinationType kind, Drag drag) {
    SCOPED_TRACE(Format("pattern {0}", ++tried));
    Words words = Sixes({kAt, kAt + pattern.same[0], kAt + pattern.same[1]});
    for (const Coord offset : more) words[kAt + offset] = "6";
    Looked level(words);
    const Move move{kAt + drag.from, kAt + drag.to};
    const std::string line =
        Format("{0} {1},{2} {3},{4} ", NameOf(kind), move.from.h, move.from.w, move.to.h, move.to.w);
    EXPECT_THAT(level.Candidates(), Contains(testing::StartsWith(line)));

    level.Settle();
    level.Play(move);
    level.StepUntil([&] { return level.game.GetItemDestroyCount(Deriz6) > 0; });
    level.Wait(0.4);
    EXPECT_EQ(level.game.GetInteractionUsedCount(), 1);
    const SyntheticInfo made = level.game.GetSyntheticInfo();
    const int counts[] = {
        0, 1, made.horizonCount, made.verticalCount, made.exchangeCount, made.missleCount, made.bombCount};
    EXPECT_GE(counts[static_cast<int>(kind)], 1);
  };
  for (const Pattern& pattern : Patterns()) {
    check(pattern, {}, CombinationType::DERIZ, pattern.drag);
    for (const Extension& extension : pattern.extensions)
      check(pattern, extension.same, extension.kind, extension.drag);
  }
  EXPECT_EQ(tried, 48);
}

TEST(Snapshot, ACoverCountsFromTheSecondLookOnAndAlwaysHoldsItsPiece) {
  const Looked level(RowOfSixes({{{5, 0}, "6+CoverGrass"}}));
  EXPECT_EQ((level.first.middleItem[{5, 0}]->clearKind), ClearKind::DERIZ);
  EXPECT_EQ((level.board.middleItem[{5, 0}]->clearKind), ClearKind::OUTSIDE);
  EXPECT_THAT(level.Candidates(), IsEmpty());
}

TEST(Snapshot, AFallingPieceMatchesNothing) {
  Looked level(Sixes({{5, 0}, {5, 1}, {5, 3}}));
  EliminateItem& piece = *level.Cell({5, 3}).GetDerizItem();
  piece.SetPosition(piece.Position() + engine::Vec3(0, 0.01f));
  EXPECT_THAT(GetAllCombinations(level.Look(level.board)), IsEmpty());
}

TEST(Snapshot, IceCreamIsHitOnlyByTheColoursOfItsCones) {
  const Looked level({}, "", "item Icecream at 1,3 parts IcecreamListener 0-1,3-4 scoops 3 3 3 3 3 3");
  const auto hits = [&](Coord at) { return level.board.AroundMiddleObstaicCount(*level.board.middleItem[at], true); };
  EXPECT_EQ(hits({2, 3}), 1);
  EXPECT_EQ(hits({1, 2}), 0);
}

TEST(Evaluation, AnswersWhatNoMoveAsks) {
  Looked level({{{5, 4}, "6+UnderIce1"}, {{5, 5}, "Cookie1"}, {{6, 4}, "Bomb"}, {{4, 4}, "Exchange"}}, "moves 5");
  const auto& [board, worth] = std::tie(level.board, level.worth);
  const MiddleItem &six = *board.middleItem[{5, 4}], &bomb = *board.middleItem[{6, 4}],
                   &ball = *board.middleItem[{4, 4}];

  EXPECT_EQ(board.AroundMiddleObstaicCount(six), 1);
  EXPECT_EQ(board.CheckItemCount(UnderIce1, Snapshot::kBottomLayout), 1);
  EXPECT_EQ(worth.GetStepRateFive(), 8);
  EXPECT_EQ(worth.GetTowardsIsDoubleBooster(&bomb, &ball), 500);
  EXPECT_EQ(worth.GetTowardsObstaicCount(six.At(), true, true, true), 1);
  EXPECT_EQ(worth.CountClearItemUpDownHaveBooster(RowOf(six.At())), 50);
  EXPECT_EQ(worth.GetItemBaseScore(Scallop, nullptr) + worth.GetItemBaseScore(Generator3, nullptr), 0);
  EXPECT_EQ(Scoring(worth, {.moveItem = ball, .targetItem = six}).ColorAndDeriz6(), 200);
  board.TestRocket(level.scene.log);
  EXPECT_THAT(level.logged, Contains("Cookie1"));
}

}  // namespace
}  // namespace deriz::autoplayer
