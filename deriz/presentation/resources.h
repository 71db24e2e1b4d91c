#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "deriz/presentation/effect_recipes.h"
#include "engine/core/routines.h"

namespace deriz {

// One line of the module's list, assets/settings/epreload.json.
struct ResourceInfo {
  std::string name;
  std::string path;    // of a template, or of a text file with its extension
  std::string pre;     // "yes": loaded ahead; else at its first use
  std::string relate;  // names that are loaded along with it, separated by |

  void Fields(auto& f) { f("name", name), f("path", path), f("pre", pre), f("relate", relate); }
};

struct ResourcesInfoCover {
  std::vector<ResourceInfo> resInfos;

  void Fields(auto& f) { f("resInfos", resInfos); }
};

// A template, a text, or nothing.
struct Resource {
  const engine::Template* made = nullptr;
  std::optional<std::string> text;

  explicit operator bool() const { return made || text; }
};

// The module's templates and texts by name. It keeps those of its list, and remembers which of them are missing.
class EliminateResource {
 public:
  using Progress = std::function<void(float progress, bool done)>;

  explicit EliminateResource(engine::Scene& scene);

  // Starts loading the first two thirds of what is loaded ahead, so that the game can show something sooner.
  void InitialManager(Progress OnResourceLoading);
  // Starts loading the rest. Returns false if nothing is left to load.
  bool LoadLastHalfResource(Progress OnResourceLoading);
  // Reports its progress during the call and in the following steps. The last report is (1, true).
  void LoadResourcesAsync(std::vector<ResourceInfo> resInfos, Progress OnResourceLoading);
  bool IsResourcesLoadDone() const { return isLoadedDone; }

  // A name that is neither loaded nor listed for its first use is loaded from `resPath`.
  Resource GetResource(std::string_view resName, std::string_view resPath = "");
  // Calls back at once if nothing has to be loaded, else in the next step. Loads no related names.
  void GetResourceAsync(std::string resName, std::string resPath, std::function<void(const Resource&)> callback);

  EffectRecipes recipes;  // for the names that have no template file

 private:
  template <class V>
  using ByName = std::map<std::string, V, std::less<>>;

  std::vector<ResourceInfo> GetPreLoadAssetsInfo();
  engine::Routine LoadBatch(std::vector<ResourceInfo> resInfos, Progress report);
  Resource Load(std::string_view path) const;
  const Resource& LoadListed(const ResourceInfo& info);

  engine::Scene& scene;
  ByName<Resource> loadedAssets;
  ByName<ResourceInfo> levelLoadResources;
  std::vector<ResourceInfo> lastHalfResourceInfos;
  bool isLoadedDone = false;
  engine::Routines routines;
};

}  // namespace deriz
