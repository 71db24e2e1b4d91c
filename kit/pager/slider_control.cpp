#include "kit/pager/slider_control.h"

#include "engine/core/log.h"
#include "engine/core/object.h"
#include "engine/core/scene.h"
#include "engine/ui/slider.h"

namespace game {
namespace {

constexpr int kLastStop = 4;
constexpr float SMOOTH_TIME = 0.2f, kArrivedWithin = 0.01f;

}  // namespace

// Halfway between two stops, the lower one wins.
void SliderControl::OnPointerUp() {
  mMoveSpeed = 0;
  OnButtonClick(static_cast<int>(std::ceil(object.Need<engine::ScrollBar>().Value() * kLastStop - 0.5f)));
}

void SliderControl::OnButtonClick(int stop) {
  if (stop >= 0 && stop <= kLastStop) {
    mTargetValue = static_cast<float>(stop) / kLastStop;
  } else {
    scene.log.Error("!!!!!");
  }
  mNeedMove = true;
}

void SliderControl::Update() {
  if (!mNeedMove) return;
  auto& bar = object.Need<engine::ScrollBar>();
  mNeedMove = std::abs(bar.Value() - mTargetValue) >= kArrivedWithin;
  bar.SetValue(mNeedMove ? engine::SmoothDamp(bar.Value(), mTargetValue, mMoveSpeed, SMOOTH_TIME) : mTargetValue);
}

}  // namespace game
