#pragma once

#include <concepts>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {

enum class Keep { World, Local };

// What clips, buttons and the like add to an object's own transform. Kept apart, so that a clip, a tween and a layout
// never fight over a value.
struct Pose {
  Vec2 offset;
  float angle = 0;
  Vec2 scale{1, 1};
  float alpha = 1;  // fades the whole branch
};

// Takes over the x and y of an object whose position is computed from other values, as a rectangle's is.
class Placer {
 public:
  virtual Vec2 Position() const = 0;
  virtual void SetPosition(Vec2 local) = 0;

 protected:
  ~Placer() = default;
};

// Whether a kind of component leaves a hook as `Component` has it.
template <class C>
concept InheritsStart = std::same_as<decltype(&C::Start), void (Component::*)()>;
template <class C>
concept InheritsUpdate = std::same_as<decltype(&C::Update), void (Component::*)()>;
template <class C>
concept InheritsLateUpdate = std::same_as<decltype(&C::LateUpdate), void (Component::*)()>;

// A node of the scene's one tree. Parents own their children; the order of children is the order of drawing.
class Object final : public RoutineOwner {
 public:
  // Objects are made by `Add` and by templates.
  Object(Scene& scene, Object* parent, std::string name);
  ~Object();

  const std::string& Name() const { return name; }
  void SetName(std::string text) { name = std::move(text); }
  // "Canvas/Form/Button": the names from below the root down to here.
  std::string Path() const override;

  // The tree.
  Object* Parent() const { return parent; }
  int ChildCount() const { return static_cast<int>(children.size()); }
  Object& Child(int index) const { return *children.at(index); }
  std::vector<Object*> Children() const;  // a copy: the loop over it may move and destroy them
  Object& Add(std::string childName);
  void SetParent(Object& newParent, Keep keep);  // becomes the last child
  int Index() const;
  void SetIndex(int index);  // -1 or beyond the end: last

  // An object that is off isn't drawn, touched or updated, and its routines end. Tweens and subscriptions go on.
  bool Active() const { return active; }
  bool ActiveInTree() const { return activeInTree; }
  void SetActive(bool on);

  // Switches the branch off, takes it out of the tree and empties every reference to it, at once or after some seconds.
  // Its memory stays until the end of the step. Does nothing if it is destroyed already.
  void Destroy(float after = 0);
  bool IsDestroyed() const { return Retired(); }

  // Its own position, angle and scale, in the parent's space. Angles are degrees, counter-clockwise; a negative scale
  // mirrors.
  Vec3 Position() const { return placer ? Vec3(placer->Position(), position.z) : position; }
  void SetPosition(Vec3 local) {
    position = local;
    if (placer) placer->SetPosition(local.XY());
  }
  float Angle() const { return angle; }
  void SetAngle(float degrees) { angle = degrees; }
  Vec2 Scale() const { return scale; }
  void SetScale(Vec2 factors) { scale = factors; }
  void SetScale(float factor) { scale = {factor, factor}; }

  // Its position in the world, poses included.
  Vec3 World() const;
  void SetWorld(Vec3 world);
  Affine ToParent() const;
  Affine ToWorld() const;

  // Look-ups include what is off. Not found is null; the `Need`s throw an error that names the path instead.
  Object* Find(std::string_view path) const;         // "wave/show/bear"; "" is the object itself
  Object* Search(std::string_view childName) const;  // the first below, depth first
  Object& Need(std::string_view path) const;
  template <class C>
  C& Need(std::string_view path = "") const {
    C* component = Need(path).Get<C>();
    if (!component) ThrowMissing(path, "lacks a component that is needed");
    return *component;
  }
  template <class C>
  C* Get() const {
    for (const auto& component : components) {
      if (auto* found = dynamic_cast<C*>(component.get())) return found;
    }
    return nullptr;
  }
  // The nearest `C` on this object or above it.
  template <class C>
  C* Above() const {
    C* found = Get<C>();
    return found || !parent ? found : parent->Above<C>();
  }
  // Every `C` on this object and below it, in tree order.
  template <class C>
  std::vector<C*> All() const {
    std::vector<C*> found;
    Collect(found);
    return found;
  }
  const std::vector<std::unique_ptr<Component>>& Components() const { return components; }

  // Adds a component, whose constructor gets the object and `arguments`, and runs its `Create`.
  template <std::derived_from<Component> C, class... A>
  C& Add(A&&... arguments) {
    C& component = Attach<C>(std::forward<A>(arguments)...);
    Create(component);
    return component;
  }
  // The two halves of `Add`, for code that fills in settings between them. `CreateBranch` goes children first.
  template <std::derived_from<Component> C, class... A>
  C& Attach(A&&... arguments) {
    // `make_unique<C>` would double the time that the compiler takes for a component.
    C* component = new C(*this, std::forward<A>(arguments)...);
    Adopt(std::unique_ptr<Component>(component), {!InheritsStart<C>, !InheritsUpdate<C>, !InheritsLateUpdate<C>});
    return *component;
  }
  void CreateBranch();
  // Ends one component as `Destroy` ends all. Its memory stays with the object.
  void Remove(Component& component);

  Scene& scene;
  std::string tag;
  std::string layer;  // the render layer of this branch; empty: the parent's
  Pose pose;
  Placer* placer = nullptr;

 private:
  template <class C>
  void Collect(std::vector<C*>& found) const {
    for (const auto& component : components) {
      if (auto* match = dynamic_cast<C*>(component.get())) found.push_back(match);
    }
    for (const auto& child : children) child->Collect(found);
  }
  [[noreturn]] void ThrowMissing(std::string_view path, std::string_view problem) const;
  void Adopt(std::unique_ptr<Component> component, Component::Hooks hooks);
  void Create(Component& component);
  void CreateComponents();
  void Tell(void (Component::*hook)());
  std::unique_ptr<Object> Detach();
  void SpreadActivity();
  void SwitchBranch();
  void RetireBranch();
  void EndBranch();

  std::string name;
  Object* parent;
  Vec3 position;
  float angle = 0;
  Vec2 scale{1, 1};
  bool active = true, activeInTree = true;
  std::vector<std::unique_ptr<Component>> components, removed;
  std::vector<std::unique_ptr<Object>> children;
};

}  // namespace engine
