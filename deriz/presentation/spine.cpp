#include "deriz/presentation/spine.h"

#include <cmath>

#include "engine/core/object.h"
#include "engine/motion/skeleton.h"

namespace deriz {

int PlayLayered(engine::Skeleton& skeleton, std::span<const int> clipIndexes, const std::vector<bool>& loops) {
  const std::vector<std::string_view> clips = skeleton.Clips();
  skeleton.ClearAll();
  int track = -1;
  float start = 0;
  for (size_t i = 0; i < clipIndexes.size() && track + 1 < engine::Skeleton::kTracks; ++i) {
    if (clipIndexes[i] < 0 || clipIndexes[i] >= std::ssize(clips)) continue;
    const std::string_view clip = clips[clipIndexes[i]];
    const bool loop = i < loops.size() && loops[i];
    if (++track == 0) {
      skeleton.Play(track, clip, loop);
    } else {
      skeleton.Queue(track, clip, loop, start);
    }
    start += skeleton.Length(clip);
  }
  return track;
}

void EliminateSpine::InitialSpine() {
  animator = object.Get<engine::Skeleton>();
  if (!animator) return;
  animaClips = animator->Clips();
  skins = animator->Skins();
  originTimeScale = animator->timeScale;
  enableLoop = false;
  SetPlaying(false);
  completion = animator->completed.On([this](int track, std::string_view) { OnSpineComplete(track); });
}

void EliminateSpine::SetPlaying(bool playing) {
  shouldPlaySpine = playing;
  if (animator) animator->automatic = (playing && !held) || alwaysPlays;
}

void EliminateSpine::SetHeld(bool still) {
  held = still;
  SetPlaying(shouldPlaySpine);
}

void EliminateSpine::ActiveAnimator(bool shouldActive) { SetPlaying(shouldActive || enableLoop); }

bool EliminateSpine::LifeChanged(int lifeIndex, bool isDying) {
  const int position = isDying ? lifeIndex : lifeIndex + 1;
  if (!animator || lifeIndex < 0 || position >= std::ssize(indexMap) || position >= std::ssize(loopMap)) return false;
  enableLoop = loopMap[position];
  if (!HasClip(indexMap[position])) return false;
  Play(indexMap[position], enableLoop);
  return true;
}

void EliminateSpine::ChangeSkin(int index) {
  if (index < 0 || index >= std::ssize(skinMap) || skinMap[index] < 0 || skinMap[index] >= std::ssize(skins)) return;
  animator->SetSkin(skins[skinMap[index]]);
}

void EliminateSpine::Play(int index, bool loop) {
  if (HasClip(index)) Play(std::span(&index, 1), {loop});
}

void EliminateSpine::Play(std::span<const int> indexes, const std::vector<bool>& loops) {
  if (!animator || indexes.empty()) return;
  animator->timeScale = originTimeScale;
  lastClipIndex = PlayLayered(*animator, indexes, loops);
  enableLoop = !loops.empty() && loops.back();
}

void EliminateSpine::FlipX(bool flag) {
  if (animator) animator->SetMirrored(flag);
}

void EliminateSpine::FlipY(bool flag) {
  const engine::Vec2 scale = object.Scale();
  object.SetScale({scale.x, std::copysign(scale.y, flag ? -1.0f : 1.0f)});
}

void EliminateSpine::InitializeFall() {
  if (!HasClip(fallIdle)) return;
  alwaysPlays = true;
  SetPlaying(false);
  PlayLayered(*animator, std::span(&fallIdle, 1), {true});
}

void EliminateSpine::Fall() {
  if (HasClip(falling)) PlayLayered(*animator, std::span(&falling, 1));
}

void EliminateSpine::FallFinish() {
  if (HasClip(fallFinish) && HasClip(fallIdle)) PlayLayered(*animator, std::array{fallFinish, fallIdle}, {false, true});
}

void EliminateSpine::OnSpineComplete(int track) {
  if (!enableLoop && track == lastClipIndex) SetPlaying(false);
  if (onAnimationComplete) onAnimationComplete(track);
}

}  // namespace deriz
