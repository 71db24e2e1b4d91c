#pragma once

#include <string_view>

#include "engine/core/object.h"

// Finding and placing the children of forms.
namespace game::TavrinHelper {

// The child with that path, or else the first such child of a descendant, depth first. Null if there is none.
engine::Object* FindTheChildNode(const engine::Object& goParent, std::string_view chiildName);

// What a template means when a component names another object: "" is its own, ".." the parent, and any other name
// the nearest object that bears it, below or around. Throws if there is none.
engine::Object& NeedNear(engine::Object& object, std::string_view name);

// Puts `child` at its new parent's origin, unscaled and unturned.
void AddChildNodeToParentNode(engine::Object& parents, engine::Object& child);

template <class T>
T* GetTheChildNodeComponetScripts(const engine::Object& goParent, std::string_view childName) {
  const engine::Object* child = FindTheChildNode(goParent, childName);
  return child ? child->Get<T>() : nullptr;
}

// Gives the named descendant a new `T` in place of those it has.
template <class T>
T* AddChildNodeCompnent(const engine::Object& goParent, std::string_view childName) {
  engine::Object* child = FindTheChildNode(goParent, childName);
  if (child == nullptr) return nullptr;
  while (T* old = child->Get<T>()) child->Remove(*old);
  return &child->Add<T>();
}

}  // namespace game::TavrinHelper
