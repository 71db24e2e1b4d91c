#include "deriz/elements/looks/area_show.h"
#include "deriz/elements/looks/idlers.h"
#include "deriz/elements/looks/liquid_animation.h"
#include "engine/content/template.h"
#include "engine/motion/skeleton.h"
#include "tests/deriz/elements/yard.h"

namespace deriz {
namespace {

using testing::ElementsAre;

Grid<bool> CellsAt(std::initializer_list<Coord> coords) {
  Grid<bool> cells;
  for (const Coord at : coords) cells[at] = true;
  return cells;
}

const Grid<bool>& DrawnCells(const Yard& yard, std::string_view name) {
  return yard.Run().Page().Root().Search(name)->Need<AreaShow>().Cells();
}

TEST(Areas, EachCornerShowsTheSideOfTheAreaThatItIsOn) {
  using enum AreaPart;
  // An L, and a cell that touches its foot at a corner.
  const Grid<bool> cells = CellsAt({{1, 0}, {2, 0}, {1, 1}, {0, 2}});
  const auto at = [&](int h, int w) {
    const auto pieces = PiecesOfCorner(AreaCornerCode(cells, {h, w}));
    return std::vector(pieces.begin(), pieces.end());
  };
  EXPECT_THAT(at(3, 0), ElementsAre(OutLeftTop));
  EXPECT_THAT(at(2, 0), ElementsAre(LineLeft));
  EXPECT_THAT(at(1, 1), ElementsAre(LineBottom));
  EXPECT_THAT(at(2, 1), ElementsAre(InRightTop));
  EXPECT_THAT(at(1, 2), ElementsAre(OutRightBottom, OutLeftTop));
  EXPECT_THAT(at(5, 5), ElementsAre());
}

TEST(Areas, LiquidRunsInFromItsNeighbours) {
  const auto flow = [](std::initializer_list<Coord> around) { return FlowOfCode(LiquidCode(CellsAt(around), {1, 1})); };
  EXPECT_EQ(flow({{0, 1}}), "up");
  EXPECT_EQ(flow({{1, 0}, {1, 1}}), "right");
  EXPECT_EQ(flow({{2, 1}, {2, 2}, {1, 2}}), "down_left");
  EXPECT_EQ(flow({}), "middle");
  EXPECT_EQ(flow({{0, 2}}), "");
}

TEST(Areas, ACellJoinsWhenTheFlowHasArrivedAndLeavesAtTheHit) {
  Yard yard("", "", {{{0, 7}, "Virus"}, {{0, 8}, "5"}, {{4, 4}, "UnderIce"}});
  yard.QuietMove();
  EXPECT_EQ(DrawnCells(yard, "e_virus_show"), CellsAt({{0, 7}}));
  yard.Wait(0.5);
  EXPECT_EQ(DrawnCells(yard, "e_virus_show"), CellsAt({{0, 7}, {0, 8}}));

  yard.Hit({0, 7});
  yard.Hit({4, 4});
  yard.Step();
  EXPECT_EQ(DrawnCells(yard, "e_virus_show"), CellsAt({{0, 8}}));
  EXPECT_EQ(DrawnCells(yard, "e_uwater_show"), CellsAt({{4, 4}}));
  EXPECT_EQ(DrawnCells(yard, "ice"), CellsAt({}));
}

TEST(Areas, RideWithTheirPiecesOnABelt) {
  Yard yard("", "item ConveyerBelt at 0,2 path 0,3-4", {{{0, 2}, "1+Jam"}});
  yard.QuietMove();
  EXPECT_EQ(DrawnCells(yard, "e_jam_show"), CellsAt({{0, 3}}));
}

TEST(Looks, AShelfShowsTheBottlesThatAreLeft) {
  Yard yard("", Block(EliminateItemType::Bottles));
  const engine::Object& shelf = yard.Cell({2, 2}).GetDerizItem()->GetItemController()->Look().Show();
  for (int i = 0; i < 3; ++i) yard.Hammer({2, 2});
  EXPECT_EQ(std::ranges::count_if(shelf.Children(), &engine::Object::Active), 1 + 5);
}

TEST(Idlers, APandaClapsAWhileAfterItHasBeenUncovered) {
  Yard yard("", "", {{{0, 0}, "DoughNut1+CoverGrass"}});
  engine::Skeleton& paws = *yard.Cell({0, 0}).GetDerizItem()->object.All<engine::Skeleton>().at(0);
  yard.Wait(6);
  EXPECT_EQ(paws.Playing(0), "");
  yard.Hit({0, 0});
  EXPECT_NEAR(yard.StepUntil([&] { return paws.Playing(0) == "clap"; }), 5, 0.05);
}

TEST(Idlers, GroupsOfClipsPlayInTheirOrderAsOftenAsTheyMay) {
  MatchGame level;
  engine::Object& figure = engine::Instantiate("deriz/e_penguin", level.scene.root, engine::Switched::Off);
  auto& player = *figure.All<EliminateRandomSpine>().at(0);
  player.random = false;
  player.loop = true;
  player.groups = {{.clips = {"hop"}, .timeGap = {0.1f, 0.1f}, .infinite = false, .playTimes = 2},
                   {.clips = {"waddle"}, .timeGap = {0.1f, 0.1f}, .infinite = false, .playTimes = 1}};
  Lines played;
  const engine::Hold hearing = player.object.Need<engine::Skeleton>().completed.On(
      [&](int, std::string_view clip) { played.emplace_back(clip); });
  figure.SetActive(true);
  level.Wait(6);
  EXPECT_THAT(played, ElementsAre("hop", "waddle", "hop"));
}

}  // namespace
}  // namespace deriz
