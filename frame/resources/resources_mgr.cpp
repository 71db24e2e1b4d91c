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

// The build packs pictures into pages, and each line of its index begins with a name.
std::vector<std::string> ResourcesMgr::ListPictures(const std::string& path) const {
  const std::string index = scene.assets.Read("pictures/index.tsv").value_or(""), folder = path + '/';
  std::vector<std::string> names;
  for (const std::string_view line : engine::Split(index, '\n')) {
    if (line.starts_with(folder)) names.emplace_back(line.substr(0, line.find('\t')).substr(folder.size()));
  }
  return names;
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
