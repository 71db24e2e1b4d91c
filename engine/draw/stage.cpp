#include "engine/draw/stage.h"

#include <stdexcept>

#include "engine/core/scene.h"
#include "engine/draw/branch_picture.h"
#include "engine/draw/camera.h"
#include "engine/draw/draw_list.h"
#include "engine/draw/drawable.h"
#include "engine/draw/glyph_atlas.h"
#include "engine/draw/painter.h"
#include "engine/draw/picture_quads.h"

namespace engine {
namespace {

constexpr double kSecondsToRest = 10;
constexpr Color kBehindAll{0.165f, 0.07f, 0.267f, 1};
constexpr Color kClear{0, 0, 0, 0};

void Paint(Painter& painter, std::span<const DrawList::Item> items, const Camera& camera,
           const std::vector<std::string>& layers) {
  painter.LookThrough(camera.WorldToView());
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

PictureRef TakePicture(const Object& branch) {
  Scene& scene = branch.scene;
  Renderer& renderer = scene.devices.renderer;
  const Camera* camera = Camera::Showing(branch);
  if (!camera) return nullptr;
  PictureRef picture = scene.stage.pictures.MakeTarget();
  if (!renderer.Draws()) return picture;

  DrawList list(scene);
  std::vector<DrawList::Item> items;
  std::ranges::copy_if(list.Gather(), std::back_inserter(items),
                       [&](const DrawList::Item& item) { return IsWithin(item.drawable->object, branch); });
  Painter painter(renderer, scene.stage.materials.globals);
  renderer.Begin(picture->texture.get(), kClear);
  Paint(painter, items, *camera, camera->layers);
  return picture;
}

Stage::Stage(Scene& scene, Renderer& renderer)
    : pictures(scene),
      materials(scene),
      fonts(scene),
      scene(scene),
      renderer(renderer),
      list(std::make_unique<DrawList>(scene)),
      painter(std::make_unique<Painter>(renderer, materials.globals)) {}

Stage::~Stage() = default;

void Stage::Stir() { stirred = scene.clock.Real(); }

bool Stage::Rests() const { return scene.clock.Real() > stirred + kSecondsToRest; }

void Stage::Join(Camera& camera) {
  // A run that neither draws nor is touched never asks for the cameras.
  std::erase_if(joined, [](const Ref<Camera>& known) { return !known; });
  joined.emplace_back(camera);
}

std::span<Camera* const> Stage::Cameras() {
  std::erase_if(joined, [](const Ref<Camera>& camera) { return !camera; });
  cameras.clear();
  for (const Ref<Camera>& camera : joined) {
    cameras.insert(std::ranges::upper_bound(cameras, camera->order, {}, &Camera::order), camera.Get());
  }
  return cameras;
}

void Stage::Draw() {
  if (!renderer.Draws()) return;
  fonts.Atlas().BeginFrame();
  DrawTo(nullptr);
  pages.AfterFrame(renderer, materials.globals, scene.clock.Real());
}

void Stage::DrawTo(Texture* target) {
  const auto items = list->Gather();
  renderer.Begin(target, kBehindAll);
  for (const Camera* camera : Cameras()) {
    if (camera->IsOn()) Paint(*painter, items, *camera, camera->layers);
  }
}

PictureRef Stage::TakePicture() {
  auto picture = std::make_shared<Picture>(*pictures.MakeTarget());
  picture->opaque = true;
  if (renderer.Draws()) DrawTo(picture->texture.get());
  return picture;
}

void Stage::Render(const Camera& camera, const std::vector<std::string>& layers, PictureRef& target) {
  if (!target) target = pictures.MakeTarget();
  if (!renderer.Draws()) return;
  renderer.Begin(target->texture.get(), kClear);
  Paint(*painter, list->Gather(), camera, layers);
}

void Stage::Copy(const Picture& source, PictureRef& target, const Material& material) {
  if (!target) target = pictures.MakeTarget();
  if (!renderer.Draws()) return;
  renderer.Begin(target->texture.get(), kClear);
  const Branch whole;
  painter->LookThrough({});
  painter->Enter(whole, &material, false);
  std::vector<Vertex>& quad = painter->SpareQuads();
  AppendQuad(quad, kWholeView, source.uv, {});
  painter->Draw(&source, quad);
  painter->Flush();
}

void Stage::Screenshot(const std::string& path) {
  if (!renderer.Draws()) throw std::runtime_error("a blank screen has no picture");
  Draw();
  WritePng(renderer.Capture(), path);
}

}  // namespace engine
