#pragma once

#include <deque>
#include <string>

#include "engine/content/template.h"

namespace engine {

// Instances of one template, made before they are needed. Nothing is handed out twice: copying a template is cheaper
// than resetting a used instance, and leaves no traces of its use. So an instance is given back with `Object::Destroy`,
// which ends routines, tweens and subscriptions and empties references.
class Pool {
 public:
  // Waiting instances are kept below `shelf`, switched off.
  Pool(std::string path, Object& shelf) : path(std::move(path)), shelf(shelf) {}
  Pool(Pool&&) = default;
  ~Pool() { Shrink(0); }

  // Returns the instance that has waited longest, or a new one. It becomes the last child of `parent`, at `position`,
  // not rotated and at scale 1.
  Object& Take(Object& parent, Vec3 position = {}, Switched switched = Switched::AsWritten);

  void Fill(int count);
  void Shrink(int count);
  int Waiting() const { return static_cast<int>(waiting.size()); }
  // The one that is taken next; null if none waits.
  Object* Oldest() const { return waiting.empty() ? nullptr : waiting.front().Get(); }

 private:
  std::string path;
  Ref<Object> shelf;
  std::deque<Ref<Object>> waiting;
};

}  // namespace engine
