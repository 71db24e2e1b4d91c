#include "deriz/manager/pool.h"

#include "deriz/manager/resources.h"
#include "engine/core/object.h"

namespace deriz {

engine::Object* EliminatePool::GetInstance(std::string_view name, engine::Object& parent, engine::Switched switched) {
  const engine::Template* made = TemplateOf(name);
  return made ? &engine::Instantiate(*made, name, parent, switched) : nullptr;
}

void EliminatePool::ReleaseInstance(engine::Object& instance) { instance.Destroy(); }

const engine::Template* EliminatePool::TemplateOf(std::string_view name) {
  auto found = templates.find(name);
  if (found == templates.end()) {
    const engine::Template* own = resources.GetResource(name, "deriz/" + std::string(name)).made;
    found = templates.emplace(name, own ? own : resources.recipes.TemplateOf(name)).first;
  }
  return found->second;
}

}  // namespace deriz
