/*
 * Wires a named button to an action, with the click sound played before the action runs.
 */
#include "social/widgets/controls.h"

#include "engine/ui/button.h"
#include "frame/forms/tavrin_helper.h"
#include "frame/sound_mgr.h"

namespace game {

void OnClick(engine::Component& owner, std::string_view button, std::function<void()> action) {
  engine::Object* found = TavrinHelper::FindTheChildNode(owner.object, button);
  // Falls back to Need when the search by name finds no child.
  engine::Object& control = found ? *found : owner.object.Need(button);
  // The owner keeps the subscription, and the action is moved into it, so whatever the action
  // captures must live as long.
  owner.Keep(control.Need<engine::Button>().tapped.On([&context = ContextOf(control), action = std::move(action)] {
    Click(context);
    action();
  }));
}

void Click(Context& context) { context.sound.PlayAudioEffect("UI_Btn"); }

}  // namespace game
