#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/motion/rig.h"

namespace engine {

// A figure of parts that plays several clips at once, each on a track of its own; higher tracks win. It stands still
// while it is off and goes on where it was. A clip or skin that isn't there changes nothing and is logged once.
class Skeleton : public Component {
 public:
  static constexpr int kTracks = 4;

  using Component::Component;
  void Fields(auto& f) {
    f("clips", clips), f("play", firstClip), f("loop", firstLoops), f("skin", firstSkin), f("timeScale", timeScale);
  }

  // Returns the clip's length.
  float Play(int track, std::string_view clip, bool loop);
  // Plays the clip after the last one of the track: `delay` seconds after that one's start or, for 0 or less, that long
  // before its end. On an empty track the delay counts from now.
  void Queue(int track, std::string_view clip, bool loop, float delay = 0);
  void FadeOut(int track, float seconds);
  void Clear(int track);
  void ClearAll();
  // Goes back to the skin and clip with which it was made.
  void Restart();

  void SetSkin(std::string_view skin);
  std::string_view Skin() const { return wornSkin; }
  void SetMirrored(bool mirrored);

  std::vector<std::string_view> Clips() const;
  std::vector<std::string_view> Skins() const;
  bool Has(std::string_view clip) const { return set && set->Find(clip); }
  float Length(std::string_view clip) const { return Has(clip) ? set->Find(clip)->length : 0; }
  std::string_view Playing(int track) const;

  // For an owner that has switched `automatic` off.
  void AdvanceBy(double seconds);

  void Create() override;

  float timeScale = 1;
  bool automatic = true;
  Event<int, std::string_view> completed;  // track and clip, at each end, those of loops included

 private:
  struct Queued {
    const Clip* clip;
    bool loop;
    float delay;
  };
  struct Lane {
    Playhead head;
    bool loop = false;
    double age = 0, fadeSeconds = 0, fadeLeft = 0;
    std::vector<Queued> queue;
    unsigned entries = 0;
  };

  void Advance() override;
  void AdvanceLane(int track, double seconds);
  void Enter(Lane& lane, const Clip* clip, bool loop);
  void Show();
  void LogMissing(std::string_view kind, std::string_view name) const;

  std::string clips, firstClip, firstSkin;
  std::string_view wornSkin;
  bool firstLoops = true;
  const ClipSet* set = nullptr;
  Rig rig{object};
  std::array<Lane, kTracks> lanes;
};

}  // namespace engine
