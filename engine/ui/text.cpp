#include "engine/ui/text.h"

#include "engine/core/scene.h"
#include "engine/draw/distance_field.h"
#include "engine/draw/glyph_atlas.h"
#include "engine/draw/painter.h"
#include "engine/draw/picture_quads.h"
#include "engine/draw/stage.h"
#include "engine/ui/ui.h"

namespace engine {
namespace {

constexpr std::string_view kFitNames[] = {"none", "width", "height", "both"};

// In ems, for every face alike, so that a line looks centred whatever its script.
constexpr float kCapitalHeight = 0.7f;
constexpr float kMaxOutline = (kDistanceReach - 3.0f) / GlyphAtlas::kTexelsPerEm;

// Room enough for each letter with its outline.
Box ReachOf(const TextLayout& layout, Vec2 origin) {
  const Vec2 letter = Vec2{2, 2} * layout.Size();
  return {origin + layout.Reach().min - letter, origin + layout.Reach().max + letter};
}

}  // namespace

std::span<const std::string_view> EnumNames(TextFit) { return kFitNames; }

Text::Text(Object& object) : Graphic(object) { touchable = false; }

void Text::Create() {
  Graphic::Create();
  if (fit != TextFit::None) GetRect().sizer = this;
  ApplyStyle();
}

void Text::ApplyStyle() {
  style = scene.ui.Style(styleName);
  style.size = std::max(ownSize.value_or(style.size), 1.0f);
  style.shrink = ownShrink.value_or(style.shrink);
  if (ownOutline) style.outline = ownOutline;
  color = ownColor.value_or(style.color);
  MeasuresChanged();
}

void Text::MeasuresChanged() {
  if (fit != TextFit::None) scene.ui.LayoutChanged();
}

void Text::SetText(std::string_view value) {
  if (value == text) return;
  text = value;
  shapedIn = nullptr;
  MeasuresChanged();
}

void Text::SetColor(Color value) { ownColor = color = value; }

void Text::SetOutline(std::optional<Color> value) { style.outline = ownOutline = value; }

void Text::SetFontSize(float size) {
  ownSize = style.size = std::max(size, 1.0f);
  MeasuresChanged();
}

void Text::SetFont(std::string_view path) {
  fontPath = path;
  MeasuresChanged();
}

TextLayout::Frame Text::FrameFor(Vec2 room) const {
  return {room, alignment, style.size, style.size * style.shrink, style.lineHeight, wraps};
}

TextLayout& Text::Shaped() {
  if (Font& font = scene.stage.fonts.Get(fontPath); shapedIn != &font) {
    shapedIn = &font;
    arrangedIn.reset();
    layout.SetText(text, font);
  }
  return layout;
}

TextLayout& Text::Arranged() {
  const TextLayout::Frame frame = FrameFor(GetRect().Size());
  Shaped();
  if (std::exchange(arrangedIn, frame) != frame) layout.Arrange(frame);
  return layout;
}

Vec2 Text::Fit(Vec2 size) {
  if (fit != TextFit::Height) size.x = PreferredWidth();
  if (fit != TextFit::Width) size.y = Shaped().WrappedHeight(FrameFor(size));
  return size;
}

float Text::PreferredWidth() { return Shaped().UnwrappedWidth(style.size); }

float Text::PreferredHeight() { return Shaped().WrappedHeight(FrameFor(GetRect().Size())); }

float Text::ShownSize() { return Arranged().Size(); }

int Text::CharacterCount() { return Shaped().Characters().size(); }

Vec2 Text::Cursor(int index) {
  const auto characters = Arranged().Characters();
  return index >= 0 && index < std::ssize(characters) ? characters[index].cursor : layout.EndCursor();
}

// `offset` and `growth` are in ems.
void Text::BuildLayer(std::vector<Vertex>& quads, Color top, Color foot, Vec2 offset, float growth) {
  const float size = Arranged().Size();
  // Letters with a thickness stand half of it higher, so that the whole looks centred.
  const float raised = style.outline ? style.thickness / 2 : 0;
  offset.y += raised - (style.lineHeight + kCapitalHeight) / 2;
  const Vec2 origin = GetRect().Local().At(alignment) + offset * size;
  growth = std::min(growth, kMaxOutline);
  // Most of a glyph's border is needed only by the widest outline.
  const bool outlinedByShader = material && material->shader == Shader::Outline;
  const float spare = outlinedByShader ? 0 : std::max(kMaxOutline - growth - 2 / size, 0.0f);

  GlyphAtlas& atlas = scene.stage.fonts.Atlas();
  for (const TextLayout::Character& character : layout.Characters()) {
    if (!character.glyph || !atlas.Prepare(*character.glyph)) continue;
    const Glyph& glyph = *character.glyph;
    const Vec2 from{spare / glyph.box.Width(), spare / glyph.box.Height()}, to = Vec2{1, 1} - from;
    const Box inEms{glyph.box.At(from), glyph.box.At(to)};
    const Vec2 pen = origin + character.cursor;
    AppendQuad(quads, {pen + inEms.min * size, pen + inEms.max * size}, {glyph.uv.At(from), glyph.uv.At(to)},
               Color32::From(Lerp(foot, top, Clamp01(inEms.max.y / kCapitalHeight))),
               growth * GlyphAtlas::kTexelsPerEm);
    const auto lower = std::span(quads).last(4).first(2);
    for (Vertex& corner : lower) corner.color = Color32::From(Lerp(foot, top, Clamp01(inEms.min.y / kCapitalHeight)));
  }
}

void Text::Build(std::vector<Vertex>& quads) {
  Color foot = style.foot.value_or(color);
  foot.a = color.a;
  BuildLayer(quads, color, foot, {}, 0);
}

void Text::BuildBacking(std::vector<Vertex>& quads) {
  const float growth = style.outline ? style.outlineWidth : 0;
  const auto layer = [&](Color ink, Vec2 offset) {
    ink.a *= color.a;
    BuildLayer(quads, ink, ink, offset, growth);
  };
  if (style.shadow) layer(*style.shadow, style.shadowOffset);
  if (!style.outline) return;
  const Color outline = mutedOutline.value_or(*style.outline);
  if (style.thickness > 0) layer(outline, {0, -style.thickness});
  layer(outline, {});
}

// The pictures stand in the middle of their lines.
void Text::DrawPictures(Painter& painter) {
  const float size = Arranged().Size();
  const Vec2 origin = GetRect().Local().At(alignment) - Vec2{0, (style.lineHeight + 1) / 2 * size};
  for (const TextLayout::Character& character : layout.Characters()) {
    if (!character.glyph || !character.glyph->picture) continue;
    const Vec2 corner = origin + character.cursor;
    std::vector<Vertex>& quads = painter.SpareQuads();
    AppendQuad(quads, {corner, corner + Vec2{character.glyph->advance, 1} * size}, {{0, 0}, {1, 1}},
               Color32::From({1, 1, 1, color.a}));
    painter.Draw(character.glyph->picture.get(), quads);
  }
}

void Text::Draw(Painter& painter) {
  const Vec2 origin = GetRect().Local().At(alignment);
  if (!HasEffects() && !painter.Sees(ReachOf(Arranged(), origin))) return;
  Texture& atlas = scene.stage.fonts.Atlas().texture;
  std::vector<Vertex>& quads = painter.SpareQuads();
  BuildBacking(quads);
  painter.UseMaterial(nullptr);
  painter.DrawGlyphs(atlas, quads);
  DrawPictures(painter);

  quads.clear();
  Build(quads);
  painter.UseMaterial(material.get());
  if (!HasEffects()) return painter.DrawGlyphs(atlas, quads);
  std::vector<MeshVertex>& triangles = painter.SpareTriangles();
  ApplyEffects(quads, triangles);
  painter.DrawGlyphs(atlas, triangles);
}

}  // namespace engine
