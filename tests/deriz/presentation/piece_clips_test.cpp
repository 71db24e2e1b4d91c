// The board waits for clip events, so a clip without its event would hang a level.
#include "deriz/presentation/animator.h"
#include "deriz/presentation/spine.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/skeleton.h"
#include "tests/deriz/board/bare_board.h"

namespace deriz {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using tests::BareBoard;

struct Awaited {
  const char* motion;
  void (*start)(EliminateAnimator&);
  std::vector<std::string> events;
};

const std::vector<std::string> kBirth = {"OnItemBornLockAnimaDone", "OnItemBornAnimaDone"};
const Awaited kAwaited[] = {
    {"birth", [](EliminateAnimator& animator) { animator.Born(false, false); }, kBirth},
    {"prop birth", [](EliminateAnimator& animator) { animator.Born(true, false); }, kBirth},
    {"bonus birth", [](EliminateAnimator& animator) { animator.Born(true, true); }, kBirth},
    {"landing",
     [](EliminateAnimator& animator) { animator.FinishFall(EliminateDirection::Down); },
     {"OnItemFallFinishAnimaDone"}},
    {"death", [](EliminateAnimator& animator) { animator.NormalDestroy(); }, {"OnItemDestroyAnimaDone"}},
};

struct EventLog : engine::Component {
  using Component::Component;
  void ClipEvent(std::string_view name) override { names.emplace_back(name); }
  std::vector<std::string> names;
};

// Plays each awaited motion on a fresh copy of a piece's template and names those whose events don't come.
std::vector<std::string> MotionsThatHang(BareBoard& board, const std::string& path) {
  std::vector<std::string> hanging;
  for (const auto& [motion, start, events] : kAwaited) {
    engine::Object& show = engine::Instantiate(path, board.scene.root).Need("wave/show");
    EliminateAnimator animator;
    animator.InitialAnimator(show.Get<engine::ClipPlayer>());
    if (!animator) break;
    const EventLog& log = show.Add<EventLog>();
    start(animator);
    board.Wait(2);
    const auto came = [&log](const std::string& event) { return std::ranges::count(log.names, event) > 0; };
    if (!std::ranges::all_of(events, came)) hanging.push_back(motion);
  }
  return hanging;
}

TEST(PieceClips, EveryPieceRaisesTheEventsThatTheBoardWaitsFor) {
  BareBoard board;
  int checked = 0;
  for (const std::string& path : board.scene.assets.List("templates", ".tpl")) {
    const auto* made = board.scene.assets.Load<engine::Template>(path);
    if (!made || std::ranges::count(made->root.parts, "EliminateItem", &engine::Template::Part::kindName) == 0)
      continue;
    EXPECT_THAT(MotionsThatHang(board, path), IsEmpty()) << path;
    ++checked;
  }
  EXPECT_GE(checked, 3);
}

TEST(PieceClips, TheCheckRefusesAClipWithoutItsEvent) {
  BareBoard board;
  board.WriteAsset("clips/silent.clips", "use pieces/shared\nclip destroy 0.25\nclip propshow 0.3\n");
  board.WriteAsset("templates/silent.tpl", "piece : deriz/e_piece\n  wave/show  + ClipPlayer clips=silent\n");
  EXPECT_THAT(MotionsThatHang(board, "silent"), ElementsAre("prop birth", "death"));
}

TEST(Animator, BonusTimeWinsAndABumpWithoutDirectionOnlyWakesThePlayer) {
  BareBoard board("1");
  EliminateAnimator& animator = board.Piece(0, 0).Look().animator;
  board.Wait(0.1);
  ASSERT_FALSE(animator.Player()->enabled);
  animator.PlaySwitchFail(EliminateDirection::None);
  EXPECT_TRUE(animator.Player()->enabled);
  EXPECT_EQ(animator.Player()->State(), "idle");
  animator.Born(true, true);
  EXPECT_EQ(animator.Player()->State(), "bonus_time_prop_show");
}

// A cookie whose skeleton has a death of half a second and a clip for each of its lives.
struct Spine : testing::Test, BareBoard {
  void SetUp() override {
    WriteAsset("clips/figure.clips", "clip die 0.5\nclip cracked 0.2\nclip whole 0.2\n");
    WriteAsset("templates/deriz/e_cook2.tpl",
               "piece  + EliminateItem\n  wave\n    show\n"
               "      spine  + Skeleton clips=figure  + EliminateSpine indexMap=0,1,2 loopMap=no,no,yes\n");
    Build("Cookie2");
    spine = Piece(0, 0).Look().spineAnimator;
    skeleton = spine->object.Get<engine::Skeleton>();
  }

  EliminateSpine* spine = nullptr;
  engine::Skeleton* skeleton = nullptr;
};

TEST_F(Spine, FollowsTheLivesAndKeepsTheDeadPieceInSightUntilItEnds) {
  const engine::Ref<EliminateItem> cookie = Piece(0, 0);
  Wait(1);
  EXPECT_EQ(skeleton->Playing(0), "whole");
  EXPECT_TRUE(spine->IsSpinePlaying());
  EXPECT_FALSE(spine->LifeChanged(2, false));

  cookie->NormalDestroy(false, -1, false, Type::Deriz1, 0);
  EXPECT_EQ(skeleton->Playing(0), "cracked");
  Wait(0.2);
  EXPECT_FALSE(spine->IsSpinePlaying());

  cookie->NormalDestroy(false, -1, false, Type::Deriz1, 0);
  Wait(0.4);
  EXPECT_FALSE(Cell(0, 0).GetDerizItem());
  EXPECT_TRUE(cookie);
  Wait(0.15);
  EXPECT_FALSE(cookie);
}

TEST_F(Spine, ASequenceStopsWithItsLastTrack) {
  std::vector<int> completed;
  spine->AddOnCompleteEvent([&](int track) { completed.push_back(track); });
  spine->Play(std::array{1, 0, 2}, {false, false, false});
  spine->ActiveAnimator(true);
  Wait(0.85);
  EXPECT_TRUE(spine->IsSpinePlaying());
  Wait(0.1);
  EXPECT_FALSE(spine->IsSpinePlaying());
  EXPECT_THAT(completed, ElementsAre(0, 1, 2));
}

TEST(EliminateAnimator, KeepsItsSpeedUntilItHasLanded) {
  tests::TestScene game;
  auto& player = game.scene.root.Add("show").Add<engine::ClipPlayer>();
  player.SetClips("pieces/shared");
  EliminateAnimator animator;
  animator.InitialAnimator(&player);

  animator.SetSpeed(2);
  animator.Jump();
  game.Step(6);
  EXPECT_NEAR(player.Time(), 0.2, 1e-4);

  animator.OnFallFinishAnimaDone(true);
  game.Step(3);
  EXPECT_NEAR(player.Time(), 0.25, 1e-4);
}

TEST(AnimationClipOverrides, OnlyTheFirstPairOfANameCounts) {
  EliminateAnimator::AnimationClipOverrides overrides(2);
  overrides.pairs = {{"idle", "doze"}, {"idle", "nod"}};
  overrides.Set("idle", "wave");
  overrides.Set("jump", "hop");
  EXPECT_EQ(overrides.Get("idle"), "wave");
  EXPECT_EQ(overrides.Get("jump"), "");
  EXPECT_EQ(overrides.pairs.back().second, "nod");
}

}  // namespace
}  // namespace deriz
