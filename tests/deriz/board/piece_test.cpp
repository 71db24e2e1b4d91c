#include "engine/draw/sprite.h"
#include "engine/motion/clip_player.h"
#include "tests/deriz/board/bare_board.h"

namespace deriz {
namespace {

using enum EliminateItemType;
using testing::ElementsAre;
using testing::IsEmpty;
using tests::BareBoard;
using Watched = engine::Ref<EliminateItem>;

int StepsUntilGone(BareBoard& board, const Watched& piece) {
  int steps = 0;
  for (; piece && steps < 600; ++steps) board.Step();
  return steps;
}

std::string Picture(const EliminateItem& item) {
  for (const engine::Sprite* sprite : item.object.All<engine::Sprite>()) {
    if (sprite->object.Active()) return sprite->PictureName();
  }
  return "";
}

void PlayTurn(
    BareBoard& board, const std::function<void()>& hits = [] {}) {
  board.Page().SpreadOneInteractionDoneBeforeReactionEvent();
  hits();
  board.Page().SpreadOneInteractionDoneAfterReactionEvent();
  board.Page().SpreadOneInteractionDoneEvent();
  board.Page().SpreadOneInteractionReactionDoneEvent();
}

TEST(Piece, EachKindOfDeathTakesItsOwnTimeAndHappensOnce) {
  const struct {
    const char* name;
    std::function<void(EliminateItem&, EliminateGrid&)> hit;
    int steps;
  } kCases[] = {
      {"matched", [](auto& piece, auto&) { piece.NormalDestroy(false, 1, false, Deriz1, 0); }, 15},
      {"collected", [](auto& piece, auto&) { piece.NormalDestroy(true, 1, false, Deriz1, 0.05f); }, 3},
      {"blasted", [](auto& piece, auto&) { piece.PropDestroy(false, 1, Bomb); }, 0},
      {"beamed", [](auto& piece, auto&) { piece.ExchangeDestroy(false, 1); }, 20},
      {"merged", [](auto& piece, auto& other) { piece.SyntheticDestroy(false, &other, 1); }, 10},
      {"left", [](auto& piece, auto&) { piece.ExitDestroy(); }, 6},
      {"forced", [](auto& piece, auto&) { piece.ForceDestroy(1, -1); }, 0},
  };
  for (const auto& [name, hit, steps] : kCases) {
    BareBoard board("1 2");
    board.Wait(1);
    EliminateItem& piece = board.Piece(0, 0);
    const Watched watched = piece;
    hit(piece, board.Cell(0, 1));
    EXPECT_TRUE(piece.IsDying()) << name;
    EXPECT_FALSE(piece.PropDestroy(false, 2, Bomb) || piece.ForceDestroy(2, -1)) << name;
    if (!watched) piece.DestroyItem(false);

    EXPECT_EQ(StepsUntilGone(board, watched), steps) << name;
    EXPECT_TRUE(board.Cell(0, 0).CanFallTo(EliminateLayer::Middle)) << name;
    EXPECT_THAT(board.destroyed, ElementsAre(Deriz1)) << name;
    EXPECT_THAT(board.released, ElementsAre(Deriz1)) << name;
  }
}

TEST(Piece, NoAnimationKeepsADeadPieceOnTheBoard) {
  const std::function<void(EliminateItem&)> kMotions[] = {
      [](auto& piece) { piece.StartFall(true); },
      [](auto& piece) { piece.FinishFall(); },
      [](auto& piece) { piece.PlayExchangeShineHitAnimation(); },
      [](auto& piece) { piece.Clicked(); },
      [](auto& piece) { piece.LightningStart(); },
      [](auto& piece) {
        piece.SwitchFailed({}, {1, 0});
      },
  };
  BareBoard board;
  for (const auto& before : kMotions) {
    for (const auto& after : kMotions) {
      board.Build("1");
      const Watched piece = board.Piece(0, 0);
      before(*piece);
      piece->NormalDestroy(false, 1, false, Deriz1, 0);
      board.Step(2);
      after(*piece);
      EXPECT_EQ(StepsUntilGone(board, piece), 13);
    }
  }
}

TEST(Piece, OneReactionHitsAPieceOnlyOnceATurn) {
  BareBoard board("ObstacleFive");
  EliminateItem& crate = board.Piece(0, 0);
  EXPECT_TRUE(crate.PropDestroy(false, 7, Bomb));
  EXPECT_FALSE(crate.PropDestroy(false, 7, Bomb));
  EXPECT_TRUE(crate.PropDestroy(false, -1, Bomb) && crate.PropDestroy(false, -1, Bomb));
  EXPECT_EQ(crate.TargetType(), None);
  PlayTurn(board);
  EXPECT_TRUE(crate.PropDestroy(false, 7, Bomb));
  EXPECT_EQ(crate.TargetType(), ObstacleFive);
  EXPECT_EQ(Picture(crate), "pieces/ObstacleFive_0");
}

TEST(Piece, APieceThatAColourBallHasMarkedTakesNoOtherHit) {
  BareBoard board("1");
  EliminateItem& piece = board.Piece(0, 0);
  EXPECT_TRUE(piece.ExchangeShine());
  EXPECT_FALSE(piece.ExchangeShine() || piece.CanFall() || piece.PropDestroy(false, 1, Bomb));
  EXPECT_TRUE(piece.RuinDestroy(false, 1));
}

TEST(Piece, LivesFromTheLevelBelongToThatPieceAlone) {
  BareBoard board("Cookie1:4 Cookie1");
  EXPECT_EQ(board.Piece(0, 0).BroadLifeCount(), 4);
  EXPECT_EQ(board.Piece(0, 0).TargetType(), Cookie1);
  EXPECT_EQ(board.Piece(0, 1).BroadLifeCount(), 1);

  board.Piece(0, 0).ForceDestroy(-1, -1);
  EliminateItem& next = *board.Page().GetItemInstance(Cookie1);
  board.Cell(0, 0).Born(next, false, false);
  EXPECT_EQ(next.BroadLifeCount(), 1);
}

TEST(Piece, ADyeBagTakesTheColourThatHitsItAndThenMatchesAsThatColour) {
  BareBoard board("DyeOnlyBag");
  EliminateItem& bag = board.Piece(0, 0);
  EXPECT_FALSE(bag.CanDestroy(All) || bag.CanDestroy(Bomb));
  EXPECT_TRUE(bag.NormalDestroy(false, 1, true, Deriz4, 0));
  EXPECT_EQ(bag.GetItemType(), Deriz4);
  EXPECT_EQ(bag.GetOriginItemType(), DyeOnlyBag);
  EXPECT_EQ(bag.TargetType(), DyeOnlyBag4);
  EXPECT_TRUE(board.Cell(0, 0).CanDeriz());
  EXPECT_FALSE(bag.DerizInfluence(Deriz4));
}

TEST(Piece, ANewSpecialPieceCanFallBeforeItCanMatch) {
  BareBoard board("-");
  EliminateItem& bomb = *board.Page().GetItemInstance(Bomb);
  board.Cell(0, 0).Born(bomb, true, true);
  board.Step(8);
  EXPECT_FALSE(bomb.CanFall());
  board.Step();
  EXPECT_TRUE(bomb.CanFall() && bomb.IsItemBusy());
  EXPECT_EQ(board.fallChecks, 1);
  board.Step(9);
  EXPECT_FALSE(bomb.IsItemBusy());
  board.Step(3);
  EXPECT_FALSE(bomb.Look().animator.Player()->enabled);
}

TEST(Piece, AWavePushesItAwayAndEndsAtRest) {
  BareBoard board("1 2+Locker1");
  const engine::Object& wave = board.Piece(0, 0).Look().GetWaveTransform();
  for (const int w : {0, 1}) board.Cell(0, w).Wave(board.Cell(0, 0).Position() - engine::Vec3(1, 0), 1, 0.1f);
  board.Step(6);
  EXPECT_EQ(wave.Position(), engine::Vec3());
  board.Step(2);
  EXPECT_GT(wave.Position().x, 0.03);
  EXPECT_EQ(board.Piece(0, 1).Look().GetWaveTransform().Position(), engine::Vec3());
  board.Wait(0.3);
  EXPECT_EQ(wave.Position(), engine::Vec3());
}

TEST(Piece, ARefusedSwapBumpsOnlyAgainstWhatCannotMove) {
  BareBoard board("ObstacleOne 1 2");
  EliminateGrid& cell = board.Cell(0, 1);
  const engine::ClipPlayer& player = *board.Piece(0, 1).Look().animator.Player();
  cell.SwitchFail(board.Cell(0, 2).Position(), &board.Cell(0, 2));
  board.Piece(0, 1).SwitchFailed({}, {1, 1});
  EXPECT_EQ(player.State(), "idle");
  cell.SwitchFail(board.Cell(0, 0).Position(), &board.Cell(0, 0));
  cell.Clicked();
  EXPECT_EQ(player.State(), "switchLeft");
}

TEST(Piece, DestroyedPiecesStartTheirReactions) {
  BareBoard board("JamJar WaterBalloon WaterBalloon Shell");
  board.Piece(0, 0).PropDestroy(false, -1, Bomb);
  EXPECT_THAT(board.reactions, IsEmpty());
  board.Piece(0, 0).PropDestroy(false, -1, Bomb);
  board.Piece(0, 1).SyntheticDestroy(false, nullptr, 1);
  board.Piece(0, 2).PropDestroy(false, -1, Bomb);
  board.Piece(0, 3).ForceDestroy(-1, -1);
  EXPECT_THAT(board.reactions, ElementsAre(PieceReaction::GenerateJam, PieceReaction::WaterBalloonReaction));
  EXPECT_THAT(board.effects, ElementsAre("ef_shell"));
}

TEST(Piece, AGeneratorFillsUpAgainUntilItHasMadeEnough) {
  BareBoard board("Generator3");
  EliminateItem& generator = board.Piece(0, 0);
  board.Wait(0.1);
  EXPECT_TRUE(generator.PropDestroy(false, -1, Bomb));
  EXPECT_THAT(board.loopDelays, ElementsAre(0.3f));
  EXPECT_FALSE(generator.CanDestroy(All));
  generator.SetAnimating(false);
  generator.OnItemGenerateEnough(PopsicleBucket);
  EXPECT_TRUE(generator.CanDestroy(All));
  generator.OnItemGenerateEnough(Generator3);
  EXPECT_FALSE(generator.CanDestroy(All));
}

TEST(Piece, IsBusyUntilItsClipOrItsSkeletonSaysThatItIsDone) {
  const std::function<void(EliminateItem&)> ends[] = {
      [](EliminateItem& piece) { engine::RaiseClipEvent(piece.object, "AnimationDone"); },
      [](EliminateItem& piece) { piece.OnSpineAnimateDone(0); },
  };
  for (const auto& end : ends) {
    BareBoard board("1");
    EliminateItem& piece = board.Piece(0, 0);
    piece.SetAnimating(true);
    EXPECT_TRUE(piece.IsItemBusy());
    end(piece);
    EXPECT_FALSE(piece.IsItemBusy());
  }
}

TEST(Piece, AFlowerClosesAfterATurnWithoutAHit) {
  BareBoard board("Flower");
  EliminateItem& flower = board.Piece(0, 0);
  PlayTurn(board, [&] { flower.PropDestroy(false, -1, Bomb); });
  EXPECT_EQ(flower.LifeIndex(), 0);
  PlayTurn(board);
  EXPECT_EQ(flower.LifeIndex(), 1);
}

TEST(Piece, RingBoxesTakeTurnsUnlessTheyAreCovered) {
  BareBoard board("Scallop ScallopFold Scallop+CoverIce1");
  const auto open = [&] {
    return std::vector{board.Piece(0, 0).CanDestroy(All), board.Piece(0, 1).CanDestroy(All),
                       board.Piece(0, 2).CanDestroy(All)};
  };
  PlayTurn(board);
  board.Wait(0.55);
  EXPECT_THAT(open(), ElementsAre(true, false, true));
  board.Wait(0.05);
  EXPECT_THAT(open(), ElementsAre(false, true, true));
}

TEST(Piece, SourcesEndWithTheirGoal) {
  BareBoard board("Popcorn IronBoxCandy PiggyBank");
  EXPECT_FALSE(board.Piece(0, 2).CanDestroy(All));
  board.goals[PiggyBank] = 1;
  EXPECT_TRUE(board.Piece(0, 2).NormalDestroy(true, -1, true, Deriz1, 0));

  board.Page().OnTargetCollectDone(Popcorn);
  board.Page().OnTargetCollectDone(PiggyBank);
  EXPECT_THAT(board.destroyed, ElementsAre(Popcorn));
  EXPECT_EQ(Picture(board.Piece(0, 2)), "pieces/PiggyBank_closed");
  EXPECT_FALSE(board.Piece(0, 2).Look().Show().Need("lifeChangeShow/spine").Active());
}

TEST(Piece, TheHighestTileOfAColumnShowsItsTop) {
  BareBoard board("1+Tile\n2+Tile");
  EliminateItem& lower = *board.Cell(0, 0).GetTopCoverItem();
  EXPECT_EQ(Picture(lower), "pieces/Tile_middle");
  board.Cell(1, 0).GetTopCoverItem()->PropDestroy(false, -1, Bomb);
  EXPECT_EQ(Picture(lower), "pieces/Tile_0");
}

TEST(Piece, TheTwoPiecesOfABubbleTakeTurnsAndDieTogether) {
  BareBoard board("1");
  EliminateItem& first = board.Piece(0, 0);
  EliminateItem& second = *board.Page().GetItemInstance(Deriz2);
  second.InitialItem(&board.Cell(0, 0));
  second.object.SetActive(false);
  first.SetBubbleItem(board.scene.root.Add("bubble"), second, true);
  second.SetBubbleItem(board.scene.root.Add("bubble"), first, false);

  for (const EliminateItemType shown : {Deriz1, Deriz2, Deriz1}) {
    PlayTurn(board);
    board.Wait(0.5);
    EXPECT_EQ(board.Piece(0, 0).GetItemType(), shown);
  }
  EXPECT_EQ(board.bubbleChanges, 2);

  first.PropDestroy(false, -1, Bomb);
  EXPECT_THAT(board.reactions, ElementsAre(PieceReaction::GenerateBubbleTargetFly));
  EXPECT_THAT(board.released, ElementsAre(Deriz2, Deriz1));
}

TEST(Piece, PartsAreDestroyedWithTheirObjectButNotTheOtherWayRound) {
  BareBoard board("1 2 3");
  EliminateItem& controller = board.Piece(0, 0);
  controller.JustSetItemListeners({board.Piece(0, 1), board.Piece(0, 2)});
  for (const int w : {1, 2}) board.Piece(0, w).SetItemController(&controller);
  board.Piece(0, 1).ForceDestroy(-1, -1);
  controller.ForceDestroy(-1, -1);
  EXPECT_THAT(board.destroyed, ElementsAre(Deriz2, Deriz3, Deriz1));
}

}  // namespace
}  // namespace deriz
