#include "engine/ui/text.h"

#include "engine/draw/face.h"
#include "tests/engine/ui/ui_scene.h"

namespace engine {
namespace {

// The text with a bar wherever a new line begins.
std::string Broken(Text& text) {
  std::u32string codes = DecodeUtf8(text.GetText());
  for (int i = text.CharacterCount() - 1; i > 0; --i) {
    if (text.Cursor(i).y != text.Cursor(i - 1).y) codes.insert(i, U"|");
  }
  return EncodeUtf8(codes);
}

TEST(Text, WrapsBetweenWordsAndBetweenChineseCharacters) {
  const std::pair<std::string, std::string> cases[] = {
      {"ab cd efgh ij", "ab cd |efgh ij"},   {"a\n\nb", "a\n|\n|b"},
      {"ab 3 efgh ij", "ab |3 efgh ij"},     {"맞출 수 있어", "맞출 |수 있어"},
      {"开始游戏目标", "开始游|戏目标"},     {"开始游戏。目", "开始游|戏。目"},
      {"시작 시작하기", "시작 |시작하기"},   {"WWWWWW", "WWWW|WW"},
      {"今すぐ見るよね", "今すぐ|見るよね"}, {"今回は賞品なし", "今回は|賞品なし"},
      {"一共有10个目标", "一共有|10个目标"}, {"a b c d e f g h", "a b c d |e f g h"},
  };
  UiScene ui;
  Text& text = ui.Show("Words size=170,400 + Text size=40 shrink=1 align=left").Need<Text>();
  for (const auto& [words, broken] : cases) {
    text.SetText(words);
    EXPECT_EQ(Broken(text), broken);
  }
  EXPECT_THAT(ui.logged, testing::IsEmpty());
}

TEST(Text, LinesAreEquallyLongUnlessASentenceEnds) {
  UiScene ui;
  Text& text = ui.Show("Words size=0,400 + Text text=\"on on on on on on\" size=40 shrink=1").Need<Text>();
  text.GetRect().SetWidth(text.PreferredWidth() - 10);
  EXPECT_EQ(Broken(text), "on on on |on on on");
  text.SetText("on on on on. on on");
  EXPECT_EQ(Broken(text), "on on on on. |on on");
}

TEST(Text, NewCharactersCanBeShownAfterItsFontWasUnused) {
  const auto widthAfter = [](double rest) {
    UiScene ui;
    Text& text = ui.Show("Label + Text text=a size=40").Need<Text>();
    EXPECT_GT(text.PreferredWidth(), 0);
    ui.Wait(rest);
    text.SetText("Will");
    return text.PreferredWidth();
  };
  EXPECT_EQ(widthAfter(Face::kMaxRest + 1), widthAfter(0));
}

TEST(Text, ShrinksToThreeQuartersBeforeItWraps) {
  UiScene ui;
  Text& text = ui.Show("Label size=0,50 + Text text=\"Play again\" size=40").Need<Text>();
  const float wanted = text.PreferredWidth();

  text.GetRect().SetWidth(wanted);
  EXPECT_EQ(text.ShownSize(), 40);
  text.GetRect().SetWidth(wanted * 0.85f);
  EXPECT_THAT(text.ShownSize(), testing::AllOf(testing::Le(34), testing::Gt(32)));
  EXPECT_EQ(Broken(text), "Play again");
  text.GetRect().SetWidth(wanted * 0.6f);
  EXPECT_EQ(text.ShownSize(), 30);
  EXPECT_EQ(Broken(text), "Play |again");
  EXPECT_FLOAT_EQ(text.PreferredHeight(), 96);
}

TEST(Text, CursorsCountFromThePointOfAlignment) {
  UiScene ui;
  Text& text = ui.Show("Label size=500,300 + Text text=目标 size=50").Need<Text>();
  const std::pair<Spot, Vec2> cases[] = {{{0, 1}, {50, 0}}, {{0.5f, 0.5f}, {0, 30}}, {{1, 0}, {-50, 60}}};
  for (const auto& [alignment, second] : cases) {
    text.SetAlignment(alignment);
    EXPECT_THAT(text.Cursor(1), IsAt(second.x, second.y));
  }
}

TEST(Text, TheEmptySideOfAChineseMarkDoesNotPushALineOffItsMiddle) {
  UiScene ui;
  Text& text = ui.Show("Label size=500,300 + Text text=目标！ size=50").Need<Text>();
  EXPECT_THAT(text.Cursor(0), IsAt(-65, 30));
}

TEST(Text, ACharacterThatNoFontHasIsABoxAndLoggedOnce) {
  UiScene ui;
  Text& text = ui.Show("Name + Text").Need<Text>();
  text.SetText("\U0010FFFD\U0010FFFD");
  EXPECT_EQ(text.Triangles().size(), 12u);
  EXPECT_EQ(ui.logged.size(), 1u);
  // Marks of direction, a narrow blank, a joiner, a variation selector and a skin tone.
  text.SetText("\u202A\u2068a\u2069\u202F\u200D\uFE0F\U0001F3FD");
  EXPECT_EQ(text.Triangles().size(), 6u);
}

TEST(Text, BadBytesNeverSwallowGoodOnes) {
  EXPECT_EQ(DecodeUtf8("a\xE4\xB8z\xC0\x80\xFF\xF0"), U"a\uFFFDz\uFFFD\uFFFD\uFFFD\uFFFD");
  EXPECT_EQ(EncodeUtf8(DecodeUtf8("aß目\U0001F600")), "aß目\U0001F600");
}

TEST(Text, MeshEffectsChangeItsLettersButNotItsOutline) {
  struct Redden : Component, MeshEffect {
    using Component::Component;
    void ModifyMesh(std::vector<MeshVertex>& triangles) override {
      for (MeshVertex& corner : triangles) corner.color = {255, 0, 0, 255};
    }
  };
  UiScene ui;
  Object& title = ui.Show("Title + Text text=\"a b\" style=title");
  title.Add<Redden>();
  EXPECT_THAT(title.Need<Text>().Triangles(),
              testing::AllOf(testing::SizeIs(12), Each(testing::Field(&MeshVertex::color, Color32{255, 0, 0, 255}))));
}

}  // namespace
}  // namespace engine
