#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/event.h"
#include "engine/core/math.h"

namespace engine {

class Log;

enum class TouchPhase { Began, Moved, Ended, Other };

struct Touch {
  int finger = 0;
  Vec2 position;  // in screen pixels
  TouchPhase phase = TouchPhase::Began;
};

// Touches, keys and typed text as one step sees them. The window, tests and the pilot all put theirs in here.
class Input {
 public:
  // Keys are known by their lower-case names: "a", "f5", "space", "return", "backspace" ...
  static constexpr std::string_view kBackKey = "escape";

  // In the order in which the fingers came down. A finger has one phase a step, so a quick tap takes two steps.
  std::span<const Touch> Touches() const { return touches; }
  bool KeyPressed(std::string_view key) const;
  bool KeyReleased(std::string_view key) const;
  // Also if it was released in this step, or a slow frame would lose key combinations.
  bool KeyHeld(std::string_view key) const;
  // Text that was typed before any key of this step was pressed or released. What was typed after that waits for the
  // next step, so that the order is kept.
  std::string_view Typed() const { return typed; }
  Event<> keysChanged, back;

  // These show from the next step on.
  void Press(Vec2 position, int finger = 0);
  void Move(Vec2 position, int finger = 0);
  void Release(Vec2 position, int finger = 0);
  void PressKey(std::string_view key);
  void ReleaseKey(std::string_view key);
  void Type(std::string_view text);

  void BeginStep(Log& log);

 private:
  enum class Keystroke { Pressed, Released, Typed };
  struct KeyChange {
    Keystroke stroke;
    std::string text;  // the key's name, or what was typed
    bool operator==(const KeyChange&) const = default;
  };
  void TakeKeys();
  void TakeTouches();
  bool Take(const Touch& change);

  std::vector<Touch> touches, nextTouches;
  std::vector<KeyChange> keyChanges, nextKeyChanges;
  std::vector<std::string> held;
  std::string typed;
};

}  // namespace engine
