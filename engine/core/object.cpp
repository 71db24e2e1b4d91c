#include "engine/core/object.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/format.h"
#include "engine/core/phases.h"
#include "engine/core/scene.h"

namespace engine {
namespace {

Routine DestroyAfter(Ref<Object> object, float seconds) {
  co_await Seconds(seconds);
  if (object) object->Destroy();
}

}  // namespace

Object::Object(Scene& scene, Object* parent, std::string name)
    : scene(scene), name(std::move(name)), parent(parent), activeInTree(!parent || parent->activeInTree) {
  if (parent && parent->IsDestroyed()) Retire();
}

Object::~Object() {
  if (!parent) RetireBranch();  // the scene is being destroyed, and no destructor may find the other objects
  // Destroyed in reverse order. Each is taken out of its list first, so that no destructor sees a list half changed.
  while (!children.empty()) {
    const auto child = std::move(children.back());
    children.pop_back();
  }
  placer = nullptr;
  while (!components.empty()) {
    const auto component = std::move(components.back());
    components.pop_back();
  }
}

std::string Object::Path() const { return parent && parent->parent ? parent->Path() + '/' + name : name; }

std::vector<Object*> Object::Children() const {
  std::vector<Object*> copy;
  copy.reserve(children.size());
  for (const auto& child : children) copy.push_back(child.get());
  return copy;
}

Object& Object::Add(std::string childName) {
  Object& child = *children.emplace_back(std::make_unique<Object>(scene, this, std::move(childName)));
  Tell(&Component::ChildrenChanged);
  return child;
}

void Object::SetParent(Object& newParent, Keep keep) {
  if (IsDestroyed()) return;
  if (newParent.IsDestroyed()) return Destroy();
  if (&newParent == parent) return SetIndex(-1);
  for (const Object* above = &newParent; above; above = above->parent) {
    if (above == this) throw std::logic_error(Path() + " can't be put below itself");
  }

  const Vec3 world = keep == Keep::World ? World() : Vec3();
  if (keep == Keep::World) {
    const Affine seen = newParent.ToWorld().Inverse() * parent->ToWorld() * Affine::From({}, angle, scale);
    if (const float area = Cross(seen.xAxis, seen.yAxis); area != 0) {
      const float width = std::copysign(Length(seen.xAxis), scale.x);
      angle = AngleOf(seen.xAxis / width);
      scale = {width, area / width};
    }
  }
  Object& oldParent = *parent;
  newParent.children.push_back(Detach());
  parent = &newParent;
  oldParent.Tell(&Component::ChildrenChanged);
  newParent.Tell(&Component::ChildrenChanged);
  Tell(&Component::ParentChanged);
  if (keep == Keep::World) SetWorld(world);
  SetActive(active);
}

int Object::Index() const {
  if (!parent) return 0;
  const auto& siblings = parent->children;
  return static_cast<int>(std::ranges::find(siblings, this, &std::unique_ptr<Object>::get) - siblings.begin());
}

void Object::SetIndex(int index) {
  if (!parent || IsDestroyed()) return;
  auto self = Detach();
  auto& siblings = parent->children;
  siblings.insert(index < 0 || index > std::ssize(siblings) ? siblings.end() : siblings.begin() + index,
                  std::move(self));
  parent->Tell(&Component::ChildrenChanged);
}

void Object::SetActive(bool on) {
  if (IsDestroyed()) return;
  if (std::exchange(active, on) != on && parent) parent->Tell(&Component::ChildrenChanged);
  if (activeInTree == (active && (!parent || parent->activeInTree))) return;
  SpreadActivity();
  SwitchBranch();
}

void Object::Destroy(float after) {
  if (IsDestroyed()) return;
  if (StepsFor(after) > 0) {
    scene.routines.Run(DestroyAfter(*this, after));
    return;
  }
  if (!parent) throw std::logic_error("the root goes only with its scene");
  RetireBranch();
  scene.phases.FreeLater(Detach());
  parent->Tell(&Component::ChildrenChanged);
  EndBranch();
}

Affine Object::ToParent() const {
  return Affine::From(Position().XY() + pose.offset, angle + pose.angle, scale * pose.scale);
}

Affine Object::ToWorld() const { return parent ? parent->ToWorld() * ToParent() : ToParent(); }

Vec3 Object::World() const {
  Vec3 world = Position() + pose.offset;
  for (const Object* above = parent; above; above = above->parent) {
    world = {above->ToParent()(world.XY()), world.z + above->position.z};
  }
  return world;
}

void Object::SetWorld(Vec3 world) {
  for (const Object* above = parent; above; above = above->parent) world.z -= above->position.z;
  const Vec2 local = parent ? parent->ToWorld().Inverse()(world.XY()) : world.XY();
  SetPosition({local - pose.offset, world.z});
}

Object* Object::Find(std::string_view path) const {
  if (path.empty()) return const_cast<Object*>(this);
  const size_t slash = std::min(path.find('/'), path.size());
  for (const auto& child : children) {
    if (child->name == path.substr(0, slash)) return child->Find(path.substr(std::min(slash + 1, path.size())));
  }
  return nullptr;
}

Object* Object::Search(std::string_view childName) const {
  for (const auto& child : children) {
    if (child->name == childName) return child.get();
    if (Object* found = child->Search(childName)) return found;
  }
  return nullptr;
}

Object& Object::Need(std::string_view path) const {
  Object* found = Find(path);
  if (!found) ThrowMissing(path, "is missing");
  return *found;
}

void Object::ThrowMissing(std::string_view path, std::string_view problem) const {
  throw std::runtime_error(Format("\"{0}\" of {1} {2}", path, Path(), problem));
}

void Object::Adopt(std::unique_ptr<Component> component, Component::Hooks hooks) {
  component->hooks = hooks;
  if (IsDestroyed()) component->Retire();
  components.push_back(std::move(component));
}

void Object::Create(Component& component) {
  component.Create();
  component.created = true;
  component.Switch(activeInTree);
}

void Object::Remove(Component& component) {
  const auto found = std::ranges::find(components, &component, &std::unique_ptr<Component>::get);
  if (found == components.end()) return;
  removed.push_back(std::move(*found));
  components.erase(found);
  component.Retire();
  component.End();
}

void Object::CreateBranch() {
  CreateComponents();
  SwitchBranch();
}

void Object::CreateComponents() {
  if (!children.empty()) {
    for (Object* child : Children()) child->CreateComponents();
  }
  for (size_t i = 0; i < components.size() && !IsDestroyed(); ++i) {
    Component& component = *components[i];
    if (component.created) continue;
    component.Create();
    component.created = true;
  }
}

void Object::Tell(void (Component::*hook)()) {
  if (IsDestroyed()) return;
  for (size_t i = 0; i < components.size(); ++i) components[i]->Call(hook);
}

std::unique_ptr<Object> Object::Detach() {
  const auto slot = parent->children.begin() + Index();
  auto self = std::move(*slot);
  parent->children.erase(slot);
  return self;
}

void Object::SpreadActivity() {
  activeInTree = active && (!parent || parent->activeInTree);
  for (const auto& child : children) child->SpreadActivity();
}

// Hooks may switch, move and destroy anything, so each component is brought to the state that holds when its turn
// comes.
void Object::SwitchBranch() {
  for (size_t i = 0; i < components.size(); ++i) components[i]->Switch(activeInTree);
  if (children.empty()) return;
  for (Object* child : Children()) child->SwitchBranch();
}

void Object::RetireBranch() {
  Retire();
  active = activeInTree = false;
  for (const auto& component : components) component->Retire();
  for (const auto& child : children) child->RetireBranch();
}

void Object::EndBranch() {
  for (size_t i = 0; i < components.size(); ++i) components[i]->End();
  for (size_t i = 0; i < children.size(); ++i) children[i]->EndBranch();
}

}  // namespace engine
