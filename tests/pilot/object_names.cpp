#include "tests/pilot/object_names.h"

#include "engine/core/object.h"
#include "engine/ui/scroll_view.h"

namespace pilot {
namespace {

void CollectShown(engine::Object& object, std::string_view name, std::vector<engine::Object*>& found) {
  if (!object.Active()) return;
  if (Matches(object, name)) found.push_back(&object);
  for (int i = 0; i < object.ChildCount(); ++i) CollectShown(object.Child(i), name, found);
}

}  // namespace

bool Matches(const engine::Object& object, std::string_view name) {
  const size_t slash = name.rfind('/');
  if (object.Name() != name.substr(slash + 1)) return false;
  if (slash == std::string_view::npos) return true;
  for (const engine::Object* above = object.Parent(); above; above = above->Parent()) {
    if (Matches(*above, name.substr(0, slash))) return true;
  }
  return false;
}

std::vector<engine::Object*> ShownNamed(engine::Object& branch, std::string_view name) {
  std::vector<engine::Object*> found;
  CollectShown(branch, name, found);
  return found;
}

void ScrollTo(const engine::Object& object) {
  auto* list = object.Parent()->Above<engine::ScrollView>();
  if (!list || !list->vertical || !object.Path().starts_with(list->Content().object.Path() + "/")) return;
  const engine::Box view = list->Viewport().Local();
  const float y = engine::PointIn(list->Viewport().object, object).y, travel = list->Content().Height() - view.Height();
  if ((y >= view.min.y && y <= view.max.y) || travel <= 0) return;
  list->SetVertical(engine::Clamp01(list->Position().y + (y - (view.min.y + view.max.y) / 2) / travel));
}

}  // namespace pilot
