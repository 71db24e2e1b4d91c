#pragma once

#include <string>
#include <string_view>

#include "engine/core/component.h"
#include "engine/core/ordered_map.h"
#include "engine/motion/rig.h"

namespace engine {

// Plays the states of a clip file on its object and the parts below. Switched on, it begins in the first state; off or
// disabled it stands still. Once a step it looks at its transitions, then time moves and events are raised through
// `Component::ClipEvent`; those at the end come before the state is left.
class ClipPlayer : public Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("clips", clips); }

  // Takes another file (its path below assets/clips) and restarts.
  void SetClips(std::string_view path);

  // Takes effect at once, enables the player and returns the state's length: `co_await Seconds(player.Play("open"))`.
  // `from` is in seconds. An unknown state changes nothing and returns 0.
  float Play(std::string_view state, float from = 0);
  bool Has(std::string_view state) const { return set && set->Find(state); }
  float Length(std::string_view state) const;

  // A trigger stays set until a transition uses it or it is reset.
  void Trigger(std::string_view name) { Set(name, 1); }
  void Reset(std::string_view name) { Set(name, 0); }
  void Set(std::string_view name, int value);
  int Get(std::string_view name) const;

  std::string_view State() const { return head.clip ? std::string_view(head.clip->state) : ""; }
  std::string_view Clip() const { return head.clip ? std::string_view(head.clip->name) : ""; }
  float Time() const { return static_cast<float>(head.time); }

  void Create() override { SetClips(clips); }
  void Enabled() override;
  void Disabled() override { stale = true; }

  float speed = 1;  // of the clips' time; the lengths that it returns are those at 1

 private:
  void Advance() override;
  void Enter(const engine::Clip& clip, float from);
  void FollowTransition(bool atEnd);

  std::string clips;
  const ClipSet* set = nullptr;
  Rig rig{object};
  Playhead head;
  OrderedMap<std::string, int> parameters;
  unsigned entries = 0;    // tells whether an event's handler has started another state
  bool unchecked = false;  // state or parameters have changed since the transitions were last looked at
  bool stale = false;      // it has been off
};

}  // namespace engine
