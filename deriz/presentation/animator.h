#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "deriz/words/enums.h"
#include "engine/core/routine.h"

namespace engine {
class ClipPlayer;
}

namespace deriz {

// Drives the clip player of a piece's "show" object through the states and parameters that all pieces share. The player
// is switched on for each motion and off again once the piece idles. Without a player every call does nothing.
class EliminateAnimator {
 public:
  static constexpr std::string_view animaStateIdleName = "idle";
  static constexpr std::string_view animaClipIdleName = "item_idle";
  static constexpr std::string_view animaClickName = "click";
  static constexpr std::string_view animaLightningShakeStateName = "lightningShake";

  // Pairs of a clip and the one that is to play in its place. If a clip is listed twice, the first pair counts.
  struct AnimationClipOverrides {
    explicit AnimationClipOverrides(size_t capacity) { pairs.reserve(capacity); }

    // For a clip without a pair, `Get` returns an empty name and `Set` does nothing.
    std::string_view Get(std::string_view baseClip) const;
    void Set(std::string_view baseClip, std::string overrideClip);

    std::vector<std::pair<std::string, std::string>> pairs;
  };

  // For any player of the module. A state that it doesn't have changes nothing.
  static void Play(engine::ClipPlayer* animator, std::string_view stateName, float normalizedTime = 0);
  // Also true for a player that plays no clip at all.
  static bool IsPlayClip(const engine::ClipPlayer* animator, std::string_view clipName);
  static bool IsPlayState(const engine::ClipPlayer* animator, std::string_view stateName);
  // The state that bumps a piece in this direction; empty for None.
  static std::string_view SwitchFailState(EliminateDirection direction);

  void InitialAnimator(engine::ClipPlayer* player);
  engine::ClipPlayer* Player() const { return animator; }
  explicit operator bool() const { return animator != nullptr; }

  void SetEnable(bool enable);
  void SetLife(int life);
  // Lasts until the piece has next landed.
  void SetSpeed(float speed);
  void PlayDefaultIdle() { Play(animator, animaStateIdleName); }

  void Born(bool isPropBorn, bool isBonusTime);
  void StartFall(bool isSpawnFall);
  void FinishFall(EliminateDirection direction);
  void OnFallFinishAnimaDone(bool falling);
  void NormalDestroy();
  engine::Routine DelayNormalDestroy(float delay);
  void SyntheticDestroy();
  void ShineShake();
  void StopShineShake();
  void BubbleChangeHide() { Play(animator, "bubble_hide"); }
  void BubbleChangeShow() { Play(animator, "bubble_show"); }
  void LightningShake() { Play(animator, animaLightningShakeStateName); }
  void Jump() { Play(animator, "jump"); }
  // These two do nothing unless the piece idles.
  void PlayClick();
  void PlaySwitchFail(EliminateDirection direction);

 private:
  void Set(std::string_view name, int value);
  // Also switches the player on.
  void Trigger(std::string_view name);

  engine::ClipPlayer* animator = nullptr;
};

}  // namespace deriz
