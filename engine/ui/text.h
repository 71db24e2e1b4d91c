#pragma once

#include <optional>
#include <string>

#include "engine/draw/text_layout.h"
#include "engine/ui/graphic.h"
#include "engine/ui/text_style.h"

namespace engine {

enum class TextFit { None, Width, Height, Both };
std::span<const std::string_view> EnumNames(TextFit);

// Plain text, never markup, in a named style. It wraps at its rectangle's width and shrinks to fit it; in a rectangle
// without a size it is aligned to the object's position. It takes no touches unless told to. Measures are the same
// headless. Outside a canvas it is sorted like a sprite: scale its object by 0.01 there.
class Text : public Graphic, private Sizer {
 public:
  explicit Text(Object& object);
  void Fields(auto& f) {
    Sorted::Fields(f), f("touchable", touchable), f("material", materialPath);
    f("text", text), f("style", styleName), f("size", ownSize), f("color", ownColor), f("outline", ownOutline);
    f("align", alignment), f("wrap", wraps), f("shrink", ownShrink), f("fit", fit), f("font", fontPath);
  }
  void Create() override;

  const std::string& GetText() const { return text; }
  void SetText(std::string_view value);

  const TextStyle& Style() const { return style; }
  void SetColor(Color value) override;
  void SetOutline(std::optional<Color> value);
  void SetShadow(std::optional<Color> value) { style.shadow = value; }
  float FontSize() const { return style.size; }
  void SetFontSize(float size);
  // An empty path follows `Fonts::Use`.
  void SetFont(std::string_view path);
  const std::string& FontPath() const { return fontPath; }
  Vec2 Alignment() const { return alignment; }
  void SetAlignment(Spot value) { alignment = value; }

  float PreferredWidth();   // without wrapping or shrinking
  float PreferredHeight();  // at the current width, without shrinking
  float ShownSize();        // after shrinking
  int CharacterCount();
  // The top of the character's line at its left edge, counted from the edge or centre at which the text is aligned.
  // `CharacterCount()` stands for the position after the last one.
  Vec2 Cursor(int index);

  void Draw(Painter& painter) override;

  // While set, the outline has this colour, if there is one.
  std::optional<Color> mutedOutline;

 private:
  Vec2 Fit(Vec2 size) override;
  void Build(std::vector<Vertex>& quads) override;
  void BuildBacking(std::vector<Vertex>& quads);
  void DrawPictures(Painter& painter);
  void BuildLayer(std::vector<Vertex>& quads, Color top, Color foot, Vec2 offset, float growth);
  void ApplyStyle();
  void MeasuresChanged();
  TextLayout::Frame FrameFor(Vec2 room) const;
  TextLayout& Shaped();
  TextLayout& Arranged();

  std::string text, styleName, fontPath;
  std::optional<float> ownSize, ownShrink;
  std::optional<Color> ownColor, ownOutline;
  Spot alignment;
  bool wraps = true;
  TextFit fit = TextFit::None;  // the rectangle takes the text's preferred measure

  TextStyle style;
  TextLayout layout;
  const Font* shapedIn = nullptr;
  std::optional<TextLayout::Frame> arrangedIn;
};

}  // namespace engine
