#include "deriz/presentation/resources.h"

#include "deriz/words/item_names.h"
#include "engine/content/assets.h"
#include "engine/content/template.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"

namespace deriz {
namespace {

constexpr size_t kMinPathLength = 2;
constexpr size_t kMinRelateLength = 3;

}  // namespace

EliminateResource::EliminateResource(engine::Scene& scene) : recipes(scene.assets), scene(scene), routines(scene) {}

void EliminateResource::InitialManager(Progress OnResourceLoading) {
  LoadResourcesAsync(GetPreLoadAssetsInfo(), std::move(OnResourceLoading));
}

std::vector<ResourceInfo> EliminateResource::GetPreLoadAssetsInfo() {
  std::vector<ResourceInfo> ahead;
  for (const ResourceInfo& info : scene.assets.Settings<ResourcesInfoCover>(EliminateConstant::PreloadList).resInfos) {
    if (info.pre == "yes") {
      ahead.push_back(info);
    } else {
      levelLoadResources[info.name] = info;
    }
  }
  const auto rest = ahead.begin() + 2 * (std::ssize(ahead) / 3);
  lastHalfResourceInfos.assign(rest, ahead.end());
  ahead.erase(rest, ahead.end());
  return ahead;
}

bool EliminateResource::LoadLastHalfResource(Progress OnResourceLoading) {
  if (lastHalfResourceInfos.empty()) return false;
  LoadResourcesAsync(std::exchange(lastHalfResourceInfos, {}), std::move(OnResourceLoading));
  return true;
}

void EliminateResource::LoadResourcesAsync(std::vector<ResourceInfo> resInfos, Progress OnResourceLoading) {
  if (!OnResourceLoading) OnResourceLoading = [](float, bool) {};
  routines.Run(LoadBatch(std::move(resInfos), std::move(OnResourceLoading)));
}

engine::Routine EliminateResource::LoadBatch(std::vector<ResourceInfo> resInfos, Progress report) {
  isLoadedDone = false;
  std::vector<Resource> loaded;
  if (!resInfos.empty()) {
    report(0, false);
    co_await engine::NextStep{};
    for (const ResourceInfo& info : resInfos) loaded.push_back(Load(info.path));
  }
  report(1, false);
  co_await engine::NextStep{};

  for (size_t i = 0; i < loaded.size(); ++i) loadedAssets[resInfos[i].name] = std::move(loaded[i]);
  isLoadedDone = true;
  report(1, true);
}

Resource EliminateResource::GetResource(std::string_view resName, std::string_view resPath) {
  if (const auto loaded = loadedAssets.find(resName); loaded != loadedAssets.end()) return loaded->second;

  const auto listed = levelLoadResources.find(resName);
  if (listed == levelLoadResources.end()) return Load(resPath);

  const ResourceInfo& info = listed->second;
  const Resource& resource = LoadListed(info);
  if (info.relate.size() < kMinRelateLength) return resource;
  for (const std::string_view name : engine::Split(info.relate, '|')) {
    if (const auto related = levelLoadResources.find(name); related != levelLoadResources.end()) {
      LoadListed(related->second);
    }
  }
  return resource;
}

void EliminateResource::GetResourceAsync(std::string resName, std::string resPath,
                                         std::function<void(const Resource&)> callback) {
  if (const auto loaded = loadedAssets.find(resName); loaded != loadedAssets.end()) return callback(loaded->second);

  if (const auto listed = levelLoadResources.find(resName); listed != levelLoadResources.end()) {
    routines.Run(engine::After(engine::kStepSeconds, [=, this] { callback(LoadListed(listed->second)); }));
  } else if (resPath.size() >= kMinPathLength) {
    routines.Run(engine::After(engine::kStepSeconds, [=, this] { callback(Load(resPath)); }));
  } else {
    callback({});
  }
}

const Resource& EliminateResource::LoadListed(const ResourceInfo& info) {
  const auto [entry, isNew] = loadedAssets.try_emplace(info.name);
  if (isNew) entry->second = Load(info.path);
  return entry->second;
}

Resource EliminateResource::Load(std::string_view path) const {
  Resource resource;
  if (path.size() < kMinPathLength) return resource;
  if (path.find('.') != std::string_view::npos) {
    resource.text = scene.assets.Read(path);
  } else if (scene.assets.Has<engine::Template>(path)) {
    resource.made = scene.assets.Load<engine::Template>(path);
  }
  return resource;
}

}  // namespace deriz
