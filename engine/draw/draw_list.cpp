#include "engine/draw/draw_list.h"

#include "engine/content/assets.h"
#include "engine/core/object.h"
#include "engine/core/scene.h"
#include "engine/draw/drawable.h"

namespace engine {
namespace {

struct DrawingSettings {
  void Fields(auto& f) { f("sortingLayers", sortingLayers); }

  std::vector<std::string> sortingLayers{std::string(kDefaultLayer)};
};

void Sort(std::span<DrawList::Item> items) {
  if (!std::ranges::is_sorted(items, {}, &DrawList::Item::rank)) std::ranges::sort(items, {}, &DrawList::Item::rank);
}

bool ShowsARectangle(const Object& object) {
  if (!object.Active()) return false;
  bool found = object.placer != nullptr;
  for (int i = 0; !found && i < object.ChildCount(); ++i) found = ShowsARectangle(object.Child(i));
  return found;
}

}  // namespace

std::span<const DrawList::Item> DrawList::Gather() {
  if (sortingLayers.empty()) {
    sortingLayers = scene.assets.Settings<DrawingSettings>("drawing").sortingLayers;
    defaultLayer = std::ranges::find(sortingLayers, kDefaultLayer) - sortingLayers.begin();
  }
  items.clear();
  Visit(scene.root, {});
  Sort(items);
  return items;
}

void DrawList::Visit(const Object& object, const Branch& above) {
  if (wanted == Of::Widgets ? !ShowsARectangle(object) : !object.Active()) return;
  Branch branch = above;
  branch.toWorld = branch.toWorld * object.ToParent();
  branch.z += object.Position().z;
  branch.alpha *= object.pose.alpha;
  if (!object.layer.empty()) branch.layer = object.layer;

  const size_t first = items.size();
  const Sorted* outerGroup = branch.group;
  for (const auto& component : object.Components()) {
    Visual* visual = component->AsVisual();
    if (!visual || !visual->enabled) continue;
    visual->Affect(branch);
    if (Drawable* drawable = visual->AsDrawable()) items.push_back({drawable});
  }
  for (size_t i = first; i < items.size(); ++i) {
    items[i].branch = branch;
    items[i].rank = RankOf(*items[i].drawable, branch, items[i].drawable->BelongsToCanvas());
    items[i].rank.tree = i;
  }
  for (int i = 0; i < object.ChildCount(); ++i) Visit(object.Child(i), branch);
  if (branch.group != outerGroup) Unite(first, RankOf(*branch.group, branch, branch.group->Unsorted()));
}

// Sorts a group's items among themselves, and then gives them one rank in which only that order is left.
void DrawList::Unite(size_t first, Rank rank) {
  Sort(std::span(items).subspan(first));
  for (size_t i = first; i < items.size(); ++i) {
    items[i].rank = rank;
    items[i].rank.tree = i;
  }
}

DrawList::Rank DrawList::RankOf(const Sorted& sorted, const Branch& branch, bool belongsToCanvas) {
  if (!branch.canvas) return {LayerNumber(sorted.sortingLayer), sorted.order, -branch.z};
  if (belongsToCanvas) return {LayerNumber(branch.canvasLayer), branch.canvas->order, -branch.canvasZ};
  return {LayerNumber(sorted.sortingLayer.empty() ? branch.canvasLayer : sorted.sortingLayer), sorted.order, -branch.z};
}

int DrawList::LayerNumber(std::string_view name) {
  if (name.empty()) return defaultLayer;
  const auto found = std::ranges::find(sortingLayers, name);
  if (found != sortingLayers.end()) return found - sortingLayers.begin();
  scene.log.WarningOnce(Format("settings/drawing.json has no sorting layer {0}", name));
  return defaultLayer;
}

}  // namespace engine
