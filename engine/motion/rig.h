#pragma once

#include <vector>

#include "engine/core/object.h"
#include "engine/motion/clip.h"

namespace engine {

class Paintable;

// Applies the tracks of a clip set to the objects that they name. Tracks of parts that aren't there do nothing.
class Rig {
 public:
  explicit Rig(Object& root) : root(root) {}

  void Bind(const ClipSet* clips);
  // With a weight below 1, poses move only that share of the way from where they are.
  void Apply(const Clip& clip, float time, float weight = 1);
  // Resets the clip's poses, but not what it showed, hid, tinted or gave another picture.
  void ResetPoses(const Clip& clip);

 private:
  struct Part {
    Ref<Object> object;
    Paintable* paint = nullptr;  // kept, since looking it up costs more than all else that a track does
  };

  // Null while there is no such object.
  Part* Find(int index);
  static void ApplyTrack(const Track& track, Part& part, float time, float weight);

  Object& root;
  const ClipSet* set = nullptr;
  std::vector<Part> parts;
};

// How far a clip has played. Its time is counted in steps, like every wait.
struct Playhead {
  // Moves on, calls `raise` for each event on the way and returns whether an end was reached; a loop carries the rest
  // over. `raise` returns false if it has started another clip, and then nothing more happens.
  template <class Raise>
  bool Advance(double seconds, bool loop, Raise raise) {
    if (ended) return false;
    time += seconds;
    for (; nextEvent < clip->events.size() && Reached(time, clip->events[nextEvent].time);) {
      if (!raise(clip->events[nextEvent++].name)) return false;
    }
    if (!Reached(time, clip->length)) return false;
    ended = !loop;
    time = loop && clip->length > 0 ? std::fmod(std::fmax(time - clip->length, 0), clip->length) : clip->length;
    if (loop) nextEvent = 0;
    return true;
  }

  const Clip* clip = nullptr;
  double time = 0;
  size_t nextEvent = 0;
  bool ended = false;
};

// Calls `ClipEvent` on every component of the object.
void RaiseClipEvent(Object& object, std::string_view name);

}  // namespace engine
