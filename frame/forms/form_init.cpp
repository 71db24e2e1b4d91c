#include "frame/forms/form_init.h"

#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "frame/forms/ui_mgr.h"

namespace game {

BaseUIForm* ShowIfPresent(Context& context, std::string_view name) {
  if (context.ui.HasUIForm(name)) return context.ui.ShowUIForms(name);
  context.scene.log.Info("no template for the form " + std::string(name));
  return nullptr;
}

}  // namespace game
