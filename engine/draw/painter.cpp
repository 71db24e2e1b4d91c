#include "engine/draw/painter.h"

#include "engine/draw/material.h"
#include "engine/draw/visual.h"

namespace engine {

void Painter::LookThrough(const Affine& view) { worldToView = view; }

void Painter::Enter(const Branch& entered, const Material* ownMaterial, bool adds) {
  branch = &entered;
  material = ownMaterial;
  additive = adds || (material && material->additive);
  toView = worldToView * branch->toWorld;
  clip = branch->clip ? std::optional(branch->clip->Through(worldToView)) : std::nullopt;
}

bool Painter::Sees(Box box) const { return box.Through(toView).Overlaps(clip.value_or(kWholeView)); }

void Painter::Draw(const Picture* picture, std::span<const Vertex> quads) {
  DrawState wanted = StateFor(picture ? picture->texture.get() : nullptr, Shader::Plain);
  const bool keepsAlpha = wanted.shader == Shader::Plain || wanted.shader == Shader::Tinted;
  wanted.opaque = picture && picture->opaque && keepsAlpha && !additive && branch->alpha >= 1 &&
                  std::ranges::all_of(quads, [](const Vertex& corner) { return corner.color.a == 255; });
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
  // A shader for pictures makes nothing of glyphs, nor the other way round.
  const Material* used = material && ReadsGlyphs(material->shader) == ReadsGlyphs(usual) ? material : nullptr;
  const Shader shader = used ? used->shader : usual;
  if (used && shader == Shader::Plain && used->textureOffset == Vec2{}) used = nullptr;
  return {shader, texture, used, false, clip, ReadsLocalPlace(shader) ? branch : nullptr};
}

void Painter::Add(const DrawState& wanted, std::span<const Vertex> quads) {
  if (quads.empty()) return;
  if (!openTriangles.empty()) Flush();
  Open(wanted);
  for (Vertex corner : quads) {
    if (openQuads.size() == 4 * Renderer::kMostQuads) Flush();
    corner.position = toView(corner.position);
    corner.color = Blended(corner.color);
    openQuads.push_back(corner);
  }
}

void Painter::Add(const DrawState& wanted, std::span<const MeshVertex> triangles) {
  if (triangles.empty()) return;
  if (!openQuads.empty()) Flush();
  Open(wanted);
  for (MeshVertex corner : triangles) {
    corner.position = toView(corner.position);
    corner.color = Blended(corner.color);
    openTriangles.push_back(corner);
  }
}

void Painter::Open(const DrawState& wanted) {
  if (wanted != state) Flush();
  state = wanted;
  if (state.localTo) toLocal = toView.Inverse();
}

void Painter::Flush() {
  if (openQuads.empty() && openTriangles.empty()) return;
  renderer.Draw({state, globals, toLocal, openQuads, openTriangles});
  openQuads.clear();
  openTriangles.clear();
}

// Multiplied by its alpha. Light that is added covers nothing, so it needs no blend mode and no batch of its own.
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
