#include "frame/forms/tavrin_helper.h"

namespace game::TavrinHelper {

engine::Object* FindTheChildNode(const engine::Object& goParent, std::string_view chiildName) {
  engine::Object* found = goParent.Find(chiildName);
  for (int i = 0; found == nullptr && i < goParent.ChildCount(); ++i) {
    found = FindTheChildNode(goParent.Child(i), chiildName);
  }
  return found;
}

engine::Object& NeedNear(engine::Object& object, std::string_view name) {
  if (name == ".." && object.Parent() != nullptr) return *object.Parent();
  for (const engine::Object* around = &object; around != nullptr; around = around->Parent()) {
    if (engine::Object* found = FindTheChildNode(*around, name)) return *found;
  }
  return object.Need(name);
}

void AddChildNodeToParentNode(engine::Object& parents, engine::Object& child) {
  child.SetParent(parents, engine::Keep::Local);
  child.SetPosition({});
  child.SetScale(1);
  child.SetAngle(0);
}

}  // namespace game::TavrinHelper
