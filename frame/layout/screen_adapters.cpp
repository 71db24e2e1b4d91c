#include "frame/layout/screen_adapters.h"

#include <cmath>

#include "engine/core/scene.h"
#include "engine/draw/particles.h"
#include "engine/ui/rect.h"
#include "frame/forms/tavrin_helper.h"
#include "frame/forms/ui_mgr.h"
#include "frame/layout/coordinate_transformation.h"
#include "frame/layout/screen_safe_area_services.h"

namespace game {

using engine::Rect;
using engine::Vec2;

void ScreenTopSafeArea::UpdateSafeArea() {
  const Rect& own = Rect::Of(object);
  const Rect& canvas = Rect::Of(context.ui.GetTraCanvasTransfrom());
  const float aboveTop = CoordinateTransformation::CalPositionAt(own, canvas).y - canvas.Height() * canvas.Pivot().y;
  const float toSafeArea = std::abs(context.Get<ScreenSafeAreaServices>().GetTopSafeArea(own));
  if (aboveTop >= toSafeArea) return;
  object.SetPosition(object.Position() + engine::Vec3(0, std::abs(aboveTop) - LimitedMove(toSafeArea, move)));
}

void ScreenBottomSafeArea::Start() {
  const float offset = std::abs(Rect::Of(object).OffsetMax().y);
  const float safeTop = context.Get<ScreenSafeAreaServices>().GetTopSafeArea(Rect::Of(*object.Parent()));
  if (safeTop > offset) object.SetPosition(object.Position() - engine::Vec3(0, safeTop - offset));
}

void ElementScaler::Start() {
  engine::Object& scaled = TavrinHelper::NeedNear(object, element);
  const float scale = ScaleFor(Rect::Of(scaled).Size(), Rect::Of(TavrinHelper::NeedNear(object, content)).Size());
  if (scale != 1) scaled.SetScale(scale);
}

float ScreenScaleSafeArea::ScaleFor(Vec2 size, Vec2 room) const {
  if (!shrinks && !grows) return 1;
  return FitScale(size.x, room.x, margin, grows ? Fitting::Always : Fitting::WhenTooLarge);
}

// The anchored position, since the form does not have its size yet.
void Adapter::Create() { home = Rect::Of(object).Anchored(); }

void Adapter::Start() {
  if (automatic) StartAdapter();
}

void Adapter::StartAdapter() {
  Rect& own = Rect::Of(object);
  Rect& element = Rect::Of(Bind(obj));
  const float notch = context.Get<ScreenSafeAreaServices>().GetTopSafeAreaYMax();
  const Adaptation fitted = Adapt(element.Size(), own.Size(), notch, rules);
  element.object.SetScale(fitted.scale);
  element.SetSize(fitted.size);
  if (fitted.drop > 0) own.SetAnchored(home - Vec2{0, fitted.drop});
}

void UIParticleScale::Create() {
  for (engine::Particles* particles : object.All<engine::Particles>()) {
    designScales.emplace_back(particles->object, particles->object.Scale());
  }
}

void UIParticleScale::Start() {
  const float factor = ParticleScale({static_cast<float>(scene.screen.width), static_cast<float>(scene.screen.height)});
  for (const auto& [particles, scale] : designScales) {
    if (particles) particles->SetScale(scale * factor);
  }
}

}  // namespace game
