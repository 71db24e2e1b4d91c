#include "engine/content/template.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/sequence.h"
#include "engine/motion/skeleton.h"
#include "tests/support/test_scene.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

struct Listener : Component {
  using Component::Component;
  void ClipEvent(std::string_view name) override {
    heard.push_back(Format("{0}@{1}", name, scene.clock.Steps()));
    if (action) action();
  }
  std::vector<std::string> heard;
  std::function<void()> action;
};

struct MotionTest : testing::Test, tests::TestScene {
  MotionTest() {
    WriteAsset("clips/bun.clips", R"(
on eat -> eaten
clip idle 0.5 loop as bun_idle
  event 0.02 rest
  if hot -> steam
clip steam 0.25 loop
  move body 0:0,0 0.25:0,30
  if !hot -> idle
clip hop 0.25
  event 0.25 landed
  event 0.1 top
  move body 0:0,0 0.25:15,0
  end -> idle
clip eaten 0.1
  scale . 0:1 0.1:0
skin bald
  show body no
)");
    WriteAsset("templates/bun.tpl", "bun + ClipPlayer clips=bun\n  body at=1,1");
    WriteAsset("templates/figure.tpl", "figure + Skeleton clips=bun play=steam\n  body");
  }
  Object& thing = scene.root.Add("thing");
};

TEST_F(MotionTest, ASequenceReadsEachStartValueWhenItsStepBeginsAndEndsExactly) {
  std::vector<int64_t> calls;
  const auto note = [&] { calls.push_back(scene.clock.Steps()); };
  thing.SetActive(false);
  Sequence(thing)
      .Then(note)
      .Wait(0.1f)
      .Move(thing, {0.3f, 0}, 0.5f, Ease::Linear)
      .With()
      .Turn(thing, 90, 0.1f)
      .Then(note)
      .Go();
  EXPECT_THAT(calls, ElementsAre());
  Step(3);
  thing.SetPosition({0.1f, 0, 7});
  Step(18);
  EXPECT_NEAR(thing.Position().x, 0.2f, 1e-5);
  EXPECT_EQ(thing.Angle(), 90);
  Step(30);
  EXPECT_EQ(thing.Position(), Vec3(0.3f, 0, 7));
  EXPECT_THAT(calls, ElementsAre(1, 36));
}

TEST_F(MotionTest, ASequenceWhoseTargetIsDestroyedEndsSilentlyAndStopsNoOther) {
  Object& target = scene.root.Add("target");
  std::string calls;
  const Handle doomed =
      Sequence(thing).Then([&] { target.Destroy(); }).Move(target, {1, 1}, 0).Then([&] { calls += "doomed"; }).Go();
  Sequence(thing).Wait(0.1f).Then([&] { calls += "x"; }).Loop(3).Go();
  const Handle endless = Sequence(scene.root).Turn(thing, 1, 1).Loop().Go();
  Wait(2);
  EXPECT_FALSE(doomed.Running());
  EXPECT_EQ(calls, "xxx");
  scene.tweens.Stop(thing);
  EXPECT_FALSE(endless.Running());
}

TEST(Curves, FollowTheirKeys) {
  EXPECT_EQ(FromJson<Curve>(R"("0,0;1,2;3,0")")(2), 1);
  const auto smooth = FromJson<Curve>(R"("smooth;0,0;1,1;2,0")");
  EXPECT_FLOAT_EQ(smooth(0.5f), 0.625f);
  EXPECT_EQ(smooth(9), 0);
  EXPECT_EQ(FromJson<Gradient>(R"("0,#000000;1,#FF000000")")(0.5f), (Color{0.5f, 0, 0, 0.5f}));
  EXPECT_EQ(Path::Polyline({{0, 0}, {3, 0}, {3, 1}})(0.5f), Vec3(2, 0));
  EXPECT_EQ(Path::Bezier({{0, 0}, {2, 4}, {4, 0}})(0.5f), Vec3(2, 2));
}

TEST_F(MotionTest, AClipRaisesItsEventsInOrderAndOncePerPass) {
  Object& bun = Instantiate("bun", scene.root);
  auto& player = bun.Need<ClipPlayer>();
  const auto& listener = bun.Add<Listener>();
  EXPECT_EQ(player.Play("nothing"), 0);
  EXPECT_EQ(player.Play("hop"), 0.25f);
  Step(5);
  EXPECT_NEAR(bun.Need("body").World().x, 6, 1e-4);
  Step(45);
  EXPECT_THAT(listener.heard, ElementsAre("top@6", "landed@15", "rest@17", "rest@47"));
  EXPECT_EQ(player.Clip(), "bun_idle");
  EXPECT_EQ(bun.Need("body").World(), Vec3(1, 1));
}

TEST_F(MotionTest, TransitionsWaitForAPlayerThatMoves) {
  Object& bun = Instantiate("bun", scene.root);
  auto& player = bun.Need<ClipPlayer>();
  player.Set("hot", true);
  Step();
  EXPECT_EQ(player.State(), "steam");
  player.enabled = false;
  player.Trigger("eat");
  Step(5);
  EXPECT_EQ(player.State(), "steam");
  player.enabled = true;
  player.Set("hot", false);
  Step(20);
  EXPECT_EQ(bun.pose.scale, Vec2());
  bun.SetActive(false);
  bun.SetActive(true);
  Step();
  EXPECT_EQ(player.State(), "idle");
  EXPECT_EQ(bun.pose.scale, (Vec2{1, 1}));
}

TEST_F(MotionTest, AnEventMayDestroyItsPlayer) {
  Object& bun = Instantiate("bun", scene.root);
  int calls = 0;
  bun.Add<Listener>().action = [&] {
    ++calls;
    bun.Destroy();
  };
  bun.Need<ClipPlayer>().Play("hop");
  Wait(1);
  EXPECT_EQ(calls, 1);
}

TEST_F(MotionTest, ASkeletonsHigherTracksWinAndQueuedClipsFollow) {
  auto& figure = Instantiate("figure", scene.root).Need<Skeleton>();
  const Object& body = figure.object.Need("body");
  std::vector<std::string> ends;
  const Hold hold = figure.completed.On(
      [&](int track, auto clip) { ends.push_back(Format("{0} {1}@{2}", track, clip, scene.clock.Steps())); });
  figure.Play(1, "hop", false);
  figure.Queue(1, "eaten", false);
  Step(5);
  EXPECT_NEAR(body.pose.offset.x, 5, 1e-4);
  Step(30);
  EXPECT_NEAR(body.pose.offset.y, 10, 1e-3);
  EXPECT_THAT(ends, ElementsAre("0 steam@15", "1 hop@15", "1 eaten@21", "0 steam@30"));
  figure.FadeOut(1, 0.1f);
  Step(3);
  EXPECT_NEAR(figure.object.pose.scale.x, 0.5f, 1e-4);
  figure.SetSkin("bald");
  EXPECT_FALSE(body.Active());
}

TEST_F(MotionTest, AClipOrSkinThatASkeletonLacksIsLogged) {
  WriteAsset("templates/figure.tpl", "figure + Skeleton clips=bun play=steem skin=bold");
  Instantiate("figure", scene.root).Need<Skeleton>().Queue(0, "hopp", /*loop=*/false);
  EXPECT_THAT(logged, ElementsAre(HasSubstr("clips/bun.clips has no skin bold"), HasSubstr("has no clip steem"),
                                  HasSubstr("has no clip hopp")));
}

TEST_F(MotionTest, ABrokenFileIsNamedWithItsLine) {
  const char* const texts[] = {"clip a 1\n  move . 1:0 0:1",
                               "clip a 1\n  end -> b",
                               "clip a 1\n  event 2 late",
                               "\nuse 3",
                               "clip a 1\n  turn . 0:x",
                               "clip a 1\nclip a 2",
                               "\nclip a 500",
                               "clip a 1\n  fade . 2:0"};
  for (int number = 0; const char* text : texts) {
    WriteAsset(Format("clips/{0}.clips", number), text);
    auto& player = thing.Add<ClipPlayer>();
    player.SetClips(ToText(number));
    EXPECT_EQ(player.Play("a"), 0);
    EXPECT_THAT(errors.back(), HasSubstr(Format("clips/{0}.clips: line 2", number++)));
  }
  Step();
}

}  // namespace
}  // namespace engine
