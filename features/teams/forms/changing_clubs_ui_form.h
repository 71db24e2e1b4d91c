#pragma once

#include <functional>
#include <string>

#include "backend/records/teams.h"
#include "frame/forms/base_ui_form.h"

namespace game {

// Asks a member of one team whether to leave it for another.
class ChangingClubsUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Create() override;
  void OnClose() override { CloseUIForm(); }

  // `action`, which may be empty, runs after the change.
  void Init(const Team& other, std::function<void()> action);

 private:
  void ShowTeam(std::string_view side, const Team& team);

  std::string teamId;
  std::function<void()> changed;
};

// Joins a team on behalf of `form`, which closes at any answer of the server. A refusal is explained.
void JoinFrom(BaseUIForm& form, std::string entry, const std::string& teamId, std::function<void()> joined);

}  // namespace game
