#include "frame/resources/resources_mgr.h"

#include "engine/draw/stage.h"

namespace game {

engine::Object* ResourcesMgr::LoadAsset(std::string_view path, bool isCatch, engine::Object& parent,
                                        engine::Switched switched) {
  if (const auto* made = LoadResource<engine::Template>(path, isCatch)) {
    return &engine::Instantiate(*made, path, parent, switched);
  }
  scene.log.Error("ResourcesMgr/LoadAsset()/克隆资源不成功，请检查。 path=" + std::string(path));
  return nullptr;
}

const engine::Picture* ResourcesMgr::FindPicture(std::string_view path) {
  return scene.stage.pictures.Find(path).get();
}

void ResourcesMgr::WarnOfMissing(std::string_view path) const {
  scene.log.Warning("ResourcesMgr/GetInstance()/TResource 提取的资源找不到，请检查。 path : " + std::string(path));
}

void ResourcesMgr::Preloading(std::string path) {
  queue.push_back(std::move(path));
  if (!std::exchange(preloading, true)) routines.Run(Preload());
}

engine::Routine ResourcesMgr::Preload() {
  while (!queue.empty()) {
    const std::string path = std::move(queue.front());
    queue.pop_front();
    if (const auto* made = Find<engine::Template>(path)) {
      cache.emplace(path, made);
    } else {
      cache.emplace(path, FindPicture(path));
    }
    co_await engine::NextStep{};
  }
  preloading = false;
  const std::function<void()> action = whenPreloaded;
  if (action) action();
}

}  // namespace game
