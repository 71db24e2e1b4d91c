#include "frame/forms/afterimage.h"

#include <utility>

#include "engine/core/scene.h"
#include "engine/draw/camera.h"
#include "engine/draw/drawing.h"
#include "engine/draw/painter.h"
#include "engine/draw/picture_quads.h"
#include "frame/context.h"
#include "frame/forms/base_ui_form.h"
#include "frame/forms/fade_in.h"
#include "frame/forms/ui_mgr.h"

namespace game {

constexpr float kShrunkScale = 0.9f;

void Afterimage::Take(const engine::Object& form, int sortingOrder, bool shrinks) {
  // If another form has covered the screen in this step, its picture shows this form too.
  if (screenTaken == scene.clock.Stepped()) return;
  if (scene.drawing.IsWatched()) Leave(scene.drawing.TakePicture(form), sortingOrder, shrinks ? kShrunkScale : 1);
}

void Afterimage::TakeScreen(int sortingOrder) {
  screenTaken = scene.clock.Stepped();
  if (scene.drawing.IsWatched()) Leave(scene.drawing.TakePicture(), sortingOrder, 1);
}

void Afterimage::Leave(engine::PictureRef picture, int sortingOrder, float shrunkTo) {
  left = std::move(picture);
  order = sortingOrder;
  since = scene.clock.Stepped();
  smallest = shrunkTo;
}

void Afterimage::Draw(engine::Painter& painter) {
  const float gone = engine::Clamp01((scene.clock.Stepped() - since) / seconds);
  if (gone >= 1) left = nullptr;
  const engine::Camera* camera = engine::Camera::Showing(object);
  if (!left || camera == nullptr) return;
  const float scale = engine::Lerp(1.0f, smallest, gone);
  const engine::Box box{engine::kWholeView.min * scale, engine::kWholeView.max * scale};
  std::vector<engine::Vertex>& quad = painter.SpareQuads();
  AppendQuad(quad, box.Through(camera->ViewToWorld()), left->uv, engine::Color32::From({1, 1, 1, 1 - gone}));
  painter.UseWorld();
  painter.Draw(left.get(), quad);
}

void Turn(const engine::Object& part) {
  const int order = part.Above<BaseUIForm>()->SortingOrder();
  const engine::Object& canvas = ContextOf(part).ui.GetTraCanvasTransfrom();
  canvas.Need<Afterimage>("Turned").Take(part, order + 1, /*shrinks=*/false);
  part.Need<FadeIn>().Begin();
}

}  // namespace game
