#include "frame/forms/form_paths.h"

#include "engine/content/assets.h"
#include "engine/content/template.h"
#include "frame/forms/sys_define.h"

namespace game {

std::vector<UIFormsConfigInfo::Sheet1> ListForms(const engine::Assets& assets) {
  const std::string folder = SysDefine::SYS_PATH_FORMS;
  std::vector<UIFormsConfigInfo::Sheet1> rows;
  for (const std::string& name :
       assets.List(std::string(engine::Template::kFolder) + "/" + folder, engine::Template::kExtension)) {
    rows.push_back({.id = name, .files = folder + "/" + name});
  }
  return rows;
}

}  // namespace game
