#pragma once

#include <functional>
#include <string>

#include "frame/forms/base_ui_form.h"

namespace game {

// A bubble at a name in a ranking, which offers a look at that team.
class EnterTeamUIForm : public BaseUIForm {
 public:
  using Action = std::function<void()>;
  using BaseUIForm::BaseUIForm;
  void Fields(auto& f) { BaseUIForm::Fields(f), f("startScale", startScale), f("enlarge", enlarge); }
  void Create() override;
  void OnClose() override;

  // `action` runs when the bubble closes, `joinAction` if the player goes on to join. Both may be empty.
  void Init(std::string id, engine::Object& name, const engine::Object& row, Action action, Action joinAction);

 private:
  float startScale = 0.05f, enlarge = 0.05f;
  std::string teamId;
  Action closed, joined;
};

}  // namespace game
