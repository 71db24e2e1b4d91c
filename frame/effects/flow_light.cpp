#include "frame/effects/flow_light.h"

#include <algorithm>
#include <utility>

#include "engine/ui/image.h"

namespace game {

void FlowLight::Create() {
  image = object.Get<engine::Image>();
  if (!image) return;
  imageMat = std::make_shared<engine::Material>(engine::Shader::Highlight);
  if (const engine::PictureRef& picture = image->GetPicture()) area = picture->uv;
  image->material = nullptr;
}

// The sweep has ended with the object's routines. While the object is off, `OnWaitAnim` begins no new one, but only
// notes its length.
void FlowLight::Disabled() {
  constexpr float kForever = 1e12f;
  if (image) image->material = nullptr;
  OnWaitAnim(kForever);
}

void FlowLight::SetShader() {
  length = std::clamp(length, 0.0f, 0.5f);
  skewRadio = engine::Clamp01(skewRadio);
  if (!imageMat) return;

  const std::pair<const char*, float> numbers[] = {
      {"_Power", power},
      {"_MoveSpeed", speed},
      {"_LargeWidth", largeWidth},
      {"_LittleWidth", littleWidth},
      {"_SkewRadio", skewRadio},
      {"_Lengthlitandlar", length},
      {"_MoveTime", moveTime},
      {"_WidthRate", area.Width()},
      {"_HeightRate", area.Height()},
      {"_XOffset", area.min.x},
      {"_YOffset", area.min.y},
  };
  imageMat->Set("_FlowlightColor", color);
  for (const auto& [name, value] : numbers) imageMat->Set(name, value);
}

void FlowLight::OnWaitAnim(float time) {
  StopRoutines();
  endMoveTime = time;
  if (image && object.ActiveInTree()) Run(SlowLight());
}

engine::Routine FlowLight::SlowLight() {
  image->material = imageMat;
  for (moveTime = 0; !engine::Reached(moveTime, endMoveTime);) {
    moveTime += engine::kStep;
    SetShader();
    co_await engine::NextStep{};
  }
  image->material = nullptr;
}

}  // namespace game
