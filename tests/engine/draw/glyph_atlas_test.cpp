#include "engine/draw/glyph_atlas.h"

#include "engine/core/scene.h"
#include "engine/draw/stage.h"
#include "tests/support/test_scene.h"

namespace engine {
namespace {

// A chat may hold more different characters than the atlas.
TEST(GlyphAtlas, GlyphsWithoutRoomAreLeftOutUntilFewerAreShown) {
  const tests::TestScene game;
  Font& font = game.scene.stage.fonts.Get();
  GlyphAtlas atlas;
  const auto draw = [&](char32_t first, int count) {
    atlas.BeginFrame();
    atlas.texture.patches.clear();
    int shown = 0;
    for (int i = 0; i < count; ++i) shown += atlas.Prepare(font.GlyphOf(first + i));
    return std::pair(shown, static_cast<int>(atlas.texture.patches.size()));
  };
  constexpr char32_t kFirst = U'一';
  const auto [room, made] = draw(kFirst, 2000);
  EXPECT_TRUE(room > 300 && room < 2000 && made == room);
  for (int frame = 0; frame < 3; ++frame) EXPECT_EQ(draw(kFirst, 2000), std::pair(room, 0));

  const char32_t last = kFirst + 1900;
  EXPECT_EQ(draw(last, 100), std::pair(0, 0));
  EXPECT_EQ(draw(last, 100), std::pair(100, 100));
  EXPECT_EQ(draw(last, 100), std::pair(100, 0));
}

}  // namespace
}  // namespace engine
