#pragma once

#include <functional>
#include <map>
#include <string>
#include <utility>

#include "engine/core/component.h"

namespace deriz {

// Passes the clip events of its object on to whoever must react: the piece that it is a part of, or an owner that has
// asked for an event by its name. It handles three itself:
//
//   OnParticleAnimationDone  gives back the effect that it is a part of
//   OnBGCoverAnimationDone   switches its object off
//   SetAnimatorToDisable     stops its object's clips
class EliminateMessager : public engine::Component {
 public:
  using Component::Component;

  void ClipEvent(std::string_view name) override;

  // Replaces the callback that the event had.
  void Forward(std::string eventName, std::function<void()> callback) {
    callbacks[std::move(eventName)] = std::move(callback);
  }
  void AddOnAnimationDoneEvent(std::function<void()> callback) { Forward("OnAnimationDone", std::move(callback)); }
  void AddOnAnimationDoneEvent2(std::function<void()> callback) { Forward("OnAnimationDone2", std::move(callback)); }

  engine::Component* item = nullptr;

 private:
  std::map<std::string, std::function<void()>, std::less<>> callbacks;
};

}  // namespace deriz
