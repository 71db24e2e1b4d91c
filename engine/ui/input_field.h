#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/ui/pointer_event.h"
#include "engine/ui/watched.h"

namespace engine {

class Text;

// One line that the player types, shown by its child "Text"; the child "Placeholder", if any, shows while it is empty.
// A tap gives it the focus. Enter, a press elsewhere or being switched off ends the editing.
class InputField : public Component, public PressHandler {
 public:
  using Component::Component;
  void Fields(auto& f) { f("text", text.value), f("digitsOnly", digitsOnly), f("limit", limit); }
  void Create() override;
  void Disabled() override { Unfocus(); }
  void OnTap(const PointerEvent&) override { Focus(); }

  const std::string& GetText() const { return text.value; }
  // Drops what the field doesn't take.
  void SetText(std::string_view wanted);

  void Focus();
  void Unfocus();
  bool Focused() const;
  // Once in each step while it has the focus; the scene sees to it while no steps run.
  void TakeInput();

  Event<std::string> changed, ended;
  bool digitsOnly = false;
  int limit = 0;  // characters; 0: any number

 private:
  void Advance() override { TakeInput(); }
  void Show(const std::string& shown);
  bool PressedElsewhere() const;
  void MoveCaret();

  Watched<std::string> text;
  Ref<Text> label;
  Ref<Object> caret;
  int focusedSteps = 0;
};

}  // namespace engine
