#include <cmath>

#include "engine/content/template.h"
#include "engine/draw/drawing.h"
#include "engine/draw/mesh.h"
#include "engine/draw/offscreen_renderer.h"
#include "engine/system/input.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/slider.h"
#include "engine/ui/text.h"
#include "tests/engine/workbench/allocations.h"
#include "tests/support/test_scene.h"

namespace engine {
namespace {

void BendIntoWave(Mesh& strip) {
  constexpr int kSegments = 32;
  for (int i = 0; i <= kSegments; ++i) {
    const float along = 3.0f * i / kSegments;
    const Vec2 middle{along - 1.5f, 0.08f * std::sin(along * 5) - 1.2f};
    strip.vertices.push_back({.position = middle - Vec2{0, 0.16f}, .uv = {Vec4{along * 2, 0}}});
    strip.vertices.push_back({.position = middle + Vec2{0, 0.16f}, .uv = {Vec4{along * 2, 0.64f}}});
    if (i == 0) continue;
    for (const int corner : {-2, -1, 0, -1, 0, 1}) strip.triangles.push_back(2 * i + corner);
  }
}

struct Workbench : tests::TestScene {
  Workbench(Renderer* renderer, Screen screen) : TestScene(SettingsFor(renderer, screen)) {
    BendIntoWave(top.Search("Strip")->Need<Mesh>());
  }

  static HeadlessSettings SettingsFor(Renderer* renderer, Screen screen) {
    HeadlessSettings settings{.screen = screen, .renderer = renderer};
    settings.assetFolders.insert(settings.assetFolders.begin(), tests::Fixture("engine/workbench/assets"));
    return settings;
  }

  // All that a rule could read, bit for bit.
  std::string State() {
    std::string state;
    const auto add = [&](const auto& value) { state.append(reinterpret_cast<const char*>(&value), sizeof value); };
    for (Component* component : top.All<Component>()) {
      const Object& object = component->object;
      add(object.ToWorld());
      add(object.Active());
      if (auto* rect = dynamic_cast<Rect*>(component)) add(rect->Size());
      if (auto* text = dynamic_cast<Text*>(component)) {
        add(text->ShownSize());
        add(text->Cursor(1));
      }
      if (auto* slider = dynamic_cast<Slider*>(component)) add(slider->Value());
      if (auto* view = dynamic_cast<ScrollView*>(component)) add(view->velocity);
    }
    add(scene.looks.Bits());
    return state;
  }

  Object& top = Instantiate("workbench", scene.root);
};

// Leaves workbench.png where the test runs: look at it after a change to drawing.
TEST(Workbench, ShowsEverythingWithoutAComplaint) {
  OffscreenRenderer renderer(1080, 1920);
  Workbench bench(&renderer, {1080, 1920});
  bench.top.Search("List")->Need<ScrollView>().SetVertical(0.95f);
  bench.Wait(3.4);
  bench.scene.drawing.Screenshot("workbench.png");

  EXPECT_THAT(bench.logged, testing::IsEmpty());
  const Bitmap shot = DecodePng(ReadFile("workbench.png").value());
  const Vec2 face = ToScreen(*bench.top.Search("Play"), {-105, 0});
  const uint8_t* pixel = shot.At(face.x, face.y);
  EXPECT_GT(pixel[1], std::max(pixel[0], pixel[2]) + 40) << "the button is green";
}

TEST(Workbench, EndsInTheSameStateHeadlessAndDrawn) {
  const auto play = [](Renderer* renderer) {
    Workbench bench(renderer, {180, 320});
    Random fingers(5);
    Vec2 position;
    for (int step = 0; step < 100'000; ++step) {
      Input& input = bench.scene.input;
      if (step % 50 == 0) input.Press(position = {fingers.Real(0, 180), fingers.Real(0, 120)});
      if (step % 50 == 3 || step % 50 == 4) input.Move(position += {fingers.Real(-4, 4), fingers.Real(-9, 9)});
      if (step % 50 == 5) input.Release(position);
      bench.Step();
      if (step % 100 == 4) bench.scene.Draw();
    }
    return bench.State();
  };
  OffscreenRenderer renderer(180, 320);
  const std::string headless = play(nullptr);
  EXPECT_TRUE(headless == play(&renderer));
  EXPECT_TRUE(headless == play(nullptr));
  EXPECT_FALSE(headless == Workbench(nullptr, {180, 320}).State());
}

TEST(Workbench, AFrameAtRestAllocatesNothing) {
  OffscreenRenderer renderer(180, 320);
  Workbench bench(&renderer, {180, 320});
  bench.Wait(2);
  bench.scene.Draw();
  bench.scene.Draw();

  const size_t before = tests::Allocations();
  bench.scene.Draw();
  EXPECT_EQ(tests::Allocations() - before, 0u);
}

}  // namespace
}  // namespace engine
