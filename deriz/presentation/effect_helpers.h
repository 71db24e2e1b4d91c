#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/motion/curve.h"

namespace engine {
class Assets;
class Trail;
}  // namespace engine

// Small components for the templates of effects and pieces.
namespace deriz {

// Makes these and `EliminateParticle` known to templates.
void RegisterEffectComponents(engine::Assets& assets);

// Keeps a trail from drawing a streak from where its object was before it was placed, and restarts a skeleton.
class EliminateClear : public engine::Component {
 public:
  using Component::Component;

  void Enabled() override;
  void Disabled() override { ClearTrail(); }
  void LateUpdate() override;

 private:
  void ClearTrail() const;

  bool shouldClear = false;
};

// After `delay`, some parts (by path) appear and others go.
struct ElimianteShowHideNode {
  float delay = -1;
  std::vector<std::string> show, hide;

  void Fields(auto& f) { f("delay", delay), f("show", show), f("hide", hide); }
};

// Plays its nodes from the start whenever it is switched on.
class EliminateDelayShowAndHide : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("nodes", nodes); }

  void Enabled() override;

 private:
  engine::Routine Play(const ElimianteShowHideNode& node);
  void Set(const ElimianteShowHideNode& node, bool fired) const;

  std::vector<ElimianteShowHideNode> nodes;
};

// Lets code and settings stretch, widen and tint the trail of its object.
class EliminateTrailSetting : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("time", time), f("color", color), f("widthScale", widthScale); }

  void Start() override;
  void Update() override;

  float time = 1;
  engine::Color color;
  float widthScale = 1;

 private:
  engine::Trail* trailRenderer = nullptr;
  engine::Gradient startGradient;
  float startWidth = 0;
};

// Raises the drawing order of its object on every other cell, as on a chessboard, so that neighbours overlap in a fixed
// way.
class EliminateSortingOrder : public engine::Component {
 public:
  using Component::Component;

  void SetSortingOrder(int height, int width);

 private:
  int lift = 0;
};

}  // namespace deriz
