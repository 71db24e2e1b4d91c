#pragma once

#include "levelflow/give_up/give_up_form.h"

namespace game {

class DifficultyPanel;
class LostLife;

// Asks whether the player really wants to give up a level.
class LevelQuitUIForm : public GiveUpForm {
 public:
  using GiveUpForm::GiveUpForm;
  void Create() override;
  void Display() override;
  // The level goes on.
  void OnClose() override;

  void Init(int lv);

 private:
  void End() override;
  void QuitGame() const;

  engine::Ref<DifficultyPanel> Panel;
  engine::Ref<LostLife> life;
};

}  // namespace game
