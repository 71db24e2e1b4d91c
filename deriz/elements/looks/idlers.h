// Components that give a piece a life of its own between moves. Each plays the skeleton beside it. No rule needs them.
#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace deriz {

class EliminateGrid;
class EliminateItem;

// Claps a while after it has come to rest or been uncovered, and now and then from there on.
class EliminatePanda : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("clapTime", firstClapTime), f("clapPeriod", clapPeriod); }
  void Start() override;
  void Update() override;

 private:
  float firstClapTime = 5, clapPeriod = 20;
  EliminateItem* item = nullptr;
  const EliminateGrid* lastCell = nullptr;
  bool wasCovered = false;
  double clapTime = 0;  // until the next clap
};

// Wears a random skin, and waves now and then.
class EliminateDoughnutBear : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("waveThreshold", waveThreshold); }
  void Enabled() override;
  int GetSkinIndex() const { return skinIndex; }

 private:
  engine::Routine Wave();

  float waveThreshold = 5;
  int skinIndex = 0;
};

// Plays one clip of the `EliminateSpine` beside it at regular intervals, unless that is playing something else.
class EliminatePiggyBankAnimation : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("idleIndex", idleIndex), f("idleThreshold", idleThreshold); }
  void Enabled() override { RefreshCD(); }
  void RefreshCD();

 private:
  engine::Routine PlayIdle();

  int idleIndex = 0;
  float idleThreshold = 10;
  engine::Handle idling;
};

struct RandomSpineClipGroup {
  std::vector<std::string> clips;
  std::string defaultClip;  // loops after them
  engine::Vec2 timeGap;     // the least and the most seconds that it waits after them
  bool infinite = true;
  int playTimes = 1;  // unless it is infinite

  void Fields(auto& f) {
    f("clips", clips), f("defaultClip", defaultClip), f("timeGap", timeGap);
    f("infinite", infinite), f("playTimes", playTimes);
  }
};

// Plays groups of clips, beginning with the first, and then in order or at random.
class EliminateRandomSpine : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("random", random), f("loop", loop), f("groups", groups); }
  void Enabled() override { Run(PlayGroups()); }

  bool random = false;
  bool loop = false;  // in their order: begin again after the last
  std::vector<RandomSpineClipGroup> groups;

 private:
  engine::Routine PlayGroups();
  // Returns the seconds until the next.
  float Play(const RandomSpineClipGroup& group) const;
};

}  // namespace deriz
