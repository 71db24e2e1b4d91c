#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/content/pool.h"

namespace game {

// Named pools of rows, reward cells and flying things. What they hand out is always as its template made it.
// Using a name that is not registered is logged and throws.
class ObjectPoolMgr {
 public:
  explicit ObjectPoolMgr(engine::Object& parent) : shelf(parent.Add("_ObjectPoolMgr")) {}

  // A name that is registered again keeps its first path.
  void Registered(std::string str, std::string path);

  // Returns the object that has waited longest, or a new one. It is on, named `str`, and neither rotated nor scaled.
  engine::Object& TakePrefab(std::string_view str, engine::Object& parent, engine::Vec3 vector3 = {});
  // Gives the object back, which ends its routines, tweens and subscriptions and empties all references to it.
  void SavePrefab(std::string_view str, engine::Object& obj);
  // Makes objects ahead until `num`, and at least one, wait. Returns the next to be taken, which stays in the pool.
  engine::Object& PreloadingPrefab(std::string_view str, int num);

  // Forgets all pools. What has been taken out of them stays.
  void ClearPool() { pools.clear(); }

 private:
  engine::Pool& Named(std::string_view name);

  engine::Object& shelf;
  std::map<std::string, engine::Pool, std::less<>> pools;
};

}  // namespace game
