#include "monetisation/ads/fail_ui_form.h"

#include "frame/sound_mgr.h"

namespace game {

void FailUIForm::Create() {
  for (const char* button : {"_Close", "_TryAgain"}) {
    RigisterButtonObjectEvent(Bind(button), [this] {
      context.sound.PlayAudioEffect("UI_Btn");
      OnClose();
    });
  }
}

void FailUIForm::OnClose() {
  if (const auto action = std::exchange(Action, nullptr)) action();
  CloseUIForm();
}

}  // namespace game
