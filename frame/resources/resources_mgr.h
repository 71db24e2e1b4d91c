#pragma once

#include <any>
#include <deque>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/content/assets.h"
#include "engine/content/template.h"
#include "engine/core/scene.h"

namespace engine {
struct Picture;
}

namespace game {

// Built-in resources by path: templates, pictures and whatever else `engine::Assets` can load.
class ResourcesMgr {
 public:
  explicit ResourcesMgr(engine::Scene& scene) : scene(scene), routines(scene) {}

  // Null, with a warning, if it is missing; null too if the cache has something else under that path.
  template <class T>
  const T* LoadResource(std::string_view path, bool isCatch) {
    if (const auto cached = cache.find(path); cached != cache.end()) {
      const auto* resource = std::any_cast<const T*>(&cached->second);
      return resource ? *resource : nullptr;
    }
    const T* resource = Find<T>(path);
    if (resource == nullptr) WarnOfMissing(path);
    if (resource != nullptr && isCatch) cache.emplace(path, resource);
    return resource;
  }

  // Everything of one kind below a folder.
  template <class T>
  std::vector<const T*> LoadAllResource(const std::string& path, bool isCatch) {
    std::vector<const T*> resources;
    for (const std::string& name : List<T>(path)) {
      if (const T* resource = LoadResource<T>(path + "/" + name, isCatch)) {
        resources.push_back(resource);
      } else {
        scene.log.Info("资源加载为空 ： " + name);
      }
    }
    return resources;
  }

  // A new instance of a template below `parent`, or null if there is no such template.
  engine::Object* LoadAsset(std::string_view path, bool isCatch, engine::Object& parent,
                            engine::Switched switched = engine::Switched::AsWritten);

  // Queues a template or picture; one is loaded in each step.
  void Preloading(std::string path);
  // Called each time the queue has run empty.
  void PreloadingAction(std::function<void()> action) { whenPreloaded = std::move(action); }

  void ClearAll() { cache.clear(); }

 private:
  template <class T>
  const T* Find(std::string_view path) {
    if constexpr (std::is_same_v<T, engine::Picture>) {
      return FindPicture(path);
    } else {
      return scene.assets.Has<T>(path) ? scene.assets.Load<T>(path) : nullptr;
    }
  }
  template <class T>
  std::vector<std::string> List(const std::string& path) const {
    if constexpr (std::is_same_v<T, engine::Picture>) {
      return ListPictures(path);
    } else {
      return scene.assets.List(std::string(T::kFolder) + "/" + path, T::kExtension);
    }
  }
  std::vector<std::string> ListPictures(const std::string& path) const;
  const engine::Picture* FindPicture(std::string_view path);
  void WarnOfMissing(std::string_view path) const;
  engine::Routine Preload();

  engine::Scene& scene;
  std::map<std::string, std::any, std::less<>> cache;  // Pointers to what the scene keeps.
  std::deque<std::string> queue;
  std::function<void()> whenPreloaded;
  bool preloading = false;
  engine::Routines routines;
};

}  // namespace game
