#pragma once

#include <functional>
#include <string>

#include "features/teams/team_members.h"
#include "frame/forms/base_ui_form.h"

namespace game {

// A bubble at a member's name, with what the captain or a deputy can do to that member.
class KickOutUIForm : public BaseUIForm {
 public:
  struct Target {
    std::string id, name;
    int level = 0;
    Teamadmin role = Teamadmin::None;
  };

  using BaseUIForm::BaseUIForm;
  void Create() override;
  void OnClose() override { CloseUIForm(); }

  void Init(Target target, Teamadmin ownRole, engine::Object& name, const engine::Object& row);

 private:
  void Confirm(int title, int info, void (KickOutUIForm::*operation)());
  void LeveBtn();
  void TeamAddAdminBtn();
  void TeamRemoveAdminBtn();
  void Report(bool success, int failurePrompt);

  Target member;
};

}  // namespace game
