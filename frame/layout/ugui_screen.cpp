#include "frame/layout/ugui_screen.h"

#include "engine/core/scene.h"
#include "engine/ui/canvas.h"
#include "engine/ui/rect.h"
#include "frame/forms/sys_define.h"

namespace game {

void UGUIScreen::GetUGUIScreen(const engine::Scene& scene) {
  const std::vector<engine::Object*> roots = scene.Tagged(SysDefine::SYS_TAG_CANVAS);
  if (roots.empty()) return;
  UGUICanvas = roots.front()->Get<engine::Canvas>();
  UGUIScreenSize = engine::Rect::Of(*roots.front()).Size();
}

}  // namespace game
