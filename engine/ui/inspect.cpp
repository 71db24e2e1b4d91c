#include "engine/ui/inspect.h"

#include "engine/core/scene.h"
#include "engine/draw/camera.h"
#include "engine/draw/stage.h"
#include "engine/ui/pointer.h"
#include "engine/ui/text.h"
#include "engine/ui/ui.h"

namespace engine {
namespace {

// Calls `visit(graphic, branch)` for the graphics of a branch that lie on the screen, in the order of drawing.
template <class Visit>
void ForEachShown(const Object& top, Visit visit) {
  DrawList list(top.scene);
  const auto items = list.Gather();
  for (const Camera* camera : top.scene.stage.Cameras()) {
    if (!camera->IsOn()) continue;
    const Box view = Box{{-1, -1}, {1, 1}}.Through(camera->ViewToWorld());
    for (const auto& [drawable, branch, rank] : items) {
      auto* graphic = dynamic_cast<Graphic*>(drawable);
      if (!graphic || !camera->Shows(branch.layer) || !Pointer::IsWithin(&graphic->object, top)) continue;
      const Box box = graphic->TouchArea().Through(branch.toWorld);
      const bool flat = Cross(branch.toWorld.xAxis, branch.toWorld.yAxis) == 0;
      if (!flat && branch.alpha > 0 && box.Overlaps(view) && box.Overlaps(branch.clip.value_or(view))) {
        visit(*graphic, branch);
      }
    }
  }
}

}  // namespace

std::vector<Text*> VisibleTexts(const Object& branch) {
  std::vector<Text*> texts;
  ForEachShown(branch, [&](Graphic& graphic, const Branch&) {
    auto* text = dynamic_cast<Text*>(&graphic);
    if (text && text->Alpha() > 0 && !text->GetText().empty()) texts.push_back(text);
  });
  return texts;
}

std::vector<Object*> VisibleButtons(const Object& branch) {
  std::vector<Object*> buttons;
  ForEachShown(branch, [&](Graphic& graphic, const Branch& inherited) {
    Object* button = graphic.touchable && inherited.touchable ? Pointer::PressTarget(&graphic.object) : nullptr;
    if (Pointer::IsWithin(button, branch) && std::ranges::find(buttons, button) == buttons.end())
      buttons.push_back(button);
  });
  return buttons;
}

Aim AimAt(Object& target) {
  const Rect* rect = Rect::On(target);
  const Box area = rect ? rect->Local() : Box{};
  const Object* button = Pointer::PressTarget(&target);
  const auto aim = [&](Vec2 share) -> Aim {
    const Vec2 screen = ToScreen(target, area.At(share));
    if (!Box{{}, SizeOf(target.scene.screen)}.Contains(screen) || !target.ActiveInTree()) return {screen};
    Object* touched = target.scene.ui.pointer.At(screen);
    const bool reached = button ? Pointer::PressTarget(touched) == button : Pointer::IsWithin(touched, target);
    return {screen, reached, reached ? nullptr : touched};
  };
  for (const float y : {0.5f, 0.25f, 0.75f, 0.05f, 0.95f}) {
    for (const float x : {0.5f, 0.25f, 0.75f, 0.05f, 0.95f}) {
      if (const Aim tried = aim({x, y}); tried.reached) return tried;
    }
  }
  return aim(Spot());
}

}  // namespace engine
