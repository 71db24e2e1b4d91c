#include "engine/system/input.h"

#include <algorithm>

#include "engine/core/log.h"

namespace engine {

bool Input::KeyPressed(std::string_view key) const {
  return std::ranges::count(keyChanges, KeyChange{Keystroke::Pressed, std::string(key)}) > 0;
}

bool Input::KeyReleased(std::string_view key) const {
  return std::ranges::count(keyChanges, KeyChange{Keystroke::Released, std::string(key)}) > 0;
}

bool Input::KeyHeld(std::string_view key) const { return KeyReleased(key) || std::ranges::count(held, key) > 0; }

void Input::Press(Vec2 position, int finger) { nextTouches.push_back({finger, position, TouchPhase::Began}); }

void Input::Move(Vec2 position, int finger) { nextTouches.push_back({finger, position, TouchPhase::Moved}); }

void Input::Release(Vec2 position, int finger) { nextTouches.push_back({finger, position, TouchPhase::Ended}); }

void Input::PressKey(std::string_view key) { nextKeyChanges.push_back({Keystroke::Pressed, std::string(key)}); }

void Input::ReleaseKey(std::string_view key) { nextKeyChanges.push_back({Keystroke::Released, std::string(key)}); }

void Input::Type(std::string_view text) { nextKeyChanges.push_back({Keystroke::Typed, std::string(text)}); }

void Input::BeginStep(Log& log) {
  if (!touches.empty() || !nextTouches.empty()) TakeTouches();
  if (!nextKeyChanges.empty() || !keyChanges.empty() || !typed.empty()) TakeKeys();
  if (!keyChanges.empty()) log.Guard("keys", [this] { keysChanged.Raise(); });
}

void Input::TakeKeys() {
  typed.clear();
  keyChanges.clear();
  auto next = nextKeyChanges.begin();
  for (; next != nextKeyChanges.end(); ++next) {
    if (next->stroke == Keystroke::Typed) {
      if (!keyChanges.empty()) break;
      typed += next->text;
      continue;
    }
    if (std::ranges::count(keyChanges, *next) > 0) break;
    keyChanges.push_back(*next);
    std::erase(held, next->text);
    if (next->stroke == Keystroke::Pressed) held.push_back(next->text);
  }
  nextKeyChanges.erase(nextKeyChanges.begin(), next);
}

void Input::TakeTouches() {
  std::erase_if(touches, [](const Touch& touch) { return touch.phase == TouchPhase::Ended; });
  for (Touch& touch : touches) touch.phase = TouchPhase::Other;

  std::vector<Touch> later;
  for (const Touch& change : nextTouches) {
    const bool fingerWaits = std::ranges::count(later, change.finger, &Touch::finger) > 0;
    if (fingerWaits || !Take(change)) later.push_back(change);
  }
  nextTouches = std::move(later);
}

// False if the finger already has another phase in this step.
bool Input::Take(const Touch& change) {
  const auto touch = std::ranges::find(touches, change.finger, &Touch::finger);
  if (touch == touches.end()) {
    if (change.phase == TouchPhase::Began) touches.push_back(change);
    return true;
  }
  const bool movesOn = touch->phase == TouchPhase::Moved && change.phase == TouchPhase::Moved;
  if (touch->phase != TouchPhase::Other && !movesOn) return false;
  if (change.phase != TouchPhase::Moved || change.position != touch->position) *touch = change;
  return true;
}

}  // namespace engine
