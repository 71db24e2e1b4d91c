#include "deriz/presentation/animator.h"

#include <algorithm>

#include "engine/motion/clip_player.h"

namespace deriz {
namespace {

using ClipPair = std::pair<std::string, std::string>;

// Triggers.
constexpr std::string_view animaDestroyName = "destroy";
constexpr std::string_view animaBornName = "born";
constexpr std::string_view animaFallName = "fall";
constexpr std::string_view animaFallFinishName = "fallFinish";
constexpr std::string_view animaSyntheticMoveName = "synthetic";
constexpr std::string_view animaSyntheticDestroyName = "syntheticdestroy";
constexpr std::string_view animaPropBornName = "propborn";

// Flags and numbers.
constexpr std::string_view animaSpawnName = "spawn";
constexpr std::string_view animaShineShakeName = "shineShake";
constexpr std::string_view animaFallDirection = "direction";
constexpr std::string_view animaLifeName = "life";

}  // namespace

std::string_view EliminateAnimator::AnimationClipOverrides::Get(std::string_view baseClip) const {
  const auto found = std::ranges::find(pairs, baseClip, &ClipPair::first);
  return found == pairs.end() ? std::string_view() : found->second;
}

void EliminateAnimator::AnimationClipOverrides::Set(std::string_view baseClip, std::string overrideClip) {
  const auto found = std::ranges::find(pairs, baseClip, &ClipPair::first);
  if (found != pairs.end()) found->second = std::move(overrideClip);
}

void EliminateAnimator::Play(engine::ClipPlayer* animator, std::string_view stateName, float normalizedTime) {
  if (animator) animator->Play(stateName, normalizedTime > 0 ? normalizedTime * animator->Length(stateName) : 0);
}

bool EliminateAnimator::IsPlayClip(const engine::ClipPlayer* animator, std::string_view clipName) {
  return animator && (animator->Clip().empty() || animator->Clip() == clipName);
}

bool EliminateAnimator::IsPlayState(const engine::ClipPlayer* animator, std::string_view stateName) {
  return animator && animator->State() == stateName;
}

std::string_view EliminateAnimator::SwitchFailState(EliminateDirection direction) {
  constexpr std::string_view kStates[] = {"switchUp", "switchDown", "switchLeft", "switchRight", ""};
  return kStates[ToInt(direction)];
}

void EliminateAnimator::InitialAnimator(engine::ClipPlayer* player) {
  animator = player;
  SetEnable(true);
  SetSpeed(1);
  for (const std::string_view parameter :
       {animaSpawnName, animaDestroyName, animaBornName, animaFallName, animaFallFinishName, animaSyntheticMoveName,
        animaSyntheticDestroyName, animaPropBornName, animaShineShakeName}) {
    Set(parameter, 0);
  }
}

void EliminateAnimator::SetEnable(bool enable) {
  if (animator) animator->enabled = enable;
}

void EliminateAnimator::SetLife(int life) { Set(animaLifeName, life); }

void EliminateAnimator::SetSpeed(float speed) {
  if (animator) animator->speed = speed;
}

void EliminateAnimator::Born(bool isPropBorn, bool isBonusTime) {
  Play(animator, isBonusTime ? "bonus_time_prop_show" : isPropBorn ? "propshow" : "itemshow");
}

void EliminateAnimator::StartFall(bool isSpawnFall) {
  Set(animaSpawnName, isSpawnFall);
  Trigger(animaFallName);
}

void EliminateAnimator::FinishFall(EliminateDirection direction) {
  Set(animaFallDirection, ToInt(direction));
  Set(animaSpawnName, 0);
  Set(animaFallName, 0);
  Trigger(animaFallFinishName);
}

void EliminateAnimator::OnFallFinishAnimaDone(bool falling) {
  SetSpeed(1);
  if (falling) return;
  for (const std::string_view parameter : {animaFallName, animaSpawnName, animaFallFinishName}) Set(parameter, 0);
}

void EliminateAnimator::NormalDestroy() { Trigger(animaDestroyName); }

engine::Routine EliminateAnimator::DelayNormalDestroy(float delay) {
  co_await engine::Seconds(delay);
  NormalDestroy();
}

void EliminateAnimator::SyntheticDestroy() { Trigger(animaSyntheticDestroyName); }

void EliminateAnimator::ShineShake() { Trigger(animaShineShakeName); }

void EliminateAnimator::StopShineShake() { Set(animaShineShakeName, 0); }

void EliminateAnimator::PlayClick() {
  if (IsPlayClip(animator, animaClipIdleName)) Play(animator, animaClickName);
}

void EliminateAnimator::PlaySwitchFail(EliminateDirection direction) {
  if (!IsPlayClip(animator, animaClipIdleName)) return;
  Play(animator, SwitchFailState(direction));
  SetEnable(true);
}

void EliminateAnimator::Set(std::string_view name, int value) {
  if (animator) animator->Set(name, value);
}

void EliminateAnimator::Trigger(std::string_view name) {
  Set(name, 1);
  SetEnable(true);
}

}  // namespace deriz
