#pragma once

#include <deque>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/content/template.h"

namespace deriz {

class EliminateResource;

// The instances of one template: those in use, and a few that wait, so that a burst of requests needn't create them
// all.
//
// No instance is used twice. An instance that comes back is destroyed, which empties every reference to it, and a fresh
// copy waits in its place: that is cheaper than resetting it, and leaves no traces of its use.
class OnePool {
 public:
  static constexpr int MAX_SIZE = 200;  // beyond it, instances are handed out without being remembered
  static constexpr int LowMemoryCacheMaxCount = 3;

  OnePool(std::string poolName, const engine::Template& objTemplate, engine::Object& poolRoot)
      : poolName(std::move(poolName)), objTemplate(objTemplate), poolRoot(poolRoot) {}

  // The one that has waited longest, or a new one.
  engine::Object& GetInstance(engine::Object& parent, engine::Switched switched);
  void ReleaseInstance(engine::Object& objInstance);
  // Drops those that wait, and keeps fewer from now on.
  void LowMemoryAlart();
  void Clear();

 private:
  std::string poolName;
  const engine::Template& objTemplate;
  engine::Object& poolRoot;
  std::deque<engine::Object*> availableGOs;
  std::vector<engine::Ref<engine::Object>> busyGOs;
  int cacheMaxCount = 20;  // waiting and in use together
};

// Hands out instances of the module's templates by their bare name, such as "e_exit". They bear that name, by which
// they find their pool again.
class EliminatePool {
 public:
  // Waiting instances are kept below `poolRoot`, which holds nothing else.
  EliminatePool(EliminateResource& resources, engine::Object& poolRoot) : resources(resources), poolRoot(poolRoot) {}

  bool HasTemplate(std::string_view name) { return TemplateOf(name); }
  // The instance becomes the last child of `parent`. Null if there is no such template.
  engine::Object* GetInstance(std::string_view name, engine::Object& parent,
                              engine::Switched switched = engine::Switched::AsWritten);
  // Destroys it, even if it didn't come from this pool, and so empties every reference to it. A second call does
  // nothing.
  void ReleaseInstance(engine::Object& objInstance);

  // Keeps fewer instances from now on, also in pools that are made later.
  void OnLowMemory();
  // Call it at the end of a level. Instances in use are destroyed with their parents.
  void Clear();

 private:
  template <class V>
  using ByName = std::map<std::string, V, std::less<>>;

  const engine::Template* TemplateOf(std::string_view name);
  OnePool* PoolOf(std::string_view name);

  EliminateResource& resources;
  engine::Object& poolRoot;
  ByName<const engine::Template*> templates;
  ByName<OnePool> pools;
  bool lowMemoryMode = false;
};

}  // namespace deriz
