#pragma once

#include <functional>
#include <string>

#include "engine/core/component.h"
#include "engine/ui/pointer_event.h"
#include "engine/ui/watched.h"

namespace engine {

class Text;

// What the player types, shown by its child "Text"; the child "Placeholder", if any, shows while it is empty. A tap
// gives it the focus, and a further one places the caret. Enter, a press elsewhere or being switched off ends the
// editing. The back key only takes the focus away.
class InputField : public Component, public PressHandler {
 public:
  using Component::Component;
  void Fields(auto& f) {
    f("text", text.value), f("digitsOnly", digitsOnly), f("limit", limit), f("keepsFocus", keepsFocus);
  }
  void Create() override;
  void Disabled() override { Unfocus(); }
  void OnTap(const PointerEvent& event) override;

  const std::string& GetText() const { return text.value; }
  // Drops what the field doesn't take.
  void SetText(std::string_view wanted);

  void Focus();
  void Unfocus();
  void Leave();  // without raising `ended`
  bool Focused() const;
  // Called in each step while it has the focus. While no steps run, the scene calls it.
  void TakeInput();

  Event<std::string> changed, ended;
  // May refuse a text. It is asked about each character that comes in, and a refused one is left out.
  std::function<bool(const std::string& text)> allows;
  bool digitsOnly = false;
  int limit = 0;            // characters; 0: any number
  bool keepsFocus = false;  // after Enter, for the next line; nothing else ends a line

 private:
  void Advance() override { TakeInput(); }
  bool Takes(std::u32string_view codes) const;
  std::u32string AcceptedPart(std::string_view wanted) const;
  void Insert(std::u32string_view typed);
  void Erase(int first);
  void Store(std::u32string_view codes);
  void Show(const std::string& shown);
  bool PressedElsewhere() const;
  void TakeArrows();
  int Nearest(Vec2 cursor) const;
  void ShowCaret();
  void KeepCaretInSight();

  Watched<std::string> text;
  Ref<Text> label;
  Ref<Object> caret;
  int caretAt = 0;  // the character before which it stands
  int focusedSteps = 0;
};

}  // namespace engine
