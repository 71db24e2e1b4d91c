#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include "engine/content/template.h"
#include "engine/draw/camera.h"
#include "engine/draw/offscreen_renderer.h"
#include "engine/draw/sprite.h"
#include "engine/draw/stage.h"
#include "engine/host/headless.h"
#include "engine/system/files.h"
#include "engine/ui/text.h"

// Times are the wall clock's, since a software renderer has threads. LP_NUM_THREADS=0 keeps Mesa's on one core.
namespace engine {
namespace {

constexpr Screen kPhone{720, 1280};
constexpr int kSprites = 400;
constexpr float kCell = 0.72f;

struct Studio {
  Studio() : game({.screen = kPhone, .assetFolders = Folders(), .renderer = &renderer}) {}

  static std::vector<std::string> Folders() {
    std::vector<std::string> folders = BuiltAssetFolders();
    folders.insert(folders.begin(), ProgramFolder() + "/fixtures/engine/workbench/assets");
    return folders;
  }

  // The first frames upload textures and compile shaders.
  void Measure(benchmark::State& state, const std::function<void()>& frame) {
    for (int i = 0; i < 2; ++i) {
      frame();
      glFinish();
    }
    for (auto _ : state) {
      frame();
      glFinish();
    }
  }

  OffscreenRenderer renderer{kPhone.width, kPhone.height};
  Headless game;
  Scene& scene = game.scene;
};

// The position of a sprite on a board of 9 x 12 cells, several layers deep.
Vec2 PositionOf(int index) { return Vec2{index % 9 - 4.0f, index / 9 % 12 - 5.5f} * kCell; }

std::string PictureOf(int index) { return Format("pieces/Deriz{0}_0", index % 5 + 1); }

void BareQuads(benchmark::State& state) {
  Studio studio;
  const Affine toView = studio.scene.root.Add<Camera>().WorldToView();
  DrawState plain;
  std::vector<Vertex> quads;
  for (int i = 0; i < kSprites; ++i) {
    const PictureRef picture = studio.scene.stage.pictures.Get(PictureOf(i));
    const Vec2 half{kCell / 2, kCell / 2};
    AppendQuad(quads, Box{PositionOf(i) - half, PositionOf(i) + half}.Through(toView), picture->uv, {});
    plain.texture = picture->texture.get();
  }
  studio.Measure(state, [&] {
    studio.renderer.Begin(nullptr, {});
    studio.renderer.Draw({plain, studio.scene.stage.materials.globals, {}, quads, {}});
  });
}

void SpritesThroughTheScene(benchmark::State& state) {
  Studio studio;
  studio.scene.root.Add<Camera>();
  for (int i = 0; i < kSprites; ++i) {
    Sprite& sprite = studio.scene.root.Add("piece").Add<Sprite>();
    sprite.object.SetPosition(PositionOf(i));
    sprite.SetPicture(PictureOf(i));
    sprite.size = {kCell, kCell};
    sprite.order = i % 7;
  }
  studio.Measure(state, [&] { studio.scene.Draw(); });
}

void FrameOfTheWorkbench(benchmark::State& state) {
  Studio studio;
  Instantiate("workbench", studio.scene.root);
  studio.game.Wait(2);
  studio.Measure(state, [&] { studio.scene.Draw(); });
}

// Thirty texts, of which every third is a paragraph that has to wrap and shrink.
void TextsOfAFullForm(benchmark::State& state) {
  Headless game;
  std::vector<Text*> texts;
  for (int i = 0; i < 30; ++i) {
    texts.push_back(&game.scene.root.Add("text").Add<Text>());
    texts.back()->GetRect().SetSize({400, 100});
  }
  const std::string paragraph =
      "Win levels on the first try to fill the basket, and take your sweets home before noon. ";
  int round = 0;
  for (auto _ : state) {
    const std::string number = ToText(++round);
    for (size_t i = 0; i < texts.size(); ++i) {
      texts[i]->SetText((i % 3 == 0 ? paragraph : "Level ") + number);
      benchmark::DoNotOptimize(texts[i]->ShownSize());
    }
  }
}

BENCHMARK(BareQuads)->UseRealTime()->Unit(benchmark::kMillisecond);
BENCHMARK(SpritesThroughTheScene)->UseRealTime()->Unit(benchmark::kMillisecond);
BENCHMARK(FrameOfTheWorkbench)->UseRealTime()->Unit(benchmark::kMillisecond);
BENCHMARK(TextsOfAFullForm)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace engine
