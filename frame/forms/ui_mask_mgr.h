#pragma once

#include "engine/core/ref.h"
#include "frame/forms/ui_type.h"

namespace engine {
class Camera;
class Object;
}  // namespace engine

namespace game {

// The one backdrop, which lies right behind the top pop-up and takes the touches that miss it.
class UIMaskMgr {
 public:
  void Init(engine::Object& canvasRoot);

  void SetMaskWindow(engine::Object& goDisplayUIForms, UIFormLucenyType lucenyType);
  void CancelMaskWindow();

  engine::Object& Panel() const { return *panel; }

 private:
  engine::Ref<engine::Object> canvas, panel;
  engine::Ref<engine::Camera> camera;
  int originalCameraDepth = 0;
};

}  // namespace game
