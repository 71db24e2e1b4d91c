#include "engine/draw/particles.h"

#include "engine/draw/line.h"
#include "engine/draw/renderer.h"
#include "tests/engine/ui/ui_scene.h"

namespace engine {
namespace {

int StepsPlaying(UiScene& ui, const Particles& particles) {
  int steps = 0;
  for (; particles.Playing() && steps < 1000; ++steps) ui.Step();
  return steps;
}

TEST(Particles, PlayForTheirLengthAndTheLongestLife) {
  const std::pair<std::string, int> cases[] = {
      {"life=0.2,0.5", 30},
      {"length=1 delay=0.5 life=0.5", 120},
      {"length=1 life=1 simulationSpeed=2", 60},
      {"length=1 life=1 loop", 1000},
      {"autoplay=no", 0},
  };
  UiScene ui;
  for (const auto& [settings, steps] : cases) {
    EXPECT_EQ(StepsPlaying(ui, ui.Show("Sparks + Particles " + settings).Need<Particles>()), steps) << settings;
  }
}

TEST(Particles, ParticlesLiveOnAfterTheirLoopIsStopped) {
  UiScene ui;
  Particles& particles = ui.Show("Sparks + Particles length=1 life=0.5 loop").Need<Particles>();
  ui.Wait(3);
  particles.Stop();
  EXPECT_EQ(StepsPlaying(ui, particles), 30);
}

TEST(Trail, RemembersThePathForItsTimeWhereSomethingIsDrawn) {
  struct Drawing : NullRenderer {
    bool Draws() const override { return true; }
  } renderer;
  UiScene ui({.renderer = &renderer});
  Object& comet = ui.Make("Comet + Trail time=0.1", ui.scene.root);
  for (float x = 1; x <= 20; ++x) {
    comet.SetPosition({x, 0});
    ui.Step();
  }
  EXPECT_THAT(comet.Need<Trail>().Points().front(), IsAt(20, 0));
  EXPECT_THAT(comet.Need<Trail>().Points().back(), IsAt(14, 0));
}

}  // namespace
}  // namespace engine
