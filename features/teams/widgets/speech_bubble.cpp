#include "features/teams/widgets/speech_bubble.h"

#include "engine/ui/rect.h"
#include "frame/layout/coordinate_transformation.h"

namespace game {

void SpeechBubble::PointAt(engine::Object& name, const engine::Object& row) {
  using namespace CoordinateTransformation;
  const engine::Rect &own = engine::Rect::Of(object), &form = engine::Rect::Of(*object.Parent());
  const engine::Vec2 spot = CalPositionAt(engine::Rect::Of(name), form);

  object.SetPosition({spot.x, spot.y - drop * row.Scale().y});
  const bool sticksOut = DeviationOutViewVertical(own, form, {0, -margin}) != 0;
  if (sticksOut) object.SetPosition(spot + above);
  object.SetPosition(object.Position() + engine::Vec3(DeviationOutViewHorizontal(own, form), 0));
  Bind(tailWhenBelow).SetActive(!sticksOut);
  Bind(tailWhenAbove).SetActive(sticksOut);
}

}  // namespace game
