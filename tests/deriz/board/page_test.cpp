#include "deriz/board/cells/spawner.h"
#include "deriz/board/level/level_text.h"
#include "deriz/board/pages/page_background.h"
#include "deriz/board/pieces/piece_stock.h"
#include "deriz/presentation/grid_background.h"
#include "tests/deriz/board/bare_board.h"

namespace deriz {
namespace {

using enum EliminateItemType;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::UnorderedElementsAre;
using tests::BareBoard;

TEST(Page, RandomPiecesNeverMakeALineOrASquare) {
  std::string drawing = "colours 1 2 3 4\npage\n";
  for (int row = 0; row < MAX_GRID_HEIGHT; ++row) drawing += "? ? ? ? ? ? ? ? ?\n";
  BareBoard board;
  for (int seed = 0; seed < 300; ++seed) {
    board.random = engine::Random(seed);
    board.Build(drawing);
    board.Step();
    Grid<EliminateItemType> types;
    for (const Coord at : kAllCoords) types[at] = board.Piece(at.h, at.w).GetItemType();
    for (const Coord at : kAllCoords) {
      const auto same = [&](int h, int w) { return types.At(at + Coord{h, w}) == types[at]; };
      ASSERT_TRUE(IsBetween(types[at], Deriz1, Deriz4));
      ASSERT_FALSE((same(0, 1) && same(0, 2)) || (same(1, 0) && same(2, 0)) || (same(0, 1) && same(1, 0) && same(1, 1)))
          << "seed " << seed << " at " << at.h << ',' << at.w;
    }
  }
}

TEST(Page, RandomPiecesMakeNoMatchWithDrawnPiecesThatComeAfterThem) {
  BareBoard board;
  for (int round = 0; round < 20; ++round) {
    board.Build("colours 1 2\npage\n1 ? 1");
    EXPECT_EQ(board.Piece(0, 1).GetItemType(), Deriz2);
  }
}

TEST(Page, IsCentredAndLoweredByTheUnsafeBand) {
  BareBoard board;
  board.framing = {.offsetScreenScale = 0.1f, .offsetGridsScale = 0.5f, .orthographicSize = 6};
  board.Build("1 2 3\n2 3 1\n3 1 2");
  const engine::Vec3 centre = board.Cell(1, 1).Position();
  EXPECT_NEAR(centre.x, 0, 1e-5);
  EXPECT_NEAR(centre.y, -(0.6 + 2 * 0.5852), 1e-5);
  EXPECT_NEAR(Distance(board.Page().GetGridPosition(12, 9), board.Page().Origin() + engine::Vec3(6.84, 9.12)), 0, 1e-5);

  board.Page().Root().SetPosition({5, 7});
  EXPECT_NEAR(Distance(board.Cell(1, 1).Position(), centre + engine::Vec3(5, 7)), 0, 1e-5);
  EXPECT_NEAR(Distance(board.Piece(1, 1).object.World(), board.Cell(1, 1).Position()), 0, 1e-5);
}

TEST(Page, EveryDefinedTypeCanBeMadeHitAndRemoved) {
  BareBoard board("-");
  for (int number = 0; number < kItemTypeCount; ++number) {
    const auto type = static_cast<EliminateItemType>(number);
    if (!FindDefinition(type)) continue;
    EliminateItem* item = board.Page().GetItemInstance(type);
    ASSERT_TRUE(item) << ItemTypeName(type);
    board.Cell(0, 0).Born(*item, false, false);
    const engine::Ref<EliminateItem> watched = item;
    EXPECT_TRUE(item->ForceDestroy(-1, 0.05f));
    board.Wait(0.5);
    EXPECT_FALSE(watched) << ItemTypeName(type);
    EXPECT_EQ(board.Page().GetItemCount(type), 0);
  }
  EXPECT_THAT(board.errors, IsEmpty());
}

TEST(Page, ATypeThatCannotBeMadeIsLoggedAndLeftOut) {
  BareBoard board;
  board.Build("1 Hat 2 \n item Hat at 0,0 parts Hat 0,0-1",
              [](EliminatePageData& page) { page.grids[2].items[0] = ToItemData("400$0ac0$0$$$$$", 8); });
  EXPECT_FALSE(board.Cell(0, 1).GetDerizItem());
  EXPECT_FALSE(board.Cell(0, 2).GetDerizItem());
  EXPECT_THAT(board.errors, ElementsAre(HasSubstr("grid[0,1] type=<color=orange>Hat</color> assetName="),
                                        HasSubstr("grid[0,2] type=<color=orange>400</color> assetName="),
                                        HasSubstr("grid[0,0] type=<color=orange>Hat</color> assetName=")));
}

TEST(Page, SomeTypesKeepTheirOwnLivesWhateverTheLevelSays) {
  BareBoard board("FishBowlEmpty2:4 FishBowlWithFish2:4 PhonographUp:4 PiggyBank:4");
  std::vector<int> lives;
  for (int w = 0; w < 4; ++w) lives.push_back(board.Piece(0, w).BroadLifeCount());
  EXPECT_THAT(lives, ElementsAre(4, 2, 1, 1));
}

TEST(Page, CountsPiecesUnderTheTypeTheyWereMadeAs) {
  BareBoard board("FishBowlWithFish3 FishBowlEmpty3 DyeOnlyBag 1");
  EliminatePage& page = board.Page();
  EXPECT_EQ(page.GetItemCount(FishBowlWithFish3), 2);

  board.Piece(0, 2).NormalDestroy(false, -1, true, Deriz1, 0);
  board.Piece(0, 2).ForceDestroy(-1, -1);
  EXPECT_EQ(page.GetItemCount(DyeOnlyBag), 0);
  EXPECT_EQ(page.GetItemCount(Deriz1), 1);

  page.stock->MinusItemCount(Bomb);
  EXPECT_EQ(page.GetItemCount(Bomb), 0);
}

TEST(Page, ItsGoalsFoldVariantsAndStayMet) {
  BareBoard board("page\n1 2\nuntil Cookie1 2");
  EliminatePage& page = board.Page();
  page.FreshTarget(Cookie3, -1);
  EXPECT_TRUE(page.IsTarget(Cookie2));
  EXPECT_FALSE(page.IsPageTargetFinished());
  page.FreshTarget(Cookie2, -3);
  EXPECT_TRUE(page.IsPageTargetFinished());
  page.FreshTarget(Cookie2, 5);
  EXPECT_TRUE(page.IsPageTargetFinished());
}

TEST(Page, AConnectedPageTakesOverTheLoosePiecesLowestFirst) {
  BareBoard board("page\n3\nObstacleOne\n2+CoverIce1\n1+Locker1\npage down connected\n-\nspawner 0 6:1");
  EliminatePage& first = board.pages.front();
  board.Page().AddPrePageItems(first.GetGrids());
  first.Root().SetActive(false);

  std::vector<EliminateItemType> made;
  for (int i = 0; i < 4; ++i) {
    const OneGridItems items = board.Cell(0, 0).Spawn(board.Cell(0, 0));
    for (EliminateItem* item : {items.middleLayerItem.Get(), items.upLayerItem.Get()}) {
      if (!item) continue;
      made.push_back(item->GetItemType());
      EXPECT_TRUE(item->object.ActiveInTree());
      EXPECT_EQ(board.Page().GetItemCount(item->GetItemType()), 1);
      EXPECT_NEAR(Distance(item->object.World(), board.Page().GetGridPosition(1, 0)), 0, 1e-5);
      item->ForceDestroy(-1, -1);
    }
  }
  EXPECT_THAT(made, ElementsAre(Deriz1, Deriz2, CoverIce1, Deriz3, Deriz6));
  EXPECT_TRUE(first.GetGrids()(0, 0)->GetTopCoverItem());
  EXPECT_TRUE(first.GetGrids()(2, 0)->GetDerizItem());
}

TEST(Page, IceFromThePageBeforeWaitsWhileOtherIceCoversTheSpawnersCell) {
  BareBoard board("page\n2+CoverIce1\npage down connected\n-+CoverIce2\nspawner 0 6:1");
  board.Page().AddPrePageItems(board.pages.front().GetGrids());
  EliminateGrid& cell = board.Cell(0, 0);
  for (const EliminateItemType ice : {CoverIce2, CoverIce1}) {
    const OneGridItems made = cell.Spawn(cell);
    ASSERT_EQ(cell.GetTopCoverItem()->GetItemType(), ice);
    EXPECT_EQ(board.Page().GetItemCount(ice), 1);
    cell.GetTopCoverItem()->ForceDestroy(kNoReaction, kNoDelay);
    made.middleLayerItem->ForceDestroy(kNoReaction, kNoDelay);
  }
}

TEST(PageBackground, TheFrameFollowsTheOutline) {
  using enum GridPart;
  const auto parts = [](std::initializer_list<Coord> cells, Coord at) {
    Grid<bool> area;
    for (const Coord cell : cells) area[cell] = true;
    const auto list = FrameParts(area, at);
    return std::vector(list.begin(), list.end());
  };
  EXPECT_THAT(parts({{0, 0}}, {0, 0}), UnorderedElementsAre(outTopLeft, outTopRight, outBottomLeft, outBottomRight));
  EXPECT_THAT(parts({{0, 0}}, {0, 1}), IsEmpty());
  EXPECT_THAT(parts({{0, 0}, {0, 1}}, {0, 0}), UnorderedElementsAre(outTopLeft, outBottomLeft, topRight, bottomRight));
  EXPECT_THAT(parts({{0, 0}, {1, 0}}, {1, 0}), UnorderedElementsAre(outTopLeft, outTopRight, leftDown, rightDown));
  EXPECT_THAT(parts({{1, 0}, {2, 1}}, {1, 1}), ElementsAre(inTopLeft));
  EXPECT_THAT(parts({{1, 0}, {2, 1}}, {1, 0}), UnorderedElementsAre(outTopLeft, outBottomLeft, outBottomRight));
}

TEST(PageBackground, HidesWhatStandsStillAndFlashesOnTop) {
  BareBoard board("1 2");
  PageBackground& background = board.Page().Background();
  EliminateGridBackground& ground = *background.At({0, 1});
  EXPECT_TRUE(ground.IsShown(GridPart::fillDark));
  background.HideBackgroundStaticPieces();
  EXPECT_FALSE(ground.IsShown(GridPart::outTopRight));

  board.Cell(0, 1).ShowGridEffect();
  board.Wait(0.3);
  board.Cell(0, 1).ShowGridEffect();
  board.Wait(0.3);
  EXPECT_TRUE(ground.IsFlashing());
  board.Wait(0.2);
  EXPECT_FALSE(ground.IsFlashing());

  background.ShowBackgroundStaticPieces();
  EXPECT_TRUE(ground.IsShown(GridPart::outTopRight));
}

}  // namespace
}  // namespace deriz
