#pragma once

#include <string>
#include <vector>

#include "deriz/words/enums.h"
#include "engine/core/object.h"

namespace engine {
class Particles;
class Skeleton;
}  // namespace engine

namespace deriz {

class Effects;

// Sits on the root of an effect's template. Once it has been handed its `Effects`, it releases the effect when its main
// particles are over, when both of its beams have flown their distance, or at the clip event "OnAnimationDone".
//
// Its settings name parts of the effect by their path; "." is the effect itself. All of them may be left out.
class EliminateParticle : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) {
    f("particle", particlePath), f("oppositeParticle", oppositeParticlePath);
    f("forwardTransform", forward.path), f("forwardOriginPosition", forward.originPath);
    f("oppositeTransform", opposite.path), f("oppositeOriginPosition", opposite.originPath);
    f("pops", pops);
    f("spineAnimator", spineAnimator), f("spineDelay", spineDelay), f("spinePlayClips", spinePlayClips);
    f("animator", animator), f("playState", playState);
    f("particleRightNowGO", particleRightNowGO), f("particleDelayGO", particleDelayGO);
    f("additionalGOs", additionalGOs);
    f("lifeShowGOs", lifeShowGOs), f("lifeMainParticles", lifeMainParticles);
    f("lineBombRotateRoot", lineBombRotateRoot), f("lineBombRotateParticles", lineBombRotateParticles);
    f("lineBombLeftGOs", lineBombLeftGOs), f("lineBombRightGOs", lineBombRightGOs);
    f("uiPropMoveHook", uiPropMoveHook);
  }
  void Create() override;
  void Update() override;
  void ClipEvent(std::string_view name) override;

  // Emitters with a fixed seed get a new one; those that shared a seed still do.
  void ResetRandomSeed();
  void SetRightNowOrDelay(bool rightNowPlay);
  void ShowAdditional(bool shouldShow);
  void SetLife(int lifeIndex);
  void SetManager(Effects& effects);
  void SetHook(engine::Object* followed) { hook = followed; }
  // Negative: no limit.
  void SetDistance(float distance, float oppositeDistance);
  void SetPop(int count, EliminateItemType popType);
  void PlayAnimation();

  // Plays the effect's skeleton clips on the new special piece's own skeleton, after the same delay.
  void SetPropBornShow(const engine::Object& propItem, EliminateItemType type, bool isSuperExchangeMode);
  // Turns the effect in the direction of a swap, and shows the pictures of the two pieces in it.
  void LineBombRotate(EliminateDirection direction, std::string_view fromPicture, std::string_view toPicture);
  // The part of a line booster's effect that sweeps the board.
  engine::Object* GetPropMoveHook() const { return Part(uiPropMoveHook); }

  void ReleaseParticle();

 private:
  // One half of a line.
  struct Beam {
    std::string path, originPath = ".";
    engine::Object* body = nullptr;
    engine::Object* origin = nullptr;
    float distance = -1;

    bool Flies() const { return body && body->Active(); }
    bool StopsNow() const;
  };

  engine::Object* Part(std::string_view path) const;
  template <class C>
  C* FindPart(std::string_view path) const;
  void Show(std::string_view path, bool shown) const;
  void ShowUpright(const std::vector<std::string>& parts, std::string_view picture, float turn) const;
  engine::Routine PlaySkeleton(engine::Ref<engine::Skeleton> skeleton, bool lastLoops);

  std::string particlePath, oppositeParticlePath;
  Beam forward, opposite;
  std::vector<std::string> pops;  // each with a text "count" and a state "pop"; in the order of `kPopTypes`
  std::string spineAnimator;
  float spineDelay = -1;
  std::vector<int> spinePlayClips;
  std::string animator, playState;
  std::string particleRightNowGO, particleDelayGO;
  std::vector<std::string> additionalGOs, lifeShowGOs, lifeMainParticles;
  std::string lineBombRotateRoot;
  std::vector<std::string> lineBombLeftGOs, lineBombRightGOs, lineBombRotateParticles;
  std::string uiPropMoveHook;

  Effects* manager = nullptr;
  engine::Ref<engine::Object> hook;
  engine::Particles* particle = nullptr;
  engine::Particles* oppositeParticle = nullptr;
};

}  // namespace deriz
