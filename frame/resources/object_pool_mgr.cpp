#include "frame/resources/object_pool_mgr.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/scene.h"

namespace game {

void ObjectPoolMgr::Registered(std::string str, std::string path) {
  pools.try_emplace(std::move(str), std::move(path), shelf);
}

engine::Object& ObjectPoolMgr::TakePrefab(std::string_view str, engine::Object& parent, engine::Vec3 vector3) {
  engine::Object& taken = Named(str).Take(parent, vector3);
  taken.SetName(std::string(str));
  return taken;
}

// A pool makes a fresh object rather than reset a used one.
void ObjectPoolMgr::SavePrefab(std::string_view str, engine::Object& obj) {
  obj.Destroy();
  engine::Pool& pool = Named(str);
  pool.Fill(pool.Waiting() + 1);
}

engine::Object& ObjectPoolMgr::PreloadingPrefab(std::string_view str, int num) {
  engine::Pool& pool = Named(str);
  pool.Fill(std::max(num, 1));
  return *pool.Oldest();
}

engine::Pool& ObjectPoolMgr::Named(std::string_view name) {
  const auto found = pools.find(name);
  if (found != pools.end()) return found->second;
  shelf.scene.log.Info("没有注册");
  throw std::out_of_range("there is no pool " + std::string(name));
}

}  // namespace game
