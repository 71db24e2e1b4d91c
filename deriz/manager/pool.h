#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>

#include "engine/content/template.h"

namespace deriz {

class EliminateResource;

// Hands out instances of the module's templates by their bare name, such as "e_exit".
//
// Nothing is handed out twice. A copy of a template that has been read costs less than undoing what an instance went
// through, and can't carry a trace of it; so giving back destroys, and no spare instances take up memory.
class EliminatePool {
 public:
  explicit EliminatePool(EliminateResource& resources) : resources(resources) {}

  bool HasTemplate(std::string_view name) { return TemplateOf(name); }
  // The last child of `parent`; null if there is no such template.
  engine::Object* GetInstance(std::string_view name, engine::Object& parent,
                              engine::Switched switched = engine::Switched::AsWritten);
  // Empties every reference to it. Twice is nothing.
  void ReleaseInstance(engine::Object& instance);

 private:
  const engine::Template* TemplateOf(std::string_view name);

  EliminateResource& resources;
  std::map<std::string, const engine::Template*, std::less<>> templates;
};

}  // namespace deriz
