#include "home/covers_home.h"

#include "engine/ui/canvas.h"
#include "frame/constants/asset_names.h"
#include "frame/context.h"
#include "frame/forms/base_ui_form.h"
#include "frame/forms/ui_mgr.h"

namespace game {
namespace {

// On the home form: how many forms lie over it.
struct Covers : engine::Component {
  using Component::Component;
  void Add(int more) {
    count += more;
    if (auto* group = object.Get<engine::Group>()) group->alpha = count > 0 ? 0 : 1;
  }
  int count = 0;
};

}  // namespace

void CoversHome::Enabled() {
  const BaseUIForm* home = ContextOf(object).ui.GetLoadedUIForm(ProConst::MAIN_UI_FROMS);
  if (home == nullptr) return;
  engine::Ref<Covers> covers = home->object.Get<Covers>();
  if (!covers) covers = &home->object.Add<Covers>();
  covers->Add(1);
  covering = engine::Hold([covers] {
    if (covers) covers->Add(-1);
  });
}

}  // namespace game
