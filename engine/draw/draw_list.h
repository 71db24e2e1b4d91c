#pragma once

#include <compare>
#include <string>
#include <vector>

#include "engine/draw/visual.h"

namespace engine {

class Drawable;

// What is switched on in a scene, in the order of drawing, whatever camera shows it.
class DrawList {
 public:
  struct Rank {
    int layer, order;
    float nearness;
    int tree;

    auto operator<=>(const Rank&) const = default;
  };
  struct Item {
    Drawable* drawable;
    Branch branch;
    Rank rank;
  };

  // `Widgets` leaves out the branches without a rectangle: nothing in them can be touched.
  enum class Of { Everything, Widgets };

  explicit DrawList(Scene& scene, Of wanted = Of::Everything) : scene(scene), wanted(wanted) {}

  // The result is valid until the tree changes or `Gather` is called again.
  std::span<const Item> Gather();

 private:
  void Visit(const Object& object, const Branch& above);
  void Unite(size_t first, Rank rank);
  Rank RankOf(const Sorted& sorted, const Branch& branch, bool belongsToCanvas);
  int LayerNumber(std::string_view name);

  Scene& scene;
  Of wanted;
  std::vector<std::string> sortingLayers;
  int defaultLayer = 0;
  std::vector<Item> items;
};

}  // namespace engine
