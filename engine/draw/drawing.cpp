#include "engine/draw/drawing.h"

#include <stdexcept>

#include "engine/core/object.h"
#include "engine/core/scene.h"
#include "engine/draw/camera.h"
#include "engine/draw/drawable.h"
#include "engine/draw/glyph_atlas.h"
#include "engine/draw/picture_quads.h"
#include "engine/draw/stage.h"

namespace engine {
namespace {

constexpr Color kBehindAll{0.165f, 0.07f, 0.267f, 1};
constexpr Color kClear{0, 0, 0, 0};
// For this many seconds after a picture, the screen counts as watched.
constexpr double kWatchedSeconds = 0.25;

void Paint(Painter& painter, std::span<const DrawList::Item> items, const Camera& camera,
           const std::vector<std::string>& layers) {
  painter.SetView(camera.WorldToView());
  for (const DrawList::Item& item : items) {
    Drawable& drawable = *item.drawable;
    if (item.branch.alpha * drawable.Alpha() <= 0) continue;
    if (std::ranges::find(layers, item.branch.layer) == layers.end()) continue;
    painter.Enter(item.branch, drawable.material.get(), drawable.additive);
    camera.scene.log.Guard("drawing", [&] { drawable.Draw(painter); });
  }
  camera.scene.log.Guard("drawing", [&] { painter.Flush(); });
}

bool IsWithin(const Object& object, const Object& branch) {
  return &object == &branch || (object.Parent() && IsWithin(*object.Parent(), branch));
}

}  // namespace

Drawing::Drawing(Scene& scene, Stage& stage, Renderer& renderer)
    : scene(scene), stage(stage), renderer(renderer), list(scene), painter(renderer, stage.materials.globals) {}

void Drawing::Draw() {
  if (!renderer.Draws()) return;
  stage.fonts.Atlas().BeginFrame();
  DrawTo(nullptr);
  stage.pages.AfterFrame(renderer, stage.materials.globals, scene.clock.Real());
}

bool Drawing::IsWatched() const { return scene.clock.Stepped() <= lastDrawn + kWatchedSeconds; }

void Drawing::DrawTo(Texture* target) {
  lastDrawn = scene.clock.Stepped();
  const auto items = list.Gather();
  renderer.Begin(target, kBehindAll);
  for (const Camera* camera : stage.Cameras()) {
    if (camera->IsOn()) Paint(painter, items, *camera, camera->layers);
  }
}

void Drawing::Render(const Camera& camera, const std::vector<std::string>& layers, PictureRef& target) {
  if (!target) target = stage.pictures.MakeTarget();
  if (!renderer.Draws()) return;
  renderer.Begin(target->texture.get(), kClear);
  Paint(painter, list.Gather(), camera, layers);
}

void Drawing::Copy(const Picture& source, PictureRef& target, const Material& material) {
  if (!target) target = stage.pictures.MakeTarget();
  if (!renderer.Draws()) return;
  renderer.Begin(target->texture.get(), kClear);
  const Branch whole;
  painter.SetView({});
  painter.Enter(whole, &material, /*adds=*/false);
  std::vector<Vertex>& quad = painter.SpareQuads();
  AppendQuad(quad, kWholeView, source.uv, {});
  painter.Draw(&source, quad);
  painter.Flush();
}

void Drawing::Screenshot(const std::string& path) {
  if (!renderer.Draws()) throw std::runtime_error("a blank screen has no picture");
  Draw();
  WritePng(renderer.Capture(), path);
}

PictureRef Drawing::TakePicture() {
  auto picture = std::make_shared<Picture>(*stage.pictures.MakeTarget());
  picture->opaque = true;
  if (renderer.Draws()) DrawTo(picture->texture.get());
  return picture;
}

PictureRef Drawing::TakePicture(const Object& branch) {
  const Camera* camera = Camera::Showing(branch);
  if (!camera) return nullptr;
  PictureRef picture = stage.pictures.MakeTarget();
  if (!renderer.Draws()) return picture;

  std::vector<DrawList::Item> items;
  std::ranges::copy_if(list.Gather(), std::back_inserter(items),
                       [&](const DrawList::Item& item) { return IsWithin(item.drawable->object, branch); });
  renderer.Begin(picture->texture.get(), kClear);
  Paint(painter, items, *camera, camera->layers);
  return picture;
}

}  // namespace engine
