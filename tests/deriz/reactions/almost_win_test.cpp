#include "deriz/reactions/almost_win.h"

#include "tests/deriz/elements/yard.h"
#include "tests/deriz/reactions/crate_field.h"

namespace deriz {
namespace {

TEST(AlmostWin, FindsTheOneActionThatWouldClearEveryGoal) {
  using enum UIPropType;
  constexpr std::optional<UIPropType> kNo;
  const std::map<char, std::string> words = {
      {'o', "ObstacleOne"}, {'t', "ObstacleTwo"}, {'d', "DoughNut"}, {'c', "Coin"},        {'i', "1+CoverIce1"},
      {'#', "Phonograph"},  {'g', "2+Grass"},     {'s', "Scallop"},  {'f', "ScallopFold"}, {'w', "PlaceHolder"}};
  const struct {
    const char* name;
    Lines rows;
    const char* goals;
    std::optional<UIPropType> answer;
    const char* tail = "";
  } cases[] = {
      {"the last one", {"o#", "#B"}, "ObstacleOne 1", Hammer},
      {"all in a row", {"o#o#o", "#####"}, "ObstacleOne 3", Horizon},
      {"all in a column", {"#o", "##", "#o"}, "ObstacleOne 2", Vertical},
      {"a spare one elsewhere must go too", {"o#o#o", "#o###"}, "ObstacleOne 3", kNo},
      {"too few on the board", {"o#o"}, "ObstacleOne 3", kNo},
      {"a bomb in the row adds its area", {"##o###", "######", "oB###o"}, "ObstacleOne 3", Horizon},
      {"a rolling pin in the column adds its row", {"o##H", "###o"}, "ObstacleOne 2", Vertical},
      {"up to a garden wall", {"o#wH", "###o"}, "ObstacleOne 2", kNo},
      {"a rolling pin in the row, its column", {"o#", "##", "Vo"}, "ObstacleOne 2", Horizon},
      {"up to a garden wall too", {"o#", "w#", "Vo"}, "ObstacleOne 2", kNo},
      {"two lives need two hits", {"t#o"}, "ObstacleOne 2", kNo},
      {"a missile gives the second", {"tMo"}, "ObstacleOne 2", Horizon},
      {"three missiles from a swap", {"#o###", "##o##", "###o#", "M####", "M####"}, "ObstacleOne 3", None},
      {"a ball in the chain takes the commonest", {"1###", "#1##", "##1E"}, "Deriz1 3", Horizon},
      {"also those under ice", {"i###", "#i##", "##1E"}, "CoverIce1 2", Horizon},
      {"a cover that isn't a goal", {"i#1"}, "Deriz1 2", kNo},
      {"coins", {"c#B"}, "Coin 1", kNo},
      {"a doughnut's way out", {"d", "1", "2"}, "DoughNut 1", Vertical, "exit 0"},
      {"a cover in its way", {"d", "i", "2"}, "DoughNut 1", kNo, "exit 0"},
      {"ice at its exit hides a piece", {"d#", "i#"}, "DoughNut 1", kNo, "exit 0"},
      {"which a second hit clears", {"d#", "iH"}, "DoughNut 1", Horizon, "exit 0"},
      {"two bombs reach four cells", {"####o", "#o###", "#####", "#####", "BB##o"}, "ObstacleOne 3", None},
      {"but not five", {"#####o", "#o####", "######", "######", "BB###o"}, "ObstacleOne 3", kNo},
      {"a line with a bomb", {"#o####", "######", "######", "#####o", "BH####"}, "ObstacleOne 2", None},
      {"two balls", {"##o", "#o#", "EE#"}, "ObstacleOne 2", None},
      {"an open shell", {"s#", "#B"}, "Scallop 1", Hammer},
      {"a shut shell", {"f#", "#B"}, "Scallop 1", kNo},
      {"grass runs along its row", {"g13"}, "Grass 3", Horizon},
      {"but not into the next", {"45.", "g13"}, "Grass 5", kNo},
      {"no exit", {"d", "1", "2"}, "DoughNut 1", kNo},
  };
  for (const auto& one : cases) {
    CrateField field({one.rows, words, std::string("goals ") + one.goals, one.tail});
    const Lines before = field.Board(BoardDetail::All);
    EXPECT_EQ(ExistSomeReactionClearAllTarget(field.Run(), true), one.answer) << one.name;
    EXPECT_EQ(field.Board(BoardDetail::All), before);
  }
}

TEST(AlmostWin, KnowsWhatObjectsStillNeed) {
  using enum UIPropType;
  using Type = EliminateItemType;
  constexpr std::optional<UIPropType> kNo;
  const std::string penguin = Block(Type::Penguin) + "exit 0,2-3";
  const Yard::Words crates = Area({0, 2}, {0, 3}, "ObstacleOne");
  const Yard::Words jigsawBox = Area({0, 2}, {1, 2}, "ObstacleOne", {{{2, 2}, "JigsawBox"}});
  const struct {
    std::string goals, drawing;
    int hammered;  // at 2,2
    std::optional<UIPropType> answer;
    Yard::Words words = {};
  } cases[] = {
      {"UFO 1", Block(Type::UFO), 3, kNo},
      {"UFO 1", Block(Type::UFO), 4, Hammer},
      {"IceGenerator 1", Block(Type::IceGenerator), 4, kNo},
      {"FishBiscuit 1", Block(Type::FishBiscuitBox), 3, kNo},
      {"Diaper1 1", Block(Type::Diaper4), 0, kNo},
      {"JamJar 1, Jam 1", "", 1, kNo, {{{2, 2}, "JamJar"}, {{2, 4}, "Jam"}}},
      {"Linker 3", "item Linker at 2,2 parts LinkListener2 2,2-4", 0, Horizon},
      {"Linker 3", "item Linker at 2,2 parts LinkListener2 2,2-3 1,3", 0, kNo},
      {"Linker 3", "item Linker at 2,2 parts LinkListener2 2,2-3 1,3", 1, Vertical},
      {"WaferBiscuits 1", "item WaferBiscuits at 2,2 parts WaferBiscuitsListener 2,2-3", 0, kNo},
      {"WaferBiscuits 1", "item WaferBiscuits at 2,2 parts WaferBiscuitsListener 2,2-3", 1, Hammer},
      {"Magnet 2", "item Magnet at 2,2 path 2,3-5", 0, kNo},
      {"Magnet 2", "item Magnet at 2,2 path 2,3-5", 1, Horizon},
      {"MilkConveyer 2", "item MilkConveyer at 0,2 path 0,3", 0, Horizon, {{{0, 5}, "Horizon"}}},
      {"Fragstone 1", "item Fragstone at 2,2 size 1 2", 0, Vertical, {{{0, 2}, "Vertical"}}},
      {"Fragstone 1", "item Fragstone at 2,2 size 2 1", 2, kNo, {{{0, 2}, "Vertical"}}},
      {"CandyStripeSoft 1", "item CandyStripeSoftRight at 2,2 lives 2", 0, kNo},
      {"CandyStripeSoft 1", "item CandyStripeSoftRight at 2,2 lives 2", 1, Hammer},
      {"Letter 1", "item Letter2x1 at 2,2", 0, Horizon, Area({2, 2}, {2, 3}, "UnderGrass1")},
      {"Penguin 1", penguin, 0, kNo, crates},
      {"Penguin 1", penguin, 1, Horizon, crates},
      {"Jigsaw 1", "item Jigsaw at 8,0 size 1 1", 1, Hammer, jigsawBox},
      {"Jigsaw 1", "item Jigsaw at 8,0 size 2 1", 1, kNo, Area({0, 4}, {0, 4}, "JigsawBox", jigsawBox)},
      {"ObstacleOne 2", "", 0, kNo, {{{0, 0}, "ObstacleOne"}, {{0, 2}, "Bomb+CoverGrass"}, {{2, 2}, "ObstacleOne"}}},
  };
  for (const auto& one : cases) {
    Yard yard(one.goals, one.drawing, one.words);
    for (int i = 0; i < one.hammered; ++i) yard.Hammer({2, 2});
    LevelRun& run = yard.Run();
    run.FreshTarget(Type::Chicken, -99, false);
    EXPECT_EQ(ExistSomeReactionClearAllTarget(run, true), one.answer) << one.drawing << " after " << one.hammered;
  }
}

TEST(AlmostWin, TheHammerIsOnlyTriedForThePrompt) {
  CrateField field({{"o.B"}, {{'o', "ObstacleOne"}}, "goals ObstacleOne 1"});
  EXPECT_EQ(ExistSomeReactionClearAllTarget(field.Run(), false), UIPropType::Horizon);
}

}  // namespace
}  // namespace deriz
