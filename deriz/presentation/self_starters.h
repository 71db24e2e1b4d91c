#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"

// Components for templates that set something going on their own object. With an empty list they do nothing.
namespace deriz {

// Plays clips of the skeleton one after another, each time the object is switched on.
class EliminatePlaySpineOnEnable : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("spineAnimator", spineAnimator), f("spinePlayClips", spinePlayClips); }
  void Enabled() override;

 private:
  std::string spineAnimator;  // the path of the skeleton's object, if it is not this one
  std::vector<int> spinePlayClips;
};

// Starts the clip player at a random moment of a random state.
class EliminateRandomAnimation : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("stateNames", stateNames); }
  void Start() override;

 private:
  std::vector<std::string> stateNames;
};

// Gives the sprite a random picture, each time the object is switched on.
class EliminateRandonSprite : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("sprites", sprites); }
  void Enabled() override;

 private:
  std::vector<std::string> sprites;
};

}  // namespace deriz
