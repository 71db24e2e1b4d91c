#include "deriz/display/level_display.h"

#include <algorithm>
#include <stdexcept>

#include "deriz/manager/eliminate_manager.h"
#include "deriz/manager/level_run.h"
#include "deriz/words/item_names.h"
#include "engine/content/assets.h"
#include "engine/core/scene.h"
#include "engine/draw/camera.h"
#include "engine/draw/stage.h"
#include "engine/ui/rect.h"

namespace deriz {
namespace {

constexpr float kReferenceHeight = 1280;
constexpr float kMinScale = 0.445f;

void FitToScreen(const engine::Object& root, const DisplayLook& look) {
  const engine::Screen& screen = root.scene.screen;
  const float canvasHeight = root.Need<engine::Rect>("gaming").Height();

  // A canvas that is higher than the reference has already shrunk all that is on it.
  const float scale = AspectScale(screen) * canvasHeight / kReferenceHeight;
  for (const std::string& path : look.fixScaleTransforms) root.Need(path).SetScale(scale);

  const float notch = engine::Clamp01(static_cast<float>(screen.unsafe.top) / screen.height) * canvasHeight;
  for (const std::string& path : look.topOffsetRectTransforms) {
    auto& rect = root.Need<engine::Rect>(path);
    rect.SetAnchored(rect.Anchored() - engine::Vec2(0, notch));
  }
}

std::vector<engine::Hold> KeepPages(engine::Stage& stage, const DisplayLook& look) {
  std::vector<engine::Hold> pages;
  for (const std::string& beginning : look.keptPages) pages.push_back(stage.pages.Keep(beginning));
  return pages;
}

engine::Object& Build(LevelRun& run, const DisplayLook& look) {
  engine::Camera& baseCamera = run.manager.baseCamera;
  engine::Object* root = run.manager.pool.GetInstance(EliminateConstant::UI_WHOLE, baseCamera.object);
  if (!root) throw std::runtime_error("the template of a level's display is missing");

  auto& maskCamera = root->Need<engine::Camera>("maskCamera");
  maskCamera.SetSize(baseCamera.Size());
  maskCamera.enabled = false;
  FitToScreen(*root, look);
  return *root;
}

}  // namespace

float AspectScale(const engine::Screen& screen) {
  const float aspect = static_cast<float>(screen.width) / screen.height;
  return std::clamp((aspect - 0.25f) * 1.776f + kMinScale, kMinScale, 1.0f);
}

LevelDisplay::LevelDisplay(LevelRun& run)
    : backdrop(run),
      look(run.scene.assets.Settings<DisplayLook>(EliminateConstant::UI_WHOLE)),
      pages(KeepPages(run.scene.stage, look)),
      root(Build(run, look)),
      removal([this] { root.Destroy(); }),
      coverUI(run, root.Need("cover"), root.Need<engine::Camera>("maskCamera"), look),
      gamingUI(run, root.Need("gaming/gaming"), look) {}

}  // namespace deriz
