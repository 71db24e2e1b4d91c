#include "frame/forms/ui_mask_mgr.h"

#include "engine/core/scene.h"
#include "engine/draw/camera.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "frame/forms/dimming.h"
#include "frame/forms/kept_bright.h"
#include "frame/forms/sys_define.h"

namespace game {
namespace {

using namespace SysDefine;

constexpr int kCameraLift = 100;

engine::Color BackdropColor(UIFormLucenyType kind) {
  const auto grey = [](float shade, float alpha) { return engine::Color{shade, shade, shade, alpha}; };
  switch (kind) {
    case UIFormLucenyType::Translucence:
      return grey(SYS_UIMASK_TRANS_LUCENCY_COLOR_RGB, SYS_UIMASK_TRANS_LUCENCY_COLOR_RGB_A);
    case UIFormLucenyType::ImPenetrable:
      return grey(SYS_UIMASK_IMPENETRABLE_COLOR_RGB, SYS_UIMASK_IMPENETRABLE_COLOR_RGB_A);
    default:
      return grey(SYS_UIMASK_LUCENCY_COLOR_RGB, SYS_UIMASK_LUCENCY_COLOR_RGB_A);
  }
}

}  // namespace

void UIMaskMgr::Init(engine::Object& canvasRoot) {
  canvas = canvasRoot;
  panel = canvasRoot.Need(SYS_MASK_NODE);
  const std::vector<engine::Object*> cameras = canvasRoot.scene.Tagged(SYS_TAG_UI_CAMERA);
  camera = cameras.empty() ? nullptr : cameras.front()->Get<engine::Camera>();
  if (camera) {
    originalCameraDepth = camera->order;
  } else {
    canvasRoot.scene.log.Error("UIMaskMgr finds no camera for the forms");
  }
}

void UIMaskMgr::SetMaskWindow(engine::Object& goDisplayUIForms, UIFormLucenyType lucenyType) {
  canvas->SetIndex(-1);
  panel->SetActive(lucenyType != UIFormLucenyType::Pentrate);
  const engine::Color color = BackdropColor(lucenyType);
  panel->Need<engine::Image>().SetColor(color);
  panel->SetIndex(-1);
  goDisplayUIForms.SetIndex(-1);
  const int order = goDisplayUIForms.Need<engine::Canvas>().order - 1;
  panel->Need<engine::Canvas>().order = order;
  Dimming& dimming = canvas->Need<Dimming>("Seen");
  if (panel->Active() && color.a > 0) {
    const auto* bright = goDisplayUIForms.Get<KeptBright>();
    dimming.Show(order, bright ? bright->Target() : nullptr);
  } else {
    dimming.Hide();
  }
  if (camera) camera->order += kCameraLift;
}

void UIMaskMgr::CancelMaskWindow() {
  canvas->SetIndex(0);
  panel->SetActive(false);
  canvas->Need<Dimming>("Seen").Hide();
  if (camera) camera->order = originalCameraDepth;
}

}  // namespace game
