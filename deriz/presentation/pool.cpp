#include "deriz/presentation/pool.h"

#include <algorithm>

#include "deriz/presentation/resources.h"
#include "engine/core/object.h"

namespace deriz {

engine::Object& OnePool::GetInstance(engine::Object& parent, engine::Switched switched) {
  if (availableGOs.empty()) {
    engine::Object& made = engine::Instantiate(objTemplate, poolName, parent, switched);
    if (std::ssize(busyGOs) <= MAX_SIZE) busyGOs.emplace_back(made);
    return made;
  }
  engine::Object& oldest = *availableGOs.front();
  availableGOs.pop_front();
  busyGOs.emplace_back(oldest);
  oldest.SetParent(parent, engine::Keep::Local);
  oldest.SetActive(switched != engine::Switched::Off);
  return oldest;
}

void OnePool::ReleaseInstance(engine::Object& objInstance) {
  const bool isOurs = std::ranges::find(busyGOs, &objInstance, &engine::Ref<engine::Object>::Get) != busyGOs.end();
  objInstance.Destroy();
  if (!isOurs) return;

  // Others may have been destroyed with their parents.
  std::erase_if(busyGOs, [](const engine::Ref<engine::Object>& busy) { return !busy; });
  if (std::ssize(busyGOs) + std::ssize(availableGOs) < cacheMaxCount) {
    availableGOs.push_back(&engine::Instantiate(objTemplate, poolName, poolRoot, engine::Switched::Off));
  }
}

void OnePool::LowMemoryAlart() {
  cacheMaxCount = LowMemoryCacheMaxCount;
  Clear();
}

void OnePool::Clear() {
  for (engine::Object* available : std::exchange(availableGOs, {})) available->Destroy();
}

engine::Object* EliminatePool::GetInstance(std::string_view name, engine::Object& parent, engine::Switched switched) {
  OnePool* pool = PoolOf(name);
  return pool ? &pool->GetInstance(parent, switched) : nullptr;
}

void EliminatePool::ReleaseInstance(engine::Object& objInstance) {
  if (const auto pool = pools.find(objInstance.Name()); pool != pools.end()) {
    pool->second.ReleaseInstance(objInstance);
  } else {
    objInstance.Destroy();
  }
}

void EliminatePool::OnLowMemory() {
  lowMemoryMode = true;
  for (auto& [name, pool] : pools) pool.LowMemoryAlart();
}

void EliminatePool::Clear() {
  for (auto& [name, pool] : pools) pool.Clear();
  pools.clear();
}

OnePool* EliminatePool::PoolOf(std::string_view name) {
  if (const auto found = pools.find(name); found != pools.end()) return &found->second;
  const engine::Template* objTemplate = TemplateOf(name);
  if (!objTemplate) return nullptr;

  OnePool& pool =
      pools.try_emplace(std::string(name), "deriz/" + std::string(name), *objTemplate, poolRoot).first->second;
  if (lowMemoryMode) pool.LowMemoryAlart();
  return &pool;
}

const engine::Template* EliminatePool::TemplateOf(std::string_view name) {
  auto found = templates.find(name);
  if (found == templates.end()) {
    const engine::Template* own = resources.GetResource(name, "deriz/" + std::string(name)).made;
    found = templates.emplace(name, own ? own : resources.recipes.TemplateOf(name)).first;
  }
  return found->second;
}

}  // namespace deriz
