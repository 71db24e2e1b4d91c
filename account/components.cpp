#include "account/components.h"

#include "account/identity/save_your_progress_ui_form.h"
#include "frame/components.h"

namespace game {

void RegisterAccountComponents(engine::Assets& assets) { RegisterComponents<SaveYourProgressUIForm>(assets); }

}  // namespace game
