#include "deriz/presentation/particle.h"

#include <algorithm>
#include <map>

#include "deriz/presentation/effect_parts.h"
#include "deriz/presentation/effects.h"
#include "deriz/presentation/spine.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/skeleton.h"

namespace deriz {
namespace {

using enum EliminateItemType;

constexpr EliminateItemType kPopTypes[] = {Deriz1,   Deriz2, Deriz3,  Deriz4,   Deriz5,
                                           Exchange, Bomb,   Horizon, Vertical, Missle};

// The part of a special piece that has its skeleton, in the order of the item types.
constexpr std::string_view kBornParts[] = {"missle", "vertical", "horizon", "bomb", "exchange"};

constexpr int kSeedCount = 9999;

}  // namespace

bool EliminateParticle::Beam::StopsNow() const {
  constexpr float kNoLimit = -0.5f;
  if (distance <= kNoLimit || !Flies() || !origin) return false;
  if (engine::Distance(body->World(), origin->World()) <= distance) return false;
  body->SetActive(false);
  return true;
}

engine::Object* EliminateParticle::Part(std::string_view path) const {
  if (path.empty()) return nullptr;
  return path == "." ? &object : object.Find(path);
}

template <class C>
C* EliminateParticle::FindPart(std::string_view path) const {
  const engine::Object* part = Part(path);
  return part ? part->Get<C>() : nullptr;
}

void EliminateParticle::Show(std::string_view path, bool shown) const {
  if (engine::Object* part = Part(path)) part->SetActive(shown);
}

void EliminateParticle::Create() {
  particle = FindPart<engine::Particles>(particlePath);
  if (!particle && !particlePath.empty()) {
    scene.log.WarningOnce(engine::Format("{0} never ends: it has no particles {1}", object.Name(), particlePath));
  }
  oppositeParticle = FindPart<engine::Particles>(oppositeParticlePath);
  for (Beam* beam : {&forward, &opposite}) {
    beam->body = Part(beam->path);
    beam->origin = Part(beam->originPath);
  }
}

void EliminateParticle::Update() {
  if (!manager) return;
  if (particle && !particle->Playing() && !(oppositeParticle && oppositeParticle->Playing())) return ReleaseParticle();
  if (hook) object.SetWorld(hook->World());
  if (forward.StopsNow() && !opposite.Flies()) return ReleaseParticle();
  if (opposite.StopsNow() && !forward.Flies()) ReleaseParticle();
}

void EliminateParticle::ClipEvent(std::string_view name) {
  if (name == "OnAnimationDone") ReleaseParticle();
}

void EliminateParticle::ReleaseParticle() {
  if (manager) std::exchange(manager, nullptr)->ReleaseEffect(object);
}

void EliminateParticle::ResetRandomSeed() {
  std::map<int, int> renewed;
  for (engine::Particles* emitter : object.All<engine::Particles>()) {
    emitter->Stop();
    if (!emitter->seed) continue;
    const auto [entry, isNew] = renewed.try_emplace(*emitter->seed);
    if (isNew) entry->second = 1 + scene.looks.Whole(0, kSeedCount);
    emitter->seed = entry->second;
  }
}

void EliminateParticle::SetRightNowOrDelay(bool rightNowPlay) {
  if (!Part(particleRightNowGO) || !Part(particleDelayGO)) return;
  Show(particleRightNowGO, rightNowPlay);
  Show(particleDelayGO, !rightNowPlay);
}

void EliminateParticle::ShowAdditional(bool shouldShow) {
  for (const std::string& part : additionalGOs) Show(part, shouldShow);
}

void EliminateParticle::SetLife(int lifeIndex) {
  for (int stage = 0; stage < std::ssize(lifeShowGOs); ++stage) Show(lifeShowGOs[stage], stage == lifeIndex);
  if (lifeIndex < 0 || lifeIndex >= std::ssize(lifeShowGOs)) return;
  if (lifeIndex < std::ssize(lifeMainParticles)) {
    particle = FindPart<engine::Particles>(lifeMainParticles[lifeIndex]);
  } else {
    scene.log.Error(
        engine::Format("A life has no main particles\n{0}  lifeIndex={1}  lifeShowGOs={2}  lifeMainParticles={3}",
                       object.Name(), lifeIndex, lifeShowGOs.size(), lifeMainParticles.size()));
  }
}

void EliminateParticle::SetManager(Effects& effects) {
  manager = &effects;
  if (auto* skeleton = FindPart<engine::Skeleton>(spineAnimator)) Run(PlaySkeleton(skeleton, /*lastLoops=*/false));
}

void EliminateParticle::SetDistance(float distance, float oppositeDistance) {
  forward.distance = distance;
  opposite.distance = oppositeDistance;
}

void EliminateParticle::SetPop(int count, EliminateItemType popType) {
  for (const std::string& pop : pops) Show(pop, /*shown=*/false);
  const size_t index = std::ranges::find(kPopTypes, popType) - std::begin(kPopTypes);
  engine::Object* pop = index < std::min(pops.size(), std::size(kPopTypes)) ? Part(pops[index]) : nullptr;
  if (!pop) return;
  SetPartText(*pop, "count", std::to_string(count));
  pop->SetActive(true);
  PlayPart(*pop, "", "pop");
}

void EliminateParticle::PlayAnimation() {
  if (auto* player = FindPart<engine::ClipPlayer>(animator)) player->Play(playState);
}

engine::Routine EliminateParticle::PlaySkeleton(engine::Ref<engine::Skeleton> skeleton, bool lastLoops) {
  co_await engine::Seconds(spineDelay);
  if (!skeleton || spinePlayClips.empty()) co_return;
  std::vector<bool> loops(spinePlayClips.size());
  loops.back() = lastLoops && loops.size() > 1;
  skeleton->object.SetActive(true);
  skeleton->Restart();
  skeleton->ClearAll();
  PlayLayered(*skeleton, spinePlayClips, loops);
}

void EliminateParticle::SetPropBornShow(const engine::Object& propItem, EliminateItemType type,
                                        bool isSuperExchangeMode) {
  const engine::Object* show = propItem.Find("wave/show");
  if (!show || !IsSpecialType(type)) return;
  const bool isSuper = type == Exchange && isSuperExchangeMode;
  const engine::Object* part = isSuper ? show->Find("exchange_super") : nullptr;
  if (!part) part = show->Find(kBornParts[ToInt(type) - ToInt(Missle)]);
  if (part) Run(PlaySkeleton(part->Get<engine::Skeleton>(), /*lastLoops=*/true));
}

void EliminateParticle::LineBombRotate(EliminateDirection direction, std::string_view fromPicture,
                                       std::string_view toPicture) {
  constexpr float kTurns[] = {90, -90, 180, 0, 180};  // by direction; the template is drawn for a swap to the right
  const float turn = kTurns[ToInt(direction)];
  if (engine::Object* root = Part(lineBombRotateRoot)) root->SetAngle(turn);
  ShowUpright(lineBombLeftGOs, fromPicture, turn);
  ShowUpright(lineBombRightGOs, toPicture, turn);
  for (const std::string& path : lineBombRotateParticles) {
    if (engine::Object* part = Part(path))
      part->SetAngle(direction == EliminateDirection::Up || direction == EliminateDirection::Down ? 90 : 0);
  }
}

void EliminateParticle::ShowUpright(const std::vector<std::string>& parts, std::string_view picture, float turn) const {
  for (const std::string& path : parts) {
    if (engine::Object* part = Part(path)) part->SetAngle(-turn);
    if (auto* sprite = FindPart<engine::Sprite>(path)) sprite->SetPicture(picture);
  }
}

}  // namespace deriz
