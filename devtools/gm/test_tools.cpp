#include "devtools/gm/test_tools.h"

#include "engine/content/template.h"
#include "engine/core/scene.h"
#include "frame/context.h"
#include "frame/context_link.h"
#include "frame/settings.h"
#include "frame/test_mode_in_editor.h"

namespace game {

void ShowTestTools(Context& context) {
  const std::string name = context.settings.scene.empty() ? "GameTools" : "SceneTools";
  engine::Object& startGame = context.scene.root.Need(kStartObject);
  if (context.Get<TestModeInEditor>().testModeInEditor && !startGame.Find(name)) {
    engine::Instantiate("devtools/" + name, startGame);
  }
}

}  // namespace game
