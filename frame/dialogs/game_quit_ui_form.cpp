#include "frame/dialogs/game_quit_ui_form.h"

#include "engine/core/scene.h"
#include "engine/system/platform.h"
#include "frame/sound_mgr.h"

namespace game {

void GameQuitUIForm::Create() {
  RigisterButtonObjectEvent(Bind("_Play"), {this, &GameQuitUIForm::Quit});
  RigisterButtonObjectEvent(Bind("_Close"), {this, &GameQuitUIForm::OnClose});
}

void GameQuitUIForm::Display() {
  BaseUIForm::Display();
  context.sound.PlayAudioEffect("UI_PopUp");
}

void GameQuitUIForm::OnClose() {
  Click();
  CloseUIForm();
}

void GameQuitUIForm::Quit() {
  OnClose();
  scene.devices.platform.Quit();
}

}  // namespace game
