#include <set>

#include "engine/draw/sprite.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/skeleton.h"
#include "tests/deriz/board/bare_board.h"

namespace deriz {
namespace {

using testing::ElementsAre;

struct SelfStarters : testing::Test {
  SelfStarters() { board.WriteAsset("clips/figure.clips", "clip rest 1 loop\nclip wave 1 loop\nclip nod 0.5\n"); }

  engine::Object& Make(std::string_view components) {
    board.WriteAsset("templates/figure.tpl", "figure " + std::string(components) + "\n");
    return engine::Instantiate("figure", board.scene.root);
  }

  tests::BareBoard board;
};

TEST_F(SelfStarters, CopiesBeginInStatesAndAtMomentsOfTheirOwn) {
  std::set<std::string> states;
  std::set<float> times;
  for (int copy = 0; copy < 12; ++copy) {
    auto& player =
        Make("+ ClipPlayer clips=figure + EliminateRandomAnimation stateNames=wave,nod").Need<engine::ClipPlayer>();
    board.Step();
    states.emplace(player.State());
    times.insert(player.Time());
  }
  EXPECT_THAT(states, ElementsAre("nod", "wave"));
  EXPECT_GT(times.size(), 6u);
}

TEST_F(SelfStarters, ANewPictureIsChosenEachTimeItIsSwitchedOn) {
  engine::Object& figure = Make("+ Sprite + EliminateRandonSprite sprites=pieces/Deriz1_0,pieces/Deriz2_0");
  std::set<std::string> pictures;
  for (int round = 0; round < 12; ++round) {
    figure.SetActive(false);
    figure.SetActive(true);
    pictures.insert(figure.Need<engine::Sprite>().GetPicture()->name);
  }
  EXPECT_THAT(pictures, ElementsAre("pieces/Deriz1_0", "pieces/Deriz2_0"));
}

TEST_F(SelfStarters, ASkeletonPlaysItsClipsOneAfterAnother) {
  auto& skeleton =
      Make("+ Skeleton clips=figure + EliminatePlaySpineOnEnable spinePlayClips=2,1").Need<engine::Skeleton>();
  std::vector<std::string> ended;
  const engine::Hold listening = skeleton.completed.On([&](int, std::string_view clip) { ended.emplace_back(clip); });
  board.Wait(1.4);
  EXPECT_THAT(ended, ElementsAre("nod"));
  board.Wait(0.2);
  EXPECT_THAT(ended, ElementsAre("nod", "wave"));
}

}  // namespace
}  // namespace deriz
