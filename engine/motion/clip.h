#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/math.h"
#include "engine/motion/curve.h"

namespace engine {

class Assets;

// How one value of one part changes over time.
struct Track {
  enum class Kind { Move, Turn, Scale, Fade, Show, Picture, Tint };
  struct Key {
    float time = 0;
    Color value;  // as many of its four numbers as the kind needs
    std::string picture;
    Ease ease = Ease::Linear;  // of the way to this key
  };

  // The last key at or before `time`, else the first.
  const Key& KeyAt(float time) const;
  Color ValueAt(float time) const;

  Kind kind = Kind::Move;
  int part = 0;  // index into `ClipSet::parts`
  std::vector<Key> keys;
};

// A state of a clip player, or a clip of a skeleton.
struct Clip {
  struct Moment {
    float time = 0;
    std::string name;
  };
  struct Transition {
    enum class When { Trigger, Equal, Unequal, End };
    When when = When::End;
    std::string parameter;
    int value = 0;
    std::string to;
  };

  std::string state, name;  // the same, unless the file says otherwise
  float length = 0;
  bool loop = false;
  std::vector<Track> tracks;
  std::vector<Moment> events;  // in the order of their times
  std::vector<Transition> transitions;
};

// A file below assets/clips; assets/templates/README.md has the format.
struct ClipSet {
  static constexpr std::string_view kFolder = "clips", kExtension = ".clips";
  static ClipSet Parse(std::string_view text, Assets& assets);

  const Clip* Find(std::string_view state) const;

  std::vector<std::string> parts;  // paths below the player's object
  std::vector<Clip> clips;         // a player begins with the first
  std::vector<Clip> skins;
  std::vector<Clip::Transition> fromAnyState;
};

}  // namespace engine
