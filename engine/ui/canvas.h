#pragma once

#include "engine/core/paintable.h"
#include "engine/draw/visual.h"

namespace engine {

class Camera;

// Gives the images and texts of its branch their sorting layer and order; among themselves they follow the tree.
// One inside another that has neither order nor layer is drawn as a part of that.
// A canvas with a camera fills that camera's view with at least 720 x 1280 units, follows its size, and puts its
// branch on a layer that the camera shows. It doesn't follow the camera's movement: put it below a camera that
// moves. Any other canvas is a rectangle like others, and fills its parent unless it has a `Rect` that says otherwise.
class Canvas : public Sorted {
 public:
  using Sorted::Sorted;
  void Fields(auto& f) { Sorted::Fields(f), f("camera", cameraName); }
  void Create() override;
  void ParentChanged() override { FillView(); }
  void Affect(Branch& branch) const override;

 private:
  Camera* FindCamera() const;
  void SetCamera(Camera& shownBy);
  void FillView();

  // The nearest object of this name has the camera. Empty: a camera above, if no other canvas lies between.
  std::string cameraName;
  Ref<Camera> camera;
  Hold following;
};

// Fades a whole branch, and can let all touches pass it.
class Group : public Visual, public Paintable {
 public:
  using Visual::Visual;
  void Fields(auto& f) { f("alpha", alpha), f("touchable", touchable); }
  void Affect(Branch& branch) const override;

  Color GetColor() const override { return {1, 1, 1, alpha}; }
  void SetColor(Color color) override { alpha = color.a; }

  float alpha = 1;
  bool touchable = true;
};

// Its branch is neither seen nor touched outside its rectangle.
class RectMask : public Visual {
 public:
  using Visual::Visual;
  void Create() override;
  void Affect(Branch& branch) const override;
};

}  // namespace engine
