#include "engine/draw/painter.h"

#include "engine/draw/material.h"
#include "engine/draw/texture.h"
#include "engine/draw/visual.h"

namespace engine {
namespace {

// The view is two units wide. The parts of a panel are stretched each in its own way, and mipmaps would blur them.
bool Shrinks(std::span<const Vertex> quads, const Affine& toView, Vec2 texels, Vec2 pixels) {
  if (quads.size() != 4) return false;
  const auto shrinksTo = [&](const Vertex& corner) {
    const Vec2 side = toView.Direction(corner.position - quads[0].position);
    return Length((corner.uv - quads[0].uv) * texels) > Length(side * pixels);
  };
  return shrinksTo(quads[1]) && shrinksTo(quads[3]);
}

template <class Corner>
Box ReachOf(std::span<const Corner> corners, const Affine& toView) {
  const Vec2 first = toView(corners[0].position);
  Box reach{first, first};
  for (const Corner& corner : corners.subspan(1)) {
    const Vec2 point = toView(corner.position);
    reach = reach.With({point, point});
  }
  return reach;
}

}  // namespace

void Painter::SetView(const Affine& view) { worldToView = view; }

void Painter::Enter(const Branch& entered, const Material* ownMaterial, bool adds) {
  branch = &entered;
  material = ownMaterial;
  additive = adds || (material && material->additive);
  toView = worldToView * branch->toWorld;
  clip = branch->clip ? std::optional(branch->clip->Through(worldToView)) : std::nullopt;
}

bool Painter::Sees(Box box) const {
  // What ends exactly at the edge counts as out of sight, however its position was rounded.
  constexpr Vec2 kRounding{1e-4f, 1e-4f};
  const Box view = clip.value_or(kWholeView);
  return box.Through(toView).Overlaps({view.min + kRounding, view.max - kRounding});
}

void Painter::Draw(const Picture* picture, std::span<const Vertex> quads) {
  DrawState wanted = StateFor(picture ? picture->texture.get() : nullptr, Shader::Plain);
  const bool keepsAlpha = wanted.shader == Shader::Plain || wanted.shader == Shader::Tinted;
  wanted.opaque = picture && picture->opaque && keepsAlpha && !additive && branch->alpha >= 1 &&
                  std::ranges::all_of(quads, [](const Vertex& corner) { return corner.color.a == 255; });
  if (wanted.texture && wanted.texture->load) {
    wanted.shrinks =
        Shrinks(quads, toView, ToVec2(wanted.texture->width, wanted.texture->height), renderer.PixelsOfView());
  }
  Add(wanted, quads);
}

void Painter::Draw(const Picture* picture, std::span<const MeshVertex> triangles) {
  Add(StateFor(picture ? picture->texture.get() : nullptr, Shader::Plain), triangles);
}

void Painter::DrawGlyphs(Texture& atlas, std::span<const Vertex> quads) { Add(StateFor(&atlas, Shader::Text), quads); }

void Painter::DrawGlyphs(Texture& atlas, std::span<const MeshVertex> triangles) {
  Add(StateFor(&atlas, Shader::Text), triangles);
}

DrawState Painter::StateFor(Texture* texture, Shader usual) const {
  // A shader for pictures can't draw glyphs, nor the other way round.
  const Material* used = material && ReadsGlyphs(material->shader) == ReadsGlyphs(usual) ? material : nullptr;
  const Shader shader = used ? used->shader : usual;
  if (used && shader == Shader::Plain && used->textureOffset == Vec2{}) used = nullptr;
  return {shader, texture, used, false, clip, ReadsLocalPosition(shader) ? branch : nullptr};
}

void Painter::Add(const DrawState& wanted, std::span<const Vertex> quads) {
  constexpr size_t kMax = 4 * Renderer::kMaxQuads;
  for (; quads.size() > kMax; quads = quads.subspan(kMax)) Place(wanted, quads.first(kMax), &Pending::quads, kMax);
  Place(wanted, quads, &Pending::quads, kMax);
}

void Painter::Add(const DrawState& wanted, std::span<const MeshVertex> triangles) {
  Place(wanted, triangles, &Pending::triangles, SIZE_MAX);
}

template <class Corner>
void Painter::Place(const DrawState& wanted, std::span<const Corner> corners, std::vector<Corner> Pending::*list,
                    size_t max) {
  if (corners.empty()) return;
  const Box reach = ReachOf(corners, toView);
  Pending* batch = nullptr;
  for (size_t i = pending; i-- > 0;) {
    Pending& earlier = batches[i];
    const size_t filled = (earlier.*list).size();
    if (filled > 0 && filled + corners.size() <= max && earlier.state == wanted) batch = &earlier;
    if (earlier.reach.Overlaps(reach)) break;
  }
  if (!batch) {
    if (pending == batches.size()) batches.emplace_back();
    batch = &batches[pending++];
    batch->quads.clear();
    batch->triangles.clear();
    batch->state = wanted;
    batch->reach = reach;
    if (wanted.localTo) batch->toLocal = toView.Inverse();
  }
  batch->reach = batch->reach.With(reach);
  for (Corner corner : corners) {
    corner.position = toView(corner.position);
    corner.color = Blended(corner.color);
    (batch->*list).push_back(corner);
  }
}

void Painter::Flush() {
  for (const Pending& batch : std::span(batches).first(std::exchange(pending, 0))) {
    renderer.Draw({batch.state, globals, batch.toLocal, batch.quads, batch.triangles});
  }
}

// Multiplies the colour by its alpha. Light that is added covers nothing, so it gets no alpha, and needs no blend mode
// and no batch of its own.
Color32 Painter::Blended(Color32 color) const {
  const unsigned alpha = color.a * Clamp01(branch->alpha) + 0.5f;
  const auto times = [alpha](uint8_t channel) { return static_cast<uint8_t>((channel * alpha + 127) / 255); };
  return {times(color.r), times(color.g), times(color.b), static_cast<uint8_t>(additive ? 0 : alpha)};
}

std::vector<Vertex>& Painter::SpareQuads() {
  spareQuads.clear();
  return spareQuads;
}

std::vector<MeshVertex>& Painter::SpareTriangles() {
  spareTriangles.clear();
  return spareTriangles;
}

}  // namespace engine
