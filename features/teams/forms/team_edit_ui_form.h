#pragma once

#include "backend/records/teams.h"
#include "frame/forms/base_ui_form.h"

namespace game {

// Lets the captain or a deputy change everything about the player's team except its name.
class TeamEditUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Create() override;
  void OnClose() override { CloseUIForm(); }

  void Init(const Team& team);

 private:
  void CreateTeam();
};

}  // namespace game
