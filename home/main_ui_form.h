#pragma once

#include "engine/motion/curve.h"
#include "frame/forms/base_ui_form.h"

namespace game {

class ScrollRectBase;
struct TeamTips;

// The home screen: five pages side by side, and the bar that turns them.
class MainUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Fields(auto& f) {
    BaseUIForm::Fields(f);
    f("slidingTime", MainPageSlidingTime), f("slidingCurve", MainPageSlidingCurve), f("redSprite", RedSprite);
  }
  void Create() override;
  void Display() override;
  void Update() override;
  void OnClose() override;

  // The loading form calls it, once.
  void Init();
  // Call it after a level. That may have been tapped while the pages turned, but what follows it belongs on the map.
  void ShowMap();

  int record = -1;  // the selected tab, from 0

 private:
  void OnPageChanged(int page);
  void TeamRedDot(const TeamTips& tips);

  float MainPageSlidingTime = 0.3f;
  engine::Ease MainPageSlidingCurve = engine::Ease::OutQuad;
  std::string RedSprite;
  engine::Ref<ScrollRectBase> scrollRectBase;
};

}  // namespace game
