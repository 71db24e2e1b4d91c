#pragma once

#include <functional>
#include <span>
#include <string_view>
#include <vector>

#include "engine/core/component.h"

namespace engine {
class Skeleton;
}

namespace deriz {

// Plays clips, given by their positions in the skeleton's list, one after another and each on a track of its own. Those
// that `loops` has no entry for play once. Positions outside the list are left out. Returns the last track.
int PlayLayered(engine::Skeleton& skeleton, std::span<const int> clipIndexes, const std::vector<bool>& loops = {});

// Chooses the clips and skins of the skeleton on its object by the life of a piece. The skeleton stands still unless it
// has something to play. Without a skeleton, and for an index outside a list, nothing happens.
class EliminateSpine : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) {
    f("indexMap", indexMap), f("loopMap", loopMap), f("skinMap", skinMap);
    f("falling", falling), f("fallFinish", fallFinish), f("fallIdle", fallIdle);
  }

  void InitialSpine();
  // A looping clip plays on either way.
  void ActiveAnimator(bool shouldActive);
  // While pages move, it stands still unless it has a `fallIdle` clip.
  void SetHeld(bool still);
  bool IsSpinePlaying() const { return shouldPlaySpine; }

  // Position 0 of the maps is the death, position i + 1 the life index i. False if there is no clip for it.
  bool LifeChanged(int lifeIndex, bool isDying);
  void ChangeSkin(int index);
  void Play(int index, bool loop = false);
  void Play(std::span<const int> indexes, const std::vector<bool>& loops);
  void FlipX(bool flag);
  void FlipY(bool flag);

  // With a `fallIdle` clip the skeleton never stands still.
  void InitializeFall();
  void Fall();
  void FallFinish();

  // Replaces the callback that was set before. The argument is the track.
  void AddOnCompleteEvent(std::function<void(int)> callback) { onAnimationComplete = std::move(callback); }

 private:
  bool HasClip(int index) const { return index >= 0 && index < std::ssize(animaClips); }
  void SetPlaying(bool playing);
  void OnSpineComplete(int track);

  std::vector<int> indexMap, skinMap;
  std::vector<bool> loopMap;
  int falling = -1, fallFinish = -1, fallIdle = -1;

  engine::Skeleton* animator = nullptr;
  std::vector<std::string_view> animaClips, skins;
  engine::Hold completion;
  std::function<void(int)> onAnimationComplete;
  float originTimeScale = 1;
  int lastClipIndex = 0;  // the track whose end stops the skeleton
  bool shouldPlaySpine = false;
  bool enableLoop = false;
  bool alwaysPlays = false;
  bool held = false;
};

}  // namespace deriz
