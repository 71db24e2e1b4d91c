#include <gtest/gtest.h>

#include "deriz/display/fix_text_length.h"
#include "deriz/presentation/material_effects.h"
#include "deriz/presentation/mesh_effects.h"
#include "engine/content/template.h"
#include "engine/draw/mesh.h"
#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"
#include "engine/draw/stage.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "tests/deriz/level_from.h"

namespace deriz {
namespace {

engine::Object& Make(MatchGame& game, std::string_view text) {
  game.WriteAsset("templates/sample.tpl", text);
  engine::Object& made = engine::Instantiate("sample", game.scene.root);
  game.Step();
  return made;
}

TEST(OutlineExtension, GrowsAQuadAndItsTextureByAWidthThatFitsTheScreen) {
  const std::pair<engine::Screen, float> cases[] = {{{1080, 2340}, 3}, {{1536, 2048}, 3.2f}};
  for (const auto& [screen, width] : cases) {
    MatchGame game(1, {.screen = screen});
    auto& image = Make(game,
                       "quad size=20,10 + Image picture=icons/star + OutlineExtension OutlineWidth=2 "
                       "OutlineColor=#FF000000")
                      .Need<engine::Image>();
    const engine::Box uv = image.GetPicture()->uv;
    EXPECT_EQ(image.material->shader, engine::Shader::Outline);

    ASSERT_EQ(image.Triangles().size(), 6);
    for (const engine::MeshVertex& vertex : image.Triangles()) {
      EXPECT_FLOAT_EQ(std::abs(vertex.position.x), 10 + width);
      EXPECT_FLOAT_EQ(std::abs(vertex.position.y), 5 + width);
      const engine::Vec2 stretched = uv.At({vertex.position.x / 20 + 0.5f, vertex.position.y / 10 + 0.5f});
      EXPECT_LT(engine::Distance(engine::Vec2{vertex.uv[0].x, vertex.uv[0].y}, stretched), 1e-5);
      EXPECT_EQ(vertex.uv[1], (engine::Vec4{uv.min.x, uv.min.y, uv.max.x, uv.max.y}));
      EXPECT_EQ(vertex.uv[3], (engine::Vec4{1, 0, 0, 0}));
      EXPECT_FLOAT_EQ(vertex.normal.z, width);
    }
  }
}

TEST(TextGradient, ColoursByThePlaceAlongItsAxis) {
  MatchGame game;
  auto& gradient = Make(game, "text + EliminateTextGradient direction=Horizon gradientColor=0,#000000;1,#FF000000")
                       .Need<TextGradient>();
  std::vector<engine::MeshVertex> flat(3);
  for (int i = 0; i < 3; ++i) flat[i].position = {10.0f * i, 7};

  gradient.ModifyMesh(flat);
  EXPECT_EQ(flat[1].color, (engine::Color32{128, 0, 0, 128}));
  EXPECT_EQ(flat[2].color, (engine::Color32{255, 0, 0, 0}));

  gradient.direction = TextGradient::Direction::Vertical;
  gradient.ModifyMesh(flat);
  EXPECT_EQ(flat[2].color, (engine::Color32{0, 0, 0, 255}));
}

TEST(UVMove, ScrollsEachMaterialOnceAStepAndLeavesTheAssetAlone) {
  MatchGame game;
  const engine::Object& belts = Make(game, R"(belts
  a + Mesh material=plain + UVMove vertical=no
  b + Mesh material=plain + UVMove vertical=no
  c + Mesh material=grey + UVMove horizontal=no verticalSpeed=0.5)");
  const auto offsetOf = [&](std::string_view belt) -> engine::Vec2& {
    return belts.Need<engine::Mesh>(belt).material->textureOffset;
  };
  EXPECT_EQ(offsetOf("b"), (engine::Vec2{0.01f, 0}));
  EXPECT_EQ(offsetOf("c"), (engine::Vec2{0, 0.5f}));
  EXPECT_EQ(game.scene.stage.materials.Get("plain")->textureOffset, engine::Vec2());

  offsetOf("a").x = 1.995f;
  game.Step();
  EXPECT_FLOAT_EQ(offsetOf("b").x, 2.005f);
  game.Step();
  EXPECT_EQ(offsetOf("b").x, 1);
}

TEST(EliminateFont, OnlyServesTextsWithoutAFont) {
  MatchGame game;
  game.game.SetFont("Font/font_ui", "Font/Common_Ja");
  const engine::Object& texts = Make(game, R"(texts
  digits + Text + EliminateFont fontType=Digit
  words + Text + EliminateFont fontType=Word
  own + Text font=Font/AguBlack + EliminateFont fontType=Word)");
  EXPECT_EQ(texts.Need<engine::Text>("digits").FontPath(), "Font/font_ui");
  EXPECT_EQ(texts.Need<engine::Text>("words").FontPath(), "Font/Common_Ja");
  EXPECT_EQ(texts.Need<engine::Text>("own").FontPath(), "Font/AguBlack");
}

TEST(EliminateGrabPass, IsOnOnlyWhileItIsNeeded) {
  MatchGame game;
  const engine::Object& both =
      Make(game, "both\n  grab + EliminateGrabPass isGrabPass\n  user active=no + EliminateGrabPass");
  for (const bool needed : {false, true, true, false, true}) {
    both.Need("user").SetActive(needed);
    game.Step();
    EXPECT_EQ(both.Need("grab").Active(), needed);
  }
}

TEST(MaterialHelpers, SortAMeshAndCoverABlanket) {
  MatchGame game;
  const engine::Object& blanket = Make(game,
                                       "blanket + Mesh material=masked sortingLayer=EItemTop "
                                       "+ SortingOrderEditor sortingLayerName=\"\" sortingOrder=7 "
                                       "+ EliminateMaterialHook collectorBlanketMaterial=masked");
  const auto& mesh = blanket.Need<engine::Mesh>();
  EXPECT_EQ(mesh.sortingLayer, "EItemTop");
  EXPECT_EQ(mesh.order, 7);

  const engine::PictureRef cover = game.scene.stage.pictures.MakeTarget();
  blanket.Need<EliminateMaterialHook>().SetCollectBlanketMaterialCover(cover);
  EXPECT_EQ(mesh.material->GetTexture("_CoverTex"), cover.get());
}

TEST(FixTextLengthObject, WidensWhatItIsGiven) {
  MatchGame game;
  engine::Object& made = Make(game, "text\n  plate size=20,10 + Image\n  glow scale=2 + Sprite\n  sparks + Particles");
  FixTextLengthObject decorations;
  decorations.lengthOf1Pixel = 0.5f;
  decorations.image = made.Need<engine::Image>("plate");
  decorations.sprite = made.Need<engine::Sprite>("glow");
  decorations.spreadParticles = made.Need<engine::Particles>("sparks");

  decorations.FixLength(8);
  EXPECT_EQ(decorations.image->GetRect().Size(), engine::Vec2(4, 10));
  EXPECT_EQ(made.Need("glow").Scale(), engine::Vec2(4, 2));
  EXPECT_EQ(decorations.spreadParticles->radius.y, 4);
  EXPECT_NE(decorations.spreadParticles->size.x, 4);
}

}  // namespace
}  // namespace deriz
