#include "frame/dialogs/room_to_save.h"

#include <string>

#include "engine/core/clock.h"
#include "engine/core/scene.h"
#include "engine/core/type_name.h"
#include "engine/system/preferences.h"
#include "engine/system/save_failure.h"
#include "frame/dialogs/confirm_ui_form.h"
#include "frame/forms/ui_mgr.h"

namespace game {
namespace {

constexpr int kDiskFullTitle = 176, kDiskFullInfo = 177, kTryAgain = 1713;
constexpr double kSaveAgainSeconds = 3;

// Whether there is room for as much as a won level changes.
bool HasRoomToSave(engine::Preferences& device) try {
  constexpr const char* kKey = "Room";
  constexpr size_t kRoom = 256 << 10;
  device.Set(kKey, std::string(kRoom, ' '));
  device.Delete(kKey);
  return true;
} catch (const engine::SaveFailure&) {
  return false;
}

}  // namespace

engine::Routine WithRoomToSave(Context& context, std::function<void()> action) {
  bool told = false;
  for (; !HasRoomToSave(context.scene.devices.preferences); told = true) {
    if (auto* dialog = context.ui.ShowUIForms<ConfirmUIForm>()) {
      dialog->SetInfo(kDiskFullTitle, kDiskFullInfo, /*onClickMaskClose=*/false);
      dialog->SetGreenButton(kTryAgain);
    }
    const double next = context.scene.clock.Real() + kSaveAgainSeconds;
    do {
      co_await engine::NextStep{};
    } while (context.scene.clock.Real() < next && context.ui.GetCurrentShowUIForm<ConfirmUIForm>());
  }
  if (told) context.ui.CloseUIForms(engine::TypeName<ConfirmUIForm>());
  action();
}

}  // namespace game
