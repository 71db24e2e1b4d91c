#include "deriz/presentation/background.h"
#include "deriz/presentation/mask_textures.h"
#include "deriz/presentation/text_length.h"
#include "deriz/words/user_setting.h"
#include "engine/draw/camera.h"
#include "engine/draw/offscreen_renderer.h"
#include "engine/draw/sprite.h"
#include "engine/draw/stage.h"
#include "engine/ui/text.h"
#include "tests/deriz/board/bare_board.h"

namespace deriz {
namespace {

using testing::IsEmpty;
using tests::BareBoard;

TEST(MaskTextures, TheMaskHoldsTheCellsWithoutTheirPiecesAndKeepsItsSlot) {
  engine::OffscreenRenderer renderer(360, 640);
  BareBoard board({.screen = {360, 640}, .renderer = &renderer});
  board.Build("1 . . . 1");
  auto& camera = board.scene.root.Add("camera").Add<engine::Camera>();
  camera.layers = {"Preview"};

  engine::PictureRef mask = CreateRenderTexture(board.scene, 180, 320);
  const engine::PictureRef given = mask;
  CreateGridsMaskTexture(camera, mask);
  EXPECT_EQ(mask, given);

  engine::Object& preview = board.scene.root.Add("preview");
  preview.layer = "Preview";
  auto& sprite = preview.Add<engine::Sprite>();
  sprite.SetPicture(mask);
  preview.SetScale(2 * camera.Size() / sprite.Size().y);
  board.scene.Draw();
  engine::Bitmap screen = renderer.Capture();
  const auto colourAt = [&](int column) {
    const engine::Vec2 pixel = camera.ToScreen(board.Page().GetGridPosition(0, column).XY());
    const uint8_t* rgb = screen.At(static_cast<int>(pixel.x), static_cast<int>(pixel.y));
    return std::pair(rgb[0], rgb[2]);
  };
  const auto [red, blue] = colourAt(0);
  EXPECT_GT(blue, red);  // the cell, not the strawberry on it
  EXPECT_EQ(colourAt(4), colourAt(0));
  EXPECT_NE(colourAt(2), colourAt(0));
}

TEST(LevelBackground, AnUnknownNameGivesTheNormalPicture) {
  BareBoard board;
  const auto& background = board.GetInstance("e_bgstatic", board.scene.root)->Need<EliminateBackground>();
  EXPECT_EQ(background.BackgroundSprite("nowhere"), board.scene.stage.pictures.Find("eliminate/map/background/normal"));
  EXPECT_THAT(board.errors, IsEmpty());
}

TEST(BoardUtilities, TheLengthOfATextIgnoresItsLines) {
  BareBoard board;
  auto& text = board.scene.root.Add("text").Add<engine::Text>();
  text.SetFontSize(40);
  text.SetText("Well done");
  const float oneLine = text.PreferredWidth();
  text.SetText("Well \ndone");
  EXPECT_NEAR(CountTextPixelLength(text), oneLine, 1);
}

TEST(BoardUtilities, TheUserSettingCanBeRead) {
  BareBoard board;
  const engine::Color ground = board.scene.assets.Settings<EliminateUserSetting>("e_user_setting").gridBackgroundColor;
  EXPECT_GT(ground.b, ground.r);
  EXPECT_THAT(board.errors, IsEmpty());
}

}  // namespace
}  // namespace deriz
