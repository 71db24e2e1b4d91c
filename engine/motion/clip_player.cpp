#include "engine/motion/clip_player.h"

#include "engine/content/assets.h"
#include "engine/core/scene.h"

namespace engine {

void ClipPlayer::SetClips(std::string_view path) {
  if (head.clip) rig.ResetPoses(*head.clip);
  set = path.empty() ? nullptr : scene.assets.Load<ClipSet>(path);
  rig.Bind(set);
  head = {};
  ++entries;
  if (set && !set->clips.empty()) Enter(set->clips.front(), 0);
}

float ClipPlayer::Play(std::string_view state, float from) {
  const engine::Clip* clip = set ? set->Find(state) : nullptr;
  if (!clip) return 0;
  enabled = true;
  Enter(*clip, from);
  return clip->length;
}

float ClipPlayer::Length(std::string_view state) const { return Has(state) ? set->Find(state)->length : 0; }

void ClipPlayer::Set(std::string_view name, int value) {
  if (Get(name) == value) return;
  parameters[std::string(name)] = value;
  unchecked = true;
  SetAdvancing(true);
}

int ClipPlayer::Get(std::string_view name) const {
  const int* value = parameters.Find(name);
  return value ? *value : 0;
}

void ClipPlayer::Enabled() {
  if (head.clip && (std::exchange(stale, false) || head.clip != &set->clips.front())) Enter(set->clips.front(), 0);
}

void ClipPlayer::Enter(const engine::Clip& clip, float from) {
  if (head.clip) rig.ResetPoses(*head.clip);
  head = {&clip, from};
  while (head.nextEvent < clip.events.size() && clip.events[head.nextEvent].time < from) ++head.nextEvent;
  ++entries;
  unchecked = true;
  SetAdvancing(true);
  rig.Apply(clip, from);
}

void ClipPlayer::Advance() {
  if (!head.clip) return SetAdvancing(false);
  if (std::exchange(unchecked, false)) FollowTransition(/*atEnd=*/false);

  const unsigned entry = entries;
  const auto raise = [&](std::string_view name) {
    RaiseClipEvent(object, name);
    return entries == entry && object.ActiveInTree();
  };
  const bool atEnd = head.Advance(kStepSeconds * speed, head.clip->loop, raise);
  if (entries != entry || !object.ActiveInTree()) return;
  if (!head.clip->tracks.empty()) rig.Apply(*head.clip, Time());
  if (atEnd) FollowTransition(/*atEnd=*/true);
  if (head.ended && !unchecked) SetAdvancing(false);
}

void ClipPlayer::FollowTransition(bool atEnd) {
  using When = engine::Clip::Transition::When;
  const auto holds = [&](const engine::Clip::Transition& transition) {
    if (atEnd || transition.when == When::End) return atEnd && transition.when == When::End;
    if (transition.when == When::Trigger) return Get(transition.parameter) != 0;
    return transition.to != State() &&
           (Get(transition.parameter) == transition.value) == (transition.when == When::Equal);
  };
  for (const auto* transitions : {&set->fromAnyState, &head.clip->transitions}) {
    for (const auto& transition : *transitions) {
      if (!holds(transition)) continue;
      if (transition.when == When::Trigger) Reset(transition.parameter);
      return Enter(*set->Find(transition.to), 0);
    }
  }
}

}  // namespace engine
