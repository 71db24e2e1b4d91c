#pragma once

#include <optional>
#include <string>

#include "engine/core/component.h"
#include "engine/draw/geometry.h"

namespace engine {

class Drawable;
class Sorted;

inline constexpr std::string_view kDefaultLayer = "Default";

// What an object inherits from those above it when the tree is walked for drawing or for a touch.
struct Branch {
  Affine toWorld;
  float z = 0;
  float alpha = 1;
  bool touchable = true;
  std::string_view layer = kDefaultLayer;
  std::optional<Box> clip;  // in the world
  const Sorted* canvas = nullptr;
  std::string_view canvasLayer;  // its sorting layer
  float canvasZ = 0;
  const Sorted* group = nullptr;
};

// A component that has a say in how its branch is drawn. It costs nothing in a step.
class Visual : public Component {
 public:
  using Component::Component;

  virtual void Affect(Branch&) const {}
  virtual Drawable* AsDrawable() { return nullptr; }
  Visual* AsVisual() final { return this; }
};

// Has a place in the order of drawing: camera, sorting layer, order, z from far to near, tree.
// `object.All<Sorted>()` reads and sets the orders of a whole branch.
class Sorted : public Visual {
 public:
  using Visual::Visual;
  void Fields(auto& f) { f("sortingLayer", sortingLayer), f("order", order); }

  bool Unsorted() const { return order == 0 && sortingLayer.empty(); }

  std::string sortingLayer;  // one of settings/drawing.json; empty: that of the canvas above, or "Default"
  int order = 0;
};

// Makes its branch one unit in the order of drawing; orders inside count only among themselves.
class SortingGroup : public Sorted {
 public:
  using Sorted::Sorted;

  void Affect(Branch& branch) const override { branch.group = this; }
};

}  // namespace engine
