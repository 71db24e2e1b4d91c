#include <zstd.h>

#include "engine/draw/camera.h"
#include "engine/draw/drawing.h"
#include "engine/draw/mesh.h"
#include "engine/draw/offscreen_renderer.h"
#include "engine/draw/sprite.h"
#include "engine/draw/stage.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "tests/engine/ui/ui_scene.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

constexpr Screen kScreen{720, 1280};

struct CountingRenderer : OffscreenRenderer {
  CountingRenderer() : OffscreenRenderer(kScreen.width, kScreen.height) {}
  void Draw(const Batch& batch) override {
    blended.push_back(!batch.state.opaque);
    OffscreenRenderer::Draw(batch);
  }
  std::vector<bool> blended;  // for each call
};

std::string Packed(const Bitmap& page) {
  std::string packed(ZSTD_compressBound(page.bytes.size()), '\0');
  packed.resize(ZSTD_compress(packed.data(), packed.size(), page.bytes.data(), page.bytes.size(), 1));
  return packed;
}

// "flag" is red with a blue top row and a green right column, "tile" is red; the page of "broken" is for other sizes.
struct PixelsTest : testing::Test {
  PixelsTest() {
    ui.WriteAsset("pictures/index.tsv",
                  "header\n"
                  "flag\tpage\t0\t0\t4\t4\t40\t40\t0\t0\t0\t0\t4\t4\t0\t0\n"
                  "panel\tpage\t0\t0\t4\t4\t40\t40\t10\t15\t15\t10\t4\t4\t0\t0\n"
                  "tile\tpage\t0\t2\t2\t2\t20\t20\t0\t0\t0\t0\t4\t4\t0\t1\n"
                  "broken\tbad\t0\t0\t4\t4\t40\t40\t0\t0\t0\t0\t4\t4\t0\t0\n");
    Bitmap page(4, 4);
    for (int i = 0; i < 16; ++i) {
      page.At(i % 4, i / 4)[i / 4 == 3 ? 2 : i % 4 == 3 ? 1 : 0] = 255;
      page.At(i % 4, i / 4)[3] = 255;
    }
    ui.WriteAsset("pictures/page.page", Packed(page));
    ui.WriteAsset("pictures/bad.page", Packed(Bitmap(3, 4)));
    Show("Night anchor=stretch + Image color=#000000");
  }

  Object& Show(std::string_view text) { return ui.Show(text); }

  // Draws the scene. Returns a letter for each of these positions on the canvas: the colour channels that are bright
  // there, or '.' for none.
  std::string Look(std::initializer_list<Vec2> positions) {
    renderer.blended.clear();
    ui.scene.Draw();
    shot = renderer.Capture();
    std::string letters;
    for (const Vec2 position : positions) {
      const uint8_t* pixel = shot.At(360 + position.x, 640 + position.y);
      letters += ".RGYBMCW"[(pixel[0] > 160) + 2 * (pixel[1] > 160) + 4 * (pixel[2] > 160)];
    }
    return letters;
  }

  CountingRenderer renderer;
  UiScene ui{{.screen = kScreen, .renderer = &renderer}};
  Bitmap shot;
};

TEST_F(PixelsTest, PicturesAreMirroredSlicedFilledAndClipped) {
  const std::pair<std::string, std::string> cases[] = {
      {"I size=200 + Image picture=flag", "RRGBBG"},
      {"I size=200 + Image picture=flag flipX flipY", "GRRRRR"},
      {"I size=200 + Image picture=panel", "RRRRBG"},
      {"I size=200 + Image picture=flag fill=0.6", "RR.BB."},
      {"I size=200 + Image picture=flag fill=0.3 fillFrom=top", "...BB."},
      {"M size=100,180 + RectMask\n I size=200 + Image picture=flag", ".R.B.."},
      {"I size=200 + Image picture=tile\n J size=50 + Image color=#00FF00 additive", "RYRRRR"},
      {"G + Group alpha=0.5\n I size=200 + Image picture=tile", "......"},
  };
  for (const auto& [tree, letters] : cases) {
    Object& shown = Show(tree);
    EXPECT_EQ(Look({{-75, 0}, {0, 0}, {75, 0}, {0, 75}, {0, 96}, {96, 0}}), letters) << tree;
    shown.Destroy();
  }
}

TEST_F(PixelsTest, SpritesOfOnePageShareADrawCallAndOpaqueOnesAreNotBlended) {
  ui.canvas.SetActive(false);
  for (int i = 0; i < 300; ++i) {
    ui.Make(i < 100 ? "S + Sprite picture=tile"
            : i % 2 ? "S + Sprite picture=panel additive"
                    : "S + Sprite picture=flag",
            ui.scene.root);
  }
  Look({});
  EXPECT_THAT(renderer.blended, ElementsAre(false, true));
}

TEST_F(PixelsTest, EqualPicturesShareADrawCallUnlessAnotherOverlapsInBetween) {
  ui.canvas.Need("Night").SetActive(false);
  Show("A at=-100,0 size=50 + Image color=#0000FF");
  Show("B at=-100,0 size=50 + Image picture=panel");
  Object& last = Show("C at=100,0 size=50 + Image color=#0000FF");
  EXPECT_EQ(Look({{-100, 0}, {100, 0}}), "RB");
  EXPECT_EQ(renderer.blended.size(), 2u);
  last.SetPosition({-90, 0});
  EXPECT_EQ(Look({{-100, 0}, {-120, 0}}), "BR");
  EXPECT_EQ(renderer.blended.size(), 3u);
}

TEST_F(PixelsTest, TextsOfDifferentLooksShareACall) {
  ui.canvas.Need("Night").SetActive(false);
  Show("A + Text text=一 style=title size=200 outline=#FF0000");
  Show("B at=0,300 + Text text=Two style=heading");
  EXPECT_EQ(Look({{0, 14}, {0, 45}, {0, -28}, {0, 80}}), "WRR.");
  EXPECT_EQ(renderer.blended.size(), 1u);
}

TEST_F(PixelsTest, AnEmojiHasItsOwnColoursAndATextItsAlpha) {
  Show("T + Text text=🟥 size=200 color=#0000FF");
  Show("U at=0,300 + Text text=🟥 size=200 color=#0000FF40");
  EXPECT_EQ(Look({{0, 0}, {0, 80}, {0, 300}}), "RR.");
}

TEST_F(PixelsTest, ATextIsDrawnOnlyIfItReachesIntoTheView) {
  Object& text = Show("T at=0,1000 + Text text=Far size=100");
  Look({});
  EXPECT_EQ(renderer.blended.size(), 1u);
  text.SetPosition({0, 660});
  Look({});
  EXPECT_EQ(renderer.blended.size(), 2u);
}

TEST_F(PixelsTest, BrokenAndMissingPicturesShowAStandInAndAreNamedOnce) {
  Show("A at=-100,0 + Image picture=broken");
  Show("B + Image picture=nowhere");
  Show("C at=100,0 + Image picture=nowhere");
  Look({});
  EXPECT_EQ(Look({{-100, 0}, {0, 0}, {100, 0}}), "RRR");
  EXPECT_THAT(ui.logged, ElementsAre(HasSubstr("nowhere"), HasSubstr("pictures/bad.page")));
  EXPECT_FALSE(ui.scene.stage.pictures.Find("nowhere"));
}

TEST_F(PixelsTest, ACameraRendersALayerIntoAMaskAtOnce) {
  Object& hole = ui.Make("Hole at=1,2 layer=EHole + Sprite picture=flag size=1", ui.scene.root);
  PictureRef mask, sheet;
  ui.scene.drawing.Render(*Camera::Showing(ui.canvas), {"EHole"}, mask);
  hole.Destroy();

  Material& masked = Show("Blanket anchor=stretch + Image material=masked").Need<Image>().OwnMaterial();
  masked.SetTexture("_MaskTex", mask);
  EXPECT_EQ(Look({{100, 200}, {100, -200}}), "W.");
  masked.SetTexture("_CoverTex", mask);
  EXPECT_EQ(Look({{100, 200}, {100, 240}}), "RB");
  EXPECT_FALSE(ui.scene.stage.materials.Get("masked")->GetTexture("_MaskTex"));

  Material inverting(Shader::Masked);
  inverting.Set("_Inverted", 1.0f);
  inverting.SetTexture("_MaskTex", mask);
  ui.scene.drawing.Copy(*ui.scene.stage.pictures.Get("tile"), sheet, inverting);
  masked.SetTexture("_MaskTex", sheet);
  EXPECT_EQ(Look({{100, 200}, {100, -200}}), ".W");
}

TEST_F(PixelsTest, ShadersReadTheirValues) {
  const struct {
    std::string tree;
    std::vector<std::pair<std::string, Vec4>> values;
    std::string letters;
  } cases[] = {
      {"Image picture=tile material=tinted", {{"_MultiRed", {0}}, {"_OffsetBlue", {1}}}, "BBB"},
      {"Image color=#FFFF00 material=grey", {}, "WWW"},
      {"Image material=hole", {}, "WWW"},
      {"Image material=hole", {{"_Center", {90, 0}}, {"_CircleDiameter", {40}}, {"_SliderBorder", {10}}}, "WW."},
      {"Image material=hole", {{"_RectWidth", {85}}, {"_RectHeight", {5}}, {"_SliderBorder", {2}}}, "W.W"},
      {"Image picture=flag material=fading", {{"_MainTexRect", {0, 0, 1, 1}}}, ".R."},
      {"Image picture=flag material=highlight",
       {{"_FlowlightColor", {0, 1, 0}},
        {"_Power", {1}},
        {"_MoveSpeed", {4}},
        {"_MoveTime", {1.5}},
        {"_LargeWidth", {0.003}},
        {"_WidthRate", {1}},
        {"_HeightRate", {1}}},
       "RYG"},
  };
  for (const auto& [tree, values, letters] : cases) {
    Object& shown = Show("I size=200 + " + tree);
    for (const auto& [name, value] : values) shown.Need<Image>().OwnMaterial().Set(name, value);
    EXPECT_EQ(Look({{-90, 0}, {0, 0}, {90, 0}}), letters) << tree;
    shown.Destroy();
  }
  EXPECT_THAT(ui.logged, testing::IsEmpty());
}

TEST_F(PixelsTest, AStripHasAnEndCapRoundedTurnsAndIsShortenedByItsOffset) {
  Mesh& strip = ui.Make("Strip + Mesh quad material=strip color=#FFFFFF", ui.scene.root).Need<Mesh>();
  Material& material = strip.OwnMaterial();
  material.SetTexture("_EndTex1", ui.scene.stage.pictures.Get("tile"));
  material.Set("_HeightThreshold", 1.0f);
  material.Set("_EndTexUVHeight", 0.2f);
  EXPECT_EQ(Look({{0, -10}, {0, 40}}), "WR");
  material.textureOffset.y = 0.5f;
  EXPECT_EQ(Look({{0, -40}, {0, -10}, {0, 40}}), "WR.");

  material.Set("_HeightThreshold", 9.0f);
  for (const float turn : {0.55f, 0.65f}) {
    for (MeshVertex& corner : strip.vertices) corner.normal = {1, 0, turn};
    EXPECT_EQ(Look({{-40, 40}, {40, 40}}), turn < 0.6f ? "W." : ".W");
  }
}

TEST_F(PixelsTest, TextShadersOutlineAndGild) {
  struct RedOutline : Component, MeshEffect {
    using Component::Component;
    void ModifyMesh(std::vector<MeshVertex>& triangles) override {
      for (MeshVertex& corner : triangles) {
        corner.uv[1] = {0, 0, 1, 1};
        corner.uv[3] = {1, 0, 0, 1};
        corner.normal.z = 4;
      }
    }
  };
  Text& text = Show("A + Text text=一 size=200 material=gold").Need<Text>();
  text.OwnMaterial().Set("_Border", Vec4{0, 200, -100, 0});
  EXPECT_EQ(Look({{60, 7}}), "Y");
  int edge = 7;
  while (shot.At(420, 640 + edge)[0] > 20) ++edge;

  text.object.Add<RedOutline>();
  text.material = ui.scene.stage.materials.Get("outline");
  EXPECT_EQ(Look({{60, 7}, {60, edge + 0.0f}, {60, edge + 6.0f}}), "WR.");
}

TEST(Pictures, ABadLineOfTheIndexAffectsNoOther) {
  UiScene ui;
  ui.WriteAsset("pictures/index.tsv",
                "header\nshort\tpage\t1\ngood\tpage\t0\t0\t4\t4\t40\t80\t0\t0\t0\t0\t4\t4\t0\t0\n");
  EXPECT_THAT(ui.Make("S + Sprite picture=good", ui.scene.root).Need<Sprite>().Size(), IsAt(0.4, 0.8));
  EXPECT_THAT(ui.errors, ElementsAre(HasSubstr("pictures/index.tsv: line 2")));
}

}  // namespace
}  // namespace engine
