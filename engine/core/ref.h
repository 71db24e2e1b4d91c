#pragma once

#include <cstddef>
#include <type_traits>

namespace engine {

class RefLink;

// Base of whatever a `Ref` may point to. Main thread only.
class Referable {
 public:
  Referable() = default;
  Referable(const Referable&) = delete;
  Referable& operator=(const Referable&) = delete;

 protected:
  ~Referable() { EmptyRefs(); }
  // Empties the existing references; new ones can still be made.
  void EmptyRefs();
  // Empties them for good: references made from now on are empty too.
  void Retire() {
    EmptyRefs();
    retired = true;
  }
  bool Retired() const { return retired; }

 private:
  friend class RefLink;
  mutable RefLink* firstRef = nullptr;
  bool retired = false;
};

// The references to one thing form a chain that the thing empties when it is destroyed, so a reference allocates
// nothing and reading it is one load.
class RefLink {
 public:
  RefLink() = default;
  explicit RefLink(const Referable* thing) { Link(thing); }
  RefLink(const RefLink& other) noexcept { Link(other.target); }
  RefLink& operator=(const RefLink& other) noexcept {
    if (const Referable* thing = other.target; thing != target) {
      Unlink();
      Link(thing);
    }
    return *this;
  }
  ~RefLink() { Unlink(); }

  bool Linked() const { return target != nullptr; }

 private:
  friend class Referable;
  void Link(const Referable* thing);
  void Unlink();

  const Referable* target = nullptr;
  RefLink* previous = nullptr;
  RefLink* next = nullptr;
};

// Points to a thing without owning it, and is empty once the thing is destroyed or back in its pool. Use one to keep an
// object for longer than one call.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T& thing) : link(&thing), thing(&thing) {}
  Ref(T* thing) : link(thing), thing(thing) {}
  template <class U>
  requires(!std::is_same_v<U, T> && std::is_convertible_v<U*, T*>) Ref(const Ref<U>& other) : Ref(other.Get()) {}

  T* Get() const { return link.Linked() ? thing : nullptr; }
  T* operator->() const { return Get(); }
  T& operator*() const { return *Get(); }
  explicit operator bool() const { return link.Linked(); }
  bool operator==(const Ref& other) const { return Get() == other.Get(); }
  bool operator==(const T* other) const { return Get() == other; }

 private:
  RefLink link;
  T* thing = nullptr;
};

}  // namespace engine
